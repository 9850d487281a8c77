/** Who has come furthest in the rogue-like run. */
import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import { carbon, carbonCtrl, heroes, player } from '#core/features';
import { keepFresh } from '#core/fresh';
import { GameGlobal } from '#core/GameGlobal';
import { listen } from '#core/news';
import { UIUtil } from '#core/utils/UIUtil';
import type { Reply } from '#game/model/Reply';
import { RankBoard } from '#game/view/common/parts/RankBoard';
import { MeatPigeonRankRender, type RogueRankEntry } from './MeatPigeonRankRender.ts';

/**
 * Shows the board of the run with the player's own entry beside it. Opening asks the server for
 * the ranking, and the answer comes back as MEAT_RANK_UPDATE, which fills the board. The red dot
 * on the reward button goes its own way: it is set on opening and through keepFresh.
 */
export interface MeatPigeonRankView extends Skin<'RogueRankSkin'> {}
export class MeatPigeonRankView extends BaseView {
  private readonly places: RankBoard<RogueRankEntry>;

  constructor() {
    super();
    this.skinName = 'RogueRankSkin';
    this.places = new RankBoard<RogueRankEntry>(
      this.board,
      MeatPigeonRankRender,
      ({ name, roleId: role, score }) => ({ role, name, value: String(score) }),
    );
    UIUtil.onTap(this.rewardBtn, () => GameGlobal.viewer.open('MEAT_PIGEON_PASS_REWARD_VIEW'));
    keepFresh(this, this.refreshRedDot);
    listen(this, { [MessageConst.MEAT_RANK_UPDATE]: this.onRank });
  }

  override onOpen(): void {
    // The board is emptied first, so that places from an earlier opening don't stand there until
    // the reply comes.
    this.places.show([], undefined);
    this.refreshRedDot();
    carbonCtrl().requestRogueRank();
  }

  private refreshRedDot(): void {
    UIUtil.setRedDot(this.rewardBtn, carbon().hasRogueRankRedDot());
  }

  /**
   * Ranks follow from the order of the list: index 0 becomes rank 1. The player's own rank and
   * score come in separate fields, and the rest of that entry is put together from local data.
   */
  private onRank({ list, myRank: rank, myScore: score }: Reply<'SC_MEAT_PIGEON_RANK'>): void {
    const { figureClass, figureKind, roleId, roleName: name } = player();
    const looks = { head: heroes().faceModelId, figureKind, figureClass };
    this.places.show(
      list.map((entry, i) => ({ ...entry, rank: i + 1 })),
      { ...looks, rank, roleId, name, score, isOwn: true },
    );
  }
}
