/** A world map: the player walks where he taps, meets players of other servers and what lives there. */
import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import type { ViewId } from '#core/const/ViewConst';
import { arena, arenaCtrl, battles, common } from '#core/features';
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
import { GameConst } from '#data/const/GameConst';
import { SystemConst } from '#data/const/SystemConst';
import { clock, tween } from '#engine';
import type { MapUnit } from '#game/model/arena/WorldMapState';
import type { Reply } from '#game/model/Reply';
import { Elbowroom } from '#game/view/common/map/Elbowroom';
import { MapPopup } from '#game/view/common/map/MapPopup';
import { UnitPool } from '#game/view/common/map/UnitPool';
import { WalkingMap } from '#game/view/common/map/WalkingMap';
import { captioned } from '#game/view/common/rows/captioned';
import { moveBetweenBars } from '#game/view/main/barInsets';
import { WAR_LOG } from '../invasion/centres.ts';
import { MapEvents, openDevils } from './MapEvents.ts';
import { MiniMap } from './MiniMap.ts';
import { anotherMonster, monstersOn, placesAround } from './mapMonsters.ts';
import { keepOfficialBadge } from './officialPower.ts';
import { PlanesAttrRender, planesAttrs } from './PlanesAttrRender.ts';
import { mapPicture, realmName } from './realms.ts';
import { type MapMonster, UniverseItem } from './UniverseItem.ts';

const { ALIEN_CROSS, DEVIL_COMES } = SystemConst.FEATURE_ID;
const { Universe } = BattleConst.BATTLE_TYPE;
const { PLANES, YAO_JIE } = GameConst.REALM;
const { MONSTER, ROLE_SWITCH } = UniverseItem.KIND;

const REFRESH_INTERVAL = 10_000;
/** Of a refresh: others come, or there is news of those who are there. */
const { OTHERS, SAME } = ArenaConst.MAP_UNITS;
/** Monsters keep away from the upper and the lower edge. */
const EDGE = 200;
const [BLINK_TIME, TURN_TIME] = [1000, 2000];

const line = captioned({ textColor: ON_DARK.value });

export interface UniverseWin extends Skin<'UniverseSkin'> {}
/**
 * The state of the map lives in arena(); this window draws it again when messages arrive. Other
 * players and monsters sit in two pools that share one group, while the player's own item belongs
 * to the walking map and is in neither pool, so code that touches every item must handle it
 * separately. The own item appears with the first ownMapUnit, and only then does arrive set up
 * land, monsters and buttons. From there update moves things and tick watches the clock.
 */
export class UniverseWin extends BaseView {
  override hasMask = false;
  override outlastsBattles = true;

  private readonly map: WalkingMap<UniverseItem>;
  private readonly elbowroom = new Elbowroom();
  private readonly popup: MapPopup;
  private readonly miniMap: MiniMap;
  private readonly events: MapEvents;
  private readonly others: UnitPool<number, MapUnit, UniverseItem>;
  private readonly monsters: UnitPool<number, MapMonster, UniverseItem>;
  /**
   * Kind of the refresh being drawn. The draw callback of the others' pool reads it, so
   * refreshUnits sets it before calling show.
   */
  private updateKind = 0;
  /** The player wants to see others: all change places. */
  private scattersNext = false;
  private refreshTimer = 0;

