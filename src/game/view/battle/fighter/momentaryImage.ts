/** Words, missiles: pictures that a fighter shows for a moment, again and again. */
import { type Group, Image } from '#engine';

/** What makes a picture rest in its group: one that comes or goes costs a new order of drawing. */
export const AT_REST = { scaleX: 0, scaleY: 0 };

/** For a group that will show some: the first would come in the middle of a fight. */
export function prepareImage(group: Group): void {
  group.addChild(Object.assign(new Image(), AT_REST));
}

/** One that rests there, or a new one. */
export function momentaryImage(group: Group, source: string): Image {
  const rested = group.children.find(child => child instanceof Image && child.scaleX === 0);
  const image = (rested as Image | undefined) ?? group.addChild(new Image());
  image.source = source;
  image.scaleX = image.scaleY = 1;
  return image;
}
