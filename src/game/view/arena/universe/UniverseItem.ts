/** Somebody on a map: the player, another one, or a monster. It strolls about, and a tap on it leads to what can be done. */

import { MessageConst } from '#core/const/MessageConst';
import { arena, arenaCtrl, battles, common, heroes, login, player } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { tell } from '#core/news';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { countDown, stopCountdown } from '#core/utils/ui/countDown';
import { setShown } from '#core/utils/ui/setShown';
import { ArenaConst } from '#data/const/ArenaConst';
import { SystemConst } from '#data/const/SystemConst';
import { Component, type NodeEvent, type Touch } from '#engine';
import type { MapUnit } from '#game/model/arena/WorldMapState';
import { type Barrier, isFree, unless } from '#game/model/common/Barrier';
import type { Passer } from '#game/view/common/map/Elbowroom';
import type { MapPopup } from '#game/view/common/map/MapPopup';
import type { Point, Walker } from '#game/view/common/map/steps';
import { Wanderer } from '#game/view/common/map/Wanderer';
import { openProfile } from '#game/view/common/parts/openProfile';
import { HeroAnim } from '#game/view/hero/HeroAnim';

/** A monster that the map itself has made. */
export interface MapMonster {
  /** What the server knows it by. */
  readonly id: number;
  /** Its place among the monsters of the map. */
  readonly index: number;
  readonly name: string;
  readonly model: number;
  readonly sjqModelId: number;
}

const { FOREIGNER } = ArenaConst.ORIGIN;
const { INTRUDER_BATTLE, INTRUDER_DIE, INTRUDER_HIDE, INTRUDER_LEAVE, INTRUDER_NORMAL } =
  ArenaConst.INTRUDER_STATE;

const { FIGHTER, HUNT, INVADER, MONSTER } = ArenaConst.MAP_ACT;

/** Others look like what they are to the player: a figure for each colour. */
const FIRST_FIGURE = 53_006;

/** By `UniverseItem.COLOUR`: enemies, and those who are left alone. */
const NAME_COLOURS: Partial<Record<number, number>> = { 1: 0xff9a86, 4: 0xc4c8d0, 5: 0xff9a86 };

/** Where whoever is led away waits. */
const PARKED: Point = { x: 165, y: 1290 };
const SMALL = 0.7;
/**
 * A state without an entry has no picture, and `refreshStatus` then hides the image.
 */
const STATES: Partial<Record<number, string>> = {
  [INTRUDER_BATTLE]: 'map_battle_png',
  [INTRUDER_DIE]: 'map_dead_png',
};

const OWN_BATTLE = '你正在战斗中';
const WAR = '攻击其他阵营的修士会引来报复，确定要出手吗？';

/**
 * The field `index` alone tells the two apart. A MapUnit that was given such a field would be
 * taken for a monster everywhere in this class.
 */
const isMonster = (unit: MapUnit | MapMonster): unit is MapMonster => 'index' in unit;

export interface UniverseItem extends Skin<'UniverseItemSkin'> {}
/**
 * `setUnit` or `setStaticUnit` binds it to somebody, and the colour kind worked out there decides
 * on the name's colour, the figure and the dot on the small map. From then on `updateWander` moves
 * it frame by frame, and `onTap` chooses between the popup, the profile, the operations and a
 * monster hunt.
 */
export class UniverseItem extends Component implements Walker, Passer {
  /** Why it is bound anew: the kinds of the server's news, and monsters. */
  static readonly KIND = {
    ROLE_SWITCH: 1,
    ROLE_UPDATE: 2,
    MONSTER: 3,
    DEVIL_COMES_ALL: 4,
    DEVIL_COMES_UPDATE: 5,
  } as const;
  /** What it is to the player. */
  static readonly COLOUR = { RED: 1, SELF: 2, OTHER: 3, SAFE: 4, OFFICIAL: 5 } as const;