  constructor() {
    super();
    this.skinName = 'UniverseSkin';
    const { mapGrp, topGrp } = this;
    this.map = new WalkingMap(mapGrp);
    this.popup = new MapPopup(mapGrp);
    this.miniMap = new MiniMap(topGrp.smallGrp);
    this.events = new MapEvents(this, mapGrp.bossGrp, mapGrp.gateGrp);
    // Items of both pools share one popup. The player's own item is made without one, in
    // refreshUnits.
    const make = () => new UniverseItem(this.popup);
    this.others = new UnitPool(mapGrp.unitGrp, {
      idOf: (unit: MapUnit) => unit.roleId,
      make,
      // An item that is new to the pool is drawn as a ROLE_SWITCH whatever the refresh was; those
      // already there get the kind of the refresh.
      draw: (item, unit, isNew) => item.setUnit(unit, false, isNew ? ROLE_SWITCH : this.updateKind),
    });
    // Monsters are identified by their index on the map, so putting another monster with the same
    // index takes over the item of the one before.
    this.monsters = new UnitPool(mapGrp.unitGrp, {
      idOf: ({ index }: MapMonster) => index,
      make,
      draw: (item, monster) => item.setUnit(monster, false, MONSTER),
    });
    topGrp.attrList.itemRenderer = PlanesAttrRender;
    this.bindButtons();
    keepFresh(this, this.refreshInvasionPanel);
    listen(this, {
      [MessageConst.UNIVERSE_PLAYER_UPDATE]: this.refreshUnits,
      [MessageConst.UNIVERSE_DATA_UPDATE]: this.onMapSwitched,
      [MessageConst.SHIKONG_STOP_MOVE]: this.stopWalking,
      [MessageConst.BATTLE_CHECK_SUCCESS]: this.onBattleResult,
      [MessageConst.ALIEN_PLAYER_STATE_UPDATE]: this.onUnitStates,
      [MessageConst.ATTACK_WOUND_UPDATE]: this.checkWound,
    });
  }

  private bindButtons(): void {
    const { bottomGrp, topGrp } = this;
    const { viewer } = GameGlobal;
    const windows: readonly (readonly [typeof topGrp.taskBtn, ViewId])[] = [
      [topGrp.taskBtn, 'UNIVERSE_TASK_VIEW'],
      [topGrp.danBtn, 'UNIVERSE_DAN_VIEW'],
      [topGrp.jobBtn, 'UNIVERSE_JOB_VIEW'],
      [topGrp.turnBtn, 'UNIVERSE_TURN_VIEW'],
      [topGrp.shopBtn, 'UNIVERSE_SHOP_VIEW'],
      [topGrp.chargeBtn, 'CHARGE_WIN'],
      [topGrp.planesBtn, 'PLANES_VIEW'],
    ];
    for (const [button, window] of windows) UIUtil.onTap(button, () => viewer.open(window));
    UIUtil.onTap(topGrp.logBtn, this.openLog, this);
    UIUtil.onTap(topGrp.refreshBtn, this.askForOthers, this);
    UIUtil.onTap(topGrp.devilGrp.devilBtn, openDevils);
    keepOfficialBadge(this, topGrp.officialGrp, () => arena().isInInvasion);
    UIUtil.onTap(bottomGrp.leaveBtn, this.leave, this);
  }

  override applySafeArea(): void {
    moveBetweenBars([this.topGrp], [this.bottomGrp]);
  }

  override onEnter(): void {
    this.fitStage();
    this.showFeatures();
    // Draws what arena() already holds. If the own unit is not known yet, the player is placed by
    // a later UNIVERSE_PLAYER_UPDATE.
    this.refreshUnits(ROLE_SWITCH);
    this.refreshTimer = clock.every(REFRESH_INTERVAL, () => {
      if (arena().mapInfo?.mapId) arenaCtrl().requestMapRefresh(SAME);
    });
    this.events.begin();
  }

  override onShow(): void {
    this.checkWound();
  }

  override onExit(): void {
    clock.cancel(this.refreshTimer);
    // The own item is in neither pool and needs its own destroy below. It may be missing if no own
    // unit ever came.
    for (const item of [...this.others.all, ...this.monsters.all]) item.destroy();
    this.map.own?.destroy();
  }

  private showFeatures(): void {
    const { devilGrp, planesBtn } = this.topGrp;
    const barrier = common().barrierTo(DEVIL_COMES);
    // No barrier means that the feature is open: the button keeps its colour and the lock label is
    // hidden and emptied.
    UIUtil.setGray(devilGrp.devilBtn, barrier !== undefined);
    setShown(devilGrp.lockLbl, barrier);
    devilGrp.lockLbl.text = barrier?.text ?? '';
    setShown(planesBtn, common().isSystemOpen(ALIEN_CROSS));
  }

  // ---- who is there

  private get mapId(): number {
    return arena().currentMapId;
  }

