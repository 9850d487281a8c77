/** The four skills that members learn with their merit. The guild's level says how far. */
import { BaseView } from '#core/base/BaseView';
import { jumpCtrl, union, unionCtrl } from '#core/features';
import { keepFresh } from '#core/fresh';
import { codeText } from '#core/getText';
import { ask } from '#core/network/ask';
import { UIUtil } from '#core/utils/UIUtil';
import { ServerConst } from '#data/const/ServerConst';
import { type Button, type DisplayNode, tween } from '#engine';
import { saying, unless } from '#game/model/common/Barrier';
import { barrierToSpend } from '#game/model/common/barrierToSpend';
import type { SkillInfo } from '#game/model/union/UnionSkillData';
import { GrowthPanel } from '../../common/parts/GrowthPanel.ts';
import { standBetweenBars } from '../../main/barInsets.ts';

/**
 * Lets a member pick a skill and learn it a level at a time. The selected index of skillBar is
 * what the parts share: skill, dots and findHandPart go by it. refresh runs on entering, on a
 * change of tab and through keepFresh; it fills the bar and passes the chosen skill to showSkill,
 * which sets up the panel. The panel's button leads to learn, which asks the server.
 */
const GUILD_MUST_GROW = '仙盟升级后，才能继续修习';
/** Code of the text for too little merit. */
const NO_MERIT = 202;
const RISE = { by: 60, time: 1500 };

export interface UnionSkillView extends Skin<'UnionSkillSkin'> {}
export class UnionSkillView extends BaseView {
  override hasMask = false;
  private readonly panel: GrowthPanel;

  constructor() {
    super();
    this.skinName = 'UnionSkillSkin';
    this.panel = new GrowthPanel(this.growthGrp, (_, button) => this.learn(button));
    UIUtil.onChange(this.skillBar, this.refresh, this);
    keepFresh(this, this.refresh);
  }

  /** Its sheet lies where the chat's button would be. */
  override get isFramed(): boolean {
    return true;
  }

  override applySafeArea(): void {
    standBetweenBars(this);
  }

  override onEnter(): void {
    // Set before refresh, which draws the skill at this index.
    this.skillBar.selectedIndex = 0;
    this.refresh();
    // The book floats up by 60 and back without end: from 100 to 40 and to 100 again. Both legs
    // use the top read here, so the loop closes without a jump.
    const top = this.bookImg.top ?? 0;
    tween(this.bookImg, { loop: true })
      .to({ top: top - RISE.by }, RISE.time)
      .to({ top }, RISE.time);
  }

  /** What can be learnt, also on another page. */
  override findHandPart(): DisplayNode | null | undefined {
    const { dots, growthGrp, skillBar } = this;
    // If the open skill can be learnt, the hand goes to its button, otherwise to the tab of the
    // first that can: with tab 0 open and dots false, true, false, true, that is tab 1. If no cell
    // is found, the answer is null while seeksStrength holds and undefined if not.
    if (dots[skillBar.selectedIndex]) return growthGrp.buttonsGrp.goBtn;
    return skillBar.cellAt(dots.indexOf(true)) ?? (jumpCtrl().seeksStrength ? null : undefined);
  }

  /** Which skills can be learnt. */
  private get dots(): readonly boolean[] {
    const model = union();
    // Must stay in the order of skillInfos, because one index is used for both.
    return [model.skill1RedDot(), model.skill2RedDot(), model.skill3RedDot(), model.skill4RedDot()];
  }

  private get skill(): SkillInfo | undefined {
    return union().skillInfos()[this.skillBar.selectedIndex];
  }

  private refresh(): void {
    const model = union();
    this.skillBar.items = model.skillInfos().map(({ name, level }) => ({ name, level: `${level}级` }));
    const { dots } = this;
    // Follows the setting of items, since the dots are put on the bar's cells.
    for (const [i, dot] of dots.entries()) UIUtil.setRedDot(this.skillBar.cellAt(i), dot);
    const { skill } = this;
    // With no skill at the index, the panel keeps what it showed before.
    if (skill) this.showSkill(skill, dots[this.skillBar.selectedIndex] ?? false);
  }

  /** It shows the first and the last of what the skill gives. */
  private showSkill(
    { cost, effect, level, name, nextEffect, skillType }: SkillInfo,
    hasRedDot: boolean,
  ): void {
    const { skillLevelCap } = union().ownUnion;
    // Four attributes shrink to the first and the fourth; two or fewer are passed on whole.
    const ends = <Attr>(attrs: readonly Attr[]) =>
      (attrs.length > 2 ? [attrs[0], attrs.at(-1)] : attrs) as Attr[];
    this.titleLbl2.text = `${name}　${level}级`;
    this.capLbl.text = `仙盟当前等级可修习至 ${skillLevelCap} 级`;
    this.panel.show(
      {
        told: {
          // The place is a level: at level 3, place 3 shows the present effect, and another place,
          // such as 4, the next one.
          at: place => ({
            name: `${place}级`,
            attrs: ends(place === level ? effect : nextEffect),
            of: skillType,
          }),
        },
        price: {
          from: level,
          // Only the step from the present level has a price, and an empty nextEffect means there
          // is no further step to pay for.
          costOf: at => (at === level && nextEffect.length > 0 ? [cost] : undefined),
          shortage: () => saying(barrierToSpend(cost), codeText(NO_MERIT)),
        },
        // The cap itself can be reached but not passed: with a cap of 10, level 9 can still rise,
        // while level 10 waits for the guild.
        barrier: at => unless(at < skillLevelCap, GUILD_MUST_GROW),
      },
      hasRedDot,
    );
  }

  private learn(button: Button): void {
    const { skill } = this;
    if (!skill) return;
    // The celebration hangs on the answer named here, not on the tap, so the book doesn't rejoice
    // before the server has replied.
    ask(this, {
      send: () => unionCtrl().learnSkill(skill.id),
      answer: ServerConst.MESSAGE_ID.SC_LEARN_SKILL_RET,
      button,
      done: () => UIUtil.celebrate(this.bookImg),
    });
  }
}
