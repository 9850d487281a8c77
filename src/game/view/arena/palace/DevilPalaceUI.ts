/** A floor of the palace of silence: the player walks among others, hunts monsters, and carries boxes out of it. */

import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import { arena, arenaCtrl, battleCtrl, battles, carbon, player } from '#core/features';
import { keepFresh } from '#core/fresh';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { listen, tell } from '#core/news';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { setShown } from '#core/utils/ui/setShown';
import { ArenaConst } from '#data/const/ArenaConst';
import { BattleConst } from '#data/const/BattleConst';
import { ON_DARK } from '#data/const/colours';
import { unless } from '#game/model/common/Barrier';
import type { Reply } from '#game/model/Reply';
import { MapPopup } from '#game/view/common/map/MapPopup';
import type { Point } from '#game/view/common/map/steps';
import { UnitPool } from '#game/view/common/map/UnitPool';
import { keepBarrier } from '#game/view/common/parts/showBarrier';
import { captioned } from '#game/view/common/rows/captioned';
import { moveBetweenBars } from '#game/view/main/barInsets';
import { LOWER_FLOOR, MOST_CARRIED, PALACE_MAP, UPPER_FLOOR } from '#rules/palaceFloors';
import { DevilPalaceAttackItemRenderer, type PalaceHolder } from './DevilPalaceAttackItemRenderer.ts';
import { DevilPalaceBox } from './DevilPalaceBox.ts';
import { DevilPalaceMonster, type PalaceMonster } from './DevilPalaceMonster.ts';
import { DevilPalacePlayer } from './DevilPalacePlayer.ts';
import { PalaceCarriedRender } from './PalaceCarriedRender.ts';
import { PalaceCrowd } from './PalaceCrowd.ts';
import { PalaceWalk } from './PalaceWalk.ts';
import { dayKind, pointsNeeded, settings } from './palace.ts';

/**
 * Runs the map of a palace floor: it draws monsters, boxes, the boss and other players, moves the
 * user's own figure and reports where he is going. Server news lands in `arena()`, and the refresh
 * methods redraw from there, while news about other players goes straight to the crowd.
 * `refreshFloor` leads, since it sets `floor`, on which the land, the boss, the boxes and the list
 * of holders depend. `refreshSelf` shows points and buffs and passes on to `tellOfDeath`, which
 * stops the walk of a fallen player. `tick` keeps the closing time and the position reports going.
 */
const { Campaign } = BattleConst.BATTLE_TYPE;

type Box = Reply<'SC_PALACE_BARRIER_BOX_INFO'>['boxes'][number];
type Self = Reply<'SC_PALACE_SELF_INFO'>;

const [VALUE, TIME] = [0xff8d49, ON_DARK.value].map(textColor => ({ textColor }));
const OVER = '寂灭宫已经关闭';
const CALM = '尚无战意';
const NAMES = ['寂灭外殿', '魔主大殿'];

const CAP_PARAMETER = 1912;
const USUAL_CAP = 90;
/** Seconds from one report of where the player goes to the next. */
const REPORT_PAUSE = 3;
/**
 * The `reviveTime` of somebody who is not dead.
 */
const ALIVE = 1;
/** Of a buff, in per cent. */
const SPIRIT = 5;
/** Of the list of those who carry boxes, in points: at most, each row, and the frame around them. */
const [HOLDERS_HEIGHT, HOLDER_HEIGHT, HOLDERS_FRAME] = [482, 104, 54];

const line = captioned(VALUE);

export interface DevilPalaceUI extends Skin<'DevilPalaceSkin'> {}
export class DevilPalaceUI extends BaseView {
  /** Most other players whom the screen can bear. */
  static get playerCap(): number {
    const [cap] = ConfigUtil.getParam(CAP_PARAMETER);
    // A parameter that is missing, zero or not a number gives way to the usual cap.
    return Number(cap) || USUAL_CAP;
  }

  override hasMask = false;
  override outlastsBattles = true;