  /**
   * Public because the small map picks its dots by it. Its number is also a key of NAME_COLOURS
   * and part of the figure's number, so the values of COLOUR cannot be changed by themselves.
   */
  colourKind: number = UniverseItem.COLOUR.OTHER;

  private unit: MapUnit | MapMonster | null = null;
  private kind = 0;
  private isSelf = false;
  /**
   * False from `hide` until the next `show`, so that somebody hidden does not stroll on unseen.
   */
  private wanders = true;
  /**
   * Set with the first place it gets. After that, news about the same unit leaves it where it
   * stands.
   */
  private isPlaced = false;
  private readonly figure = new HeroAnim();
  /**
   * Taken from the skin before any name is shown, since `showName` paints over the label and the
   * original colour could not be read back from it.
   */
  private readonly plainColour: number;
  private readonly wanderer = new Wanderer(this);
  private readonly popup: MapPopup | null;

  /** In invasions the map's popup offers to attack. */
  constructor(popup: MapPopup | null = null) {
    super();
    this.popup = popup;
    this.skinName = 'UniverseItemSkin';
    this.figureGrp.addChild(this.figure);
    this.plainColour = this.nameLbl.color;
    // `hp` comes as a percentage, so 40 fills two fifths of the bar.
    this.hpBar.max = 100;
    this.on('tap', this.onTap, this);
    // Without this the countdown would go on writing to a label that is no longer on the map.
    this.on('removed', () => stopCountdown(this.busyLbl));
  }

  // ---- who it is

  getUnit(): MapUnit | MapMonster | null {
    return this.unit;
  }

  get isMonster(): boolean {
    return this.unit !== null && isMonster(this.unit);
  }

  /** Nothing for monsters. */
  private get person(): MapUnit | null {
    // Null both when nobody is bound and when it is a monster, so the checks on camp, state or
    // posts need just one test.
    const { unit } = this;
    return unit && !isMonster(unit) ? unit : null;
  }

  get passerId(): number {
    const { unit } = this;
    if (!unit) return 0;
    // Monsters answer with their place on the map and not with the server's id, people with their
    // role id; 0 means that nobody is there.
    return isMonster(unit) ? unit.index : unit.roleId;
  }

  /** `park` lets it begin where those who were led away wait. */
  setUnit(unit: MapUnit | MapMonster | null | undefined, isSelf = false, kind = 0, park = false): void {
    // With nobody given it changes nothing, so the unit bound before stays.
    if (!unit) return;
    // These three fields have to be set before `colourOf`: it reads `isSelf` directly, and through
    // `isRed` also the bound unit and the kind.
    this.unit = unit;
    this.kind = kind;
    this.isSelf = isSelf;
    this.colourKind = this.colourOf(unit);
    this.showBusy();
    this.showOffice();
    this.showName(unit);
    this.loadFigure();
    // The own one is never scattered. Others are on ROLE_SWITCH, as somebody else may be meant
    // now, or when they have no place yet; with any other kind they keep their place, so that an
    // update does not make them jump.
    if (!isSelf && (kind === UniverseItem.KIND.ROLE_SWITCH || !this.isPlaced))
      this.resetWander(park ? PARKED : undefined);
    // Ends in `show`, so binding a unit also undoes an earlier `hide`.
    this.refreshStatus();
  }

  /** For maps whose people only stand for themselves. */
  setStaticUnit(unit: MapUnit, kind = 0): void {
    this.unit = unit;
    this.kind = kind;
    this.isSelf = false;
    this.colourKind = UniverseItem.COLOUR.OTHER;
    // The same item may have served `setUnit` before, so its countdown, office, state and life are
    // cleared away here.
    stopCountdown(this.busyLbl);
    this.busyLbl.text = '';
    for (const part of [this.officialGrp, this.stateImg, this.hpBar, this.hpLbl]) part.visible = false;
    this.showName(unit);
    this.loadFigure();
    // Lets it stroll again without calling `show`: whether it is visible stays as it was.
    this.wanders = true;
    if (!this.isPlaced) this.resetWander();
  }

