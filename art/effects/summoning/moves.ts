/** Writes skeletons as lists of moves: joints that carry a piece each, how they lie, and what happens to them. */
import type {
  ArmatureData,
  BoneData,
  BoneKeys,
  Key,
  SlotData,
  SlotKeys,
} from '../../../engine/motion/ArmatureData.ts';

export interface Move {
  /** The joint, which carries its piece unless another is named. */
  name: string;
  piece?: string | null;
  parent?: string;
  rest?: Omit<BoneData, 'name' | 'parent'>;
  /** Lights add up. */
  isLight?: boolean;
  keys?: BoneKeys;
  alpha?: readonly Key[];
}

export const both = (...keys: Key[]): BoneKeys => ({ scaleX: keys, scaleY: keys });
export const turning = (...keys: Key[]): BoneKeys => ({ rotation: keys });

export interface Play {
  duration: number;
  moves: readonly Move[];
  times?: number;
  events?: [number, string][];
}

/** Joints that several animations move are named alike; they lie in the order in which they are named first. */
export function armature(plays: Record<string, Play>): ArmatureData {
  const joints = new Map<string, Move>();
  for (const { moves } of Object.values(plays)) {
    for (const move of moves) if (!joints.has(move.name)) joints.set(move.name, move);
  }
  const all = [...joints.values()];
  return {
    bones: all.map(({ name, parent, rest }): BoneData => ({ name, ...(parent && { parent }), ...rest })),
    slots: all.flatMap(({ name, piece = name, isLight, alpha }): SlotData[] => {
      // What fades in is not there before, nor in the other animations.
      const isHidden = alpha?.[0]?.[1] === 0;
      const look = { ...(isLight && { blend: 'add' as const }), ...(isHidden && { alpha: 0 }) };
      return piece === null ? [] : [{ name, bone: name, piece, ...look }];
    }),
    animations: Object.fromEntries(
      Object.entries(plays).map(([action, { duration, moves, times, events = [] }]) => {
        const bones = moves.flatMap(({ name, keys }): [string, BoneKeys][] => (keys ? [[name, keys]] : []));
        const slots = moves.flatMap(({ name, alpha }): [string, SlotKeys][] =>
          alpha ? [[name, { alpha }]] : [],
        );
        return [
          action,
          {
            duration,
            events,
            ...(times && { times }),
            bones: Object.fromEntries(bones),
            slots: Object.fromEntries(slots),
          },
        ];
      }),
    ),
  };
}