  private readonly popup: MapPopup;
  private readonly walk: PalaceWalk;
  private readonly crowd: PalaceCrowd;
  private readonly monsters: UnitPool<number, PalaceMonster, DevilPalaceMonster>;
  private readonly boxes: UnitPool<number, Box, DevilPalaceBox>;
  private readonly boss: DevilPalaceMonster;
  /**
   * Kept apart from the crowd, and null until `palaceUnits` has told where he stands.
   */
  private own: DevilPalacePlayer | null = null;

  /**
   * 0 is a floor without a name in `NAMES`, so the first real floor counts as a change and its
   * land gets drawn.
   */
  private floor = 0;
  /**
   * Id of the marked monster; 0 takes the mark away.
   */
  private selected = 0;
  /**
   * Ticks that must still pass before the next report.
   */
  private reportPause = 0;
  /**
   * The very object that was last reported; it is compared by identity, not by its coordinates.
   */
  private reported: Point | null = null;

  constructor() {
    super();
    this.skinName = 'DevilPalaceSkin';
    const { mapGrp } = this;
    this.walk = new PalaceWalk(mapGrp);
    // Made before the crowd, the monsters and the boss, which all share this one popup.
    this.popup = new MapPopup(mapGrp);
    this.crowd = new PalaceCrowd(mapGrp.unitGrp, this.popup, DevilPalaceUI.playerCap);
    this.monsters = new UnitPool(mapGrp.unitGrp, {
      idOf: (monster: PalaceMonster) => monster.id,
      make: () => new DevilPalaceMonster(this.popup),
      // Reads `selected` at every draw, so a monster that is redrawn keeps its mark.
      draw: (figure, monster) => figure.setMonster(monster, this.selected),
    });
    this.boxes = new UnitPool(mapGrp.unitGrp, {
      idOf: (box: Box) => box.id,
      make: () => new DevilPalaceBox(),
      draw: (figure, box) => figure.setBox(box),
    });
    // A single figure outside the pool, which is hidden rather than removed when there is no boss.
    this.boss = new DevilPalaceMonster(this.popup, true);
    this.boss.visible = false;
    mapGrp.unitGrp.addChild(this.boss);
    this.attackGrp.attackList.itemRenderer = DevilPalaceAttackItemRenderer;
    this.bottomGrp.carriedList.itemRenderer = PalaceCarriedRender;
    this.bindButtons();
    keepFresh(this, this.refreshFloor, this.refreshBoxes);
    listen(this, {
      [MessageConst.DEVIL_PALACE_OTHERS_ENTER_DATA]: unit => this.crowd.join(unit),
      [MessageConst.DEVIL_PALACE_OTHERS_LEAVE_DATA]: this.onPlayerLeft,
      [MessageConst.DEVIL_PALACE_OTHERS_UPDATE_DATA]: change => this.crowd.update(change),
      [MessageConst.DEVIL_PALACE_OTHERS_MOVE]: moves => this.crowd.move(moves, this.floor),
      [MessageConst.DEVIL_PALACE_SELF_DATA]: this.refreshSelf,
      [MessageConst.DEVIL_PALACE_FIGHT]: this.walkTo,
      [MessageConst.DEVIL_PALACE_TOUCH]: this.select,
      [MessageConst.DEVIL_PALACE_OUT]: this.leavePalace,
    });
  }

  private bindButtons(): void {
    const { buffGrp, sideGrp } = this;
    const { viewer } = GameGlobal;
    UIUtil.onTap(this.nextBtn, () => arenaCtrl().requestPalaceNextFloor());
    // The same limit as for the bar and the red dot in `refreshSelf`.
    keepBarrier(this.nextBtn, () =>
      unless((arena().palaceSelf?.floorPoints ?? 0) >= pointsNeeded(), getText('DEVIL_PALACE_SCROCE_LESS')),
    );
    UIUtil.onTap(this.leaveBtn, () => viewer.open('MAP_OUT_TIP_VIEW'));
    UIUtil.onTap(sideGrp.scoreBtn, () => viewer.show('DEVIL_SCORE_REWAED_VIEW', dayKind()));
    UIUtil.onTap(sideGrp.rankBtn, () => viewer.open('DEVIL_PALACE_RANK_VIEW2'));
    sideGrp.buffBtn.on('touchBegin', () => (buffGrp.visible = true));
    // The buffs show only while the button is held. All three ends are needed, or a finger lifted
    // elsewhere would leave them open.
    for (const end of ['touchEnd', 'releaseOutside', 'touchCancel'] as const)
      sideGrp.buffBtn.on(end, () => (buffGrp.visible = false));
  }

