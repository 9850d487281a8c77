/** What the gatekeeper asks of those who rise. Every answer becomes part of their strength. */
import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import { arena, arenaCtrl, carbon, carbonCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ask } from '#core/network/ask';
import { listen, tell } from '#core/news';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { TextUtil } from '#core/utils/TextUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { setShown } from '#core/utils/ui/setShown';
import { AudioConst } from '#data/const/AudioConst';
import { ON_DARK, ON_PAPER } from '#data/const/colours';
import { ServerConst } from '#data/const/ServerConst';
import type { AttrPair, RowOf } from '#data/tables/Tables';
import { type TextElement, tween } from '#engine';
import { HeroAttrItemRenderer } from '#game/view/hero/info/HeroAttrItemRenderer';

/** The first rise, one after the levels were fought again, and one that is paid for: it is sent as a whole. */
const [FIRST, AGAIN, PAID] = [0, 2, 3];
/**
 * The message that choose waits for after sending one answer.
 */
const { SC_CARBON_FEISHENGATTRSRESULT } = ServerConst.MESSAGE_ID;

/** Of the sums: they only repeat others. */
const UNTOLD = [2, 4];
const COUNT_COLOR = ON_DARK.short;
const GAIN_COLOR = ON_PAPER.enough;
const RISE_TIME = 1500;

type Step = RowOf<'IMMORTAREWARDL_FIG'>;

/**
 * Turns the numbered columns into a list in which entry 0 is answer 1. Missing columns become an
 * empty text and no attributes, so there are four entries for every step.
 */
const answersOf = ({ attrs1, attrs2, attrs3, attrs4, text1, text2, text3, text4 }: Step) =>
  [
    [text1, attrs1],
    [text2, attrs2],
    [text3, attrs3],
    [text4, attrs4],
  ].map(([text = '', attrs = []]) => ({ text: text as string, attrs: attrs as readonly AttrPair[] }));

/** The first of them stands for all. */
const gainText = ([first]: readonly AttrPair[]): TextElement[] =>
  first
    ? [
        { text: Util.attrName(first[0]) ?? '' },
        { text: `+${Util.attrValue(...first)}`, style: { textColor: GAIN_COLOR } },
      ]
    : [];

export interface UniverseSelectAttrView extends Skin<'UniverseSelectAttrSkin'> {}
/**
 * The current question is the table row at carbon().universeAttrStep, and refresh draws it. In the
 * modes FIRST and AGAIN each answer goes to the server and counts once it is confirmed. In PAID
 * mode the answers pile up in chosen, the step is advanced here, and confirm sends them together.
 * Rows without choices show only a text and the confirm button.
 */
export class UniverseSelectAttrView extends BaseView {
  override hasMask = false;
  override closeOnMask = false;

  private mode = FIRST;
  /**
   * Sums by attribute id. A Map keeps the order of insertion, so the order in which begin enters
   * the zeros is the order of the list.
   */
  private readonly totals = new Map<number, number>();
  /**
   * Answers counted from 1, in the order given; in PAID mode this is what confirm sends.
   */
  private chosen: number[] = [];
  /** An answer is on its way. */
  private isWaiting = false;
  /**
   * The row drawn last. Refresh compares it with the current one to tell a new question from a
   * mere redraw.
   */
  private shownStep: Step | undefined;

  constructor() {
    super();
    this.skinName = 'UniverseSelectAttrSkin';
    this.panelGrp.totalList.itemRenderer = HeroAttrItemRenderer;
    // Answers are counted from 1 in the table and in messages, groups from 0.
    for (const [i, group] of this.answerGroups.entries())
      UIUtil.onTap(group.answerBtn, () => this.choose(i + 1));
    UIUtil.onTap(this.panelGrp.confirmBtn, this.confirm, this);
    listen(this, {
      [MessageConst.IMMORTAL_ATTRS_RESULT]: this.onStep,
      [MessageConst.IMMORTAL]: this.onUniverseState,
    });
  }

  private get answerGroups() {
    const { answerGrp1, answerGrp2, answerGrp3, answerGrp4 } = this.panelGrp;
    return [answerGrp1, answerGrp2, answerGrp3, answerGrp4];
  }

  private get steps(): Step[] {
    return Object.values(ConfigUtil.getTable('IMMORTAREWARDL_FIG') ?? {});
  }

  private get step(): Step | undefined {
    // Undefined when the step has no row; refresh and choose then do nothing.
    return ConfigUtil.getRow('IMMORTAREWARDL_FIG', carbon().universeAttrStep);
  }

  /**
   * The default applies when the window is opened without a mode: AGAIN if the map flag is on,
   * otherwise FIRST.
   */
  override onOpen(mode = arena().mapFlagOn() ? AGAIN : FIRST): void {
    this.mode = mode;
    this.begin();
    this.refresh();
  }

  private begin(): void {
    this.chosen = [];
    this.totals.clear();
    // Takes the attributes of all answers to the first real question and enters them with 0, so
    // that the list is complete before anything is chosen. An attribute that occurs twice keeps
    // its first place.
    const first = this.steps.find(({ choices }) => choices.length > 0);
    const attrs = first ? answersOf(first).flatMap(answer => answer.attrs) : [];
    for (const [attr] of attrs) this.totals.set(attr, 0);
  }

