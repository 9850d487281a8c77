/** The ground on which the devil stands: the player walks among those who fight it as well, and attacks it. */

import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import { arena, arenaCtrl, battles, player } from '#core/features';
import { keepFresh } from '#core/fresh';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { listen, tell } from '#core/news';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { countDown } from '#core/utils/ui/countDown';
import { setShown } from '#core/utils/ui/setShown';
import { ArenaConst } from '#data/const/ArenaConst';
import { ON_DARK } from '#data/const/colours';
import type { TextElement } from '#engine';
import { type Barrier, unless, warning } from '#game/model/common/Barrier';
import { Elbowroom } from '#game/view/common/map/Elbowroom';
import { WalkingMap } from '#game/view/common/map/WalkingMap';
import { buyAttempts } from '#game/view/common/parts/buyAttempts';
import { keepBarrier } from '#game/view/common/parts/showBarrier';
import { captioned } from '#game/view/common/rows/captioned';
import { HeroAnim } from '#game/view/hero/HeroAnim';
import { moveBetweenBars } from '#game/view/main/barInsets';
import { lifeShare } from '../lifeShare.ts';
import { realmOf } from '../universe/realms.ts';
import { UniverseItem } from '../universe/UniverseItem.ts';
import { figureOf, nameOf, settings, sideName, sidePicture } from './devils.ts';
import { setUpDevilButtons } from './setUpDevilButtons.ts';

/** Of the event. */
const { CLOSED, OPEN, PAUSED } = ArenaConst.DEVIL_STATE;
const FIGURE_SCALE = 1.7;
/** Others keep away from the devil. */
const WANDER = { width: 1080, height: 1734 };
/**
 * Added above the anchor group's height when the upper edge of the wandering ground is worked out
 * in refreshPlayers.
 */
const ABOVE_ANCHOR = 60;

/**
 * Wraps three bare colours as text styles, so that each can be handed to line() as it is.
 */
const [LEVEL, VALUE, SHORT] = [ON_DARK.value, 0xff7e00, 0xdb2017].map(textColor => ({ textColor }));
/**
 * The two getters look their text up whenever the tip is read, not once when the module loads.
 */
const TIPS = {
  get closed() {
    return getText('NO_DEVIL_YET');
  },
  paused: '天魔已退，下一只天魔即将现身',
  full: '讨伐次数已满',
  get soldOut() {
    return getText('NO_PURCHASES_TODAY');
  },
};

const line = captioned(VALUE);

/**
 * The first reason found wins: a barrier to beginning a battle, then a closed event, then the
 * pause between two devils. As long as no info has come the event counts as closed.
 */
function barrierToAttack(): Barrier | undefined {
  const state = arena().devilComesInfo?.state ?? CLOSED;
  return (
    warning(battles().barrierToBegin()) ??
    unless(state !== CLOSED, TIPS.closed) ??
    unless(state !== PAUSED, TIPS.paused)
  );
}

/**
 * How many attacks could still be added. With a maximum of 10 and 7 left it gives 3; before the
 * info has come nothing is taken off, so it gives the whole maximum. Callers test it against 0.
 */
const roomForAttacks = () => (settings()?.attacks ?? 0) - (arena().devilComesInfo?.attacksLeft ?? 0);

/**
 * Merges with the class of the same name, which is how the parts of the skin come to be typed as
 * its own fields.
 */
export interface DevilComesMainView extends Skin<'DevilComesMainSkin'> {}
/**
 * What it shows is read from arena() anew at each refresh. The window itself keeps just the
 * figures on the map, so a refresh can be repeated without harm.
 */
export class DevilComesMainView extends BaseView {
  /**
   * ALL also brings the player's own figure onto the map, NEW touches the others alone. The kind
   * is handed on to the units as well.
   */
  static readonly PLAYER_LIST_KIND = { ALL: 4, NEW: 5 } as const;

  override hasMask = false;
  override outlastsBattles = true;

