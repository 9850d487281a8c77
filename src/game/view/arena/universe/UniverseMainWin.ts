/** The hub of the universe: the ways to its maps, trials and great events, and when these begin. */

import { MessageConst } from '#core/const/MessageConst';
import { arena, arenaCtrl, carbon, common } from '#core/features';
import { keepFresh } from '#core/fresh';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { listen, tell } from '#core/news';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { LocalDataUtil } from '#core/utils/LocalDataUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { setShown } from '#core/utils/ui/setShown';
import { JumpConst, type JumpType } from '#data/const/JumpConst';
import { type FeatureId, SystemConst } from '#data/const/SystemConst';
import type { ScheduleTable } from '#data/tables/activity/activities';
import { type Group, type Label, stopTweens, tween } from '#engine';
import type { Reply } from '#game/model/Reply';
import { eventToday } from '#game/view/main/act/eventHours';
import { keepOfficialBadge } from './officialPower.ts';
import { type PlanesAttr, PlanesAttrRender } from './PlanesAttrRender.ts';
import { realmName, realms } from './realms.ts';
import { UniverseBaseMain } from './UniverseBaseMain.ts';

const { ALIEN_CROSS, DEVILPALACE, TEAM_FUBEN } = SystemConst.FEATURE_ID;
const { TYPE } = JumpConst;

const RULES = 207;
const TURN_TIME = 5000;
/** Kind of condition: days since the server opened. */
const BY_DAY = 4;

type EventGroup = Group & { readonly statusLbl: Label };

/**
 * The constructor wires the buttons once; `onOpen` settles what depends on opened features,
 * `onEnter` fetches what the server knows, and `tick` keeps the waiting time and the events
 * current. The islands and their needs come from the base class, and both sides pair them with
 * `realms` by index.
 */
export class UniverseMainWin extends UniverseBaseMain {
  /**
   * Matched against `kind` in CROSS_INVADE_ATT_FIG; the first row of that kind becomes the one
   * buff in the list.
   */
  private readonly planeAttributeKind = 1;
  /**
   * What `tick` last asked for, so that the glow is started or stopped only on a change.
   */
  private isPalaceGlowing = false;

  constructor() {
    super();
    // Hidden until `refreshCentre` has a centre to show, which may have to wait for an answer of
    // the server.
    setShown(this.topGrp.centreGrp, false);
    this.topGrp.attrList.itemRenderer = PlanesAttrRender;
    for (const [i, { mapId }] of realms.entries()) {
      const island = this.islands[i];
      UIUtil.onTapScale(island?.enterBtn, () => this.enterMap(mapId));
      UIUtil.onTap(island?.leaveBtn, this.confirmLeaveMap, this);
    }
    const { viewer } = GameGlobal;
    const { bottomGrp, topGrp } = this;
    UIUtil.onTap(topGrp.logBtn, () => viewer.open('UNIVERSE_LOG_VIEW'));
    UIUtil.onTap(topGrp.ruleBtn, () => Util.showRuleText(RULES, topGrp.titleLbl.text));
    UIUtil.onTap(topGrp.replayBtn, () => viewer.open('UNIVERSE_REPLAY_VIEW'));
    UIUtil.onTap(topGrp.resetBtn, () => viewer.open('UNIVERSE_RESET_VIEW'));
    UIUtil.onTap(topGrp.trialBtn, () => viewer.open('UNIVERSE_TRIAL_VIEW'));
    keepOfficialBadge(this, topGrp.officialGrp);
    UIUtil.onTap(bottomGrp.backBtn, this.leave, this);
    UIUtil.onTapScale(this.pieceGrp9.enterBtn, this.openDevilPalace, this);
    UIUtil.onTapScale(this.teamGrp.enterBtn, this.openTeamDungeons, this);
    UIUtil.onTapScale(this.alienGrp.enterBtn, this.openAlienInvasion, this);
    // Comes on top of `showNeeds`, which the base constructor has already handed to keepFresh.
    keepFresh(this, this.refreshMapButtons, this.refreshCentre);
    listen(this, { [MessageConst.ALIEN_INVASION_RESULT]: this.showInvadeReport });
  }

