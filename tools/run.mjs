// Runs a command of this folder on a machine that has only Node.js: `node tools/run.mjs start`. It begins with nothing
// that an old Node.js lacks, so that this gets as far as the message that says so.
import { execSync } from 'node:child_process';
import { readFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import { endWhenTold } from './endWhenTold.mjs';

process.chdir(fileURLToPath(new URL('..', import.meta.url)));
// Some machines set it for all programs, and players would get a game as developers have it. Vite knows whose it builds.
delete process.env.NODE_ENV;
endWhenTold(process.argv[2]);
run(process.argv[2], process.argv.slice(3)).catch((error) => {
  // An `Obstacle` is something that the person in front of this machine can mend: one line says it.
  console.error(error.name === 'Obstacle' ? error.message : error);
  process.exit(1);
});

async function run(command, args) {
  const [major, minor] = process.versions.node.split('.').map(Number);
  if (major < 20 || (major === 20 && minor < 19)) {
    throw obstacle(`This needs Node.js 20.19 or newer. Here it is ${process.versions.node}.`);
  }
  if (isPackageMissing()) installPackages();
  await import('./ts.mjs');
  const { main } = await import(`./${command}.ts`);
  await main(args);
}

/** Packages for other systems are missing in a good installation too. */
function isPackageMissing() {
  const installed = packagesIn('node_modules/.package-lock.json');
  return Object.entries(packagesIn('package-lock.json')).some(
    ([path, { version, optional }]) => path && !optional && installed[path]?.version !== version,
  );
}

function packagesIn(lock) {
  try {
    return JSON.parse(readFileSync(lock, 'utf8')).packages;
  } catch {
    return {};
  }
}

function installPackages() {
  console.log('Installing packages …');
  try {
    execSync('npm install --include=dev --no-audit --no-fund --loglevel=error', { stdio: 'inherit' });
  } catch {
    throw obstacle('The packages could not be installed; npm says why above.');
  }
}

function obstacle(message) {
  return Object.assign(new Error(message), { name: 'Obstacle' });
}