  private colourOf(unit: MapUnit | MapMonster): number {
    const { OFFICIAL, OTHER, RED, SAFE, SELF } = UniverseItem.COLOUR;
    if (isMonster(unit)) return arena().isInInvasion ? RED : OTHER;
    // While `ownMapUnit` is missing, the comparison is with undefined, so another person with a
    // camp counts as an enemy.
    const isEnemy = !this.isSelf && unit.camp !== arena().ownMapUnit?.camp;
    // Comes before the question of being red, so an enemy who holds a post stays OFFICIAL even
    // while he is red.
    if (isEnemy) return unit.post > 0 ? OFFICIAL : RED;
    // Also comes before it: somebody of the own camp with no attacks left is SAFE, red or not. The
    // own player skips this test and can therefore turn RED himself.
    if (!this.isSelf && unit.attacksLeft <= 0) return SAFE;
    if (this.isRed) return RED;
    return this.isSelf ? SELF : OTHER;
  }

  /** Everybody may attack it, but not where all fight the devils together. */
  private get isRed(): boolean {
    const { person } = this;
    return person !== null && !this.isAmongDevils && !Util.isPast(person.redUntil);
  }

  private get isAmongDevils(): boolean {
    const { DEVIL_COMES_ALL, DEVIL_COMES_UPDATE } = UniverseItem.KIND;
    return this.kind === DEVIL_COMES_ALL || this.kind === DEVIL_COMES_UPDATE;
  }

  private showBusy(): void {
    const { person } = this;
    // Follows the order in `colourOf`: another person without attacks left shows no countdown,
    // while the own player sees his own in any case.
    if (person && this.isRed && (this.isSelf || person.attacksLeft > 0))
      countDown(this.busyLbl, person.redUntil, {
        text: left => `红名 ${Util.formatRemaining(left)}`,
        done: () => (this.busyLbl.text = ''),
      });
    else {
      // Stopped first, as a running countdown would write its text over the empty one.
      stopCountdown(this.busyLbl);
      this.busyLbl.text = '';
    }
  }

  private showOffice(): void {
    const { person } = this;
    // The own post is treated as 0, and so is that of a monster, which has no person. This keeps a
    // monster's label hidden even though its missing camp differs from the own one.
    const post = this.isSelf ? 0 : (person?.post ?? 0);
    const isEnemy = person?.camp !== arena().ownMapUnit?.camp;
    const isShown = arena().isInInvasion && post > 0 && isEnemy;
    setShown(this.officialGrp, isShown);
    this.officialGrp.postLbl.text = isShown ? `官威 ${post}` : '';
  }

  /** Its colour tells friend from foe, too. */
  private showName(unit: MapUnit | MapMonster): void {
    this.nameLbl.text = unit.name;
    // SELF and OTHER have no entry and get the skin's colour back, which matters when an item that
    // was red is bound to somebody else.
    this.nameLbl.color = NAME_COLOURS[this.colourKind] ?? this.plainColour;
  }

  /** Of the figure in use; empty before somebody is there. */
  get figureResKey(): string {
    const { colourKind, isSelf, unit } = this;
    const { OFFICIAL, RED } = UniverseItem.COLOUR;
    if (!unit) return '';
    if (isSelf) return UIUtil.roleModelId(player().figureKind, player().figureClass);
    // OTHER is 3 and gives 53006 + 300 = 53306. OFFICIAL borrows the figure of RED, 53106, since
    // there is no figure of its own for it.
    return String(FIRST_FIGURE + 100 * (colourKind === OFFICIAL ? RED : colourKind));
  }

