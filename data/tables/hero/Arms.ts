/** With what fighters strike. Most bear a blade; the others stand here as `art/figures/` draws them, and a test compares both. */
import { ownFigures } from './heroes.ts';

/** Also names what is seen and heard of their blows. */
export type Arm = 'slash' | 'fist' | 'staff' | 'bow';

const own = (role: string) => ownFigures.filter(figure => figure.role === role).map(({ id }) => id);

const others: Partial<Record<Arm, readonly number[]>> = {
  /** Paws, wings and branches as well. */
  fist: [
    61_005, 61_018, 61_019, 61_102, 61_106, 61_109, 61_113, 61_117, 61_122, 61_125, 61_135, 61_139, 61_148,
    61_156, 61_174, 61_176,
  ],
  /** All that has no edge: hammers, clubs, and what others make music with. */
  staff: [
    ...own('guard'),
    ...[
      53_004, 55_005, 55_008, 61_001, 61_003, 61_012, 61_023, 61_103, 61_105, 61_108, 61_112, 61_118, 61_129,
      61_133, 61_136, 61_140, 61_141, 61_143, 61_147, 61_154, 61_159, 61_162, 61_164, 61_166,
    ],
  ],
  bow: [61_002, 61_004, 61_007, 61_021, 61_160, 61_172],
};

const arms = new Map(
  Object.entries(others).flatMap(([arm, bearers]) => bearers.map(id => [id, arm as Arm] as const)),
);

export const armOf = (fighter: number): Arm => arms.get(fighter) ?? 'slash';
