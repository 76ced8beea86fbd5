import type pictures from '../art/pictures.json';

/** What the app is packaged with. A name that is none of these doesn't compile. */
export type PictureName =
  | keyof typeof pictures
  | `llp/bgs/${number}_${string}.webp`
  | `llp/flags/${string}.png`
  | `stamps/${string}_1_${'active' | 'silhouette'}.png`
  | `frames/default_${string}.png`;

/** The picture's address. The build gives all of them one version, so that no list of addresses is needed. */
export function url(name: PictureName): string {
  return `${import.meta.env.BASE_URL}pictures/${name.replace(/\.\w+$/, '')}-${import.meta.env.VITE_PICTURES}.webp`;
}
