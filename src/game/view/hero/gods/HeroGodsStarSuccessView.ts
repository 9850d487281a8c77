/** Celebrates a god who has come, or a new star of one, and shows what that has brought. */
import { BaseView } from '#core/base/BaseView';
import { getText } from '#core/getText';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { setShown } from '#core/utils/ui/setShown';
import { type DisplayNode, ease, tween } from '#engine';
import type { GodsData } from '#game/model/hero/companions/GodsData';
import { GodFigure } from './GodFigure.ts';
import { GodsStarSuccessSkillRender } from './GodsStarSuccessSkillRender.ts';
import { levelOf, nameOf, percent, showGodStars } from './godTexts.ts';

/** Milliseconds: a turn of the light, the title's fall, and until a line has come. The next one starts at half of that. */
const TURN = 4000;
const FALL = 120;
const LINE = 200;
const TITLE_SCALE = 5;
/** Of the burst, from the god's feet. */
const BURST = { scale: 2, y: -150 };

const [BEFORE, AFTER] = [{ textColor: 0xffffff }, { textColor: 0x1acd24 }];

/** What the god brings from the first day on, one attribute on a line. */
const gainsOf = (god: GodsData) =>
  god
    .totalAttrs()
    .flatMap(([attr, value], i) => [
      { text: `${i > 0 ? '\n' : ''}${Util.attrName(attr)}` },
      { text: `+${Util.attrValue(attr, value)}`, style: AFTER },
    ]);

export interface HeroGodsStarSuccessView extends Skin<'GodStarUpSkin'> {}
export class HeroGodsStarSuccessView extends BaseView {
  private readonly figure: GodFigure;

  constructor() {
    super();
    this.skinName = 'GodStarUpSkin';
    this.figure = new GodFigure(this.figureGrp);
    for (const part of [this.stepsGrp.beforeGrp, this.stepsGrp.afterGrp]) {
      part.skillList.itemRenderer = GodsStarSuccessSkillRender;
    }
  }

  override onOpen(god?: GodsData | null): void {
    if (!god) return;
    const { star } = god;
    this.titleLbl.text = star > 0 ? getText('HERO_STAGE_STAR_SUCCES') : '神灵降临';
    for (const part of [this.stepsGrp.beforeGrp, this.stepsGrp.arrowImg]) setShown(part, star > 0);
    const before = god.starSkills(Math.max(0, star - 1));
    this.figure.show(god.id);
    this.nameGrp.nameLbl.elements = [nameOf(god), levelOf(god, { size: 20 })];
    const sides = [
      [this.stepsGrp.beforeGrp, Math.max(0, star - 1), BEFORE],
      [this.stepsGrp.afterGrp, star, AFTER],
    ] as const;
    for (const [part, at, style] of sides) {
      showGodStars(part.starGrp, god, at);
      part.boostLbl.elements =
        star > 0
          ? [
              { text: `${getText('ATTRIBUTE_BOOST')} ` },
              { text: percent(god.starAttrs(at)[0]?.[1] ?? 0), style },
            ]
          : gainsOf(god);
      part.skillList.items = god.starSkills(at).map((skill, i) => ({
        ...skill,
        isNew: at === star && before[i] !== undefined && before[i]?.id !== skill.id,
      }));
    }
    this.reveal();
  }

  /** The title falls, a burst plays, then one line comes after the other, on both sides at once. */
  private reveal(): void {
    const { figureGrp, lightImg, nameGrp, stepsGrp, titleLbl } = this;
    tween(lightImg, { loop: true }).to({ rotation: 360 }, TURN);
    titleLbl.scaleX = titleLbl.scaleY = TITLE_SCALE;
    tween(titleLbl).to({ scaleX: 1, scaleY: 1 }, FALL, ease.quadIn);
    const lines: [part: DisplayNode, wait: number][] = [nameGrp, stepsGrp].map(part => [part, 0]);
    for (const { boostLbl, skillList, starGrp } of [stepsGrp.beforeGrp, stepsGrp.afterGrp]) {
      lines.push([starGrp, LINE / 2], [boostLbl, LINE]);
      for (const [i, skill] of skillList.children.entries()) lines.push([skill, LINE * (i + 1.5)]);
    }
    for (const [part] of lines) part.alpha = 0;
    const onComplete = () => {
      for (const [part, wait] of lines) {
        tween(part)
          .wait(wait)
          .to({ alpha: 0.75 }, LINE / 2)
          .to({ alpha: 1 }, LINE / 2);
      }
    };
    UIUtil.celebrateIn(figureGrp, { ...BURST, onComplete });
  }
}