  override applySafeArea(): void {
    moveBetweenBars(
      [this.topGrp, this.sideGrp, this.buffGrp, this.attackGrp],
      [this.pointsGrp, this.bottomGrp, this.leaveBtn, this.nextBtn],
    );
  }

  override onEnter(): void {
    this.fitStage();
    this.buffGrp.visible = false;
    // Paired with `crowd.end` in `onExit`.
    this.crowd.begin();
    tell(MessageConst.DEVIL_PALACE_CHAT_UPDATA);
  }

  override onOpen(): void {
    this.refreshFloor();
    this.refreshBoxes();
    this.refreshSelf();
    GameGlobal.viewer.getView('CHAT_BUTTON_VIEW')?.refreshPalaceChatDot();
  }

  override onShow(): void {
    this.popup.close();
    // Makes up for the reminder that `tellOfDeath` held back while the view was hidden.
    this.tellOfDeath(arena().palaceSelf);
  }

  override onExit(): void {
    this.crowd.end();
    this.walk.stop();
    tell(MessageConst.FRIEND_CHECK_TIP);
    tell(MessageConst.CHAT_CHECK_TIP);
  }

  // ---- the floor

  refreshFloor(): void {
    const { palaceFloor } = arena();
    const floor = palaceFloor?.floor ?? LOWER_FLOOR;
    // Must be compared before `this.floor` is overwritten, and `showLand` below already needs the
    // new value.
    const isOther = floor !== this.floor;
    this.floor = floor;
    if (isOther) {
      // Lets the first position on the new floor be reported without waiting.
      this.reportPause = 0;
      this.showLand();
    }
    this.monsters.show(palaceFloor?.monsters ?? []);
    this.refreshPlayers();
    // Only a change of floor puts him where the server has him; on the same floor that would tear
    // him out of his walk.
    if (isOther) this.buildOwnFigure();
    this.refreshBoss();
    this.refreshHolders();
  }

  /** The lower floor, where nobody fights another player. */
  private get isLower(): boolean {
    // Without `palaceUnits`, or on another map, this is false and the floor is treated as the
    // upper one.
    return arena().palaceUnits?.mapId === PALACE_MAP && this.floor < UPPER_FLOOR;
  }

  private showLand(): void {
    const { isLower, mapGrp } = this;
    const floor = isLower ? LOWER_FLOOR : UPPER_FLOOR;
    // Floors count from 1 and the names from 0.
    this.topGrp.titleLbl.text = NAMES[floor - 1] ?? '';
    mapGrp.upperImg.source = `palace_${floor}_1_png`;
    mapGrp.lowerImg.source = `palace_${floor}_2_png`;
    for (const image of [mapGrp.upperImg, mapGrp.lowerImg]) {
      const name = String(image.source);
      // Each picture is listed once, however often the player changes floors.
      if (!this.resources.includes(name)) this.resources.push(name);
    }
    setShown(this.nextBtn, isLower);
    setShown(this.pointsGrp, isLower);
    setShown(this.bottomGrp, !isLower);
    // `refreshBoxes` does nothing on the lower floor, so boxes left from the upper one have to be
    // cleared here.
    if (isLower) this.boxes.show([]);
    this.crowd.isHostile = !isLower;
  }

  refreshPlayers(): void {
    this.crowd.show();
    // Catches up when the units were not yet known at the last attempt.
    if (!this.own) this.buildOwnFigure();
  }

