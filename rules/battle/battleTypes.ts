/**
 * What is peculiar to the battles of each type: facts that the simulation, the server and the battle screen share. What
 * a type does with the game around it stands in the `battles.ts` of the feature that it belongs to; limits and buffs of
 * the rounds, and whether players may speed it up or skip it, in the table `BATTLE_FIG`.
 */

import type { TextKey } from '#core/const/LanguageConst';
import { BattleConst, type BattleType } from '#data/const/BattleConst';
import type { ValueOf } from '#data/const/ValueOf';

/** Whom the heroes meet, which decides how both sides come on the field. */
export const Presentation = {
  /** Everybody is there at once. */
  PLAIN: 1,
  /** The last wave has a boss. */
  CHALLENGE: 2,
  BOSS: 3,
  /** Players fight players. */
  PLAYERS: 4,
  /** Monsters without a boss. */
  MONSTERS: 5,
} as const;
export type PresentationKind = ValueOf<typeof Presentation>;

/**
 * When the server hears how it has ended on the screen:
 * - `soon`: after a last look, or at once when it was skipped
 * - `look`: always after a last look
 * - `now`: at once
 * - `never`: the client alone sees how it ends
 * - `awaited`: not at all, since the server tells it
 */
type Report = 'soon' | 'look' | 'now' | 'never' | 'awaited';

export interface BattleTypeRow {
  /** Where the table of a dungeon names no boss, `BOSS` counts as `MONSTERS`. */
  readonly against: PresentationKind;
  readonly title?: TextKey;
  /** The picture `bg_arena_<ground>`; without one, the player's own road. */
  readonly ground?: string;
  /** Fighters have so many times their health. It makes no battle longer where the server takes it back: see `lifeShare`. */
  readonly health?: number;
  /** Pets take their time as they do among monsters. */
  readonly latePets?: true;
  /** A boss that stands alone and great. The health of a shared one is kept by the server and shown above the field. */
  readonly boss?: 'great' | 'shared';
  /** Another panel above the field. */
  readonly panel?: 'guild' | 'special';

  readonly report?: Report;
  /** The server may end it before the screen does. */
  readonly endsEarly?: true;
  /** The result is the server's own, or a score, so it may differ from what the screen has seen. */
  readonly isScored?: true;
  /** One of many of a run: its result speaks neither of the fallen nor of how to become stronger. */
  readonly isRun?: true;

  /** Nobody leaves its screen; whoever tries reads this. */
  readonly holds?: string;
  /** Nor by the tabs, whatever lies above them: the arena's flag that locks them. */
  readonly locks?: 'map' | 'invasion';
}

const { PLAIN, CHALLENGE, BOSS, PLAYERS } = Presentation;
const T = BattleConst.BATTLE_TYPE;

const GUILD_HOLDS = '仙盟争霸正在进行，战斗结束后才能离开';
const TEAM_HOLDS = '队友正在并肩作战，战斗结束后才能离开';
const ASCENT_HOLDS = '正在登天，战斗结束后才能离开';
const PALACE_HOLDS = '身处寂灭宫，战斗结束后才能离开';

/** The opening story's battle, and one that other servers still send. */
type Unlisted = 0 | 121;

