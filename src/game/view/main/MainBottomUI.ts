/** The bar at the foot of the main screen. Its tabs, and whoever asks it to, put one page in place of another. */
import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import type { LayerId, ViewId } from '#core/const/ViewConst';
import { activities, arena, battleCtrl, battles, common, game, heroes, player, union } from '#core/features';
import { keepFresh } from '#core/fresh';
import { GameGlobal } from '#core/GameGlobal';
import { listen } from '#core/news';
import { LocalDataUtil } from '#core/utils/LocalDataUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { ArtConst } from '#data/const/ArtConst';
import { AudioConst } from '#data/const/AudioConst';
import { BattleConst } from '#data/const/BattleConst';
import { ColorConst } from '#data/const/ColorConst';
import type { DisplayNode, Group } from '#engine';
import { runningSeries } from '#game/model/common/Series';
import type { Reply } from '#game/model/Reply';
import { MainScene } from '#game/scene/MainScene';
import {
  GUILD_HALL,
  MAIN_WINDOWS,
  SWITCHED_WINDOWS,
  TARGETS,
  Tab,
  type TabNumber,
  type TabWithButton,
  tabOf,
} from '#game/scene/tabs';
import { homeWaits } from '../build/baseNotices.ts';
import { barInsets } from './barInsets.ts';
import { EnvelopeButton } from './EnvelopeButton.ts';
import { TabGuide } from './TabGuide.ts';
import { dungeonsWait } from './tabNotices.ts';

const { MUSIC_ID } = AudioConst;
const { CHAOTIC_BATTLE, Immortal } = BattleConst.BATTLE_TYPE;

/** Of a red dot, from the corner of its tab: top and right. */
const DOT = [8, 14] as const;

/** They begin anew when their own tab is tapped. So does a page that a battle has hidden. */
const RENEWED: readonly ViewId[] = ['HREO_WIN', 'BUILD_VIEW', 'CARBON_WIN'];

const MAP_BATTLE = '正在讨伐魔神，战斗结束后才能离开';
const INVASION_BATTLE = '正在抵御入侵，战斗结束后才能离开';

/** Beside what the heroes earn. */
const ENVELOPE = 284;

export interface MainBottomUI extends Skin<'MainBottomSkin'> {}
export class MainBottomUI extends BaseView {
  static readonly Tab = Tab;
  /** Their pictures, without what tells the chosen one from the others. */
  static readonly tabIcons: Readonly<Record<TabNumber, string>> = {
    [Tab.BATTLE]: 'nav_battle',
    [Tab.HERO]: 'nav_hero',
    [Tab.BAG]: 'nav_bag',
    [Tab.ABODE]: 'nav_home',
    [Tab.EXPERIENCE]: 'nav_dungeon',
    [Tab.FAIRY_AU]: 'nav_guild',
    [Tab.WELFARE]: 'nav_welfare',
  };

  override hasMask = false;

  /** The page that the player sees; the battle screen goes on behind the others. */
  currentMain: ViewId = 'BATTLE_UI';
  private chosenTab: TabNumber = Tab.BATTLE;
  /** A battle has hidden them, so the page that comes back with them leaves them as they are. */
  private comingBack: readonly ViewId[] = [];
  private canGrowMuch = false;
  readonly envelopeButton = new EnvelopeButton();
  private readonly guide = new TabGuide(this);

  constructor() {
    super();
    this.skinName = 'MainBottomSkin';
    this.touchable = false;
    for (const { tab } of TARGETS) {
      for (const part of [this[`tabBtn${tab}` as const], this[`tabArea${tab}` as const]])
        UIUtil.onTap(part, () => this.onTabTap(tab));
    }
    keepFresh(this, this.refreshRedDots, this.showTabs, this.refreshEnvelopeButton);
    listen(this, {
      [MessageConst.REDBAG_DATA_GET]: this.onEnvelopeGrabbed,
      [MessageConst.CHANGE_MODULE]: this.showMainWindow,
      [MessageConst.SHOW_BATTLE_UI]: this.onBattleTakeover,
      [MessageConst.RETURN_MODULE]: this.onReopenWindows,
    });
  }

