/** Where a centre keeps the cores that it holds: invaders attack them, and its own people drive the invaders away. */

import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import { arena, arenaCtrl, battles } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { listen, tell } from '#core/news';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { setShown } from '#core/utils/ui/setShown';
import { ArenaConst } from '#data/const/ArenaConst';
import { ON_DARK } from '#data/const/colours';
import { GameConst } from '#data/const/GameConst';
import { stopTweens, tween } from '#engine';
import type { MapUnit } from '#game/model/arena/WorldMapState';
import { type Barrier, isFree, unless, warning } from '#game/model/common/Barrier';
import type { Reply } from '#game/model/Reply';
import { Elbowroom } from '#game/view/common/map/Elbowroom';
import { MapPopup } from '#game/view/common/map/MapPopup';
import { UnitPool } from '#game/view/common/map/UnitPool';
import { WalkingMap } from '#game/view/common/map/WalkingMap';
import { keepBarrier } from '#game/view/common/parts/showBarrier';
import { moveBetweenBars } from '#game/view/main/barInsets';
import { keepOfficialBadge } from '../universe/officialPower.ts';
import { PlanesAttrRender, planesAttrs } from '../universe/PlanesAttrRender.ts';
import { UniverseItem } from '../universe/UniverseItem.ts';
import { CoreSlot, type Plane } from './CoreSlot.ts';
import { centreName } from './centres.ts';
import { confirmGoingHome } from './goingHome.ts';

/**
 * Runs the walking map where a centre's cores stand, for invaders and defenders alike. Messages
 * drive it: unit updates fill the pool of others and, the first time the own unit is known, bring
 * in the player's figure, which then refreshes position and cores. The cores on show are kept in
 * shownPlanes, whose index links the parts, the slots and the menus. Two barrier functions say
 * whether he may attack or leave. The view goes back to the hub when the stay, the defence or the
 * invasion ends.
 */
const { FOREIGNER, LOCAL } = ArenaConst.ORIGIN;
const { INTRUDER_BATTLE, INTRUDER_DIE } = ArenaConst.INTRUDER_STATE;
const { PLANES } = GameConst.REALM;
const { LEAVE } = ArenaConst.MAP_SWITCH;
const BLINK_TIME = 1000;

/**
 * Where the player's own figure enters the map.
 */
const START = { x: 165, y: 1290 };
/**
 * The names on the left and the colours on the right match by position.
 */
const [TIME, MERIT, NAME] = [ON_DARK.value, 0xff7e00, ON_DARK.value].map(textColor => ({ textColor }));
const UNNAMED = '无名位面';
const TIPS = {
  atHome: '守卫本位面时，无需攻打灵核',
  // A getter, so the text is looked up when it is needed and not while the module loads.
  get wounded() {
    return getText('TOO_WOUNDED');
  },
  busy: '你正在战斗中，无法离开',
};

/**
 * The checks run in order and the first barrier found is returned: the battles' own, then being at
 * home, then wounds. Undefined means the way is free. While the own unit is unknown, the last two
 * do not hold him back.
 */
function barrierToCore(): Barrier | undefined {
  const { ownMapUnit } = arena();
  return (
    warning(battles().barrierToBegin()) ??
    unless(ownMapUnit?.side !== LOCAL, TIPS.atHome) ??
    unless(ownMapUnit?.state !== INTRUDER_DIE, TIPS.wounded)
  );
}

/**
 * Wounds stop everyone but a FOREIGNER: a LOCAL in state INTRUDER_DIE gets the wounded tip, while
 * an invader in that state passes the first check. A running battle stops both.
 */
function barrierToLeave(): Barrier | undefined {
  const { side, state } = arena().ownMapUnit ?? {};
  return (
    unless(state !== INTRUDER_DIE || side === FOREIGNER, TIPS.wounded) ??
    unless(state !== INTRUDER_BATTLE, TIPS.busy)
  );
}

export interface PlanesInvasionMapView extends Skin<'PlanesInvasionMapSkin'> {}
export class PlanesInvasionMapView extends BaseView {
  override hasMask = false;
  override outlastsBattles = true;

  /**
   * The cores held by the centre on show, replaced as a whole by refreshPlanes. Entry i belongs to
   * core part i and slot i.
   */
  shownPlanes: readonly Plane[] = [];