const rows: Record<BattleType | Unlisted, BattleTypeRow> = {
  0: { against: Presentation.MONSTERS },
  [T.Campaign]: { against: CHALLENGE, title: 'BATTLE_BOSS_WAVE' },
  [T.Tower]: { against: BOSS, title: 'FUBEN_ZYT' },
  [T.Tower_Owner]: { against: PLAYERS, title: 'BATTLE_TITLE_TOWER_OWNER', health: 2 },
  [T.Arena]: { against: PLAYERS, title: 'BATTLE_TITLE_ARENA', health: 2 },
  [T.Boss_King]: { against: PLAIN, title: 'BATTLE_TITLE_BOSS_LIAN' },
  [T.Daily]: { against: BOSS, title: 'BATTLE_TITLE_CAILIAO' },
  [T.YuanGu_gong]: { against: PLAYERS, title: 'BATTLE_TITLE_YG_GONG', health: 2 },
  [T.YuanGu_fuchou]: { against: PLAYERS, title: 'BATTLE_TITLE_YG_FUCHOU', health: 2 },
  [T.City_9]: { against: BOSS },
  [T.Boss]: { against: BOSS, boss: 'shared', report: 'awaited', endsEarly: true, isScored: true },
  [T.Union_Mijing]: { against: BOSS, title: 'BATTLE_TITLE_UNION_MI' },
  [T.Union_Fight]: {
    against: PLAYERS,
    title: 'BATTLE_TITLE_UNION',
    health: 2,
    panel: 'guild',
    report: 'look',
    endsEarly: true,
    isScored: true,
    holds: GUILD_HOLDS,
  },
  [T.City_13]: { against: PLAYERS, health: 2 },
  [T.City_14]: { against: BOSS },
  [T.CaiLiao]: { against: BOSS, title: 'BATTLE_TITLE_CAILIAO' },
  [T.DuoQuan]: { against: PLAYERS, title: 'BATTLE_TITLE_DUOQUAN', health: 2 },
  [T.City_17]: { against: PLAYERS, health: 2 },
  [T.City_18]: { against: PLAYERS, health: 2, report: 'never' },
  [T.Arena_ZhenBa]: { against: PLAYERS, title: 'BATTLE_TITLE_ARENA_ZHENBA', health: 2 },
  [T.MoShenJianLin]: { against: CHALLENGE, title: 'BATTLE_TITLE_MOSHEN', report: 'now', isScored: true },
  [T.City_21]: { against: PLAYERS, health: 2 },
  [T.ShenShou]: { against: BOSS },
  [T.ShenShou_1]: { against: BOSS },
  [T.North]: { against: BOSS, title: 'BATTLE_TITLE_NORTH' },
  [T.ShenShou_2]: { against: BOSS },
  [T.City_26]: { against: BOSS },
  [T.ShenShou_3]: { against: BOSS },
  [T.Animal]: { against: BOSS, panel: 'special', report: 'now', isScored: true },
  [T.MengZhan]: { against: PLAYERS, report: 'never' },
  [T.Symbol]: { against: BOSS },
  [T.Warbook]: { against: BOSS },
  [T.City_32]: { against: PLAYERS, latePets: true },
  [T.Spiritanimal]: { against: BOSS },
  [T.MengZhan_34]: { against: PLAYERS, report: 'now', endsEarly: true, isScored: true },
  [T.City_35]: { against: PLAYERS, latePets: true, report: 'never', isScored: true },
  [T.Emblem]: { against: BOSS },
  [T.AncientBattle]: { against: PLAYERS, title: 'BATTLE_ANCIENT_BATTLE', health: 20 },
  [T.Immortal]: { against: PLAIN, title: 'BATTLE_IMMORTAL', report: 'never', holds: ASCENT_HOLDS },
  [T.COMBINED_BOSS]: { against: BOSS, boss: 'great', isScored: true },
  [T.PALACE_MON]: { against: PLAIN, ground: 'palace', holds: PALACE_HOLDS },
  [T.PALACE_BOSS]: {
    against: PLAIN,
    ground: 'palace',
    boss: 'great',
    isScored: true,
    holds: PALACE_HOLDS,
  },
  [T.PALACE_PVP]: { against: PLAIN, ground: 'palace', health: 10, isScored: true, holds: PALACE_HOLDS },
  [T.Arena_HuiFang]: { against: PLAYERS, health: 20, report: 'never' },
  [T.Universe]: { against: PLAYERS, health: 20 },
  [T.TEAM_FUBEN]: { against: PLAYERS, holds: TEAM_HOLDS },
  121: { against: PLAIN, health: 20 },
  [T.UNIVERSE_TRIAL]: { against: PLAIN },
  [T.DEVIL_COMES]: {
    against: PLAIN,
    ground: 'beast',
    boss: 'shared',
    endsEarly: true,
    isScored: true,
    locks: 'map',
  },
  [T.ALIEN_PLANES]: {
    against: PLAIN,
    boss: 'shared',
    isScored: true,
    locks: 'invasion',
  },
  [T.ALIEN_INVASION]: { against: PLAIN, health: 20, isScored: true, locks: 'invasion' },
  [T.CHAOTIC_BATTLE]: { against: PLAIN, ground: 'chaos' },
  [T.LINEUP_TOWER]: { against: PLAIN },
  [T.ROUGE]: { against: PLAIN, isRun: true },
};

const UNKNOWN: BattleTypeRow = { against: PLAIN };

/** Types come from the server as plain numbers. */
export const battleTypeRow = (type: number): BattleTypeRow =>
  (rows as Partial<Record<number, BattleTypeRow>>)[type] ?? UNKNOWN;
