/** Those who fight: the line-up of a role, some of its other heroes, and monsters. */
import { HeroConst } from '#data/const/HeroConst';
import type { RecordOf } from '#data/messages/Messages';
import type { lineupHero } from '#data/messages/Records';
import type { AttrPair } from '../../data/tables/Tables.ts';
import { type HeroRecord, lineupEntries, lineupEntry, sharesOf } from '../hero/HeroRoster.ts';
import type { Role } from '../world/Role.ts';
import { readRow } from '../world/TableRows.ts';
import type { BattleSide } from './BattleKind.ts';

type Fighter = BattleSide['waves'][number]['heros'][number];

const { ATTR } = HeroConst;
const RATE = 10_000;

/** What everybody brings besides the attributes that grow. */
const COMMON: readonly AttrPair[] = [
  [ATTR.HIT_RATE, RATE],
  [ATTR.DODGE_RATE, 0.05 * RATE],
  [ATTR.CRIT_RATE, 0.1 * RATE],
];

/** Who and what stands by the heroes of a line-up. Places are those in the line-up, from 1. */
export interface Company {
  /** Of the whole side; its grade is 10 × stage + level. */
  beast?: { id: number; grade: number };
  pets?: BattleSide['pets'];
  gods?: Readonly<Record<number, Fighter['god']>>;
  /** Rows of the buffs with which heroes begin; under 0 those of all of them. */
  buffs?: Readonly<Record<number, readonly number[]>>;
}

const NO_GOD = { id: 0, attack: 0, defence: 0, support: 0, startSkillId: 0, actionSkillId: 0 };

const PLAIN = {
  wakeLev: 0,
  star: 0,
  transformId: 0,
  transformStar: 0,
  talentLevel: 0,
  god: NO_GOD,
  buffIds: [],
  buffListA: [],
  buffListB: [],
  pendingBuffIds: [],
};

/** Kinds of sides. */
const [HEROES, MONSTERS] = [1, 2];
/** Between two of them, players fight. */
export const isOfHeroes = ({ type }: BattleSide): boolean => type === HEROES;

const sideOf = (type: number, roleId: number, heros: Fighter[]): BattleSide => ({
  type,
  roleId,
  beastId: 0,
  beastGrade: 0,
  pets: [],
  waves: [{ heros, standbys: [] }],
});

function attrsOf(own: readonly AttrPair[]): Fighter['attrs'] {
  const attrs = new Map(COMMON);
  for (const [type, value] of own) attrs.set(type, (attrs.get(type) ?? 0) + value);
  return [...attrs].map(([type, value]) => ({ type, value: Math.round(value) }));
}

/** Another shape brings its own skills. */
function skillsOf({ configId, transformId, transformStar }: HeroRecord) {
  const shape = transformId ? readRow('HERO_HUASHEN_STAR', `${transformId}_${transformStar}`) : undefined;
  const { skillId = 0, skillId2 = 0 } = shape ?? readRow('HERO', configId) ?? {};
  return { normalSkillId: skillId, energySkillId: skillId2 };
}

type Standing = RecordOf<typeof lineupHero>;

const fighterOf = ({ formationSlot, attributes, heroData }: Standing): Fighter => ({
  ...PLAIN,
  pos: formationSlot,
  id: heroData.configId,
  ...skillsOf(heroData),
  wakeLev: heroData.awakeningStage,
  star: heroData.star,
  talentLevel: heroData.talentLevel,
  transformId: heroData.transformId,
  transformStar: heroData.transformStar,
  attrs: attrsOf(attributes.map(({ attrId, value }) => [attrId, value])),
});

/** Where a hero of the line-up is to stand; `place` is that in the line-up, from 1. */
export interface Posted {
  place: number;
  slot: number;
}

const LAST_PLACE = 6;

/** Battles pass over whatever they don't know, as other servers may be ahead of them. Here it is a slip. */
function checkBuffs(buffs: Company['buffs'] = {}): void {
  for (const [place, ids] of Object.entries(buffs)) {
    if (Number(place) > LAST_PLACE)
      throw new Error(`Buffs for place ${place}: the line-up has ${LAST_PLACE}`);
    const unknown = ids.find(id => !readRow('BUFF_FIG', id));
    if (unknown !== undefined)
      throw new Error(`Heroes begin with buff ${unknown}, which has no row in BUFF_FIG`);
  }
}

/**
 * The line-up of a role, be it the player's own or another's, and all that comes along; or only some of its heroes, each
 * on another slot of the battlefield.
 */