  /** After a lost connection, paid answers begin anew as well: the server has heard none of them. */
  private onStep(): void {
    // Opens the answers for tapping again; choose does not do this itself when its request
    // succeeds.
    this.isWaiting = false;
    if (this.mode === PAID) this.begin();
    this.refresh();
  }

  private refresh(): void {
    const { mode, panelGrp, step } = this;
    if (!step) return;
    // The next question stands in the place of the one before.
    if (step !== this.shownStep) GameGlobal.viewer.guard.onChange(this);
    this.shownStep = step;
    const { caption, choices, marked, title, title2, title3 } = step;
    // FIRST has no entry and uses the plain title, as do the other modes when their own column is
    // missing.
    const titles: Partial<Record<number, string | undefined>> = { [AGAIN]: title2, [PAID]: title3 };
    // Steps without choices are the ones passed with the confirm button; the rest of this method
    // is for questions only.
    this.state = choices.length > 0 ? 'choice' : 'edge';
    panelGrp.titleLbl.elements = TextUtil.parseRichText(titles[mode] ?? title);
    panelGrp.confirmBtn.label = caption;
    if (choices.length === 0) return;
    for (const [i, answer] of answersOf(step).entries()) {
      const group = this.answerGroups[i];
      if (!group) continue;
      // A question may have fewer than four answers: groups without a text are hidden.
      setShown(group, answer.text);
      group.textLbl.text = answer.text;
      group.gainLbl.elements = gainText(answer.attrs);
      group.markGrp.visible = marked === i + 1;
    }
    // The attributes left out are still summed in totals, just not listed.
    panelGrp.totalList.items = [...this.totals].filter(([attr]) => !UNTOLD.includes(attr));
    const count = this.steps.filter(row => row.choices.length > 0).length;
    // Answers from before a pause in the game count as well.
    const given = mode === PAID ? this.chosen.length : Math.max(0, carbon().universeAttrStep - 2);
    // Outside PAID mode the number follows from the step. Step 1 asks nothing, so step 2 is the
    // first question with 0 given, and step 5 means 5 - 2 = 3. At step 1 the result would be -1
    // and is raised to 0.
    panelGrp.progressLbl.elements = [
      { text: '已作答 ' },
      { text: `${given}/${count}`, style: { textColor: COUNT_COLOR } },
    ];
  }

  private choose(answer: number): void {
    const { mode, step } = this;
    if (!step || this.isWaiting || !step.choices.includes(answer)) return;
    // Uses the step that was on show at the tap, because the model may have moved on by the time
    // the server replies. If answer 2 brings 50 of an attribute that stands at 100, its sum
    // becomes 150.
    const take = () => {
      for (const [attr, value] of answersOf(step)[answer - 1]?.attrs ?? [])
        this.totals.set(attr, (this.totals.get(attr) ?? 0) + value);
      this.chosen.push(answer);
    };
    // Nothing is sent here: the answer counts at once, and the step is raised by hand because no
    // reply will do it.
    if (mode === PAID) {
      take();
      carbon().universeAttrStep++;
      this.refresh();
      return;
    }
    // Blocks further taps, so one question cannot be answered twice while the request is running.
    // It is lifted by onStep or by a failure.
    this.isWaiting = true;
    ask(this, {
      send: () => carbonCtrl().selectUniverseAttr(carbon().universeAttrStep, answer),
      answer: SC_CARBON_FEISHENGATTRSRESULT,
      // The sums grow only now, so an answer that failed leaves no trace in them.
      done: () => {
        take();
        this.refresh();
      },
      failed: () => (this.isWaiting = false),
    });
  }

  private confirm(): void {
    const model = carbon();
    // The opening step has nothing to tell the server; it is simply passed, from 1 to 2, in every
    // mode.
    if (model.universeAttrStep === 1) {
      model.universeAttrStep++;
      this.refresh();
    } else if (this.mode === PAID) {
      // All paid answers go out in one request, and the window closes without waiting for the
      // reply.
      arenaCtrl().requestSelectAttribute(this.chosen);
      this.close();
    } else {
      carbonCtrl().finishUniverseAttrs();
      // On a first rise the window stays open, because onUniverseState still has to show the light
      // in it.
      if (this.mode === AGAIN) this.close();
    }
  }

  /** The player rises. The hub would close this window at once, so it comes when the light has filled the sky. */
  private onUniverseState(): void {
    // Only a first rise has this scene. In the other modes the news changes nothing here.
    if (carbon().universeState !== 1 || this.mode !== FIRST) return;
    this.panelGrp.visible = false;
    this.finishImg.visible = this.flashRect.visible = true;
    GameGlobal.sound.playByName(AudioConst.MOMENT.RISE);
    // Both tweens start together and last equally long, so the flash is gone when the picture has
    // finished turning and the window changes.
    tween(this.flashRect).to({ alpha: 0 }, RISE_TIME);
    tween(this.finishImg)
      .to({ rotation: 360, scaleX: 4, scaleY: 4 }, RISE_TIME)
      .call(() => {
        this.close();
        tell(MessageConst.CHANGE_MODULE, 'UNIVERSE_MAIN_WIN');
      });
  }
}