  /** Where the server knows him to be. */
  private buildOwnFigure(): void {
    const { palaceUnits } = arena();
    if (!palaceUnits) return;
    // Made once and used again on every floor.
    this.own ??= new DevilPalacePlayer();
    this.own.setUnit(palaceUnits.self, false);
    this.own.setTouchable(false);
    this.walk.enter(this.own, palaceUnits.self);
  }

  refreshBoss(): void {
    const { palaceBoss } = arena();
    // A boss without hit points left is treated like none.
    const isThere = this.floor === UPPER_FLOOR && palaceBoss !== null && palaceBoss.hp > 0;
    this.boss.visible = isThere;
    if (!isThere) return;
    const [x = 0, y = 0] = settings()?.bossPosition ?? [];
    const { bossId: id } = palaceBoss;
    // The boss is put into the shape of a monster, with his id serving both as unit and as kind,
    // and with a status that is always free.
    this.boss.setMonster({ id, monsterId: id, x, y, status: ArenaConst.PALACE_STATE.FREE }, this.selected);
    this.boss.setHp(palaceBoss.hp);
  }

  refreshBoxes(): void {
    if (!this.isLower) this.boxes.show(arena().palaceBoxes?.boxes ?? []);
  }

  private select(monster: number): void {
    this.selected = monster;
    // The stored id serves later draws, and this loop changes the figures already there. The boss
    // is added by hand because the pool does not hold him.
    for (const figure of [...this.monsters.all, this.boss]) figure.showSelected(monster);
  }

  /** Those who carry boxes. The list is no longer than it has to be. */
  refreshHolders(): void {
    const { attackGrp, floor } = this;
    const own = arena().palaceUnits?.self.roleId;
    const holders = (arena().palaceAttackList?.entries ?? []).filter(
      ({ roleId, value }: PalaceHolder) => value > 0 && roleId !== own,
    );
    setShown(attackGrp, floor === UPPER_FLOOR);
    // The right edge of the list of holders, or 0 on a floor where that list is hidden: a list at
    // 10 with a width of 200 gives 210.
    this.popup.freeFrom = floor === UPPER_FLOOR ? attackGrp.x + attackGrp.width : 0;
    attackGrp.attackList.items = holders;
    // Two holders make 2 * 104 + 54 = 262. Five would need 520 for their rows, which is cut to
    // 482, so the height stays at 536.
    attackGrp.height = Math.min(HOLDERS_HEIGHT, HOLDER_HEIGHT * holders.length) + HOLDERS_FRAME;
  }

  // ---- the player himself

  refreshSelf(): void {
    const { palaceSelf: self } = arena();
    const { pointsGrp, sideGrp, topGrp } = this;
    const points = self?.floorPoints ?? 0;
    topGrp.scoreLbl.elements = line('积分 ', self?.score ?? 0);
    topGrp.winsLbl.elements = line('战胜修士 ', self?.secondScore ?? 0);
    pointsGrp.pointsLbl.text = `${points}/${pointsNeeded()}`;
    pointsGrp.pointsBar.max = pointsNeeded();
    // The bar stops at its maximum, while the label beside it still shows the points beyond.
    pointsGrp.pointsBar.value = Math.min(points, pointsNeeded());
    UIUtil.setRedDot(pointsGrp, points >= pointsNeeded());
    UIUtil.setRedDot(sideGrp.scoreBtn, self !== null && hasScoreReward(self), 15, 25);
    const buffs = self?.buffIds.length ?? 0;
    // Three buffs read as 15%.
    this.buffGrp.buffLbl.text = buffs > 0 ? `攻击提升 ${SPIRIT * buffs}%` : CALM;
    // There is a cell for each box he could carry, with null for those that are empty.
    this.bottomGrp.carriedList.items = Array.from({ length: MOST_CARRIED }, (_, i) => self?.items[i] ?? null);
    this.bottomGrp.hintLbl.visible = !self?.items.length;
    if (self) this.showEnd(self.endTime);
    this.tellOfDeath(self);
  }

