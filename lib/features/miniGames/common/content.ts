import * as Settings from '../../../core/Settings.ts';

/** Where the content server has a mini-game's files of one kind: "…/letterhunt/staging/images/". */
export function folderOf(game: string, kind: 'images' | 'animations' | 'sounds'): string {
  const { contentUrl, miniGameEnvironment } = Settings.get();
  return `${contentUrl}/qv_core_web/${game}/${miniGameEnvironment}/${kind}/`;
}