  override onEnter(): void {
    super.onEnter();
    this.refreshMapButtons();
    // Stays 1 while the hub counts as the last place visited, and only `leave` sets it back to 0.
    LocalDataUtil.setRoleValue('UNIVERSE_MARK', 1);
    // Invasion news that is already here is shown at once; otherwise it is requested, and the
    // centre can be drawn only after that.
    if (arena().invasionInfo) this.refreshCentre();
    else arenaCtrl().requestInvasionInfo();
    arenaCtrl().requestTrialHelpInfo();
  }

  override onOpen(): void {
    // Grey is only a look: the button still takes taps, and `openDevilPalace` checks the feature
    // again.
    UIUtil.setGray(this.pieceGrp9.enterBtn, !common().isSystemOpen(DEVILPALACE));
    UIUtil.setGray(this.alienGrp.enterBtn, !common().isSystemOpen(ALIEN_CROSS));
    this.showNeeds();
    const isInvasionKnown = common().isSystemOpen(ALIEN_CROSS);
    this.topGrp.attrList.visible = isInvasionKnown;
    if (isInvasionKnown) this.fillPlaneAttribute();
    // Fills the labels of time and events at once instead of leaving them as they were until the
    // next tick.
    this.tick();
  }

  override tick(): void {
    const until = arena().mapInfo?.reentryUntil ?? 0;
    const mustWait = !Util.isPast(until);
    this.bottomGrp.reentryLbl.text = mustWait
      ? getText('ARENA_UNIVERSE_RED_ENTER') + Util.formatDuration(until)
      : '';
    // Writes the label and also answers whether the event is on, which the glow needs. The alien
    // group below has no glow, so its answer is not used.
    const isPalaceOn = this.showEvent(this.pieceGrp9, DEVILPALACE, 'PUB_ZOM_BASE_FIG');
    this.setDevilPalaceGlow(isPalaceOn);
    this.showEvent(this.alienGrp, ALIEN_CROSS, 'CROSS_INVADE_FIG');
  }

  /** Opens what a jump leads to. */
  jumpTo(type: JumpType): void {
    // Any other type falls through and does nothing.
    if (type === TYPE.DEVIL_COMES) tell(MessageConst.CHANGE_MODULE, 'UNIVERSE_WIN');
    else if (type === TYPE.ALIEN_INVASION) this.openAlienInvasion();
    else if (type === TYPE.DEVIL_PALACE) this.openDevilPalace();
  }

  // ---- events

  /** Tells whether it is on. */
  private showEvent({ statusLbl }: EventGroup, feature: FeatureId, schedule: ScheduleTable): boolean {
    const barrier = common().barrierTo(feature);
    // A closed feature shows why it is closed, and its hours are not looked up at all.
    if (barrier) {
      statusLbl.text = barrier.text;
      return false;
    }
    const event = eventToday(schedule);
    // All the texts are made and the state picks one. `event.start` is in milliseconds while
    // formatDuration takes seconds, so 90000 is handed over as 90.
    const texts = {
      none: '',
      later: `${event.time} 开启`,
      soon: `${Util.formatDuration(event.start / 1000)} 后开启`,
      on: getText('IN_PROGRESS'),
    };
    statusLbl.text = texts[event.state];
    return event.state === 'on';
  }

  private setDevilPalaceGlow(on: boolean): void {
    // `tick` comes here again and again, and without this the turn would jump back to 0 each time.
    // The image is compared too, since the skin may start with it visible while the flag is still
    // false.
    if (on === this.isPalaceGlowing && this.glowImg.visible === on) return;
    this.isPalaceGlowing = on;
    this.glowImg.visible = on;
    stopTweens(this.glowImg);
    // Starting from 0 makes each round a full turn, so the loop has no visible seam: 360 degrees
    // in 5000 ms are 72 a second.
    this.glowImg.rotation = 0;
    if (on) tween(this.glowImg, { loop: true }).to({ rotation: 360 }, TURN_TIME);
  }

  private openDevilPalace(): void {
    if (common().isSystemOpen(DEVILPALACE, true)) GameGlobal.viewer.open('DEVIL_PALACE_ENTER_UI');
  }

