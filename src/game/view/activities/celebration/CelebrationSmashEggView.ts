/** Three eggs a day. A hammer breaks one of them, and whatever was in it belongs to the player. */
import { BaseActView } from '#core/base/BaseActView';
import { MessageConst } from '#core/const/MessageConst';
import { activities, activityCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { listen } from '#core/news';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { LocalDataUtil } from '#core/utils/LocalDataUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { ActivityConst } from '#data/const/ActivityConst';
import type { ItemCount } from '#data/tables/Tables';
import { rateGroupsOf } from '#rules/prices/rateGroups';
import { Egg } from './Egg.ts';
import { selectCelebrationTab } from './selectCelebrationTab.ts';

/**
 * Lets the player break eggs with hammers. A tap that passes the checks remembers its egg and asks
 * the server. onSmashResult then marks that egg, stores the marks for the role and starts the
 * animation, whose callback tells the rewards and redraws. isBreaking holds from the reply until
 * that callback, and keeps further taps and redraws of the eggs away.
 */
const { CELEBRATION_ITEM, CELEBRATION_TAB } = ActivityConst;
const RULE = 4026;
const EGGS = 3;
/** From the corner of an egg's place: top and right. */
const DOT = [60, 40] as const;
const NO_HAMMER = '金锤不足，完成每日任务可得';

export interface CelebrationSmashEggView extends Skin<'CelebrationEggSkin'> {}
export class CelebrationSmashEggView extends BaseActView {
  private readonly eggs: readonly Egg[];
  /** 1 for those that are broken. The server tells only how many are whole. */
  private marks: number[] = [];
  /**
   * Kept from the tap until the reply, because the message that reports the result does not name
   * the egg.
   */
  private selectedEgg = 0;
  private isBreaking = false;

  constructor() {
    super();
    this.skinName = 'CelebrationEggSkin';
    // Made in the order of places, so one index means the same egg in places, eggs and marks.
    this.eggs = this.places.map(({ holderGrp }, i) => new Egg(holderGrp, i));
    this.places.forEach((place, i) => {
      UIUtil.onTap(place, () => this.onEggTap(i));
    });
    this.descLbl.text = ConfigUtil.getField('PLAY_RULE_FIG', RULE, 'content', '');
    this.purseGrp.iconImg.source = UIUtil.iconById(CELEBRATION_ITEM.SMASH);
    UIUtil.onTap(this.purseGrp, () => Util.showItemInfo(CELEBRATION_ITEM.SMASH));
    UIUtil.onTap(this.rateBtn, this.showRates, this);
    UIUtil.onTap(this.recordBtn, this.showGains, this);
    UIUtil.onTap(this.moreBtn, () => selectCelebrationTab(CELEBRATION_TAB.TASK));
    listen(this, { [MessageConst.ELF_STORE_SMASH_EGGS_REWARD]: this.onSmashResult });
  }

  private get places() {
    return [this.eggGrp0, this.eggGrp1, this.eggGrp2];
  }

  override enter(): void {
    // The marks have to be loaded before refresh, which decides from them which eggs look whole.
    this.marks = LocalDataUtil.getRoleValue<number[]>('SMASH_EGGS', []);
    this.refresh();
  }

  override refresh(): void {
    const { eggsLeft = 0, hammers = 0 } = activities().celebration ?? {};
    // A new day has brought new ones.
    if (eggsLeft === EGGS) this.marks = [];
    const canSmash = !this.isBreaking && activities().hasCelebrationEggs();
    this.places.forEach((place, i) => {
      UIUtil.setRedDot(place, canSmash && !this.marks[i], ...DOT);
    });
    // The dots are already off by now. Eggs and hammer count wait for the refresh at the end of
    // the animation, so that nothing is redrawn in the middle of it.
    if (this.isBreaking) return;
    this.purseGrp.countLbl.text = `${hammers}`;
    this.eggs.forEach((egg, i) => {
      egg.show(!this.marks[i]);
    });
  }

  private onEggTap(egg: number): void {
    const { celebration } = activities();
    // Taps on a broken egg or during the animation are dropped without a word; only a missing
    // hammer is explained.
    if (!celebration || this.isBreaking || this.marks[egg]) return;
    if (celebration.hammers <= 0) {
      GameGlobal.tips.refuse(NO_HAMMER);
      return;
    }
    this.selectedEgg = egg;
    activityCtrl().smashEgg();
  }

  /** The rewards are told once the egg is open. */
  private onSmashResult(showRewards: () => void): void {
    this.isBreaking = true;
    // Builds a new array of full length: with no marks and egg 1 selected it becomes [0, 1, 0].
    this.marks = Array.from({ length: EGGS }, (_, egg) =>
      egg === this.selectedEgg ? 1 : (this.marks[egg] ?? 0),
    );
    // Stored before the animation starts, so that the mark is kept even if the player leaves
    // midway.
    LocalDataUtil.setRoleValue('SMASH_EGGS', this.marks);
    this.eggs[this.selectedEgg]?.smash(() => {
      // Cleared first, or the refresh below would return before it redraws the eggs.
      this.isBreaking = false;
      showRewards();
      this.refresh();
    });
  }

  private showRates(): void {
    const { actId } = activities().celebration ?? {};
    // Takes the first pool of this activity that has rates. Without one, the groups are made from
    // an empty list.
    const pool = Object.values(ConfigUtil.getTable('GOLD_EGG_PARY_FIG') ?? {}).find(
      ({ activity, rates }) => activity === actId && rates.length > 0,
    );
    GameGlobal.viewer.open('RATE_INFO_VIEW', 0, rateGroupsOf(pool?.rates ?? []));
  }

  private showGains(): void {
    // The gains come from the role's local data, not from the server, and are an empty list if
    // none are stored.
    const gains = LocalDataUtil.getRoleValue<ItemCount[]>('SMASH_EGGS_REWARD', []);
    GameGlobal.viewer.show('COMMON_REWARD_VIEW', gains);
  }
}
