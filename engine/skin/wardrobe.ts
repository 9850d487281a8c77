/** What a skin can name: other skins, kinds of the kit, classes of the game. */
import type { DisplayNode } from '../display/DisplayNode.ts';
import type { SkinData } from './SkinData.ts';

export type NodeClass = new () => DisplayNode;

export const wardrobe = {
  skins: new Map<string, SkinData>(),
  kinds: new Map<string, NodeClass>(),
  gameClasses: new Map<string, NodeClass>(),
};
