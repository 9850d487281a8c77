/** A place of treasures: the player digs once or ten times, with tickets first, and now and then for nothing. */
import { BaseActView } from '#core/base/BaseActView';
import { MessageConst } from '#core/const/MessageConst';
import { activities, activityCtrl, items } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { tell } from '#core/news';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { setShown } from '#core/utils/ui/setShown';
import { ActivityConst, type DrawType } from '#data/const/ActivityConst';
import { stopTweens, tween } from '#engine';
import type { TreasureStage } from '#game/model/activity/festival/TreasureDigState';
import { PointBar, type PointBox } from '#game/view/common/parts/PointBar';
import { DrawButtons } from '#game/view/common/prizes/DrawButtons';
import { endOnce } from '#game/view/common/prizes/endOnce';
import { oddsOf } from '#game/view/common/prizes/Odds';
import { timeLeft } from '../../timeLeft.ts';

/**
 * Runs the screen for one dig activity. The constructor sets what depends on the activity alone:
 * the scene, the draw buttons, the stage bar and the windows behind the other buttons. After that,
 * `refresh` reads prices, counts and red dots from the activity state and ends with `tick`, which
 * writes the two times. A tap on a draw button goes to `onDigTap`, which asks the server at once
 * when the animation is skipped, or towards the end of the animation otherwise. `isDigging` ties
 * that animation to the answer, so that two animated digs do not overlap.
 */
const { TREASURE_KIND: PLACE } = ActivityConst;

/** Where it is dug, by the kind of treasure. */
const SCENES: Partial<Record<number, string>> = {
  [PLACE.SHIPIN]: 'bg_altar_png',
  [PLACE.SHENWEN]: 'bg_soul_valley_png',
  [PLACE.YIWU]: 'bg_relics_png',
  [PLACE.MIDIAN]: 'bg_star_map_png',
  [PLACE.TUTENG]: 'bg_totem_grove_png',
  [PLACE.ZUOQI]: 'bg_stable_png',
  [PLACE.SHENQI]: 'bg_armoury_png',
  [PLACE.KEYIN]: 'bg_tower_png',
  [PLACE.HUASHEN]: 'bg_mirror_hall_png',
  [PLACE.SHOUHU]: 'bg_beast_peak_png',
  [PLACE.SHENLING]: 'bg_gods_hall_png',
};

/** Before the light bursts from the chest, in milliseconds: some chests take their time. */
const BEFORE: Partial<Record<number, number>> = { [PLACE.SHIPIN]: 500, [PLACE.SHENWEN]: 700 };

/**
 * Carries the stage row along with the box, because the bar hands back the box on a claim and the
 * server needs `row.stage`.
 */
interface StageBox extends PointBox {
  readonly row: TreasureStage;
}

/**
 * Merges with the class of the same name, so that parts of the skin such as `chestGrp` are typed
 * without being declared as fields.
 */
export interface TreasureMJItem extends Skin<'TreasureDigSkin'> {}
export class TreasureMJItem extends BaseActView {
  private readonly activity: number;
  private readonly draws: DrawButtons;
  private readonly stages: PointBar<StageBox>;
  private readonly place: number;
  /**
   * True from the start of the animation until the socket reports the answer, not just until the
   * light has burst.
   */
  private isDigging = false;

  constructor(activity: number) {
    super();
    this.skinName = 'TreasureDigSkin';
    this.activity = activity;
    const { viewer } = GameGlobal;
    const { treasure = 0 } = activities().getActivityConfig(activity) ?? {};
    // Falls back to 0 when the config or the kind is missing. The number picks both the scene and
    // the wait before the light.
    this.place = activities().treasureKindIndex(treasure) ?? 0;
    const scene = SCENES[this.place] ?? '';
    this.sceneImg.source = scene;
    this.sceneAir.of = scene;
    this.draws = new DrawButtons(this.drawGrp, oddsOf(this.rateBtn, activity), kind =>
      this.onDigTap(ActivityConst.DRAW[kind]),
    );
    this.stages = new PointBar<StageBox>(this.stageGrp, ({ row }) =>
      activityCtrl().claimTreasureStage(activity, row.stage),
    );
    setShown(this.goodsBtn, !GameGlobal.settings.restricted);
    UIUtil.onTap(this.stageBtn, () => viewer.open('TREASURE_MJ_REWARD_VIEW', activity));
    UIUtil.onTap(this.goodsBtn, () => viewer.open('MJ_RECHARGE_VIEW', activity));
    UIUtil.onTap(this.exchangeBtn, () => {
      viewer.open('EXCHANGE_VIEW', activity);
      // It has been looked at.
      tell(MessageConst.EXCHANGE_DATA_CHANGE);
    });
  }

