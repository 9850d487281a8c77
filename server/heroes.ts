/** The heroes of a role and their line-up. */
import { HeroConst } from '#core/const/HeroConst';
import { ServerConst } from '#core/const/ServerConst';
import type { RecordOf } from '#data/messages/Messages';
import type { lineupHero } from '#data/messages/Records';
import { tables } from '../data/tables/heroes.ts';
import type { HeroRow } from '../data/tables/Tables.ts';
import type { Feature } from './Feature.ts';
import type { Role, RoleState } from './Role.ts';

declare module './Role.ts' {
  interface RoleParts {
    /** Those who stand beside the role itself, in the order of their places. */
    heroes: { companions: number[] };
  }
}

/** Men begin with the one, women with the other; the people makes the difference within. */
const FIRST_FIGURES = [52_011, 52_111];

export const figureOf = ({ sex, camp }: RoleState) => (FIRST_FIGURES[sex - 1] ?? 0) + 10 * (camp - 1);

/** Heroes grow with their player. */
const growthAt = (level: number) => ({
  star: Math.min(10, Math.floor(level / 25)),
  breakLevel: Math.min(8, Math.floor(level / 20)),
  talentLevel: Math.min(HeroConst.TALENT_MAX_LEVEL, Math.floor(level / 40)),
});

const heroRows: Readonly<Record<number, HeroRow | undefined>> = tables.HERO;

/** Those who have grown enough take the shape of a greater hero. */
const SHAPES: Readonly<Partial<Record<number, number>>> = { 55006: 2, 55019: 1 };
const LEVEL_OF_SHAPES = 150;

/** `index` is the place in the line-up, from 0. */
export function lineupEntry(configId: number, index: number, level = 1): RecordOf<typeof lineupHero> {
  const { star, breakLevel, talentLevel } = growthAt(level);
  const strength = (1 + 0.12 * (level - 1)) * (1 + 0.25 * star) * (1 + 0.3 * breakLevel);
  const attributes = (heroRows[configId]?.baseAttrs ?? []).map(([attrId, value]) => ({
    attrId,
    value: attrId === HeroConst.ATTR.SPEED ? value : Math.round(value * strength),
  }));
  return {
    ...{ lineupPosition: index + 1, formationSlot: index + 1, attributes },
    power: attributes.reduce((sum, { value }) => sum + value, 0),
    heroData: {
      ...{ instanceId: index + 1, level, configId, breakLevel, star, extraValue: 0, awakeningStage: 0 },
      ...{ trackLevel: 0, reserveFlag: 0, growthList: [], appearanceId: 0, appearanceOn: 0, extraValue2: 0 },
      ...{ levelRateBonus: 0, talentLevel, transformStar: 0, nodes: [] },
      transformId: level >= LEVEL_OF_SHAPES ? (SHAPES[configId] ?? 0) : 0,
    },
  };
}

/** The own figure first. */
export const lineupOf = ({ state }: Role): number[] => [figureOf(state), ...state.heroes.companions];

export const heroes = {
  beginner: { heroes: { companions: [] } },
  veteran: { heroes: { companions: [55_021, 55_006, 55_013, 55_019, 55_005] } },

  enter(role) {
    const { level } = role.state.player;
    role.send(ServerConst.MESSAGE_ID.SC_HERO_FIGHT_LIST, {
      heroes: lineupOf(role).map((configId, i) => lineupEntry(configId, i, level)),
    });
  },
} satisfies Feature;