  private readonly map: WalkingMap<UniverseItem>;
  private readonly elbowroom = new Elbowroom();
  private readonly popup: MapPopup;
  private readonly slots: readonly CoreSlot[];
  private readonly others: UnitPool<number, MapUnit, UniverseItem>;
  /**
   * Carries the kind of the running update from refreshUnits to the pool's draw, which takes no
   * such argument.
   */
  private updateKind = 0;

  constructor() {
    super();
    this.skinName = 'PlanesInvasionMapSkin';
    const { bottomGrp, mapGrp, topGrp } = this;
    const { viewer } = GameGlobal;
    this.map = new WalkingMap(mapGrp);
    this.slots = this.coreParts.map(part => new CoreSlot(part));
    this.popup = new MapPopup(mapGrp);
    this.coreParts.forEach((part, i) => {
      UIUtil.onTap(part, event => {
        // The map below would take it for a place to walk to.
        event.stopPropagation();
        this.openPlaneMenu(i);
      });
    });
    this.others = new UnitPool(mapGrp.unitGrp, {
      idOf: (unit: MapUnit) => unit.roleId,
      make: () => new UniverseItem(this.popup),
      draw: (item, unit, isNew) => {
        item.setWanderBounds(0, 0, mapGrp.width, mapGrp.height);
        // A figure just made is always placed as ROLE_SWITCH; one already there follows the kind
        // of the current update.
        const kind = isNew ? UniverseItem.KIND.ROLE_SWITCH : this.updateKind;
        // Those who come later come in where the player did.
        item.setUnit(unit, false, kind, this.map.own !== null);
        // Asked after setUnit, so that the answer fits the unit just set.
        if (item.isAway) item.hide(true);
      },
    });
    topGrp.attrList.itemRenderer = PlanesAttrRender;
    UIUtil.onTap(topGrp.logBtn, () => viewer.show('ALIEN_INVASION_LOG_VIEW'));
    keepOfficialBadge(this, topGrp.officialGrp, () => arena().isInInvasion);
    UIUtil.onTap(bottomGrp.leaveBtn, this.onLeaveTap, this);
    keepBarrier(bottomGrp.leaveBtn, barrierToLeave);
    listen(this, {
      [MessageConst.UNIVERSE_PLAYER_UPDATE]: this.refreshUnits,
      [MessageConst.ALIEN_CROSS_INFO]: this.refreshPlanes,
      [MessageConst.ALIEN_PLANES_UPDATE]: this.refreshPlanes,
      [MessageConst.ALIEN_INVASION_MAPINFO]: this.refreshPosition,
      [MessageConst.UNIVERSE_DATA_UPDATE]: this.onMapSwitched,
      [MessageConst.ALIEN_PLAYER_STATE_UPDATE]: this.onUnitStates,
      [MessageConst.DEFANSE_WOUND_UPDATE]: this.checkPlanesWound,
      [MessageConst.ATTACK_WOUND_UPDATE]: this.checkInvasionWound,
    });
  }

  private get coreParts() {
    // This order gives each core the index that taps, slots and shownPlanes share.
    const { core1, core2, core3, core4 } = this.mapGrp;
    return [core1, core2, core3, core4];
  }

  override applySafeArea(): void {
    moveBetweenBars([this.topGrp], [this.bottomGrp]);
  }

  override onEnter(): void {
    this.fitStage();
  }

  override onOpen(): void {
    // A menu left open could belong to a core that is no longer in that place.
    this.popup.close();
    this.refreshUnits(UniverseItem.KIND.ROLE_SWITCH);
  }

  override onShow(): void {
    // showWound does nothing while the view is hidden, so a wound that came in the meantime is
    // told now.
    this.checkInvasionWound();
    this.checkPlanesWound();
  }

  override onExit(): void {
    stopTweens(this.topGrp.blinkImg);
    // The player's own figure is not in the pool and is added by hand; it may still be null, hence
    // the optional call.
    for (const item of [...this.others.all, this.map.own]) item?.destroy();
  }

  override update(): void {
    if (!this.visible) return;
    for (const item of this.others.all) item.updateWander();
    // Comes after the wandering, so it works with the positions of this update.
    this.elbowroom.update(this.map.own, this.others.all, this.coreParts);
  }

  // ---- who is there