  refreshUnits(kind: number): void {
    // The wish is used up by the first refresh after it, whatever its kind. Only items already on
    // the map are scattered here, since show has not yet brought the new ones.
    if (this.scattersNext) {
      this.scattersNext = false;
      for (const item of [...this.others.all, ...this.monsters.all]) item.resetWander();
    }
    this.updateKind = kind;
    const { mapOthers, ownMapUnit } = arena();
    // Empty entries are dropped: a, null, b gives a, b.
    this.others.show(Object.values(mapOthers).flatMap(unit => unit ?? []));
    // Those who are away stay in the pool and are only hidden, so onUnitStates can still find them
    // by id.
    for (const item of this.others.all) if (item.isAway) item.hide();
    // The others are drawn even when the own unit is unknown; the rest waits for a later call.
    if (!ownMapUnit) return;
    // Asked before the item is made, because arrive must run just once, for the first own item.
    // Later refreshes only give the same item new data.
    const isNew = this.map.own === null;
    const own = this.map.own ?? new UniverseItem();
    own.setUnit(ownMapUnit, true);
    if (isNew) this.arrive(own);
    if (kind === ROLE_SWITCH) this.map.stop();
  }

  /** For the first time on this map. */
  private arrive(own: UniverseItem): void {
    const { mapGrp } = this;
    // Must come first: the starting point below is reckoned from where the land lies after
    // centring.
    this.centreLand();
    // The point is outside the visible part of the land, to the upper right. With mapGrp.x at -640
    // and a stage 720 wide, the stage shows 640 to 1360 and x is 640 + 1080 = 1720, half a stage
    // beyond the right edge. The height is a fifth of a stage above the upper edge.
    const x = -mapGrp.x + 1.5 * UIUtil.stageWidth;
    const y = -mapGrp.y - 0.2 * UIUtil.stageHeight;
    this.map.enter(own, x, y);
    this.events.placeAt(x, y);
    this.showLand();
    // Needs the own item on the map, since the first monsters are placed around it.
    this.spawnMonsters();
    this.showSide();
  }

  private centreLand(): void {
    const { mapGrp } = this;
    // Land larger than the stage gets a negative position: 2000 wide on a stage of 720 gives (720
    // - 2000) / 2 = -640, so equal parts stick out on both sides.
    this.map.camera.moveTo((UIUtil.stageWidth - mapGrp.width) / 2, (UIUtil.stageHeight - mapGrp.height) / 2);
  }

  onUnitStates(units: Reply<'SC_INVASION_PLAYER_UPDATE'>['units']): void {
    // The own unit is looked up in the walking map, not in the pool, and is never hidden here even
    // when it is away. Ids without an item are passed over.
    const own = arena().ownMapUnit?.roleId;
    for (const { id } of units) {
      const item = id === own ? this.map.own : this.others.get(id);
      if (item?.isAway && id !== own) item.hide();
      else item?.refreshStatus();
    }
  }

  spawnMonsters(): void {
    const { own } = this.map;
    const { height, width } = this.mapGrp;
    // Clears the monsters of the map before, so that none of them remain, even when there is no
    // own item to place new ones around.
    this.monsters.show([]);
    if (!own) return;
    const places = placesAround(own);
    for (const monster of monstersOn(this.mapId)) {
      const item = this.monsters.put(monster);
      // The bounds are set before the monster gets its place. Only the height is narrowed: on land
      // 1600 high it keeps between 200 and 1400.
      item.setWanderBounds(0, EDGE, width, height - EDGE);
      // Places are handed out by index. Monsters with an index beyond the list do not start near
      // the player but wherever resetWander puts them.
      const place = places[monster.index];
      if (place) item.placeAt(place.x, place.y);
      else item.resetWander();
    }
  }

  /** Where one was beaten, another kind turns up elsewhere. */
  private onBattleResult(result: number, _rewards: unknown, type: number): void {
    const target = arena().pendingMapTarget as MapMonster | null;
    // Only a result of 0 in a Universe battle counts. In other cases the target stays pending.
    if (result !== 0 || type !== Universe || !target) return;
    arena().pendingMapTarget = null;
    const item = this.monsters.get(target.index);
    const next = anotherMonster(this.mapId, target.index);
    // The comparison is by identity: if the index has meanwhile been given to a different monster,
    // for instance by spawnMonsters after a change of map, that one is left alone.
    if (!next || item?.getUnit() !== target) return;
    this.monsters.put(next).resetWander();
  }

