/** The map of the guild battle: six fields that open one after the other, and the guilds that lead. */

import { MessageConst } from '#core/const/MessageConst';
import { union, unionCtrl } from '#core/features';
import { keepFresh } from '#core/fresh';
import { GameGlobal } from '#core/GameGlobal';
import { codeText, getText } from '#core/getText';
import { listen, tell } from '#core/news';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { setShown } from '#core/utils/ui/setShown';
import { ON_DARK } from '#data/const/colours';
import { PARAMETER } from '#data/const/parameters';
import { UnionConst } from '#data/const/UnionConst';
import { tween } from '#engine';
import { unless } from '#game/model/common/Barrier';
import { keepBarrier } from '#game/view/common/parts/showBarrier';
import { DungeonView } from '../../common/bases/DungeonView.ts';
import { swellWhilePressed } from '../swellWhilePressed.ts';
import { endOfBattle, scheduleText } from './schedule.ts';
import { UnionBattleListWin } from './UnionBattleListWin.ts';

/**
 * A snapshot that `buildFields` makes anew on each refresh. It doesn't follow the model by itself.
 */
interface Field {
  readonly fieldId: number;
  readonly name: string;
  readonly needed: number;
  /** The battle runs. */
  readonly isOpen: boolean;
  /** The guild has won often enough for it. */
  readonly isFieldOpen: boolean;
  readonly playerNum: number;
}

const RULES = 68;
/** Places that are named even while nobody has them. */
const LEADERS = 3;
/** Row of the parameters: the fields in their order. */
const FIELDS = 446;
const FIELD_IS_CLOSED = 231;
/** In ticks. */
const POLL = 5;
/** How the swords over open fields move, in points and milliseconds. */
const BOB = { by: 10, time: 600 };
const NUMBER = { textColor: ON_DARK.value };
const { AWARD, RANK } = UnionBattleListWin.TAB;

/** Of this battle, or of the last one. */
function hasRanks(): boolean {
  const { battleActive, lastResultUnion } = union().battleData;
  // Between battles the ranks can be opened only if the last battle left a result.
  return battleActive || Boolean(lastResultUnion);
}

export interface UnionBattleView extends Skin<'UnionBattleSkin'> {}
/**
 * A tap on an open field sends news that this view itself hears: it remembers the field and asks
 * the server to enter. When the news to open the field's window arrives, that window gets the
 * remembered field. Meanwhile `tick` polls the state of a running battle, and `refresh` rebuilds
 * the fields before drawing them.
 */
export class UnionBattleView extends DungeonView {
  private fields: readonly Field[] = [];
  /**
   * Bridges the time between the request to enter and the news that opens the window, which
   * carries no field of its own here.
   */
  private chosenField = 0;
  private pollAllowed = true;
  /**
   * Goes on counting while polling is forbidden. If the field's window was open for 5 ticks or
   * more, the first tick after it closes polls at once.
   */
  private sincePoll = 0;

  constructor() {
    super('UnionBattleSkin', RULES);
    for (const [i, slot] of this.slots.entries()) {
      // The field is looked up at the moment of the tap, because `refresh` replaces the whole
      // array. A field captured here would grow stale.
      slot.on('tap', () => this.choose(this.fields[i]));
      swellWhilePressed(slot);
    }
    UIUtil.onTap(this.rankBtn, this.openRanks, this);
    keepBarrier(this.rankBtn, () => unless(hasRanks(), getText('NO_CONTEST_RESULT')));
    UIUtil.onTap(this.rewardBtn, () => {
      // The list window empties its lists when it opens, and the news that follows this request
      // fills them.
      unionCtrl().requestScoreRewards();
      GameGlobal.viewer.open('UNION_BATTLE_LIST_WIN', AWARD);
    });
    UIUtil.onTap(this.bestBtn, () => GameGlobal.viewer.open('UNION_BEST_VIEW', union().bestUnion));
    keepFresh(this, this.refresh);
    listen(this, {
      [MessageConst.UNION_TOP_UNION_INFO]: this.showBest,
      // The flag comes from the window of a field: `false` when it enters, `true` when it exits.
      [MessageConst.UNION_BATTLE_IN_FIELD_WIN]: (pollAllowed: boolean) => {
        this.pollAllowed = pollAllowed;
      },
      [MessageConst.UNION_BATTLE_CHOOSE_FIELD]: (fieldId: number) => {
        this.chosenField = fieldId;
        unionCtrl().enterBattleField(fieldId);
      },
      [MessageConst.UNION_BATTLE_OPEN_FIELD_WIN]: () =>
        GameGlobal.viewer.open('UNION_BATTLE_CHALLENGE_WIN', this.chosenField),
    });
  }

  private get slots() {
    const { fieldGrp1, fieldGrp2, fieldGrp3, fieldGrp4, fieldGrp5, fieldGrp6 } = this.fieldsGrp;
    return [fieldGrp1, fieldGrp2, fieldGrp3, fieldGrp4, fieldGrp5, fieldGrp6];
  }

  override onEnter(): void {
    for (const { openImg } of this.slots) {
      // Both tweens aim at fixed values, so the loop returns to its start and doesn't drift: from
      // 40 to 30 and back to 40. An image without a `top` starts from 0.
      const top = openImg.top ?? 0;
      tween(openImg, { loop: true })
        .to({ top: top - BOB.by }, BOB.time)
        .to({ top }, BOB.time);
    }
  }