  /** Tabs and anchors stand in it. It has no id, so that they are members of the bar, as guided steps know them. */
  private get barGroup(): Group {
    return this.tabBtn0.parent as Group;
  }

  override applySafeArea(): void {
    const { bottom } = barInsets();
    this.barGroup.bottom = bottom;
    this.envelopeButton.bottom = ENVELOPE + bottom;
  }

  override onEnter(): void {
    this.refreshRedDots();
  }

  override onExit(): void {
    this.envelopeButton.leave();
  }

  /** The main screen begins with the battle screen, also after a reconnect, which has closed all pages. */
  override onOpen(): void {
    this.showMainWindow('BATTLE_UI');
    this.envelopeButton.show();
  }

  override tick(): void {
    if (game().daysSinceOpen <= 1) activities().refreshOnlineRewardRedDot();
    activities().refreshLookingRedDots();
    this.guide.suggestGrowth(this.canGrowMuch);
  }

  // ---- tabs

  private onTabTap(tab: TabNumber): void {
    const { tips } = GameGlobal;
    const { inMapBattle, inInvasionBattle } = arena();
    if (inMapBattle) tips.refuse(MAP_BATTLE);
    else if (inInvasionBattle) tips.refuse(INVASION_BATTLE);
    else this.selectTab(tab);
  }

  /** A closed feature tells what it waits for, and nothing else changes. */
  selectTab(tab: TabNumber): void {
    const { sound } = GameGlobal;
    const target = TARGETS[tab];
    if (!target) return;
    const { feature, music } = target;
    const isMember = player().unionId > 0;
    const window = tab === Tab.FAIRY_AU && isMember ? GUILD_HALL : target.window;
    if (feature !== undefined && !common().isSystemOpen(feature, true)) return;

    battles().inBattle = tab === Tab.BATTLE;
    if (tab === Tab.EXPERIENCE) LocalDataUtil.setRoleValue('UNIVERSE_MARK', undefined);
    this.showMainWindow(window);
    if (this.currentMain !== window) return;
    if (tab !== Tab.BATTLE) MainScene.setBackground(0, false, tab === Tab.HERO);
    else sound.playMusic(battles().isIdleBattle ? MUSIC_ID.BATTLE : MUSIC_ID.FIGHTING);
    if (music !== undefined) sound.playMusic(music);
    this.guide.leadOn(tab, target.window);
  }

  private markTab(chosen: TabNumber): void {
    this.chosenTab = chosen;
    this.showTabs();
  }

  /** Those that wait for a feature look so. */
  private showTabs(): void {
    for (const { feature, tab } of TARGETS) {
      const button = this[`tabBtn${tab}` as const];
      const isChosen = tab === this.chosenTab;
      const isClosed = feature !== undefined && !common().isSystemOpen(feature);
      button.state = isChosen ? 'selected' : null;
      button.filters = isClosed && !isChosen ? [ColorConst.GRAY] : null;
      button.icon = `${MainBottomUI.tabIcons[tab]}${isChosen ? '_on' : ''}${ArtConst.IMAGE}`;
    }
  }

  // ---- pages

  /** `args` go to a window that opens anew. For the battle and the hero screen, 1 or true shows the task's hint. */
  showMainWindow(id: ViewId, ...args: [hint?: unknown, more?: unknown]): void {
    const { viewer } = GameGlobal;
    for (const other of SWITCHED_WINDOWS)
      if (other !== id && viewer.getView(other) && !this.comingBack.includes(other))
        viewer.close(other, true);
    this.closeAbove(viewer.getViewLayer(id));

    const showsHint = Number(args[0]) === 1;
    const { currentMain: before } = this;
    // Whoever is led on from the new page at once has to leave that one, and not the one before.
    this.currentMain = id;
    this.markTab(tabOf(id) ?? this.chosenTab);
    if (id !== before || RENEWED.includes(id) || viewer.isHidden(id)) {
      // A battle on the way into the universe covers the page without taking its place.
      if (id !== 'BATTLE_UI') viewer.hide('BATTLE_UI');
      if (before !== 'BATTLE_UI') viewer.close(before, true);
      if (id === 'BATTLE_UI') viewer.show(id);
      else if (id === 'HREO_WIN') viewer.show(id, null, showsHint);
      else viewer.show(id, ...args);
    }
    if (id === 'BATTLE_UI' && showsHint) viewer.getView(id)?.showTaskHint();
  }

