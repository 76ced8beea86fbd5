import { randomBytes } from 'node:crypto';
import { existsSync, linkSync, readFileSync, rmSync, statSync, writeFileSync } from 'node:fs';
import type { CipherKey, Keys, Settings } from '../wire/Settings.ts';

const base64 = (bytes: number) => randomBytes(bytes).toString('base64');
const cipherKey = (): CipherKey => ({ key: base64(32), iv: base64(16) });
const four = <T>(make: () => T) => Array.from({ length: 4 }, make);

export function makeKeys(): Keys {
  return { encryption: four(cipherKey), signing: four(() => base64(24)), packs: { key: base64(16), iv: base64(16) } };
}

/** The keys of this machine, made at random when they are first asked for. Throws when they can't be read any more. */
export function loadKeys(path: string): Keys {
  // A full disk used to leave an empty file.
  if (existsSync(path) && statSync(path).size === 0) rmSync(path);
  if (!existsSync(path)) writeWhole(path, JSON.stringify(makeKeys(), null, 2));
  return JSON.parse(readFileSync(path, 'utf8'));
}

/** A file that only the servers read. Of two servers that start together, the first one's text stays. */
function writeWhole(path: string, text: string): void {
  const draft = `${path}.${process.pid}`;
  try {
    writeFileSync(draft, text, { mode: 0o600, flush: true });
    linkSync(draft, path);
  } catch (error) {
    if ((error as NodeJS.ErrnoException).code !== 'EEXIST') throw error;
  } finally {
    rmSync(draft, { force: true });
  }
}

/** What the page is told: it then speaks with the origin that it came from. */
export function settingsFor(origin: string, keys: Keys, isDeveloperToolsOn = true): Settings {
  const address = `${origin}/attribution`;
  const attribution = { impressions: address, clicks: address, limitedClicks: address };
  return {
    platform: 'android',
    environment: 'local',
    eventEnvironment: 'local',
    clubEnvironment: 'staging',
    miniGameEnvironment: 'staging',
    questEnvironment: isDeveloperToolsOn ? 'staging' : 'prod',
    restUrl: origin,
    trackUrl: origin,
    contentUrl: `${origin}/content`,
    spareContentUrl: `${origin}/content`,
    chatServer: new URL(origin).host,
    ipLocation: { url: `${origin}/ip`, service: 'ip' },
    socialUrl: `${origin}/social`,
    storeUrls: { game: `${origin}/content/store.html`, maker: `${origin}/content/store.html` },
    appStoreHost: new URL(origin).host,
    attributionUrls: { world: attribution, india: attribution },
    installerUrl: `${address}/installer`,
    policyUrl: `${origin}/content`,
    keys,
    hashPrefix: `${keys.signing[0]}`.slice(0, 13),
    isDeveloperToolsOn,
  };
}
