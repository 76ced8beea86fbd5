import prefresh from '@prefresh/vite';
import { defineConfig } from 'vite';
import { animationFiles } from './tools/animationFiles.ts';
import { assets } from './tools/assets.ts';
import { compressed } from './tools/compressed.ts';
import { isBetween, isFirst, isFirstPopup, isForRegulars, isLater, isNext, isSoon } from './tools/firstDownload.ts';
import { gameScript } from './tools/gameScript.ts';
import { namespaces } from './tools/namespaces.ts';
import { patientImports } from './tools/patientImports.ts';
import { pictures } from './tools/pictures/plugin.ts';

const isTest = Boolean(process.env.VITEST);
/** The first build paints all pictures, and a busy machine is slow with all else: both may take their time. */
const checks = { pluginTimings: false };

export default defineConfig({
  // Relative addresses: a native app opens the built game from a folder of its own.
  base: './',
  // Tests that play the game prepare packages in another way; each keeps its own.
  cacheDir: isTest ? 'node_modules/.vite-test' : 'node_modules/.vite',
  plugins: [
    !isTest && (await prefresh()),
    namespaces(),
    animationFiles(),
    assets(),
    pictures(),
    gameScript(),
    patientImports(),
    compressed(),
  ],
  oxc: { jsx: { runtime: 'automatic', importSource: 'preact' } },
  css: { modules: { localsConvention: 'dashes' } },
  worker: { format: 'es', rolldownOptions: { checks } },
  // It looks for its WebAssembly beside itself.
  optimizeDeps: { exclude: ['@sqlite.org/sqlite-wasm'] },
  build: {
    target: ['es2022', 'safari15.5'],
    assetsDir: 'code',
    modulePreload: { polyfill: false },
    rolldownOptions: {
      output: {
        codeSplitting: {
          groups: [
            // Shared by the page, which paints the title before it asks for the game.
            { name: 'loader', test: /preload-helper/, priority: 1 },
            // With it comes all that it shares with others: thirty small files keep a slow phone busier.
            { name: 'game', test: isFirst, priority: 1 },
            { name: 'regulars', test: isForRegulars },
            { name: 'next', test: isNext },
            // A hundred small files keep the browser from the player's finger for longer than a few.
            { name: 'popups', test: isFirstPopup },
            { name: 'between', test: isBetween },
            { name: 'soon', test: isSoon },
            { name: 'later', test: isLater },
          ],
        },
      },
      // Importing a file of the game's does nothing: those of which the first script uses nothing needn't come with it.
      treeshake: { moduleSideEffects: (id) => !/\/(host|lib|platform|taviq|vexo|wire)\/.+\.tsx?$/.test(id) },
      checks,
      onLog(level, log, handle) {
        // An import that was to wait and doesn't: it would pull a whole screen into the first download for good.
        if (log.code === 'INEFFECTIVE_DYNAMIC_IMPORT') throw new Error(log.message);
        handle(level, log);
      },
    },
  },
});
