/** The heroes of a role and their line-up. */
import { ServerConst } from '#core/const/ServerConst';
import type { RecordOf } from '#data/messages/Messages';
import type { lineupHero } from '#data/messages/Records';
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

/** `index` is the place in the line-up, from 0. */
export const lineupEntry = (configId: number, index: number, level = 1): RecordOf<typeof lineupHero> => ({
  lineupPosition: index + 1,
  formationSlot: index + 1,
  power: 0,
  attributes: [],
  heroData: {
    ...{ instanceId: index + 1, level, configId, breakLevel: 0, star: 0, extraValue: 0, awakeningStage: 0 },
    ...{ trackLevel: 0, reserveFlag: 0, growthList: [], appearanceId: 0, appearanceOn: 0, extraValue2: 0 },
    ...{ levelRateBonus: 0, talentLevel: 0, transformId: 0, transformStar: 0, nodes: [] },
  },
});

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