  private loadFigure(): void {
    const { colourKind, isSelf } = this;
    this.figure.playFigure(isSelf ? heroes().shownFigure : this.figureResKey);
    // Called with false as well, so that a reused item loses the grey of whoever it showed before.
    UIUtil.setGray(this.figure, colourKind === UniverseItem.COLOUR.SAFE);
    // Others are drawn at 0.7 of the own size. The group is scaled and not the figure, whose own
    // scaleX is needed for facing.
    this.figureGrp.scaleX = this.figureGrp.scaleY = isSelf ? 1 : SMALL;
  }

  /** Fighting, beaten, and in invasions how much life is left. */
  refreshStatus(): void {
    const { person } = this;
    // Monsters and empty items count as INTRUDER_NORMAL, which has no picture.
    const picture = STATES[person?.state ?? INTRUDER_NORMAL];
    this.stateImg.visible = picture !== undefined;
    if (picture) this.stateImg.source = picture;
    const isAmongCores = GameGlobal.viewer.getView('PLANES_INVASION_MAP_VIEW') !== undefined;
    // Life is shown for foreigners only, and only while the view PLANES_INVASION_MAP_VIEW exists.
    const showsLife = person?.side === FOREIGNER && isAmongCores;
    this.hpBar.visible = this.hpLbl.visible = showsLife;
    if (showsLife) {
      this.hpBar.value = person.hp;
      this.hpLbl.text = `${person.hp}%`;
    }
    // Runs for those who are away, too. A caller who wants them unseen has to ask `isAway` and
    // call `hide` after this, not before.
    this.show();
  }

  /** Whoever hides, has fallen or has left is not to be seen. */
  get isAway(): boolean {
    const away: readonly number[] = [INTRUDER_HIDE, INTRUDER_DIE, INTRUDER_LEAVE];
    return this.person !== null && away.includes(this.person.state);
  }

  // ---- where it is

  show(): void {
    this.wanders = true;
    this.visible = true;
  }

  hide(park = false): void {
    // Moves it by way of the wanderer and not by the method below, so `isPlaced` does not change.
    if (park) this.wanderer.placeAt(PARKED.x, PARKED.y);
    this.wanders = false;
    this.visible = false;
  }

  placeAt(x: number, y: number): void {
    this.wanderer.placeAt(x, y);
    // A place given from outside counts as well: a later `setUnit` scatters it only on
    // ROLE_SWITCH.
    this.isPlaced = true;
  }

  resetWander(start?: Point): void {
    this.wanderer.scatter(start);
    this.isPlaced = true;
  }

  setWanderBounds(x: number, y: number, width: number, height: number): void {
    this.wanderer.area = { x, y, width, height };
  }

  /** Every frame. Only those who have nothing else to do stroll about, and they wait while the player turns to them. */
  updateWander(): void {
    const { person, unit } = this;
    // The own one is moved by others, so strolling must not interfere with it.
    if (!unit || this.isSelf) return;
    // This local name hides the imported function `isFree` within the method. A monster has no
    // state and is always free here.
    const isFree = !person || person.state === INTRUDER_NORMAL;
    // The argument tells the wanderer to wait. It is called even then, so it hears of the pause
    // instead of just missing frames.
    this.wanderer.update(!(isFree && this.wanders) || Boolean(this.popup?.isOpenFor(this)));
  }

  /** 1 to the right. */
  setFacing(side: 1 | -1): void {
    // Mirrors the figure alone: the size sits on the group around it, so turning cannot undo the
    // scale of 0.7.
    this.figure.scaleX = side;
    if (this.isSelf) this.figure.playMove();
  }

  stopAnimation(): void {
    this.figure.playIdle();
  }

  destroy(): void {
    stopCountdown(this.busyLbl);
    this.figure.release();
  }

  // ---- what can be done with it

  private onTap(event: NodeEvent<Touch>): void {
    const { unit } = this;
    // The map below would take it for a place to walk to.
    event.stopPropagation();
    GameGlobal.sound.playEffect();
    // The sound has played by now and the tap is used up, so touching the own figure does not make
    // the player walk either.
    if (!unit || this.isSelf) return;
    // The popup is for invasions and for foreigners on the ordinary maps. Everybody else is opened
    // at once, and the player is told to stop walking.
    if (arena().isInInvasion || this.person?.side === FOREIGNER) this.offerAttack(unit);
    else {
      this.open(unit);
      tell(MessageConst.SHIKONG_STOP_MOVE);
    }
  }

