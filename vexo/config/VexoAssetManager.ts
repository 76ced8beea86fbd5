import { after } from '../../platform/clock.ts';
import { bare, fetchFile, keepFile } from '../../platform/downloads.ts';
import { getLocalImage } from '../../platform/localImage.ts';
import { md5Of } from '../../platform/md5.ts';
import { reasonOf } from '../../platform/reasonOf.ts';
import { customDebugPrint } from '../VexoUtils/log.ts';
import { decodeUri } from '../VexoUtils/values.ts';

/** In milliseconds. What can't be had is asked for no sooner, however often a screen wants it. */
const PAUSE = 60_000;

/** Pictures of one kind, known by their addresses. They stay on the device once they were there. */
export class VexoAssetManager {
  private readonly fetching = new Map<string, Promise<void>>();
  /** Addresses of those for which the device has no room. They are there until the game ends. */
  private readonly unkept = new Map<string, string>();

  /** Addresses are no names for files. */
  constructor(
    private readonly folder: string,
    private readonly nameOf = md5Of,
  ) {}

  isAssetAvailable(url: string): boolean {
    return this.getAsset(url) !== undefined;
  }

  /** The picture's address for the page. */
  getAsset(url: string): string | undefined {
    return this.find(this.nameOf(url));
  }

  private find(name: string): string | undefined {
    return getLocalImage(`/${this.folder}/${name}`) ?? this.unkept.get(name);
  }

  /** Has it fetched. Resolves when that is over, whether it came or not. */
  async addAsset(url: string): Promise<void> {
    const name = this.nameOf(url);
    if (this.find(name)) return;
    const fetching = this.fetching.get(name) ?? inTurn(() => this.fetch(name, url));
    if (!this.fetching.has(name)) after(PAUSE, () => this.fetching.delete(name));
    this.fetching.set(name, fetching);
    await fetching;
  }

  private async fetch(name: string, url: string): Promise<void> {
    const file = await fetchFile(url);
    if (!file) return;
    try {
      await keepFile(this.folder, name, file);
    } catch (error) {
      this.unkept.set(name, URL.createObjectURL(file));
      customDebugPrint(`${bare(url)} can't be kept: ${reasonOf(error)}`);
    }
  }
}

export const questIcons = new VexoAssetManager('questIcons');
/** Pictures of the maker's other games. However an address writes its signs, it is the same picture's. */
export const adwallPictures = new VexoAssetManager(
  'vexo_adwall_assets',
  (url) => `vexo-${md5Of(decodeUri(url) ?? url)}`,
);

/** More at once would hold up what players wait for. */
const MOST = 10;

let running = 0;
const waiting: (() => void)[] = [];

async function inTurn(download: () => Promise<void>): Promise<void> {
  if (running < MOST) running += 1;
  else await new Promise<void>((resolve) => waiting.push(resolve));
  await download();
  const next = waiting.shift();
  if (next) next();
  else running -= 1;
}
