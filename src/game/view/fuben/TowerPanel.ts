/** The tower of trials: the floors around the one to fight for, what it brings, and whoever holds the next record. */

import { MessageConst } from '#core/const/MessageConst';
import { PlayRuleConst } from '#core/const/PlayRuleConst';
import { battleCtrl, battles, carbon, carbonCtrl } from '#core/features';
import { keepFresh } from '#core/fresh';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { listen } from '#core/news';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { highestLevel } from '#core/utils/config/maxima';
import { ToolUtil } from '#core/utils/ToolUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { BattleConst } from '#data/const/BattleConst';
import { RankConst } from '#data/const/RankConst';
import { unless } from '#game/model/common/Barrier';
import { beginsFight } from '#game/view/common/parts/beginsFight';
import { keepBarrier } from '#game/view/common/parts/showBarrier';
import { DungeonView } from '../common/bases/DungeonView.ts';
import { ItemIconRenderer } from '../common/cells/ItemIconRenderer.ts';
import { RoleStand } from '../common/parts/RoleStand.ts';
import { showLamps } from './showLamps.ts';

/**
 * Shows five floors of the tower around the one to fight for, its reward, and the holder of the
 * next record floor. `refreshFloor` settles `floor` first, and the list of floors, the reward and
 * the record are all worked out from it; it runs on entering and on news about the tower. The box
 * for going on by itself mirrors the battle model rather than holding a state of its own, so it is
 * read again with every tick along with the lamps. Once the whole tower is cleared, that series is
 * switched off and its timer cancelled.
 */
const { Tower } = BattleConst.BATTLE_TYPE;
const { TOWER } = RankConst.RANK_KIND;

/**
 * Also the numbers at the end of the `floorGrp` names in the skin.
 */
const PLACES = [1, 2, 3, 4, 5] as const;
/** So many floors are in sight at the top of the tower. */
const TOP_PLACES = 4;
const FLOORS_OF_GROUP = 5;
const FIRST_RECORD = 10;

const ALL_CLEARED = '你已登上塔顶，没有更高的楼层了';

/**
 * Number-like keys of a plain object come in ascending order, so the floors do too;
 * `refreshRecord` relies on that when it takes the first match.
 */
const recordFloors = (): number[] =>
  Object.entries(ConfigUtil.getTable('TOWER_FIG') ?? {}).flatMap(([floor, row]) =>
    row.recordFlag ? Number(floor) : [],
  );

/**
 * There is no next floor once all are cleared.
 */
const barrierToClimb = () => unless(carbon().nextTowerFloor() !== null, ALL_CLEARED);

/**
 * The floor to fight for counts, so the records open with 9 floors passed, not 10.
 */
const barrierToRecords = () =>
  unless(carbon().getTowerFloor() + 1 >= FIRST_RECORD, getText('CARBON_TOWER_OPEN_TIP'));

export interface TowerPanel extends Skin<'TowerSkin'> {}
export class TowerPanel extends DungeonView {
  override tickInterval = 500;

  private readonly holder: RoleStand;
  /** The floor that the player fights for; at the top, the last one. */
  private floor = 0;

  constructor() {
    super('TowerSkin', PlayRuleConst.TYPE.TOWER);
    this.rewardList.itemRenderer = ItemIconRenderer;
    this.holder = new RoleStand(this.holderGrp);
    UIUtil.onTap(this.recordBtn, () => GameGlobal.viewer.open('CARBON_TOWER_RANK_UI'));
    keepBarrier(this.recordBtn, barrierToRecords);
    UIUtil.onTap(this.rankBtn, () => GameGlobal.viewer.open('RANK_UI', TOWER));
    UIUtil.onTap(this.lineupBtn, () => GameGlobal.viewer.open('BATTLE_FORMATION_UI'));
    UIUtil.onTap(this.challengeBtn, this.challenge, this);
    beginsFight(this.challengeBtn, barrierToClimb, Tower);
    this.autoGrp.autoBox.on('change', this.onAutoToggle, this);
    listen(this, {
      [MessageConst.DUP_INFO_CHANGED]: this.refreshFloor,
    });
    keepFresh(this, this.refreshRecord);
  }

  override onEnter(): void {
    carbonCtrl().requestTowerRank();
    this.refresh();
    // The type is passed as the message would bring it; any other value is ignored by
    // `refreshFloor`.
    this.refreshFloor(Tower);
    this.refreshLamps();
  }

  override tick(): void {
    this.refresh();
    this.refreshLamps();
  }

  /** The series may have ended by itself. */
  refresh(): void {
    this.autoGrp.autoBox.selected = battles().towerAutoContinue;
  }

  // ---- the floors