  override onOpen(): void {
    unionCtrl().requestBattleInfo();
    this.hoursLbl.elements = scheduleText();
    // A fresh opening polls again whatever the last news about a field's window said.
    this.pollAllowed = true;
    this.refresh();
  }

  override onExit(): void {
    if (union().battleData.battleActive) unionCtrl().leaveBattleMap();
  }

  // ---- what is to be seen

  private refresh(): void {
    // Has to come first: `showFields` and the taps read this array.
    this.fields = buildFields();
    this.showFields();
    this.showLeaders();
    this.showTime();
    UIUtil.setRedDot(this.rewardBtn, union().battleData.hasScoreRewardRedDot());
  }

  private showFields(): void {
    for (const [i, slot] of this.slots.entries()) {
      const field = this.fields[i];
      // The rows of the parameters decide how many slots are seen. With five rows the sixth slot
      // is hidden, and its tap does nothing, since `choose` ends on a missing field.
      slot.visible = field !== undefined;
      if (!field) continue;
      const { isFieldOpen, isOpen, name, needed, playerNum } = field;
      slot.nameLbl.text = name;
      // Three states come out of two flags. Without a battle only the lock shows; in a battle with
      // too few wins the lock shows with the waiting text; with both conditions met only the
      // swords show.
      slot.lockImg.visible = !(isOpen && isFieldOpen);
      slot.openImg.visible = isOpen && isFieldOpen;
      slot.waitLbl.visible = isOpen && !isFieldOpen;
      slot.needLbl.elements = [
        { text: '需' },
        { text: `${needed}`, style: NUMBER },
        { text: '胜　在场 ' },
        { text: `${playerNum}`, style: NUMBER },
      ];
    }
  }

  private showLeaders(): void {
    // Copied first, because `sort` reorders in place and the array belongs to the model.
    const leaders = [...union().battleData.topUnions].sort((a, b) => a.rank - b.rank);
    const lines = leaders.map(({ name, score }) => `${name}　${score}分`);
    // With one guild, places 2 and 3 read as vacant; with more than three, all are listed. The
    // number before each line is its place after sorting, not its `rank`.
    while (lines.length < LEADERS) lines.push(getText('VACANT'));
    this.leadersScr.leadersLbl.text = lines.map((line, i) => `${i + 1}　${line}`).join('\n');
  }

  private showBest(): void {
    const { viewer } = GameGlobal;
    // Opening again hands the new data to a window that is already there. Without the check, the
    // news alone would bring the window up.
    if (viewer.getView('UNION_BEST_VIEW')) viewer.open('UNION_BEST_VIEW', union().bestUnion);
  }

  private showTime(): void {
    const { battleActive } = union().battleData;
    const now = Util.serverNow();
    // Undefined when no scheduled period covers this moment. If the server still reports a running
    // battle then, the label says that it is about to end.
    const end = endOfBattle(now);
    this.stateLbl.text = battleActive ? '争霸进行中' : '争霸尚未开始';
    setShown(this.countdownLbl, battleActive);
    this.countdownLbl.text = end ? `距离结束 ${Util.formatMinutes(end - now)}` : '即将结束';
  }

  // ---- by the clock

  override tick(): void {
    const { battleData } = union();
    if (!battleData.battleActive) return;
    this.sincePoll++;
    if (this.sincePoll >= POLL && this.pollAllowed) {
      this.sincePoll = 0;
      unionCtrl().pollBattleState();
    }
    this.showTime();
    // When the wait is over, the status is set here without waiting for the server, and the
    // request then brings the player's actual state.
    if (battleData.status > 0 && battleData.rest === 0) {
      battleData.status = UnionConst.BATTLE_STATUS.READY;
      unionCtrl().requestOwnBattleInfo();
    }
  }

  // ---- taps

  private choose(field: Field | undefined): void {
    if (!field) return;
    // Both conditions count: a running battle and enough wins. Otherwise the player only gets a
    // warning, and nothing is sent.
    if (field.isOpen && field.isFieldOpen) tell(MessageConst.UNION_BATTLE_CHOOSE_FIELD, field.fieldId);
    else GameGlobal.tips.warn(codeText(FIELD_IS_CLOSED));
  }

  private openRanks(): void {
    unionCtrl().requestBattleRanks();
    GameGlobal.viewer.open('UNION_BATTLE_LIST_WIN', RANK);
  }
}

/** In the order in which the map shows them. */
function buildFields(): Field[] {
  const { battleData } = union();
  // Wins needed by field. If 3 are needed, a `count` of 3 opens the field and 2 does not. A field
  // without an entry shows 0 but stays closed, because its count is compared with infinity.
  const needed = new Map(ConfigUtil.getParam(PARAMETER.GUILD_FIELD_WINS));
  return ConfigUtil.getParam(FIELDS).map(([fieldId]) => ({
    fieldId,
    name: UnionConst.BATTLE_TEXT[fieldId] ?? '',
    needed: needed.get(fieldId) ?? 0,
    isOpen: battleData.battleActive,
    isFieldOpen: battleData.count >= (needed.get(fieldId) ?? Number.POSITIVE_INFINITY),
    playerNum: battleData.playerNumOf(fieldId),
  }));
}
