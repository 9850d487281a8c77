/** How the battles of each type are presented. */
import { BattleConst, type BattleType } from '#core/const/BattleConst';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import type { Battle } from '#game/model/battle/Battle';

const { BATTLE_TYPE } = BattleConst;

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
export type PresentationKind = (typeof Presentation)[keyof typeof Presentation];

const playerTypes: readonly number[] = [
  ...[3, 4, 7, 8, 12, 13, 16, 17, 18, 19, 21, 29, 32, 34, 35, 37, 66, 67],
  BATTLE_TYPE.TEAM_FUBEN,
];
const dungeonTypes: readonly number[] = [2, 6, 9, 11, 14, 15, 22, 23, 24, 25, 26, 27, 28, 30, 31, 33, 36];
const bossTypes: readonly number[] = [BATTLE_TYPE.Boss, BATTLE_TYPE.COMBINED_BOSS];

/** The monster group in which the boss stands, by battle type and what is fought for. Dungeons add theirs. */
const bossGroups: Partial<Record<BattleType, (target: number) => number | undefined>> = {
  [BATTLE_TYPE.Campaign]: stage => ConfigUtil.getRow('CAMPAIGN_FIG', stage)?.bossGroups.at(-1),
};

/** With the monster that is the boss; 0 for none. */
export function presentationOf(battle: Battle): { kind: PresentationKind; boss: number } {
  const { battleType, targetId } = battle;
  if (battle.isIdleFight) return { kind: Presentation.PLAIN, boss: 0 };
  if (playerTypes.includes(battleType)) return { kind: Presentation.PLAYERS, boss: 0 };
  if (bossTypes.includes(battleType)) {
    const row = ConfigUtil.getRow('BOSS_FIG', targetId);
    return { kind: row ? Presentation.BOSS : Presentation.PLAIN, boss: row?.monster ?? 0 };
  }
  const group = bossGroups[battleType as BattleType]?.(targetId);
  const boss = ConfigUtil.getField('MONSTER_GROUP_FIG', group ?? 0, 'boss', 0);
  if (battleType === BATTLE_TYPE.Campaign || battleType === BATTLE_TYPE.MoShenJianLin)
    return { kind: Presentation.CHALLENGE, boss };
  if (dungeonTypes.includes(battleType))
    return { kind: boss ? Presentation.BOSS : Presentation.MONSTERS, boss };
  return { kind: battleType === 0 ? Presentation.MONSTERS : Presentation.PLAIN, boss: 0 };
}