  private readonly map: WalkingMap<UniverseItem>;
  private readonly elbowroom = new Elbowroom();
  /**
   * A pool matched by place: item i shows person i of the arena's list. It grows when more people
   * come and does not shrink; those left over are hidden and used again later.
   */
  private readonly others: UniverseItem[] = [];
  private readonly boss = new HeroAnim();

  constructor() {
    super();
    this.skinName = 'DevilComesMainSkin';
    const { bossPanel, bottomGrp, mapGrp } = this;
    this.map = new WalkingMap(mapGrp);
    mapGrp.bossGrp.figureGrp.addChild(this.boss);
    this.boss.scaleX = this.boss.scaleY = FIGURE_SCALE;
    setUpDevilButtons(this, this.sideGrp);
    UIUtil.onTap(bottomGrp.returnBtn, this.onReturn, this);
    // Both buttons buy in the same way and share one barrier, which is worked out from the attacks
    // left at the time it is asked for.
    for (const button of [bottomGrp.buyBtn, bossPanel.buyBtn]) {
      UIUtil.onTap(button, this.onBuyAttacks, this);
      keepBarrier(button, () => unless(roomForAttacks() > 0, TIPS.full));
    }
    UIUtil.onTap(mapGrp.bossGrp, event => {
      // The map below would take it for a place to walk to.
      event.stopPropagation();
      this.openPanel();
    });
    UIUtil.onTap(bossPanel.closeBtn, () => setShown(bossPanel, false));
    UIUtil.onTap(bossPanel.attackBtn, this.onAttack, this);
    keepBarrier(bossPanel.attackBtn, barrierToAttack);
    keepFresh(this, this.refreshRecentDamage, this.refreshBoss);
    listen(this, {
      [MessageConst.DEVIL_PLAYER_UPDATE]: this.refreshPlayers,
      [MessageConst.SHIKONG_STOP_MOVE]: this.stopMove,
    });
  }

  override applySafeArea(): void {
    moveBetweenBars([this.topGrp, this.sideGrp], [this.bottomGrp, this.bossPanel]);
  }

  /**
   * Draws whoever is already known before asking the server, so that the ground need not stay
   * empty until the answer comes.
   */
  override onEnter(): void {
    this.fitStage();
    this.refreshPlayers(DevilComesMainView.PLAYER_LIST_KIND.ALL);
    arenaCtrl().requestDevilComesInfo();
  }

  /**
   * The window may open again after the panel was left open, so it is shut first; openPanel does
   * nothing while the panel is visible.
   */
  override onOpen(): void {
    setShown(this.bossPanel, false);
    this.refreshBoss();
    this.refreshRecentDamage();
  }

  /**
   * The figures are let go by hand. The player's own may be missing if his unit never came, hence
   * the optional call.
   */
  override onExit(): void {
    this.boss.release();
    for (const item of [...this.others, this.map.own]) item?.destroy();
  }

  // ---- the devil

  refreshBoss(): void {
    // Without a side there is nothing to draw yet, and the steps below count on the info being
    // there.
    const { devilComesInfo: info } = arena();
    if (!info?.side) return;
    const { bossPanel, bottomGrp, topGrp } = this;
    const most = settings()?.attacks ?? 0;
    const left = `${info.attacksLeft}/${most}`;
    topGrp.sideImg.source = sidePicture(info.side);
    topGrp.sideLbl.elements = line('阵营 ', sideName(info.side));
    topGrp.valueLbl.elements = line('我的伤害 ', info.value);
    topGrp.countLbl.elements = line('来袭天魔 ', `第${info.bossCount}只`);
    bottomGrp.attacksLbl.elements = line('讨伐次数 ', left);
    bossPanel.attacksLbl.text = left;
    bossPanel.nameLbl.text = nameOf(info.bossId, info.level);
    this.mapGrp.bossGrp.levelLbl.elements = line('天魔 ', `${info.level}级`, LEVEL);
    this.boss.playFigure(figureOf(info.bossId, info.level));
    // The devil is in colour, with its hint shown, while the event is open; in a pause or after
    // the end it turns grey.
    UIUtil.setGray(this.boss, info.state !== OPEN);
    setShown(this.mapGrp.bossGrp.hintLbl, info.state === OPEN);
    this.setHp(info.hp);
    this.showPhase();
    this.showStart();
  }