  private open(unit: MapUnit | MapMonster): void {
    const { viewer } = GameGlobal;
    // Three ways on: a monster leads to the hunt, somebody among the devils to his profile, and
    // anybody else to the list of operations.
    if (isMonster(unit)) this.hunt(unit);
    else if (this.isAmongDevils) openProfile(unit.roleId, unit.serverId);
    else viewer.open('UNIVERSE_OPERATE_VIEW', unit);
  }

  private hunt(monster: MapMonster): void {
    const { tips, viewer } = GameGlobal;
    if (!isFree(battles().barrierToBegin())) return;
    // While `mapInfo` is missing, no challenges count as left and the hunt is refused.
    if ((arena().mapInfo?.monsterChallengesLeft ?? 0) <= 0) tips.refuse(getText('ARENA_UNIVERSE_ERROR3'));
    else
      viewer.open('ALERT_UI', `确定要挑战${monster.name}吗？`, () => {
        const server = login().getServerId() ?? 0;
        // The target is noted only if the request really went out, so a refused one leaves the
        // earlier target alone.
        if (arenaCtrl().requestMapFight(HUNT, monster.id, server, { back: 'UNIVERSE_WIN' }))
          arena().pendingMapTarget = monster;
      });
  }

  private offerAttack(unit: MapUnit | MapMonster): void {
    const isFriend = !isMonster(unit) && unit.camp === arena().ownMapUnit?.camp;
    // A function, because either side may get into a battle while the popup is open.
    const barrier = () => this.barrierToAttack(unit);
    const attack = { label: '攻击', barrier, run: () => this.attack(unit) };
    const look = { label: '查看', run: () => this.open(unit) };
    // A monster can only be attacked, somebody of the own camp only looked at, and others allow
    // both.
    const actions = isMonster(unit) ? [attack] : isFriend ? [look] : [attack, look];
    // An item made without a popup does nothing here.
    this.popup?.open(this, unit.name, actions);
  }

  private barrierToAttack(unit: MapUnit | MapMonster): Barrier | undefined {
    const own = arena().ownMapUnit?.state;
    // `??` goes on to the next check only when the one before raised no barrier, so the first
    // hindrance gives the text: if both sides are fighting, the one about the opponent is shown.
    // Monsters skip that check, and a missing own state hinders nothing.
    return (
      unless(isMonster(unit) || unit.state !== INTRUDER_BATTLE, getText('ARENA_UNIVERSE_ERROR1')) ??
      unless(own !== INTRUDER_BATTLE, OWN_BATTLE) ??
      unless(own !== INTRUDER_DIE, getText('TOO_WOUNDED'))
    );
  }

  private attack(unit: MapUnit | MapMonster): void {
    const { viewer } = GameGlobal;
    if (isMonster(unit)) arenaCtrl().requestMapOperation(MONSTER, unit.id, 0);
    else {
      // The same attack has a different code for the server: FIGHTER in an invasion, INVADER
      // elsewhere.
      const operation = arena().isInInvasion ? FIGHTER : INVADER;
      const send = () => {
        // Set before the request, so that the name is already there when the battle comes back.
        battles().lastBattleExtra = unit.name;
        arenaCtrl().requestMapOperation(operation, unit.roleId, unit.serverId);
      };
      // The warning about revenge is for players outside an invasion who have not opened
      // ALIEN_CROSS yet; for the others the attack goes out without a question.
      const isKnown = arena().isInInvasion || common().isSystemOpen(SystemConst.FEATURE_ID.ALIEN_CROSS);
      if (isKnown) send();
      else viewer.open('ALERT_UI', WAR, send);
    }
  }
}