  /** Windows that lie over a page of the main screen would cover the new one too. */
  private closeAbove(layer: LayerId | undefined): void {
    const { viewer } = GameGlobal;
    const [first, last] = [viewer.getViewLayer('MAIN_BOTTOM_UI'), viewer.getViewLayer('MAIN_UI')];
    if (layer === undefined || first === undefined || last === undefined || layer < first) return;
    for (let above = layer + 1; above <= last; above++) viewer.closeAll(above as LayerId);
  }

  // ---- battles

  /**
   * A series of battles that goes on by itself does not take the screen from a player who has left its window. Whoever was
   * there finds it among those that have just gone away and will come back.
   */
  private onBattleTakeover({ type }: { type: number }): void {
    const { viewer } = GameGlobal;
    const { model, reopenWindows } = battleCtrl();
    const isSecondPhase = model.chaoticSecondPhase && type === CHAOTIC_BATTLE;
    const series = isSecondPhase ? 'CHAOTIC_TEAM_CHOOSE_VIEW' : runningSeries()?.window;
    const isWatched = !series || reopenWindows?.includes(series) || viewer.getView(series) !== undefined;
    viewer.show('BATTLE_UI');
    if (!isWatched && this.currentMain !== 'BATTLE_UI') {
      if (series === 'CHAOTIC_TEAM_CHOOSE_VIEW') battleCtrl().reopenWindows = [];
      viewer.hide('BATTLE_UI');
    } else if (type !== Immortal) this.currentMain = 'BATTLE_UI';
  }

  /** After a battle, its windows come back, unless the player has gone elsewhere meanwhile. */
  private onReopenWindows(): void {
    const { viewer } = GameGlobal;
    const windows = battleCtrl().reopenWindows ?? [];
    if (this.currentMain !== 'BATTLE_UI') {
      for (const id of windows) if (id !== this.currentMain) viewer.close(id, true);
      return;
    }
    const page = windows.filter(id => MAIN_WINDOWS.includes(id)).at(-1);
    this.comingBack = windows;
    if (page) this.showMainWindow(page);
    this.comingBack = [];
    for (const id of windows) if (!MAIN_WINDOWS.includes(id)) viewer.show(id);
  }

  // ---- guided tasks

  /** Points at a part of the bar; the offsets are from its middle. */
  pointAtButton(target: DisplayNode | null | undefined, show: boolean, offsetX = 0, offsetY = 0): void {
    if (!target) return;
    const x = this.barGroup.x + target.x + target.width / 2 + offsetX;
    const y = this.barGroup.y + target.y + target.height / 2 + offsetY;
    this.guide.point(this, show, x, y);
  }

  // ---- red dots and red envelopes

  private setRedDot(tab: TabWithButton, on: boolean): void {
    UIUtil.setRedDot(this[`tabBtn${tab}` as const], on, ...DOT);
  }

  private refreshRedDots(): void {
    this.canGrowMuch = heroes().hasHeroTabRedDot();
    this.setRedDot(Tab.HERO, this.canGrowMuch);
    this.setRedDot(Tab.ABODE, homeWaits());
    this.setRedDot(Tab.FAIRY_AU, union().hasRedDot());
    this.setRedDot(Tab.EXPERIENCE, dungeonsWait());
  }

  private refreshEnvelopeButton(): void {
    this.envelopeButton.refresh();
  }

  private onEnvelopeGrabbed(share: Reply<'SC_RED_SNATCH_REDBAG'>): void {
    GameGlobal.viewer.open('REDBAG_RECIEVE_ALERT', share);
  }
}