  private openAlienInvasion(): void {
    const { invasionInfo, isInvasionOn } = arena();
    // Even with the feature open nothing happens before the invasion news is there, because
    // `isInvasionOn` decides which view is shown.
    if (!common().isSystemOpen(ALIEN_CROSS, true) || !invasionInfo) return;
    GameGlobal.viewer.show(isInvasionOn ? 'ALIEN_INVASION_ACT_VIEW' : 'ALIEN_INVASION_TOP_VIEW');
  }

  private showInvadeReport(report: Reply<'SC_ALIEN_SINGLE_RESULT'>): void {
    GameGlobal.viewer.show('INVADE_LOG_VIEW', report);
  }

  private openTeamDungeons(): void {
    if (common().isSystemOpen(TEAM_FUBEN, true)) tell(MessageConst.CHANGE_MODULE, 'TEAM_FUBEN_MAIN_WIN');
  }

  /** The own one. */
  private refreshCentre(): void {
    this.showCentre(arena().invasionInfo?.ownCentreId ?? 0);
  }

  private fillPlaneAttribute(): void {
    const rows = Object.entries(ConfigUtil.getTable('CROSS_INVADE_ATT_FIG') ?? {});
    // Object.entries gives whole-number keys in rising order, so among several rows of this kind
    // the lowest id wins. The keys come as strings, hence the Number below.
    const first = rows.find(([, { kind }]) => kind === this.planeAttributeKind);
    const buffs: PlanesAttr[] = first ? [{ id: Number(first[0]), cfg: first[1] }] : [];
    this.topGrp.attrList.items = buffs;
  }

  // ---- maps

  private refreshMapButtons(): void {
    const { mapInfo } = arena();
    for (const [i, { mapId }] of realms.entries()) {
      const island = this.islands[i];
      // At most the island of the current map offers to leave; without `mapInfo` none does.
      if (island) island.leaveBtn.visible = mapInfo?.mapId === mapId;
    }
    setShown(this.topGrp.resetBtn, arena().mapFlagOff());
    setShown(this.topGrp.replayBtn, arena().mapFlagOn());
    setShown(this.topGrp.trialBtn, mapInfo);
    this.refreshTeamEntry();
  }

  private refreshTeamEntry(): void {
    // The feature alone is not enough: as long as the progress record is null, the entry stays
    // grey.
    const isOpen = common().isSystemOpen(TEAM_FUBEN) && carbon().progressRecord !== null;
    const [condition] = ConfigUtil.getField('SYSTEM_OPEN_FIG', TEAM_FUBEN, 'conditions', []);
    UIUtil.setGray(this.teamGrp.enterBtn, !isOpen);
    // Only the first condition is looked at. One of [4, 7] reads 开服第7天开启; another kind, or an open
    // entry, leaves the label empty.
    this.teamGrp.statusLbl.text = !isOpen && condition?.[0] === BY_DAY ? `开服第${condition[1]}天开启` : '';
  }

  private enterMap(mapId: number): void {
    // Whoever is on the map goes straight back to it, and anybody else passes the gate view, which
    // checks needs and price.
    if (arena().mapInfo?.mapId === mapId) tell(MessageConst.CHANGE_MODULE, 'UNIVERSE_WIN');
    else GameGlobal.viewer.open('UNIVERSE_ENTER_VIEW', mapId);
  }

  private confirmLeaveMap(): void {
    const { viewer } = GameGlobal;
    const name = realmName(arena().mapInfo?.mapId ?? 0);
    viewer.open('ALERT_UI', getText('ARENA_UNIVERSE_QUIT', name), () => {
      // Reset only once the player has agreed, and before the request, so that whatever follows
      // the answer finds it false.
      arena().mapLeftToastShown = false;
      arenaCtrl().requestLeaveCurrentMap();
    });
  }

  private leave(): void {
    // Undoes the mark of `onEnter`. This is the way out by the back button; a change to a map
    // leaves the mark at 1.
    LocalDataUtil.setRoleValue('UNIVERSE_MARK', 0);
    tell(MessageConst.CHANGE_MODULE, 'CARBON_WIN');
  }
}
