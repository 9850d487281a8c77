/** The beast that all of a server drive off together: how much life it has left, and what that has brought so far. */

import { activities, activityCtrl, battleCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { ActivityConst } from '#data/const/ActivityConst';
import { BattleConst } from '#data/const/BattleConst';
import { type HolidayBossDay, shareOfBox } from '#game/model/activity/festival/HolidayBossState';
import { type Barrier, unless } from '#game/model/common/Barrier';
import { type RewardBox, RewardBoxItemRenderer } from '#game/view/common/cells/RewardBoxItemRenderer';
import { SmallItemRenderer } from '#game/view/common/cells/SmallItemRenderer';
import { beginsFight } from '#game/view/common/parts/beginsFight';
import { buyAttempts } from '#game/view/common/parts/buyAttempts';
import { showBarrier } from '#game/view/common/parts/showBarrier';
import { HeroAnim } from '#game/view/hero/HeroAnim';
import { ActivityPanel } from '../../ActivityPanel.ts';
import { HolidayBossItemRenderer } from './HolidayBossItemRenderer.ts';

/**
 * Shows the day's boss, its health with the reward boxes along the bar, and the player's rank and
 * attempts. `refresh` finds the row marked as today's and keeps it in `today`, which `showBoss`,
 * `showBoxes`, `challenge` and `buyChallenges` read, so it has to be set before the drawing
 * begins. The hunt's state is read anew through `hunt`, and the barriers that block fighting or
 * buying follow its current health and attempts.
 */
const WHOLE = 100;
/** Points. */
const LOWEST_SCENE = 250;
const MOST_SCALE = 1.9;
const BEATEN = '今日的妖兽已被击退，明日再来吧';
const NO_CHALLENGE = '今日讨伐次数已用完，可以购买更多';

export interface HolidayBoss extends Skin<'HolidayBossSkin'>, ActivityPanel {}
export class HolidayBoss extends ActivityPanel {
  private readonly figure = new HeroAnim();
  private today: HolidayBossDay | undefined;

  constructor(activity: number) {
    super('HolidayBossSkin', activity);
    const { viewer } = GameGlobal;
    this.dayList.itemRenderer = HolidayBossItemRenderer;
    this.boxList.itemRenderer = RewardBoxItemRenderer;
    this.sceneGrp.figureGrp.addChild(this.figure);
    this.sceneGrp.firstGrp.prizeList.itemRenderer = SmallItemRenderer;
    UIUtil.onTap(this.sceneGrp.challengeBtn, this.challenge, this);
    // Handed over as a function, because the hunt's state can change after the constructor has
    // run.
    beginsFight(this.sceneGrp.challengeBtn, () => this.barrier);
    UIUtil.onTap(this.sceneGrp.timesGrp.addBtn, this.buyChallenges, this);
    UIUtil.onTap(this.sceneGrp.rankBtn, () => viewer.open('COMBINED_BOSS_RANK_UI'));
    // `today` and the rank are read at the tap; in the constructor no day has been found yet.
    UIUtil.onTap(this.sceneGrp.rewardBtn, () =>
      viewer.open(
        'BOSS_REWARD_UI',
        this.today?.boss,
        1,
        true,
        false,
        activities().holidayBossRank?.ownRank ?? 0,
      ),
    );
  }

  override onRemoved(): void {
    super.onRemoved();
    // The panel made this figure for itself, so it also releases it on removal.
    this.figure.release();
  }

  /**
   * Undefined as long as this activity has no state, so readers must allow for that.
   */
  private get hunt() {
    return activities().holidayBossStates[this.activity];
  }

  override refresh(): void {
    const { hunt } = this;
    // Stands before the check on `hunt`, because the rank has a state of its own and can be shown
    // without one.
    this.showOwnRank();
    if (!hunt) return;
    const days = activities().getHolidayBossRows(this.activity);
    // If no row is today's this is undefined: the name is then blank, no boxes are listed, and a
    // challenge does nothing.
    this.today = days.find(({ status }) => status === ActivityConst.BOSS_DAY.TODAY);
    this.dayList.items = days;
    this.sceneGrp.timesGrp.leftLbl.text = String(hunt.challenges);
    UIUtil.setRedDot(this.sceneGrp.challengeBtn, !this.barrier);
    // Only a beaten boss bars buying. Having no attempts left does not, since that is when more
    // are wanted.
    showBarrier(this.sceneGrp.timesGrp.addBtn, () => this.barrierToHunt);
    this.showBoss();
    this.showBoxes(hunt.health, hunt.claimed);
  }

  private showBoss(): void {
    const { boss = 0, name = '' } = this.today ?? {};
    this.sceneGrp.nameLbl.text = name;
    // Only the first entry of the rank rewards is shown; without one the list is emptied.
    this.sceneGrp.firstGrp.prizeList.items = ConfigUtil.getBossRankRewards(boss)?.list[0]?.prize ?? [];
    // Taller phones leave it more room.
    const scale = Math.min(MOST_SCALE, Math.max(1, this.sceneGrp.height / LOWEST_SCENE));
    // The scale stays between 1 and 1.9: a scene 375 high gives 375 / 250 = 1.5, one of 200 is
    // held at 1, and one of 600 would give 2.4 but stops at 1.9.
    this.figure.scaleX = this.figure.scaleY = scale;
    this.figure.playFigure(ConfigUtil.getField('MONSTER_FIG', boss, 'model', 0));
  }

  /** Each stands at the share of health at which it opens. */
  private showBoxes(health: number, claimed: readonly number[]): void {
    const rewards = this.today?.rewards ?? [];
    this.hpBar.value = health;
    this.healthLbl.text = `${health}%`;
    const shareOf = (box: number) => shareOfBox(box, rewards.length);
    // A box opens once health is at or below its share: at 60 health a box at 60% can be taken,
    // and one at 40% cannot yet.
    this.boxList.items = rewards.map(
      (reward, box): RewardBox => ({
        name: `${shareOf(box)}%`,
        canget: health <= shareOf(box),
        hadget: claimed.includes(box + 1),
        reward,
        // Boxes are numbered from 1 in the request and in `claimed`, while `box` is an index from
        // 0, so the first is sent as 1.
        callback: () => this.openBox(box + 1),
      }),
    );
    rewards.forEach((_, box) => {
      const cell = this.boxList.cellAt(box);
      // Centres the cell on its share of the bar: with a bar 400 wide, a share of 50 and a cell 60
      // wide, x is 400 * 50 / 100 - 30 = 170.
      if (cell) cell.x = (this.hpBar.width * shareOf(box)) / WHOLE - cell.width / 2;
    });
  }

  private showOwnRank(): void {
    const { ownDamage = 0, ownRank = 0 } = activities().holidayBossRank ?? {};
    // A rank of 0 means no place, and words are shown instead of the number.
    this.sceneGrp.ownRankLbl.text = getText('OWN_RANK_IS', ownRank > 0 ? ownRank : getText('RANK_NO_INRANK'));
    const damage = ownDamage > 0 ? Util.formatDecimalUnits(ownDamage) : '无';
    this.sceneGrp.ownDamageLbl.text = getText('OWN_DAMAGE', damage);
  }

  private openBox(box: number): void {
    if (this.hunt) activityCtrl().claimHolidayBossBox(this.activity, this.hunt.day, box);
  }

  private get barrierToHunt(): Barrier | undefined {
    return unless((this.hunt?.health ?? 0) > 0, BEATEN);
  }

  private get barrier(): Barrier | undefined {
    // The beaten boss is tested first, so its message wins when the attempts are gone as well.
    // Without a hunt the health counts as 0, which bars the fight too.
    return this.barrierToHunt ?? unless((this.hunt?.challenges ?? 0) > 0, NO_CHALLENGE);
  }

  private challenge(): void {
    const { today } = this;
    if (today)
      battleCtrl().challenge(BattleConst.BATTLE_TYPE.COMBINED_BOSS, today.boss, {
        back: 'HOLIDAY_MAIN_VIEW',
        isBoss: true,
      });
  }

  private buyChallenges(): void {
    const { hunt, today } = this;
    if (!hunt || !today) return;
    const [item, price] = today.cost;
    buyAttempts({ item, price, bought: hunt.bought, limit: today.buyCount }, count =>
      activityCtrl().buyHolidayBossCount(this.activity, hunt.day, count),
    );
  }
}
