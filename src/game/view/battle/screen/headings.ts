/** What is fought for, in words: the title of a battle, and the two lines below it. */
import { BattleConst } from '#core/const/BattleConst';
import { CarbonConst } from '#core/const/CarbonConst';
import type { TextKey } from '#core/const/LanguageConst';
import { carbon } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import type { Battle } from '#game/model/battle/Battle';

const { BATTLE_TYPE } = BattleConst;

const titles: Partial<Record<number, TextKey>> = {
  [BATTLE_TYPE.Campaign]: 'BATTLE_BOSS_WAVE',
  [BATTLE_TYPE.Tower]: 'FUBEN_ZYT',
  [BATTLE_TYPE.Tower_Owner]: 'BATTLE_TITLE_TOWER_OWNER',
  [BATTLE_TYPE.Arena]: 'BATTLE_TITLE_ARENA',
  [BATTLE_TYPE.Boss_King]: 'BATTLE_TITLE_BOSS_LIAN',
  [BATTLE_TYPE.Daily]: 'BATTLE_TITLE_CAILIAO',
  [BATTLE_TYPE.YuanGu_gong]: 'BATTLE_TITLE_YG_GONG',
  [BATTLE_TYPE.YuanGu_fuchou]: 'BATTLE_TITLE_YG_FUCHOU',
  [BATTLE_TYPE.Union_Mijing]: 'BATTLE_TITLE_UNION_MI',
  [BATTLE_TYPE.Union_Fight]: 'BATTLE_TITLE_UNION',
  [BATTLE_TYPE.CaiLiao]: 'BATTLE_TITLE_CAILIAO',
  [BATTLE_TYPE.DuoQuan]: 'BATTLE_TITLE_DUOQUAN',
  [BATTLE_TYPE.Arena_ZhenBa]: 'BATTLE_TITLE_ARENA_ZHENBA',
  [BATTLE_TYPE.MoShenJianLin]: 'BATTLE_TITLE_MOSHEN',
  [BATTLE_TYPE.North]: 'BATTLE_TITLE_NORTH',
  [BATTLE_TYPE.AncientBattle]: 'BATTLE_ANCIENT_BATTLE',
  [BATTLE_TYPE.Immortal]: 'BATTLE_IMMORTAL',
};
/** World bosses by their kind. */
const bossTitles: Partial<Record<number, TextKey>> = {
  [CarbonConst.BOSS_TYPE.SERVER_BOSS]: 'BATTLE_TITLE_BOSS_LIAN',
  [CarbonConst.BOSS_TYPE.WORLD_BOSS]: 'BATTLE_TITLE_BOSS_XI',
};

export function titleOf({ battleType, isIdleFight, targetId }: Battle): string {
  const key = isIdleFight
    ? 'BATTLE_TITLE_GUAJI'
    : battleType === BATTLE_TYPE.Boss
      ? bossTitles[ConfigUtil.getField('BOSS_FIG', targetId, 'kind', 0)]
      : titles[battleType];
  return key ? GameGlobal.language.getText(key) : '';
}

/** Dungeons that have names for what is fought for add theirs. */
const headings: Partial<Record<number, (battle: Battle) => readonly [string, string]>> = {
  [BATTLE_TYPE.Campaign]: ({ targetId }) => [
    stageLabel(targetId),
    ConfigUtil.getField('CAMPAIGN_FIG', targetId, 'place', ''),
  ],
  [BATTLE_TYPE.Tower]: ({ targetId }) => [`第 ${targetId} 层`, ''],
};

export const headingOf = (battle: Battle): readonly [first: string, second: string] =>
  headings[battle.battleType]?.(battle) ?? ['', ''];

/** The one that the player fights for, unless another is named. */
export const stageLabel = (stage = carbon().getCurrentStageId()): string => `第 ${stage} 关`;