  // ---- the land

  onMapSwitched(previous = 0): void {
    // Done before any return, because the counts can change while the map stays the same.
    this.refreshInfoPanel();
    if (!this.map.own) return;
    const { isInInvasion } = arena();
    // Going from a real map to none, outside invasions and with no battle running, means that the
    // player is no longer in the universe: he is told so and taken to the main window. Without an
    // argument previous is 0, so this cannot happen then.
    if (!isInInvasion && battles().isIdleBattle && this.mapId === 0 && previous !== 0) {
      GameGlobal.tips.say(getText('ARENA_UNIVERSE_GET_QUIT'));
      tell(MessageConst.CHANGE_MODULE, 'UNIVERSE_MAIN_WIN');
      return;
    }
    // Data news without a change of map ends here, so the camera and the monsters are not
    // disturbed.
    if (previous === this.mapId || this.mapId === 0) return;
    // The land comes first, then the units, then the monsters, which are laid out around the own
    // item. The camera follows the player again only after everything is in place.
    this.showLand();
    this.centreLand();
    this.refreshUnits(ROLE_SWITCH);
    this.spawnMonsters();
    this.map.follow();
  }

  private showLand(): void {
    const { mapId, mapGrp, topGrp } = this;
    // A map without a name leaves title and pictures as they are.
    if (!realmName(mapId)) return;
    topGrp.titleLbl.text = realmName(mapId);
    this.miniMap.setPicture(mapPicture(mapId, 'small'));
    const pieces = [mapGrp.pieceImg1, mapGrp.pieceImg2, mapGrp.pieceImg3, mapGrp.pieceImg4];
    for (const [i, piece] of pieces.entries()) {
      // The pictures are numbered from 1, the entries from 0: the third image takes piece 3.
      piece.source = mapPicture(mapId, i + 1);
      // Each picture is listed once, even when the player comes back to a map he has seen.
      if (!this.resources.includes(piece.source)) this.resources.push(piece.source);
    }
    this.refreshInfoPanel();
  }

  /** How often the player may still fight today. */
  refreshInfoPanel(): void {
    const { mapInfo } = arena();
    const row = ConfigUtil.getRow('UNIVERSE_OPERATE_FIG', 1);
    if (!mapInfo || !row) return;
    const { countLbl1, countLbl2 } = this.topGrp;
    setShown(countLbl1, mapInfo.mapId !== YAO_JIE);
    countLbl1.elements = line('请教 ', `${mapInfo.timesType5}/${row.type5Max}`);
    countLbl2.elements = line('降妖 ', `${mapInfo.monsterChallengesLeft}/${row.monsterMax}`);
  }

  // ---- in invasions

  /** Invaders and those at home have other buttons. */
  private showSide(): void {
    // Called from arrive only, so the side is settled when the own item first appears.
    const { isInInvasion } = arena();
    const { topGrp } = this;
    const atHome = [
      topGrp.taskBtn,
      topGrp.danBtn,
      topGrp.jobBtn,
      topGrp.turnBtn,
      topGrp.shopBtn,
      topGrp.planesBtn,
      topGrp.devilGrp,
      topGrp.chargeBtn,
      topGrp.countLbl1,
      topGrp.countLbl2,
    ];
    // At home nothing is switched on here: planesBtn may have been hidden by showFeatures because
    // its system is closed, and showing the whole list would undo that.
    if (isInInvasion) for (const part of atHome) setShown(part, false);
    this.bottomGrp.leaveBtn.label = isInInvasion ? '离开' : getText('BACK_TO_HEAVEN');
    // Copies the fields of WAR_LOG onto the button, which replaces those it had.
    if (isInInvasion) Object.assign(topGrp.logBtn, WAR_LOG);
    for (const part of [topGrp.woundGrp, topGrp.attrList, topGrp.blinkImg]) part.visible = isInInvasion;
    if (isInInvasion)
      tween(topGrp.blinkImg, { loop: true }).to({ alpha: 0.3 }, BLINK_TIME).to({ alpha: 1 }, BLINK_TIME);
    else tween(this.mapGrp.turnImg, { loop: true }).to({ rotation: 360 }, TURN_TIME);
    this.refreshInvasionPanel();
  }

