/** The joints of all dolls and what hangs on them. Feet stand on 0, a doll is about 210 points tall and looks right. */
import type { BoneData, SlotData } from '../../../engine/motion/ArmatureData.ts';
import { beings } from './beings.ts';
import { buildOf, poseOf } from './builds.ts';
import type { Look } from './Look.ts';
import type { PieceName } from './parts.ts';

/** Of the shoulders, above the waist; of the hand, below its shoulder. */
const SHOULDER = 34;
/**
 * For a trunk of 1; bonesOf scales it together with the sleeve.
 */
const HAND = 46;

/**
 * Every joint is given relative to its parent, with y growing downwards, so heights above the feet
 * are negative. The rotations of parents add up on their children, which is why several joints
 * below take the lean back.
 */
export function bonesOf(look: Look) {
  const { size, legs, trunk, width, head, arms, stoop } = buildOf(look);
  const pose = poseOf(look);
  const places = look.being && beings[look.being].places?.(look);
  const hip = 42 * legs;
  // The same factor stretches the sleeve in dollParts, so the hand stays at its end: a trunk of
  // 1.2 gives 46 * 1.1 = 50.6. Change both together.
  const hand = HAND * (0.5 + trunk / 2);
  // Whoever leans keeps the eyes on the enemy.
  const lean = places ? 0 : pose.lean + stoop;
  // The hand undoes what chest and arm have turned, so the weapon ends at the angle of the pose:
  // with lean 10, armFront 50 and weapon 30 it gets -30, and 10 + 50 - 30 = 30. The head takes
  // back four fifths of the lean.
  const bones = [
    { name: 'root', y: -(pose.hover ?? 0), scaleX: size, scaleY: size },
    { name: 'legBack', parent: 'root', x: 11 * width, y: -hip, rotation: places ? 0 : -pose.legs },
    { name: 'legFront', parent: 'root', x: -8 * width, y: -hip, rotation: places ? 0 : pose.legs },
    { name: 'body', parent: 'root', y: -hip - 20 },
    { name: 'skirt', parent: 'body' },
    { name: 'chest', parent: 'body', rotation: lean },
    { name: 'back', parent: 'chest', rotation: -lean },
    { name: 'armBack', parent: 'chest', x: -18 * width, y: -SHOULDER * trunk, rotation: pose.armBack },
    { name: 'handBack', parent: 'armBack', y: hand, rotation: -pose.armBack - lean },
    {
      name: 'head',
      parent: 'chest',
      x: 2,
      y: -44 * trunk,
      rotation: -lean * 0.8,
      scaleX: head,
      scaleY: head,
    },
    { name: 'hair', parent: 'head', y: -56 },
    { name: 'armFront', parent: 'chest', x: 20 * width, y: -(SHOULDER - 1) * trunk, rotation: pose.armFront },
    {
      name: 'hand',
      parent: 'armFront',
      x: (arms - 1) * 4,
      y: hand,
      rotation: pose.weapon - pose.armFront - lean,
    },
    { name: 'flash', parent: 'root', x: 34, y: -hip - 42 },
  ] as const satisfies BoneData[];
  if (!places) return bones;
  return bones.map(bone => {
    // A joint that the being does not place, or places without both x and y, stays as it was. A
    // placed one loses the rotation of the pose and gets 0 unless it brings its own; parent and
    // scale remain.
    const [x, y, rotation = 0] = (places as Partial<Record<string, readonly number[]>>)[bone.name] ?? [];
    return x === undefined || y === undefined ? bone : { ...bone, x, y, rotation };
  });
}

export type BoneName = ReturnType<typeof bonesOf>[number]['name'];

/**
 * Listed from back to front. Both legs share one piece and so do both arms, so a change to either
 * piece shows on both sides. The flash starts invisible with alpha 0.
 */
const slots = [
  { name: 'back', bone: 'back', piece: 'back' },
  { name: 'hairBack', bone: 'hair', piece: 'hairBack' },
  { name: 'legBack', bone: 'legBack', piece: 'leg' },
  { name: 'legFront', bone: 'legFront', piece: 'leg' },
  { name: 'skirt', bone: 'skirt', piece: 'skirt' },
  { name: 'torso', bone: 'chest', piece: 'torso' },
  { name: 'armBack', bone: 'armBack', piece: 'sleeve' },
  { name: 'offhand', bone: 'handBack', piece: 'offhand' },
  { name: 'face', bone: 'head', piece: 'face' },
  { name: 'eyes', bone: 'head', piece: 'eyes' },
  { name: 'hairFront', bone: 'head', piece: 'hairFront' },
  { name: 'weapon', bone: 'hand', piece: 'weapon' },
  { name: 'armFront', bone: 'armFront', piece: 'sleeve' },
  { name: 'flash', bone: 'flash', piece: 'flash', alpha: 0, blend: 'add' },
] as const satisfies (SlotData & { bone: BoneName; piece: PieceName })[];

type Slot = (typeof slots)[number];

/** Birds have their wings behind themselves. */
export function slotsOf({ being }: Look): readonly Slot[] {
  if (being !== 'bird') return slots;
  const isWing = ({ piece }: Slot) => piece === 'sleeve';
  // Both sleeves move to the front of the list, which puts them behind everything else; within the
  // two groups the order is kept.
  return [...slots.filter(isWing), ...slots.filter(slot => !isWing(slot))];
}

export type SlotName = (typeof slots)[number]['name'];
