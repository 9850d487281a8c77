/** Runs in a browser: wears one skin on an empty stage, with the real pictures. */
import { registerSkinClasses } from '#core/viewer/skinClasses';
import { Armature, assets, Component, Group, Stage, type ThemeData, themes } from '#engine';
import { type ArtIndex, resourcesOf } from '../../art/ArtIndex.ts';
import { fillCells, provideGame } from './commonCells.ts';
import { growingWindows } from './growingWindows.ts';

/** `width` is that of the stage in points; the state is one of the skin's own. */
export async function wear(
  art: ArtIndex,
  theme: ThemeData,
  skin: string,
  width: number,
  state?: string,
): Promise<void> {
  for (const resource of resourcesOf(art, '/art/')) assets.add(resource);
  themes.add(theme);
  const stage = await Stage.mount(document.body, { width });
  provideGame(stage);
  registerSkinClasses();
  const component = growingWindows[skin]?.() ?? Object.assign(new Component(), { skinName: skin });
  if (state) component.state = state;
  Object.assign(component, { left: 0, right: 0, top: 0, bottom: 0 });
  stage.addChild(component);
  fillCells(component);
  await addFigures(component);
}

/** In the game a class puts figures into their places; here a group called `figure_52011` gets the figure. */
async function addFigures(group: Group): Promise<void> {
  for (const child of group.children) {
    if (!(child instanceof Group)) continue;
    if (!child.name.startsWith('figure_')) {
      await addFigures(child);
      continue;
    }
    const [bones, parts] = await Promise.all(
      ['bones', 'parts'].map(part => assets.load(`${child.name}_${part}_json`)),
    );
    const figure = new Armature(bones as never, parts as never, `${child.name}_parts_png`);
    figure.stop('idle');
    child.addChild(figure);
  }
}