  private tellOfDeath(self: Self | null): void {
    // First he sees his battle to its end; `onShow` comes back to this.
    if (!this.visible) return;
    // As long as nothing is known of the player he counts as alive.
    const reviveTime = self?.reviveTime ?? ALIVE;
    const isDead = reviveTime !== ALIVE;
    const { viewer } = GameGlobal;
    // Holds the time and the count of this call, so each new message about him replaces it.
    const remind = () => viewer.open('DEVIL_PALACE_REBORN_VIEW', reviveTime, self?.rebornCount ?? 0);
    this.own?.setAlive(!isDead);
    // Set again on every call, so that the rebirth also lifts the hindrance.
    this.walk.hindrance = isDead ? remind : null;
    if (!isDead) return;
    this.walk.stop();
    this.popup.close();
    // Comes with each message while he is dead, which hands the view the latest time.
    remind();
  }

  // ---- as time passes

  override tick(): void {
    const { palaceSelf: self } = arena();
    if (self) this.showEnd(self.endTime);
    this.reportPosition();
  }

  private showEnd(end: number): void {
    const { endLbl } = this.topGrp;
    const isOver = Util.isPast(end);
    endLbl.elements = isOver ? [{ text: OVER }] : line('宫门关闭 ', Util.formatDuration(end), TIME);
  }

  /** Others see him go where he wants to get, which changes often. */
  private reportPosition(): void {
    // What is reported is the goal, not the spot he is at. After a report the next three ticks
    // only count down, and the fourth may report again. Once he stands still, a goal that was
    // already reported is not sent a second time.
    const { reported, walk } = this;
    const { target } = walk;
    if (this.reportPause > 0) this.reportPause--;
    else if (target && (walk.isWalking || target !== reported)) {
      const { x, y } = target;
      // The request gets whole numbers, and map 0 if the units are unknown.
      arenaCtrl().requestPalacePosition(arena().palaceUnits?.mapId ?? 0, Math.round(x), Math.round(y));
      this.reported = target;
      this.reportPause = REPORT_PAUSE;
    }
  }

  // ---- what the player does

  /** To a point of the ground, and there into a battle. */
  walkTo({ x, y }: Point, target: number, battleType: number): void {
    // The battle starts in the callback for his arrival, not when the walk begins. The mark on the
    // monster is dropped at that point too.
    this.walk.walkTo(x, y, () => {
      this.select(0);
      battleCtrl().challenge(battleType, target, { back: 'DEVIL_PALACE_UI' });
    });
  }

  private onPlayerLeft(role: number): void {
    // News of his own leaving ends the visit for him, while anybody else is merely taken from the
    // crowd.
    if (role === player().roleId) this.leavePalace();
    else this.crowd.leave(role);
  }

  /** A battle is seen to its end first; its plan knows that there is no way back. */
  leavePalace(): void {
    // With a battle still on, nothing happens here, not even the closing of the view.
    if (!battles().isIdleBattle) return;
    const end = arena().palaceSelf?.endTime ?? 0;
    this.close();
    tell(MessageConst.CHANGE_MODULE, 'UNIVERSE_MAIN_WIN');
    const id = carbon().getCurrentStageId();
    // Takes up the campaign again at the current stage, if there is one.
    if (id > 0) battleCtrl().sendStart({ type: Campaign, id, bossFlag: 0, autoFlag: 0 });
    // The message is for an event that has ended; whoever leaves earlier, or without a known end,
    // does not get it.
    if (end > 0 && Util.isPast(end)) GameGlobal.tips.say(getText('DEVIL_PALACE_OVER'));
  }
}

/** Reached, and not claimed yet. */
const hasScoreReward = ({ claimedRewards, score }: Self): boolean =>
  Object.entries(ConfigUtil.getTable('PUB_ZOM_SCORE_REACH_FIG') ?? {}).some(
    ([id, { kind, threshold }]) =>
      kind === dayKind() && threshold <= score && !claimedRewards.includes(Number(id)),
  );
