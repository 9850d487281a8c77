/** Tells of a rise in the arena: the rank before, the new one, and what it has brought. */
import { BaseView } from '#core/base/BaseView';
import { arena, heroes, player } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { setShown } from '#core/utils/ui/setShown';
import { type TextElement, tween } from '#engine';
import { ownRankText } from './ownRankText.ts';

const NOTHING = '暂无奖励';
/** Milliseconds for a turn of the light behind the first place. */
const TURN = 6000;

export interface ArenaUpUI extends Skin<'ArenaUpSkin'> {}
export class ArenaUpUI extends BaseView {
  constructor() {
    super();
    this.skinName = 'ArenaUpSkin';
  }

  override onOpen(before = 0, now = 0): void {
    const { lightImg } = this.summitGrp;
    setShown(this.summitGrp, now === 1);
    if (now === 1) {
      tween(lightImg, { loop: true }).to({ rotation: 360 }, TURN);
      this.presentChampion();
    }
    this.beforeLbl.text = before > 0 ? rankText(before) : ownRankText(before);
    this.nowLbl.text = rankText(now);
    const gains = (arena().rankUpRewards ?? []).flatMap(([item, count]): TextElement[] => {
      const row = ConfigUtil.getItem(item);
      if (!row) return [];
      return [{ text: `${row.name}×${count}　`, style: UIUtil.qualityStyle(row.quality) }];
    });
    const heading = { text: getText('CARBON_ARENA_REWARD_GET') };
    this.rewardLbl.elements = [heading, ...(gains.length > 0 ? gains : [{ text: NOTHING }])];
  }

  /** Whoever is the first now walks in before the window can be read. */
  private presentChampion(): void {
    const champion = { name: `竞技场第一　${player().roleName}`, model: heroes().shownFigure };
    GameGlobal.viewer.open('RECRUIT_HERO_FULL', [champion]);
  }

  /** The same rise is told once. */
  override onExit(): void {
    arena().rankUpRewards = null;
  }
}

const rankText = (rank: number): string => getText('CARBON_ARENA_RANK_NUM', rank);
