/** Between runs, blessings bring artifacts for the next one. */

import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import { carbon, carbonCtrl } from '#core/features';
import { listen } from '#core/news';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { keepMoving } from '#core/utils/ui/keepMoving';
import { setShown } from '#core/utils/ui/setShown';
import { CarbonConst } from '#data/const/CarbonConst';
import { PARAMETER } from '#data/const/parameters';
import { tween } from '#engine';
import { barrierToSpend } from '#game/model/common/barrierToSpend';
import { chapterPlace } from '#game/model/fuben/RogueState';
import type { Reply } from '#game/model/Reply';
import { CostItem3Renderer } from '#game/view/common/cells/CostItem3Renderer';
import { ItemIconRenderer } from '#game/view/common/cells/ItemIconRenderer';
import { keepBarrier } from '#game/view/common/parts/showBarrier';
import { MeatPigeonArtifactItemRender } from './MeatPigeonArtifactItemRender.ts';

/**
 * Lets the player spend the blessing currency on a draw from a pool of artifacts, and claim the
 * blessing that a passed chapter brings. onOpen picks the pool and decides whether drawing is
 * offered; refresh redraws only the claim part and also runs on MEAT_PIGEON_INFO_UPDATE. The
 * buttons just send operations: a drawn artifact comes back as a message and is marked by onDrawn.
 */
const { CURRENCY_2: BLESSING } = CarbonConst;
const { ASK, CLAIM, DRAW } = CarbonConst.BLESSING_ACT;
/**
 * onDrawn works out the scroll position from these, so they have to agree with the layout of
 * poolList.
 */
const [IN_A_ROW, GAP] = [3, 14];
const [TAKE, NONE] = ['领取赐福', '通关章节可得'];

export interface MeatPigeonBlessingView extends Skin<'RogueBlessingSkin'> {}
export class MeatPigeonBlessingView extends BaseView {
  private readonly price = ConfigUtil.getParam(PARAMETER.BLESSING_PRICE, 0);

  constructor() {
    super();
    this.skinName = 'RogueBlessingSkin';
    this.poolScroller.poolList.itemRenderer = MeatPigeonArtifactItemRender;
    this.priceList.itemRenderer = CostItem3Renderer;
    this.rewardList.itemRenderer = ItemIconRenderer;
    UIUtil.onTap(this.drawBtn, () => carbonCtrl().sendRogueRunOp(DRAW, 0));
    keepBarrier(this.drawBtn, () => barrierToSpend([BLESSING, this.price]));
    UIUtil.onTap(this.claimBtn, () => {
      // The button has a use in both states: with nothing to claim, it tells about the currency
      // instead.
      if (this.isBlessed) carbonCtrl().sendRogueRunOp(CLAIM, 0);
      else Util.showItemInfo(BLESSING);
    });
    listen(this, {
      [MessageConst.MEAT_PIGEON_ZHUFU_UPDATE]: this.onDrawn,
      [MessageConst.MEAT_PIGEON_INFO_UPDATE]: this.refresh,
    });
  }

  override onOpen(): void {
    const { rogueRun } = carbon();
    if (!rogueRun) return;
    const { difficulty, index } = chapterPlace(rogueRun.maxPassedChapterId);
    const nodes = Object.values(ConfigUtil.getTable('ROUGE_FIG') ?? {});
    // The pool is that of the first node in the furthest passed chapter. If no node matches, pool
    // stays undefined and no row with a pool number fits.
    const pool = nodes.find(node => node.difficulty === difficulty && node.chapter === index)?.blessingPool;
    const rows = Object.values(ConfigUtil.getTable('ROUGE_ARTIFACT_POOL_FIG') ?? {});
    this.poolScroller.poolList.items = rows.filter(row => row.pool === pool).map(({ artifact }) => artifact);
    carbonCtrl().sendRogueRunOp(ASK, 0);
    this.priceList.items = [[BLESSING, this.price]];
    this.refresh();
    // Drawing is for the time between runs; once a chapter is under way, runningLbl takes the
    // place of button and price.
    const isFree = rogueRun.currentChapterId === 0;
    setShown(this.drawBtn, isFree);
    setShown(this.priceList, isFree);
    setShown(this.runningLbl, !isFree);
  }

  private get isBlessed(): boolean {
    return carbon().rogueRun?.blessingState === 1;
  }

  private refresh(): void {
    const { haloImg, isBlessed } = this;
    // Before any chapter is passed the id is 0, and the reward of chapter 1 is shown; after
    // chapter 4 it is that of chapter 4.
    const chapter = Math.max(1, carbon().rogueRun?.maxPassedChapterId ?? 0);
    this.rewardList.items = [
      [BLESSING, ConfigUtil.getField('ROUGE_REWARDS_SHOW_FIG', chapter, 'blessing', 0)],
    ];
    this.claimBtn.label = isBlessed ? TAKE : NONE;
    UIUtil.setGray(this.claimBtn, !isBlessed);
    UIUtil.setRedDot(this.claimBtn, isBlessed);
    haloImg.visible = isBlessed;
    keepMoving(haloImg, isBlessed, () =>
      tween(haloImg, { loop: true }).to({ alpha: 0.4 }, 700).to({ alpha: 1 }, 700),
    );
  }

  /** The artifact that was drawn is marked, and in sight. */
  private onDrawn({ artifact }: Reply<'SC_MEAT_PIGEON_ZHUFU'>): void {
    const { poolScroller } = this;
    const { poolList } = poolScroller;
    // The price itself is fixed; a new array lets its cell be drawn again after the draw.
    this.priceList.items = [[BLESSING, this.price]];
    const place = poolList.items.indexOf(artifact);
    // Going through all places also takes the mark off the artifact drawn before. A place may have
    // no cell, hence the optional call.
    for (const i of poolList.items.keys())
      (poolList.cellAt(i) as MeatPigeonArtifactItemRender | undefined)?.setSelected(i === place);
    const height = poolList.cellAt(0)?.height ?? 0;
    // With three in a row, place 7 is in row 2. An artifact that is not in the list has place -1,
    // which would give row -1 and is held at 0.
    const row = Math.max(0, Math.floor(place / IN_A_ROW));
    // With cells 100 high, row 2 gives 200 + 14 = 214. Rows 14 apart put its top at 228, so one
    // gap stays in sight above it.
    poolScroller.scrollTo({ y: height * row + GAP * (row - 1) });
  }
}