  override refresh(): void {
    const { activity } = this;
    const row = ConfigUtil.getRow('TREASURE_PARAM_FIG', activity);
    const state = activities().getTreasureDigState(activity);
    // Leaves the screen as it was while the row or the state is missing; `tick` is not reached
    // from here then.
    if (!row || !state) return;
    const ticket = activities().getTreasureTicket(activity);
    // The shard is the first cost of the first exchange row. Without such a row it is 0, which
    // hides the group.
    const shard = activities().getExchangeRows(activity)[0]?.cost[0]?.[0] ?? 0;
    setShown(this.shardGrp, shard);
    this.shardGrp.iconImg.source = UIUtil.iconById(shard);
    this.shardGrp.countLbl.text = Util.formatDecimalUnits(items().getItemCount(shard));
    const isFree = activities().isTreasureFreeDig(activity);
    this.draws.show({ ticket, one: row.singleCost, ten: row.tenCost, isFree });
    this.stages.show(
      state.count,
      activities()
        .getTreasureStageRows(activity)
        .map(stage => ({ row: stage, points: stage.need, rewards: stage.rewards, taken: stage.status > 0 })),
    );
    UIUtil.setRedDot(this.stageBtn, activities().hasTreasureStageReward(activity));
    UIUtil.setRedDot(this.exchangeBtn, activities().hasTreasureExchangeRedDot(activity));
    UIUtil.setRedDot(this.goodsBtn, activities().hasTreasureGoodsReward(activity));
    this.tick();
  }

  /**
   * Reads the state again by itself, so it can run without a full `refresh`. A missing state or
   * activity counts as time 0.
   */
  override tick(): void {
    const { freeAt = 0 } = activities().getTreasureDigState(this.activity) ?? {};
    const { endTime = 0 } = activities().openActivities[this.activity] ?? {};
    this.timeGrp.timeLbl.text = timeLeft(Util.remainingMs(endTime));
    this.freeLbl.text = Util.isPast(freeAt) ? '' : getText('FREE_AFTER', Util.formatDuration(freeAt));
  }

  /** The shovel strikes, the chest shakes, light bursts from it, and then the server is asked. */
  private onDigTap(type: DrawType): void {
    if (this.isDigging) return;
    const send = () => activityCtrl().digTreasure(this.activity, type);
    if (this.draws.skips) {
      send();
      return;
    }
    this.isDigging = true;
    // The dig is sent before the wait for the answer begins, and taps stay blocked until that
    // answer.
    const end = endOnce(this, () => {
      send();
      GameGlobal.socket.whenAnswered(() => {
        this.isDigging = false;
      });
    });
    const { chestGrp, flashGrp, shovelGrp } = this;
    // The shovel moves for 440 ms and the chest for 340 ms, but without a wait the request goes
    // out after 300 ms. A quick answer can thus allow a new dig while they still move, so old
    // tweens are stopped first.
    stopTweens(shovelGrp);
    tween(shovelGrp).to({ rotation: -40 }, 120).to({ rotation: 35 }, 120).to({ rotation: 0 }, 200);
    stopTweens(chestGrp);
    tween(chestGrp)
      .to({ rotation: -8 }, 60)
      .to({ rotation: 8 }, 120)
      .to({ rotation: -6 }, 100)
      .to({ rotation: 0 }, 60);
    // The last fade may still be running too, so the light is stopped and put back to full alpha
    // and no size.
    stopTweens(flashGrp);
    flashGrp.alpha = 1;
    flashGrp.scaleX = flashGrp.scaleY = 0;
    // The request goes out when the light is largest: after 500 + 100 + 200 = 800 ms for `SHIPIN`,
    // 1000 ms for `SHENWEN` and 300 ms for places without a wait. The fade comes after it and
    // delays nothing.
    tween(flashGrp)
      .wait(BEFORE[this.place] ?? 0)
      .to({ scaleX: 0.3, scaleY: 0.3 }, 100)
      .to({ scaleX: 1.2, scaleY: 1.2 }, 200)
      .call(end)
      .to({ alpha: 0 }, 200);
  }
}