export function heroSide(role: Role, team?: readonly Posted[]): BattleSide {
  const company = role.world.features.company(role);
  const buffsAt = (place: number) => company.flatMap(({ buffs }) => buffs?.[place] ?? []);
  for (const { buffs } of company) checkBuffs(buffs);
  const fighters = lineupEntries(role).flatMap((entry): Fighter[] => {
    const place = entry.lineupPosition;
    const slot = team ? team.find(one => one.place === place)?.slot : entry.formationSlot;
    if (slot === undefined) return [];
    const god = company.find(({ gods }) => gods?.[place])?.gods?.[place] ?? NO_GOD;
    return [{ ...fighterOf(entry), pos: slot, god, buffListB: [...buffsAt(0), ...buffsAt(place)] }];
  });
  const beast = company.find(one => one.beast)?.beast;
  return {
    ...sideOf(HEROES, role.state.id, fighters),
    ...(beast && { beastId: beast.id, beastGrade: beast.grade }),
    pets: company.flatMap(({ pets }) => pets ?? []),
  };
}

/** A hero that fights elsewhere than in the line-up, on one of the six slots of the battlefield. */
interface TeamMember {
  hero: HeroRecord;
  slot: number;
  /** In place of its own attributes. */
  attrs?: readonly AttrPair[];
  /** By which a rogue-like run knows it. */
  runId?: number;
}

/** A garrison, the heroes of a run. They have what helps all heroes of the role, but nothing that the line-up wears. */
export const teamSide = (role: Role, team: readonly TeamMember[]): BattleSide =>
  sideOf(
    HEROES,
    role.state.id,
    team.map(({ hero, slot, attrs, runId }) => {
      const fighter = fighterOf(lineupEntry(hero, 0, slot, sharesOf(role, hero, 0)));
      return { ...fighter, id: runId ?? fighter.id, attrs: attrs ? attrsOf(attrs) : fighter.attrs };
    }),
  );

/** A group of the monster table, so many times as strong as it is written there. */
export function monsterSide(groupId: number, times: number, withBoss = true): BattleSide {
  const { members = [], boss = 0, strength = 1 } = readRow('MONSTER_GROUP_FIG', groupId) ?? {};
  const standing = members.filter(([, id]) => withBoss || id !== boss);
  return sideOf(
    MONSTERS,
    0,
    standing.map(([pos, id]) => {
      const { attrs = [], skillId = 0, skillId2 = 0 } = readRow('MONSTER_FIG', id) ?? {};
      const grown = attrs.map(
        ([attr, value]) => [attr, attr === ATTR.SPEED ? value : value * strength * times] as const,
      );
      return { ...PLAIN, pos, id, normalSkillId: skillId, energySkillId: skillId2, attrs: attrsOf(grown) };
    }),
  );
}

/** They come one after the other. */
export const inWaves = (first: BattleSide, ...next: readonly BattleSide[]): BattleSide => ({
  ...first,
  waves: [first, ...next].flatMap(({ waves }) => waves),
});

const withEach = (side: BattleSide, change: (fighter: Fighter) => Fighter): BattleSide => ({
  ...side,
  waves: side.waves.map(({ heros, standbys }) => ({
    heros: heros.map(change),
    standbys: standbys.map(change),
  })),
});

/** With so many times the attributes: attacks and health, or others. */
export const strengthened = (
  side: BattleSide,
  factor: number,
  attributes: readonly number[] = [ATTR.ATT_P, ATTR.ATT_M, ATTR.HP],
): BattleSide =>
  withEach(side, fighter => ({
    ...fighter,
    attrs: fighter.attrs.map(({ type, value }) => ({
      type,
      value: attributes.includes(type) ? Math.round(value * factor) : value,
    })),
  }));

/** With so much of an attribute, whatever the tables say. */
export const withAttribute = (side: BattleSide, attribute: number, value: number): BattleSide =>
  withEach(side, fighter => ({
    ...fighter,
    attrs: [...fighter.attrs.filter(({ type }) => type !== attribute), { type: attribute, value }],
  }));

/** Type of the attribute with the health that is left. */
const HEALTH_LEFT = 2000;

/**
 * With so much health as is left to each, by the id of hero or monster; others come unharmed. `survivors` of a battle
 * tell it. Whoever has none left does not fight.
 */
export const withHealth = (side: BattleSide, health: Readonly<Record<number, number>>): BattleSide =>
  withEach(side, fighter => {
    const value = health[fighter.id];
    if (value === undefined) return fighter;
    return { ...fighter, attrs: [...fighter.attrs, { type: HEALTH_LEFT, value }] };
  });