  /**
   * Can be called apart from refreshBoss to move both life bars alone. A negative value is passed
   * over and the bars stay as they are, while 0 is a real value and empties them. The label
   * function is set anew each time because it holds the life it was made with.
   */
  setHp(hp: number): void {
    const { devilComesInfo: info } = arena();
    if (!info || hp < 0) return;
    for (const { hpBar } of [this.mapGrp.bossGrp, this.bossPanel]) {
      hpBar.max = info.maxHp;
      hpBar.labelFunction = () => lifeShare(hp, info.maxHp);
      hpBar.value = hp;
    }
  }

  /** Until the next devil comes, or all of them leave. */
  private showPhase(): void {
    // The caption is chosen when this is called, not at each tick of the countdown, so a change of
    // state shows after the next refreshBoss. Once the time has run out the same closing words
    // stand for both states.
    const { devilComesInfo: info, devilPhaseEnd } = arena();
    const caption = info?.state === PAUSED ? '下一只天魔 ' : '天魔离去 ';
    const text = (left: number) => (left > 0 ? caption + Util.formatCountdown(left) : '天魔已经离去');
    countDown(this.topGrp.phaseLbl, devilPhaseEnd, { text });
  }

  private showStart(): void {
    // The server's clock is in milliseconds and the countdown wants an end in seconds: 5,000,000
    // ms with 600 s to go gives 5,000 + 600 = 5,600.
    const start = Util.serverNow() / 1000 + arena().secondsToDevilStart();
    const isOver = arena().devilComesInfo?.state === CLOSED;
    // Before the start it counts down. After it, a closed event leaves the label blank and any
    // other state says that the devils are attacking.
    const text = (left: number) => {
      if (left > 0) return `开启 ${Util.formatCountdown(left)}`;
      return isOver ? '' : '天魔来袭中';
    };
    countDown(this.topGrp.startLbl, start, { text });
  }

  /** When the next attack comes back. */
  override tick(): void {
    // With a maximum of 10 and 8 left the wait is shown; with 10 left, or before any info has
    // come, the label is emptied.
    const { devilComesInfo: info } = arena();
    const isMissing = info !== null && info.attacksLeft < (settings()?.attacks ?? 0);
    this.bottomGrp.restoreLbl.elements = isMissing
      ? line(Util.formatDuration(info.nextAttackTime), ' 后恢复', SHORT)
      : [];
  }

  /** The last three blows of the player. */
  refreshRecentDamage(): void {
    // Sorted as a copy, since sort works in place and would otherwise reorder the log that arena()
    // holds.
    const latest = [...arena().devilComesLogB].sort((a, b) => b.time - a.time);
    const { damageGrp } = this.bottomGrp;
    // With two entries the third label is left as it stands. With none the whole group is hidden.
    [damageGrp.damageLbl1, damageGrp.damageLbl2, damageGrp.damageLbl3].forEach((label, i) => {
      const entry = latest[i];
      if (entry) label.elements = this.damageLine(entry.value);
    });
    setShown(damageGrp, latest.length > 0);
  }

  private damageLine(value: number): TextElement[] {
    return [
      { text: player().roleName, style: VALUE },
      { text: ' 对天魔造成 ' },
      { text: String(value), style: VALUE },
      { text: ' 伤害' },
    ];
  }

  /**
   * The figure is halted so that it does not walk on behind the panel. Taps while the panel is
   * already open change nothing.
   */
  private openPanel(): void {
    if (this.bossPanel.visible) return;
    setShown(this.bossPanel, true);
    this.stopMove();
  }

  // ---- who is there

