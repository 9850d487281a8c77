/** Runs in a browser: wears one skin on an empty stage, with the real pictures. */
import type { ArtIndex } from '../../art/ArtIndex.ts';
import { Stage } from '../../engine/display/Stage.ts';
import { assets, type ThemeData } from '../../engine/index.ts';
import { themes } from '../../engine/skin/registry.ts';
import { Component } from '../../engine/ui/Component.ts';

/** `width` is that of the stage in points; the state is one of the skin's own. */
export async function wear(
  art: ArtIndex,
  theme: ThemeData,
  skin: string,
  width: number,
  state?: string,
): Promise<void> {
  for (const { name, file, scale, pictures } of art.atlases) {
    assets.add({ name, type: 'picture', url: `/art/${file}`, scale, pictures });
  }
  for (const { name, file, type, scale } of art.files) {
    if (type === 'image') assets.add({ name, type: 'picture', url: `/art/${file}`, ...(scale && { scale }) });
  }
  themes.add(theme);
  const stage = await Stage.mount(document.body, { width });
  const component = new Component();
  component.skinName = skin;
  if (state) component.state = state;
  Object.assign(component, { left: 0, right: 0, top: 0, bottom: 0 });
  stage.addChild(component);
  Object.assign(globalThis, { component, stage });
}