  refreshUnits(kind: number): void {
    const { mapOthers, ownMapUnit } = arena();
    // Must be set before others.show, because draw reads it during that call.
    this.updateKind = kind;
    // Gaps among the others are dropped. On the first run the own figure does not exist yet, so
    // this first group is not drawn as latecomers.
    this.others.show(Object.values(mapOthers).flatMap(unit => unit ?? []));
    // The others are shown even while the own unit is unknown.
    if (!ownMapUnit) return;
    const isNew = this.map.own === null;
    const own = this.map.own ?? new UniverseItem();
    own.setUnit(ownMapUnit, true);
    // Only the first sight of the own unit goes through arrive; later updates just reset the
    // figure that is there.
    if (isNew) this.arrive(own);
  }

  private arrive(own: UniverseItem): void {
    const { isInInvasion } = arena();
    // From here on map.own is set, which is what keeps arrive from running again.
    this.map.enter(own, START.x, START.y);
    setShown(this.topGrp.invaderGrp, isInInvasion);
    this.topGrp.attrList.visible = this.topGrp.blinkImg.visible = isInInvasion;
    stopTweens(this.topGrp.blinkImg);
    // The warning light blinks for invaders alone; a defender has it hidden and without a tween.
    if (isInInvasion)
      tween(this.topGrp.blinkImg, { loop: true }).to({ alpha: 0.3 }, BLINK_TIME).to({ alpha: 1 }, BLINK_TIME);
    // Messages that came before the own unit was known may have been passed over, so both are
    // drawn now.
    this.refreshPosition();
    this.refreshPlanes();
  }

  onUnitStates(units: Reply<'SC_INVASION_PLAYER_UPDATE'>['units']): void {
    for (const { id } of units) {
      const item = this.others.get(id);
      // The own figure is looked for first, since it lives in the map and not in the pool. Others
      // who are away are hidden, and an id without a figure is skipped.
      if (id === arena().ownMapUnit?.roleId) this.map.own?.refreshStatus();
      else if (item?.isAway) item.hide(true);
      else item?.refreshStatus();
    }
  }

  // ---- cores

  refreshPlanes(): void {
    const { invasionInfo, invasionPosition, isInInvasion, ownMapUnit } = arena();
    if (!ownMapUnit) return;
    // Without the info there is nothing to draw: it is requested, and the messages for the planes
    // lead back here.
    if (!invasionInfo) {
      arenaCtrl().requestInvasionInfo();
      return;
    }
    // An invader sees the cores of the centre he stands in, a defender those of his own.
    const centre = isInInvasion ? invasionPosition?.centreId : invasionInfo.ownCentreId;
    // planeKey says whose core it is, targetCentreId who holds it. For centre 3, a core with key 5
    // and target 3 is shown, and one with key 3 and target 5 is not.
    this.shownPlanes = invasionInfo.planes.filter(({ targetCentreId }) => targetCentreId === centre);
    this.coreParts.forEach(({ nameLbl }, i) => {
      const plane = this.shownPlanes[i];
      // A place beyond the held cores passes undefined, which hides its slot.
      this.slots[i]?.show(plane);
      const name = centreName(plane?.planeKey ?? 0) || UNNAMED;
      nameLbl.elements = [{ text: name, style: NAME }, { text: '之核' }];
    });
    const own = invasionInfo.planes.find(({ planeKey }) => planeKey === centre);
    const { lostGrp } = this.topGrp;
    // The notice needs both: the centre's core is known, and the centre holds none at all. If its
    // own core is gone but it holds another's, the notice stays hidden.
    setShown(lostGrp, own && this.shownPlanes.length === 0);
    lostGrp.lostLbl.elements = [
      { text: '灵核已被' },
      { text: centreName(own?.targetCentreId ?? 0), style: NAME },
      { text: '夺走' },
    ];
  }

  openPlaneMenu(index: number): void {
    const part = this.coreParts[index];
    const plane = this.shownPlanes[index];
    // A place without a core opens no menu.
    if (!part || !plane) return;
    this.popup.open(part, `${centreName(plane.planeKey)}之核`, [
      { label: '攻击', barrier: barrierToCore, run: () => this.attackPlane(index) },
      { label: '取消', run() {} },
    ]);
  }