  private refreshFloor(battleType: number): void {
    if (battleType !== Tower) return;
    const top = highestLevel('TOWER_FIG');
    const isCleared = !carbon().nextTowerFloor();
    // With no floor left, the last one stands in, so that reward and list still have something to
    // show.
    this.floor = carbon().nextTowerFloor()?.floor ?? top;
    this.showFloors(top, isCleared);

    const reward = ConfigUtil.getField('TOWER_FIG', this.floor, 'clearRewardId', 0);
    this.rewardList.items = ConfigUtil.getRewardList(reward);
    this.floorTitleLbl.text = `第${this.floor}层通关奖励`;
    this.refreshRecord();
    // Somebody may have come first to the floor behind the boss.
    if (this.floor % FLOORS_OF_GROUP === 0) carbonCtrl().requestTowerRank();

    this.autoGrp.visible = this.challengeBtn.visible = this.markerImg.visible = !isCleared;
    this.allClearedGrp.visible = isCleared;
    if (isCleared) {
      battles().towerAutoContinue = false;
      battles().cancelTowerTimer();
    }
  }

  /** Floors come in groups of five; the last four are shown together with the top. */
  private showFloors(top: number, isCleared: boolean): void {
    const { floor } = this;
    const isNearTop = floor > top - TOP_PLACES;
    // With 100 floors, floors 97 to 100 all start the list at 97. Below that, the start of the
    // group of five is taken: floor 7 gives 7 - 11 % 5 = 6, floor 10 gives 10 - 14 % 5 = 6, and
    // floor 11 gives 11.
    const first = isNearTop
      ? top - TOP_PLACES + 1
      : floor - ((floor + FLOORS_OF_GROUP - 1) % FLOORS_OF_GROUP);
    const next = first + FLOORS_OF_GROUP;
    this.nearTopImg.visible = isNearTop;
    // At most one of the three is visible. With 100 floors, the end shows at floor 96 alone: its
    // list starts at 96, the next group would be 101, and it isn't yet among the last four.
    this.endImg.visible = !isNearTop && next > top;
    this.nextGrp.visible = !isNearTop && next <= top;
    this.nextGrp.nextLbl.text = `往上　第${next}层`;
    for (const place of PLACES) {
      const group = this[`floorGrp${place}`];
      const shown = first + place - 1;
      // Near the top the fifth place would lie beyond the last floor, such as 101 of 100, and is
      // hidden.
      group.visible = shown <= top;
      group.floorLbl.text = `第${shown}层`;
      group.lockedImg.visible = shown > floor;
      // The current floor counts as cleared just when the whole tower is; otherwise it is neither
      // locked nor cleared.
      group.clearedGrp.visible = isCleared || shown < floor;
      // One marker serves all places and is hung into the group of the current floor.
      if (shown === floor) group.hereGrp.addChild(this.markerImg);
    }
  }

  // ---- the next record above the player

  private refreshRecord(): void {
    const { ownTowerRecord: own, towerRankList } = carbon();
    const floors = recordFloors();
    // The first record floor at or above the player's: with records at 10, 20 and 30, floor 12 and
    // floor 20 both give 20. Beyond the last, 35 gives 30; with no records at all it is 0.
    const floor = floors.find(record => record >= this.floor) ?? floors.at(-1) ?? 0;
    const record = towerRankList.find(entry => entry.floor === floor);
    const name = ToolUtil.namePart(record?.name);
    this.recordLbl.text = getText('CARBON_TOWER_OWNER', floor);
    // An entry without a name counts as nobody, which clears the stand.
    this.holder.show(record && name ? { role: record.roleId, name } : null);
    this.ownLbl.text = own ? `我镇守：第${own}层` : '我尚未镇守楼层';
    UIUtil.setRedDot(this.recordBtn, carbon().hasTowerRedDot());
  }

  // ---- the climb

  private challenge(): void {
    // Asked for anew instead of using `floor`, which at the top names a floor that is already
    // cleared.
    const next = carbon().nextTowerFloor();
    if (!next) return;
    const isAsked = battleCtrl().challenge(Tower, next.floor, {
      isBoss: next.isBoss,
      back: ['CARBON_WIN', 'TOWER_VIEW'],
    });
    // The countdown to the next floor is stopped only if the challenge went out; a refused one
    // leaves it running.
    if (isAsked) battles().cancelTowerTimer();
  }

  /** The box has changed its state already. */
  private onAutoToggle(): void {
    const model = battles();
    const { selected } = this.autoGrp.autoBox;
    // While the player is busy or another series runs, the model stays untouched, and the
    // `refresh` at the end sets the box back to what the model says.
    if (!model.isIdleBattle || carbon().lineupAutoChallenge || model.autoChallenge)
      GameGlobal.tips.refuse(model.whyBusy());
    else {
      model.towerAutoContinue = selected;
      if (selected) model.scheduleTowerContinue();
      else model.cancelTowerTimer();
    }
    this.refresh();
    this.refreshLamps();
  }

  /** One more with every second until the next floor begins by itself. */
  private refreshLamps(): void {
    const { towerAutoContinue, towerTimerStart } = battles();
    showLamps(this.autoGrp.lampGrp, towerAutoContinue, towerTimerStart);
  }
}
