/*
 * Sample arguments for the rogue mode's windows, with made-up heroes, a talent and a server-like
 * reply handed in directly.
 */
import type { WindowArguments } from '#core/GameViewer';

/**
 * The second of these, 1101, is the hero described in full below.
 */
const options = [{ heroId: 1041 }, { heroId: 1101 }, { heroId: 1131 }];
const reply = {
  op: 1,
  chapterId: 1,
  coin: 0,
  options,
  heroes: [],
  choices: [],
  artifacts: [],
  newArtifact: 0,
};
/**
 * The id stands both outside and inside `data`; keep the two equal. `as const` on the icon keeps
 * its literal type, which would otherwise widen to `string`.
 */
const talent = {
  id: 201,
  data: {
    id: 201,
    kind: 2,
    level: 1,
    maxLevel: 5,
    tier: 2,
    cost: 20,
    prerequisites: [102],
    attrs: [],
    icon: 'armour' as const,
    name: '厚土',
    desc: '',
  },
};

const hero = {
  id: 1101,
  hero: 55006,
  star: 1,
  quality: 6,
  tagA: 1,
  tagB: 14,
  skill1: 550061,
  skill2: 550062,
  attrs: [],
  buyPrice: [40337, 3] as const,
  sellPrice: [40337, 2] as const,
  upgrade: 1102,
};

/**
 * The doubled brackets of the fight artifact view are one argument that is itself a list of three.
 */
export const args = {
  MEAT_PIGEON_HERO_ATTR_INFO_VIEW: [
    hero,
    [
      [1, 1916],
      [5, 25_661],
    ],
  ],
  MEAT_PIGEON_INIT_CHOOSE_VIEW: [reply],
  MEAT_PIGEON_TEAM_BATTLE_VIEW: [true],
  MEAT_PIGEON_HERO_INFO_VIEW: [1101],
  MEAT_PIGEON_JB_INFO_VIEW: [14],
  MEAT_PIGEON_FIGHT_ARTIFACT_VIEW: [[1, 5, 9]],
  MEAT_PIGEON_ARTIFACT_INFO_VIEW: [1],
  MEAT_PIGEON_ARTIFACT_GET_VIEW: [1],
  MEAT_TALENT_INFO_VIEW: [talent],
} satisfies WindowArguments;
