/** The joints of all dolls and what hangs on them. Feet stand on 0, a doll is about 210 points tall and looks right. */
import type { BoneData, SlotData } from '../../../engine/motion/ArmatureData.ts';
import type { PieceName } from './parts.ts';

export const bones = [
  { name: 'root' },
  { name: 'legBack', parent: 'root', x: 11, y: -42 },
  { name: 'legFront', parent: 'root', x: -8, y: -42 },
  { name: 'body', parent: 'root', y: -62 },
  { name: 'skirt', parent: 'body' },
  { name: 'chest', parent: 'body' },
  { name: 'back', parent: 'chest' },
  { name: 'armBack', parent: 'chest', x: -18, y: -34, rotation: 14 },
  { name: 'head', parent: 'chest', x: 2, y: -44 },
  { name: 'hair', parent: 'head', y: -56 },
  { name: 'armFront', parent: 'chest', x: 20, y: -33, rotation: -30 },
  { name: 'hand', parent: 'armFront', y: 46, rotation: 50 },
  { name: 'flash', parent: 'root', x: 34, y: -84 },
] as const satisfies BoneData[];

export type BoneName = (typeof bones)[number]['name'];

export const slots = [
  { name: 'back', bone: 'back', piece: 'back' },
  { name: 'hairBack', bone: 'hair', piece: 'hairBack' },
  { name: 'legBack', bone: 'legBack', piece: 'leg' },
  { name: 'legFront', bone: 'legFront', piece: 'leg' },
  { name: 'skirt', bone: 'skirt', piece: 'skirt' },
  { name: 'torso', bone: 'chest', piece: 'torso' },
  { name: 'armBack', bone: 'armBack', piece: 'sleeve' },
  { name: 'face', bone: 'head', piece: 'face' },
  { name: 'eyes', bone: 'head', piece: 'eyes' },
  { name: 'hairFront', bone: 'head', piece: 'hairFront' },
  { name: 'weapon', bone: 'hand', piece: 'weapon' },
  { name: 'armFront', bone: 'armFront', piece: 'sleeve' },
  { name: 'flash', bone: 'flash', piece: 'flash', alpha: 0, blend: 'add' },
] as const satisfies (SlotData & { bone: BoneName; piece: PieceName })[];

export type SlotName = (typeof slots)[number]['name'];
