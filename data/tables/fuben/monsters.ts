/** Those whom the heroes meet in battle, and the groups in which they stand. */
import { HeroConst } from '#data/const/HeroConst';
import type { SkillIcon } from '../../../art/skillIcons.ts';
import { devilGroups, devilMonsters } from '../arena/devilComes.ts';
import { palaceGroups, palaceMonsters } from '../arena/devilPalace.ts';
import { guardianGroups, guardianMonsters } from '../arena/invasion.ts';
import { attackKindOf, energySkill, normalSkill, type Role, strengthOf } from '../hero/heroes.ts';
import { numbered, range, together } from '../Rows.ts';
import type { AttrPair, Row, TableData } from '../Tables.ts';
import { rebelGroups } from '../union/union.ts';
import { bossGroups, bossMonsters } from './bosses.ts';
import { bandId, dwellers, dwellersOf, HABITATS, type Habitat } from './Dwellers.ts';
import { lordGroups, lordMonsters } from './stagedInvasion.ts';

interface MonsterRow extends Row {
  name: string;
  /** The figure's id. */
  model: number;
  /** 1 for blows, 2 for spells. */
  attackKind: 1 | 2;
  rangeClass?: 1 | 2;
  skillId: number;
  skillId2: number;
  startEnergy?: number;
  passive?: number;
  /** In whose colour its name is written. */
  quality: number;
  /** At the beginning of the campaign; it grows with the stages. */
  attrs: readonly AttrPair[];
}

interface MonsterGroupRow extends Row {
  /** Places and who stands there; the boss is one of them. */
  members: readonly (readonly [pos: number, monster: number])[];
  boss: number;
  /** So many times as strong as their own rows say. */
  strength?: number;
}

declare module '../Tables.ts' {
  interface Tables {
    MONSTER_FIG: MonsterRow;
    MONSTER_GROUP_FIG: MonsterGroupRow;
  }
}

const FIRST = 61_001;

/** Those who roam everywhere, with what they carry and wear. */
const roamers = (
  [
    ['青狐力士', 'guard', '震地锤', 'smash'],
    ['碧面弓手', 'fighter', '连珠箭', 'arrow_rain'],
    ['赤面锤兵', 'guard', '裂石击', 'boulder'],
    ['青甲射手', 'fighter', '穿云箭', 'arrow_shot'],
    ['紫角蛮妖', 'guard', '蛮力冲撞', 'fists'],
    ['金角法将', 'helper', '落雷', 'lightning'],
    ['灵狐猎手', 'fighter', '狐火箭', 'flame'],
    ['玄角巫将', 'healer', '巫祝', 'halo'],
    ['夜巡枪卫', 'fighter', '夺魂枪', 'soul_fire'],
    ['灰狐妖师', 'helper', '迷魂术', 'charm'],
    ['赤发方士', 'healer', '回生符', 'talisman'],
    ['碧狐锤将', 'guard', '撼山锤', 'quake'],
    ['银狐刀客', 'fighter', '残月斩', 'cleave'],
    ['沧角鹿妖', 'healer', '甘霖', 'rain'],
    ['黑甲刀兵', 'fighter', '乱刀斩', 'blade_storm'],
    ['青磷枪妖', 'fighter', '毒牙枪', 'poison'],
    ['寒角枪妖', 'fighter', '寒冰刺', 'ice_spear'],
    ['飞翼妖狐', 'fighter', '俯冲', 'tornado'],
    ['石甲力士', 'guard', '石壁', 'rock_wall'],
    ['金鹿刀将', 'fighter', '金光斩', 'slash'],
    ['牛角弓将', 'fighter', '裂魂箭', 'arrows'],
    ['赤角妖师', 'helper', '炎爆术', 'fire_ball'],
    ['九尾蛮王', 'guard', '九尾横扫', 'fox'],
    ['混世魔将', 'fighter', '天魔斩', 'ghosts'],
  ] as const satisfies readonly (readonly [string, Role, string, SkillIcon])[]
).map(([name, role, skill, icon], i) => ({ id: FIRST + i, name, role, skill, icon }));

export const monsters = [...roamers, ...dwellers];

const QUALITY = 4;
/** Of a hero of that quality. */
const STRENGTH = 0.3;

type Name = (typeof roamers)[number]['name'];

/** They lead the others: figures that stand out among them, so many times as strong as those. */
const LEADERS: Partial<Record<Name, number>> = {
  青甲射手: 2.35,
  玄角巫将: 2.4,
  碧狐锤将: 1.75,
  金鹿刀将: 2.25,
  九尾蛮王: 1.7,
  混世魔将: 2.5,
};

/**
 * With one follower and with up to five: what makes their companies equally hard to beat, so that the campaign grows
 * evenly. A healer is worth the more, the more there are to heal. `tests/battle/stage-groups.test.ts` measures it.
 */