  attackPlane(index: number): void {
    // Read again by index, since the planes may have been replaced while the menu was open; the
    // attack goes to the core that is there now.
    const plane = this.shownPlanes[index];
    // The barrier is tested once more, because the player's state can change between opening the
    // menu and choosing.
    if (!plane || !isFree(barrierToCore())) return;
    const back = 'PLANES_INVASION_MAP_VIEW';
    // The core is named to the server by its planeKey, not by its place on the map. The view's own
    // name goes along as the one to come back to.
    arenaCtrl().requestMapFight(ArenaConst.MAP_ACT.CORE, plane.planeKey, 0, { back });
  }

  // ---- where the player stands

  refreshPosition(): void {
    const { inInvasionBattle, invasionPosition, mapInfo } = arena();
    // Another map than 0 has nothing to show here; a missing mapInfo passes as 0.
    if (!invasionPosition || mapInfo?.mapId) return;
    const { buffIds, centreId, score } = invasionPosition;
    this.showStay();
    this.topGrp.invaderGrp.meritLbl.elements = [{ text: '战功 ' }, { text: String(score), style: MERIT }];
    // Centre 0 means that he no longer stands in another centre. A battle still being fought keeps
    // him from being taken out of it.
    if (centreId === 0 && !inInvasionBattle) {
      this.goToHub();
      return;
    }
    this.topGrp.attrList.items = planesAttrs(buffIds);
  }

  private showStay(): void {
    const { stayEnd = 0 } = arena().invasionPosition ?? {};
    // Without a position stayEnd is 0, so nothing is left and the label keeps its last text.
    if (Util.remainingMs(stayEnd) <= 0) return;
    const left = Util.formatDuration(stayEnd);
    this.topGrp.invaderGrp.stayLbl.elements = [{ text: '停留 ' }, { text: left, style: TIME }];
  }

  override tick(): void {
    const { inInvasionBattle, invasionInfo } = arena();
    this.showStay();
    // Missing info does not count as the end; otherwise the view would close before the info had
    // come.
    const isOver = invasionInfo !== null && Util.remainingMs(invasionInfo.endTime) <= 0;
    // A battle only puts the return off: each later tick tests again and leaves once it is over.
    if (isOver && !inInvasionBattle) this.goToHub();
  }

  /** A defender was led home. */
  onMapSwitched(previous = 0): void {
    const { mapInfo, ownMapUnit } = arena();
    // Only a defender without a running battle is meant; an invader's return is handled by
    // refreshPosition.
    if (ownMapUnit?.side !== LOCAL || !battles().isIdleBattle) return;
    // Needs a real move to map 0: from 4 to 0 counts, but from 0 to 0, or without a previous map,
    // does not.
    if (mapInfo?.mapId !== 0 || previous === 0) return;
    GameGlobal.tips.say(getText('ARENA_UNIVERSE_GET_QUIT'));
    this.goToHub();
  }

  private goToHub(): void {
    tell(MessageConst.CHANGE_MODULE, 'UNIVERSE_MAIN_WIN');
    this.close();
  }

  // ---- wounds

  checkPlanesWound(): void {
    this.showWound(arena().planesWound?.endTime, LOCAL);
  }

  checkInvasionWound(): void {
    this.showWound(arena().invasionPosition?.woundEnd, FOREIGNER);
  }

  private showWound(end = 0, side: typeof LOCAL | typeof FOREIGNER): void {
    // end is in seconds and the server's clock in milliseconds. At 1500900 the clock gives 1500,
    // so an end of 1501 shows the window and 1500 does not. A missing end becomes 0 and shows
    // nothing.
    if (this.visible && end > Math.floor(Util.serverNow() / 1000))
      GameGlobal.viewer.show('SEVERE_WOUND_VIEW', side);
  }

  // ---- home

  private onLeaveTap(): void {
    const { isInInvasion, ownMapUnit } = arena();
    if (!ownMapUnit) return;
    // Wounds are tested first, so a wounded player is asked to confirm whichever side he is on.
    // After that, an invader and a defender leave by different requests.
    if (ownMapUnit.state === INTRUDER_DIE) confirmGoingHome();
    else if (isInInvasion) arenaCtrl().requestInvasionMapSwitch(PLANES, LEAVE);
    else arenaCtrl().requestMapSwitch(PLANES, LEAVE);
  }
}