  refreshPlayers(kind: number): void {
    // The player himself is put on the map with the full list alone; news of others leaves him
    // where he walks.
    if (kind === DevilComesMainView.PLAYER_LIST_KIND.ALL) this.createSelf();
    const { anchorGrp, unitGrp } = this.mapGrp;
    // With the anchor at 900 and 100 high, the upper edge is 900 - 100 - 60 = 740. The height
    // given to the wanderers is then 1734 - 740 = 994, which keeps the lower edge at 1734.
    const y = anchorGrp.y - anchorGrp.height - ABOVE_ANCHOR;
    const people = arena().devilComesPlayers;
    people.forEach((unit, i) => {
      let item = this.others[i];
      // After five people, a list of three uses items 0 to 2 again and hides items 3 and 4; a
      // later list of four shows item 3 once more. The bounds are set once, when an item is made.
      if (!item) {
        item = unitGrp.addChild(new UniverseItem());
        item.setWanderBounds(0, y, WANDER.width, WANDER.height - y);
        this.others.push(item);
      }
      item.setStaticUnit(unit, kind);
      item.show();
    });
    for (const item of this.others.slice(people.length)) item.hide();
  }

  /**
   * Does nothing if the unit has not come or the figure already stands on the map, so a repeated
   * full list neither doubles him nor sends him back to the anchor.
   */
  private createSelf(): void {
    const { devilComesSelf: unit } = arena();
    if (!unit || this.map.own) return;
    const own = new UniverseItem();
    const { anchorGrp } = this.mapGrp;
    own.setUnit(unit, true, DevilComesMainView.PLAYER_LIST_KIND.ALL);
    this.map.enter(own, anchorGrp.x, anchorGrp.y);
  }

  /**
   * The others take their step first and are then kept apart from the player, from one another's
   * places and from the devil, so the spacing works on the new positions. A hidden window skips
   * both.
   */
  override update(): void {
    if (!this.visible) return;
    for (const item of this.others) item.updateWander();
    this.elbowroom.update(this.map.own, this.others, [this.mapGrp.bossGrp]);
  }

  stopMove(): void {
    this.map.stop();
  }

  // ---- buttons

  private onAttack(): void {
    // With attacks left it asks for the battle with the devil now on the ground. With none left
    // the tap leads to the purchase instead, and buying does not begin the attack: that takes
    // another tap.
    const { devilComesInfo: info } = arena();
    if (!info) return;
    this.stopMove();
    if (info.attacksLeft > 0) arenaCtrl().requestDevilAttack(info.bossId);
    else this.offerAttacks(count => arenaCtrl().requestDevilBuyAttacks(count));
  }

  /** More than the player can have at once are not bought here. */
  private onBuyAttacks(): void {
    // The room is read again when the purchase is confirmed, since attacks may have come back
    // meanwhile. With room for 3 and 5 chosen, the tip is shown and 3 are bought; with no room
    // nothing is sent.
    this.offerAttacks(count => {
      const room = roomForAttacks();
      if (count > room) GameGlobal.tips.refuse(TIPS.full);
      if (room > 0) arenaCtrl().requestDevilBuyAttacks(Math.min(count, room));
    });
  }

  /**
   * Item, price and limit come as one triple from the settings row, zeros standing in if it is
   * missing. What is done with the chosen count is left to the caller.
   */
  private offerAttacks(buy: (count: number) => void): void {
    const [item, price, limit] = settings()?.buy ?? [0, 0, 0];
    const bought = arena().devilComesInfo?.attacksBought ?? 0;
    buyAttempts({ bought, item, limit, price, soldOut: TIPS.soldOut }, buy);
  }

  /**
   * Leads to the map window if the player is on a map that belongs to a realm, else to the main
   * one. Without map info the id is taken as 0.
   */
  private onReturn(): void {
    const isOnMap = realmOf(arena().mapInfo?.mapId ?? 0);
    tell(MessageConst.CHANGE_MODULE, isOnMap ? 'UNIVERSE_WIN' : 'UNIVERSE_MAIN_WIN');
    this.close();
  }
}
