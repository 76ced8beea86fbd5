import { Phone } from '../play/Phone.ts';
import { Obstacle } from './Obstacle.ts';

const help = `Photographs a vector animation as a strip of pictures, to look at and improve:

  npm run animation -- gift_box                                       lists what it can play
  npm run animation -- gift_box Gift_Box_Red+Reward_02@1000 box.png   several together, each from its own time
  npm run animation -- letterhunt/bag bag bag.png                     one that the content server has`;

/** Runs in the page. */
const photograph = `
  const { Player, preload } = await import('/platform/vector/Player.ts');
  const { reelOf } = await import('/platform/vector/films.ts');
  const [, folder, name] = file.match(/^(\\w+)\\/(\\w+)$/) ?? [];
  const served = folder && (await fetch(\`content/qv_core_web/\${folder}/staging/animations/\${name}.flr\`));
  if (served?.ok) {
    const { large } = await import('/platform/files.ts');
    file = '/' + file;
    await large.write(file, await served.blob());
  }
  await preload(file);
  const { film } = reelOf(file);
  if (!film || !names) return film && [...film.clips.keys()];
  const [width, height] = film.file.size;
  const across = width > 3 * height ? 2 : width > 1.3 * height ? 4 : 6;
  const runs = names.split('+').map((run) => run.split('@')).map(([name, begin = 0]) => ({ name, begin: Number(begin) }));
  const end = Math.max(...runs.map(({ name, begin }) => begin + (film.clips.get(name)?.length ?? 0)));
  document.body.innerHTML = '<div id="strip" style="position:fixed;inset:0 0 auto;display:flex;flex-wrap:wrap;background:#222"></div>';
  for (let i = 0; i < 12; i++) {
    const time = (end * i) / 11;
    const place = document.querySelector('#strip').appendChild(document.createElement('div'));
    place.style.cssText = \`position:relative;overflow:hidden;width:calc(\${100 / across}% - 6px);margin:3px;aspect-ratio:\${width}/\${height};background:linear-gradient(#3aa0ee,#84cdf7)\`;
    place.innerHTML = \`<span style="position:absolute;left:4px;bottom:2px;color:#fff">\${Math.round(time)}</span>\`;
    const player = new Player(file);
    for (const { name, begin } of runs) if (time >= begin) player.apply(name, time - begin);
    player.showIn(place);
  }`;

export async function main([file, names = '', picture = 'animation.png']: string[]): Promise<void> {
  if (!file) throw new Obstacle(help);
  const phone = await Phone.open({ width: 1200, height: 900 });
  try {
    const [asked, wanted] = [file, names].map((text) => JSON.stringify(text));
    const list = await phone.run(`let [file, names] = [${asked}, ${wanted}];${photograph}`);
    if (list === null) throw new Obstacle(`There is no animation "${file}".`);
    if (Array.isArray(list)) {
      console.log(list.join('\n'));
      return;
    }
    await phone.wait(1500);
    await phone.page.locator('#strip').screenshot({ path: picture });
  } finally {
    await phone.close();
  }
}
