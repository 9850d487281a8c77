/** The contest across the servers: its seats, the matches of those who hold them, and the brackets of the final. */
import { ArenaConst } from '#core/const/ArenaConst';
import { JumpConst } from '#core/const/JumpConst';
import { MessageConst } from '#core/const/MessageConst';
import { arena, arenaCtrl, battles, jumpCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { listen } from '#core/news';
import { ToolUtil } from '#core/utils/ToolUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { clock, type TextElement } from '#engine';
import type { CrossStateId } from '#game/model/arena/CrossArenaState';
import type { CrossMatchData } from '#game/model/arena/records';
import { DungeonView } from '../../common/bases/DungeonView.ts';
import { RoleStand } from '../../common/parts/RoleStand.ts';
import { ArenaCrossFinalItem } from './ArenaCrossFinalItem.ts';
import { ArenaCrossFinalVedio } from './ArenaCrossFinalVedio.ts';
import { ArenaCrossStageItem } from './ArenaCrossStageItem.ts';
import { ArenaCrossTopItem } from './ArenaCrossTopItem.ts';
import { drawBracket, drawElbow, jointsOf } from './bracketLines.ts';
import { CrossLogItemRender } from './CrossLogItemRender.ts';
import { GroupPager } from './GroupPager.ts';

const { REPORT, ELECT_WAIT, ELECT, FINAL_WAIT, FINAL, RESULT } = ArenaConst.CROSS_STATE;

/** Row of the rules. */
const RULES = 86;
/** The shop and its goods that the token is sold among. */
const [SHOP, TOKEN] = [1, 1037];
/** What the homage of a day is asked for with, and told by once it is paid. */
const HOMAGE = 101;
const OWN_GAMES = 1;
const BRACKETS = [
  'ARENA_CROSS_CHAMPION_DES8',
  'ARENA_CROSS_CHAMPION_DES9',
  'ARENA_CROSS_CHAMPION_DES10',
] as const;

/** Points from a slot to each of its joints. */
const STEPS = [80, 120, 160];
/** The level of the middle. */
const TOP = 5;
const LINE = { width: 3, color: 0xf8e7c1 };
const WON_LINE = { width: 4, color: 0x96fc55 };
const ORANGE = 0xff7e00;

export interface ArenaCrossView extends Skin<'ArenaCrossSkin'> {}
export class ArenaCrossView extends DungeonView {
  private readonly stageItems: readonly ArenaCrossStageItem[];
  private readonly groupItems: readonly ArenaCrossTopItem[];
  private readonly topItems: readonly ArenaCrossTopItem[];
  private readonly finalItems: readonly ArenaCrossFinalItem[];
  private readonly champion: RoleStand;
  private readonly pager: GroupPager;
  private readonly joints: ReturnType<typeof jointsOf>;
  private shownState: CrossStateId | null = null;

  constructor() {
    super('ArenaCrossSkin', RULES);
    const { bracketGrp } = this.finalGrp;
    this.stageItems = this.seats.map((part, i) => new ArenaCrossStageItem(part, i + 1));
    this.groupItems = standsOf(this.matchesGrp.podiumGrp);
    this.topItems = standsOf(this.finalGrp.podiumGrp);
    this.finalItems = this.slots.map(part => new ArenaCrossFinalItem(part));
    this.joints = jointsOf(this.slots, STEPS);
    this.champion = new RoleStand(bracketGrp.championGrp, ({ role, server }) =>
      GameGlobal.viewer.open('PERSONAL_NEW_VIEW', role, false, server ?? 0),
    );
    this.pager = new GroupPager(bracketGrp.pagerGrp, { names: BRACKETS, isRound: true }, () =>
      this.showBracket(),
    );
    this.matchesGrp.logScroller.logList.itemRenderer = CrossLogItemRender;

    const { viewer } = GameGlobal;
    UIUtil.onTap(this.rankBtn, () => {
      viewer.open('CROSS_ALERT');
      arenaCtrl().requestCrossRankAlert();
    });
    UIUtil.onTap(this.rewardBtn, () => viewer.open('CROSS_REWARD'));
    UIUtil.onTap(this.guessBtn, () => viewer.open('CROSS_ALERT_GUESS'));
    UIUtil.onTap(this.dailyBtn, () => arenaCtrl().requestCrossDailyAction(HOMAGE));
    UIUtil.onTap(this.tokenBtn, () => viewer.open('SHOP_WIN', SHOP, TOKEN));
    UIUtil.onTap(this.shopBtn, () => jumpCtrl().jumpToSystem(JumpConst.TYPE.SHOP_ARENA));
    listen(this, {
      [MessageConst.CROSS_WORSHIPSTATUS]: this.showDaily,
      [MessageConst.CROSS_TESTMATCH_DATA_CHANGE]: this.showSeats,
      [MessageConst.CROSS_MASS_LOG_DATA_CHANGE]: this.showMatches,
      [MessageConst.CROSS_FINAL_DATA_CHANGE]: this.showBracket,
      [MessageConst.CROSS_MATCH_STATE_CHANGE]: this.onStage,
    });
  }

  /** Its slots stand where the chat's button would be. */
  override get isFramed(): boolean {
    return true;
  }

  private get seats() {
    const { seatsGrp: all } = this;
    return [
      ...[all.seatGrp1, all.seatGrp2, all.seatGrp3, all.seatGrp4],
      ...[all.seatGrp5, all.seatGrp6, all.seatGrp7, all.seatGrp8],
    ];
  }

  private get slots() {
    const { bracketGrp: all } = this.finalGrp;
    return [
      ...[all.slotGrp1, all.slotGrp2, all.slotGrp3, all.slotGrp4],
      ...[all.slotGrp5, all.slotGrp6, all.slotGrp7, all.slotGrp8],
      ...[all.slotGrp9, all.slotGrp10, all.slotGrp11, all.slotGrp12],
      ...[all.slotGrp13, all.slotGrp14, all.slotGrp15, all.slotGrp16],
    ];
  }

  override onOpen(): void {
    const state = arena().crossState();
    this.shownState = state;
    this.seatsGrp.visible = state === REPORT || state === ELECT_WAIT;
    this.matchesGrp.visible = state === ELECT;
    this.finalGrp.visible = !this.seatsGrp.visible && !this.matchesGrp.visible;
    const ctrl = arenaCtrl();
    if (this.seatsGrp.visible) ctrl.requestCrossFirstStageData();
    if (state === ELECT_WAIT || state === ELECT) ctrl.requestCrossSecondStageData();
    if (state === FINAL_WAIT || state === FINAL || state === RESULT) ctrl.requestCrossTopThree();
    forgetReplay();
    this.showSeats();
    this.showMatches();
    this.showBracket();
    this.showDaily();
    this.tick();
  }

  override onExit(): void {
    for (const item of this.stageItems) item.destroy();
    // A replay that begins now still needs them.
    if (battles().isIdleBattle) forgetReplay();
  }

  /** Another stage may begin while the player looks on. */
  private onStage(): void {
    if (arena().crossState() !== this.shownState) this.onOpen();
    else this.showHead();
  }

  override tick(): void {
    const { timeHeadLbl, timeLbl } = this.seatsGrp;
    const isOpen = arena().isCrossFirstStageOpen();
    timeHeadLbl.text = GameGlobal.language.getText(
      isOpen ? 'ARENA_CROSS_PRO_PHASE1_DES2' : 'ARENA_CROSS_PRO_PHASE1_DES3',
    );
    const left = (arena().crossStage?.time ?? 0) - Util.serverNow() / 1000;
    timeLbl.text = Util.formatSeconds(Math.max(0, Math.floor(left)));
  }

  private showHead(): void {
    const { crossChampion, crossInfo, crossTopThree } = arena();
    const { language } = GameGlobal;
    const { headline1 = 0, headline2 = 0, headline3 = 0 } = crossInfo ?? {};
    const stage =
      this.seatsGrp.visible && this.shownState !== ELECT_WAIT ? 8 : this.finalGrp.visible ? 10 : 9;
    const text = (number: 5 | 6 | 7 | 8 | 9 | 10) => language.getText(`ARENA_CROSS_RANK_DES${number}`);
    this.headLbl.text =
      headline1 && headline2 && headline3
        ? `${text(5)}${headline1}${text(6)}${headline2}～${headline3}${text(7)}${text(stage)}`
        : '';
    const named = (name: string | undefined): TextElement => ({
      text: name || language.getText('ARENA_CROSS_CHAMPION_DES7'),
      style: { textColor: ORANGE },
    });
    this.championLbl.elements = [
      { text: language.getText('ARENA_CROSS_CHAMPION_DES5') },
      named(crossTopThree[0]?.name),
      { text: `　${language.getText('ARENA_CROSS_CHAMPION_DES6')}` },
      named(crossChampion?.name),
    ];
    for (const [i, item] of this.topItems.entries()) item.parseRecord(crossTopThree[i], false);
  }

  private showSeats(): void {
    this.showHead();
    if (!this.seatsGrp.visible) return;
    for (const [i, item] of this.stageItems.entries()) item.parseRecord(arena().crossFirstStagePlayers[i]);
  }

  private showMatches(): void {
    this.showHead();
    if (!this.matchesGrp.visible) return;
    const { crossGroupInfo, crossMatchLogs } = arena();
    for (const [i, item] of this.groupItems.entries()) item.parseRecord(crossGroupInfo?.players[i], true);
    const { emptyGrp, logScroller } = this.matchesGrp;
    const games = crossMatchLogs[OWN_GAMES]?.entries ?? [];
    logScroller.logList.items = games;
    emptyGrp.visible = games.length === 0;
    // The latest stand last, and can be scrolled to once the list has its height.
    clock.later(() => {
      logScroller.scrollY = Math.max(0, logScroller.contentHeight - logScroller.height);
    });
  }

  // ---- the final

  private showBracket(): void {
    this.showHead();
    if (!this.finalGrp.visible) return;
    const { lineGrp, markerGrp, noticeGrp } = this.finalGrp.bracketGrp;
    const players = arena().crossMatchPlayers.filter(({ group }) => group === this.pager.group);
    for (const [i, item] of this.finalItems.entries()) item.parseRecord(players[i]);
    lineGrp.removeChildren();
    markerGrp.removeChildren();
    drawBracket(lineGrp, this.joints, LINE);
    for (const [i, player] of players.entries()) this.drawWay(player, i, reachOf(player, players));
    this.showChampion(players);
    noticeGrp.visible = this.shownState === FINAL_WAIT;
  }

  /** The won rounds shine; a marker stands where the player has lost. */
  private drawWay({ pairResults = [] }: CrossMatchData, slot: number, reach: number): void {
    const { lineGrp, markerGrp } = this.finalGrp.bracketGrp;
    let index = slot;
    for (let level = 1; level <= reach; level++) {
      const from = this.joints[level - 1]?.[index];
      index = Math.floor(index / 2);
      const to = this.joints[level]?.[index];
      if (!from || !to) return;
      if (level < reach) drawElbow(lineGrp, from, to, WON_LINE);
      const results = pairResults.filter(({ round }) => round === level);
      if (results.length === 0) continue;
      const marker = new ArenaCrossFinalVedio(results);
      marker.x = to.x - marker.width / 2;
      marker.y = to.y - marker.height / 2;
      markerGrp.addChild(marker);
    }
  }

  private showChampion(players: readonly CrossMatchData[]): void {
    const champion = arena().crossChampion?.name ? players.find(({ rank }) => rank === 1) : undefined;
    const { name = '', roleId = 0 } = champion ?? {};
    const server = Number(ToolUtil.serverPart(name));
    this.champion.show(roleId ? { role: roleId, server, name } : null);
  }

  private showDaily(): void {
    const { crossDailyFlags } = arena();
    if (!crossDailyFlags) return;
    const isDone = crossDailyFlags[0] === HOMAGE;
    this.dailyBtn.enabled = !isDone;
    this.dailyBtn.label = GameGlobal.language.getText(
      isDone ? 'ARENA_CROSS_CHAMPION_DES12' : 'ARENA_CROSS_CHAMPION_DES11',
    );
    UIUtil.setRedDot(this.dailyBtn, !isDone);
  }
}

/** The round in which the player has lost, or which is to come. */
function reachOf({ outRound, roleId, wins }: CrossMatchData, players: readonly CrossMatchData[]): number {
  if (outRound) return outRound;
  if (wins > 0) return TOP;
  const beaten = players.filter(({ beatenBy }) => beatenBy === roleId);
  return Math.max(0, ...beaten.map(player => player.outRound ?? 0)) + 1;
}

const standsOf = ({ firstGrp, secondGrp, thirdGrp }: Skins['ArenaCrossSkin']['finalGrp']['podiumGrp']) =>
  [firstGrp, secondGrp, thirdGrp].map((part, i) => new ArenaCrossTopItem(part, i + 1));

/** The names of its players, which would stand in the next battle. */
function forgetReplay(): void {
  const model = battles();
  model.attackerName = '';
  model.defenderName = '';
}