const EVENING: Partial<Record<Name, readonly number[]>> = {
  青甲射手: [1.05, 0.98, 0.934, 0.83, 0.843],
  玄角巫将: [1.428, 1.213, 1.029, 0.927, 0.885],
  碧狐锤将: [1.38, 1.283, 1.072, 0.944, 0.945],
  金鹿刀将: [1.095, 1.019, 0.945, 0.845, 0.885],
  九尾蛮王: [1.411, 1.293, 1.063, 0.962, 0.952],
  混世魔将: [1, 0.95, 0.83, 0.779, 0.79],
};

/** The same for those who lead in places of their own. */
const LEADING: Record<Role, number> = { guard: 1.9, fighter: 2.25, helper: 2.4, healer: 2.6 };

type Monster = Pick<(typeof monsters)[number], 'id' | 'name' | 'role'>;

/** Leaders are so many times as strong. */
const monsterRow = ({ id, name, role }: Monster, i: number, leading = 0): MonsterRow => ({
  name,
  model: id,
  attackKind: attackKindOf(role),
  rangeClass: attackKindOf(role),
  skillId: normalSkill(id),
  skillId2: energySkill(id),
  quality: leading ? QUALITY + 1 : QUALITY,
  attrs: [...strengthOf(role, QUALITY, STRENGTH * (leading || 1)), [HeroConst.ATTR.SPEED, 90 + (i % 5) * 6]],
});

/** In front in the middle, then beside and behind it. */
const PLACES = [2, 1, 3, 5, 4, 6];
const GROUPS = 60;
const STAGES_OF_GROUP = 10;
const MOST_FOLLOWERS = 5;

const groupOf = (boss: number, band: readonly number[]): MonsterGroupRow => ({
  boss,
  members: [boss, ...band].map((monster, i) => [PLACES[i] ?? 1, monster] as const),
});

/** Every tenth of the way, the leaders have one more beside them. */
const followersAt = (group: number) => Math.min(MOST_FOLLOWERS, 1 + Math.floor(group / 6));

/** Who goes with a leader, one after the other: whatever their names, a company of a size is always of the same kind. */
const FOLLOWING: readonly Role[] = ['fighter', 'guard', 'helper', 'fighter', 'healer'];

function groupRow(group: number): MonsterGroupRow {
  const leaders = roamers.filter(({ name }) => LEADERS[name]);
  const others = roamers.filter(({ name }) => !LEADERS[name]);
  const leader = leaders[group % leaders.length];
  const followers = followersAt(group);
  const band = FOLLOWING.slice(0, followers).map((role, i) => {
    const fitting = others.filter(other => other.role === role);
    return fitting[(group + i) % fitting.length]?.id ?? FIRST;
  });
  const strength = (leader && EVENING[leader.name]?.[followers - 1]) ?? 1;
  return { ...groupOf(leader?.id ?? FIRST, band), strength };
}

/** The group of a place that is as large as the others at that stage: its last monster leads, or the one that is given. */
export const bandAt = (habitat: Habitat, stage: number, leader = HABITATS[habitat].length - 1): number =>
  bandId(habitat, leader, followersAt(Math.floor(stage / STAGES_OF_GROUP)));

/** Each of a place can lead its neighbours. */
const bands = (Object.keys(HABITATS) as Habitat[]).flatMap(habitat => {
  const people = dwellersOf(habitat);
  return people.flatMap(({ leader }, place) => {
    const others = people.filter((_, i) => i !== place && i < people.length - 1);
    return range(1, MOST_FOLLOWERS).map((followers): [number, MonsterGroupRow] => [
      bandId(habitat, place, followers),
      groupOf(
        leader,
        range(0, followers - 1).map(i => others[i % others.length]?.id ?? FIRST),
      ),
    ]);
  });
});

/** They only lend their names and colours: to what happens in the clouds, and to the unseen guard of a layer. */
const nameless = (name: string, quality: number): MonsterRow => {
  const last = roamers.length - 1;
  return { ...monsterRow(roamers[last] as Monster, last), name, quality };
};

export const tables = {
  MONSTER_FIG: together<Omit<MonsterRow, 'id'>>(
    Object.fromEntries(
      roamers.map((monster, i) => [monster.id, monsterRow(monster, i, LEADERS[monster.name])]),
    ),
    Object.fromEntries(
      dwellers.flatMap((monster, i) => [
        [monster.id, monsterRow(monster, i)],
        [monster.leader, monsterRow(monster, i, LEADING[monster.role])],
      ]),
    ),
    bossMonsters,
    lordMonsters,
    devilMonsters,
    palaceMonsters,
    guardianMonsters,
    { 600001: nameless('奇遇', 3), 610070: nameless('守关首领', 6) },
  ),
  MONSTER_GROUP_FIG: together<Omit<MonsterGroupRow, 'id'>>(
    numbered(range(0, GROUPS - 1).map(groupRow)),
    Object.fromEntries(bands),
    bossGroups,
    rebelGroups,
    lordGroups,
    devilGroups,
    palaceGroups,
    guardianGroups,
  ),
} satisfies TableData;