  refreshInvasionPanel(): void {
    // During an invasion with a known position this fills the panel. Otherwise a centreId of 0, no
    // invasion battle and no map mean that the player has nowhere left to be, and the main window
    // opens. A missing position does not count as 0, so it changes nothing.
    const { inInvasionBattle, invasionPosition, isInInvasion } = arena();
    if (isInInvasion && invasionPosition) {
      this.topGrp.attrList.items = planesAttrs(invasionPosition.buffIds);
      this.topGrp.woundGrp.powerLbl.text = `战功 ${invasionPosition.score}`;
    } else if (invasionPosition?.centreId === 0 && !inInvasionBattle && this.mapId === 0)
      tell(MessageConst.CHANGE_MODULE, 'UNIVERSE_MAIN_WIN');
  }

  private checkWound(): void {
    // News of a wound can come while the window is hidden. Nothing is shown then, and onShow makes
    // the same check again.
    const end = arena().invasionPosition?.woundEnd ?? 0;
    // Not over the battle in which it has happened.
    if (this.visible && !Util.isPast(end))
      GameGlobal.viewer.show('SEVERE_WOUND_VIEW', ArenaConst.ORIGIN.FOREIGNER);
  }

  // ---- as time passes

  override update(): void {
    const { own } = this.map;
    if (!this.visible || !own) return;
    const items = [...this.others.all, ...this.monsters.all];
    // All wander first, then Elbowroom works on the new positions, and the small map is drawn last
    // so that it shows the outcome.
    for (const item of items) item.updateWander();
    this.elbowroom.update(own, items, [this.mapGrp.bossGrp, this.mapGrp.gateGrp]);
    this.miniMap.refresh(this.mapGrp, own, items);
  }

  override tick(): void {
    // The red dots are kept up to date in and out of invasions; what follows the return below is
    // for invasions only.
    UIUtil.setRedDot(this.topGrp.taskBtn, arena().hasTaskReady(), 15, 25);
    UIUtil.setRedDot(this.topGrp.danBtn, arena().hasDanReward(), 15, 25);
    const { inInvasionBattle, invasionInfo, invasionPosition, isInInvasion } = arena();
    if (!isInInvasion || !invasionPosition) return;
    this.topGrp.woundGrp.timeLbl.text = `停留 ${Util.formatDuration(invasionPosition.stayEnd)}`;
    // Without invasion info the end is unknown and counts as not reached. After the end a running
    // battle is still waited for, and a later tick makes the change.
    const hasEnded = invasionInfo !== null && Util.isPast(invasionInfo.endTime);
    if (hasEnded && !inInvasionBattle) tell(MessageConst.CHANGE_MODULE, 'UNIVERSE_MAIN_WIN');
  }

  stopWalking(): void {
    this.map.stop();
  }

  // ---- buttons

  private openLog(): void {
    GameGlobal.viewer.show(arena().isInInvasion ? 'ALIEN_INVASION_LOG_VIEW' : 'UNIVERSE_LOG_VIEW');
  }

  private askForOthers(): void {
    GameGlobal.viewer.open('ALERT_UI', '换一批同道相见？', () => {
      // Set before the request, so that the refresh it brings already finds it.
      this.scattersNext = true;
      arenaCtrl().requestMapRefresh(OTHERS);
    });
  }

  private leave(): void {
    // In an invasion the server is asked to let the player go, and no window changes here.
    // Otherwise leaving is just a change of window.
    if (arena().isInInvasion)
      GameGlobal.viewer.open('ALERT_UI', '确定要离开这个位面吗？', () =>
        arenaCtrl().requestInvasionMapSwitch(PLANES, ArenaConst.MAP_SWITCH.LEAVE),
      );
    else tell(MessageConst.CHANGE_MODULE, 'UNIVERSE_MAIN_WIN');
  }
}
