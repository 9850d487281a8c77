/** Celebrates a god who has come, or a new star of one, and shows what that has brought. */
import { BaseView } from '#core/base/BaseView';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { Util } from '#core/utils/Util';
import { setShown } from '#core/utils/ui/setShown';
import { AudioConst } from '#data/const/AudioConst';
import { ON_DARK } from '#data/const/colours';
import { type DisplayNode, ease, tween } from '#engine';
import type { GodsData } from '#game/model/hero/companions/GodsData';
import { GodFigure } from './GodFigure.ts';
import { GodsStarSuccessSkillRender } from './GodsStarSuccessSkillRender.ts';
import { nameOf, percent, showGodStars } from './godTexts.ts';

/** Milliseconds: a turn of the light, the title's fall, and until each line has come. */
const TURN = 4000;
const FALL = 200;
const LINE = 200;
const TITLE_SCALE = 5;

const [BEFORE, AFTER] = [{}, { textColor: ON_DARK.enough }];

function appear(part: DisplayNode, turn: number): void {
  part.alpha = 0;
  tween(part)
    .wait(FALL + turn * LINE)
    .to({ alpha: 1 }, LINE);
}

/** What the god brings from the first day on, one attribute on a line. */
const gainsOf = (god: GodsData) =>
  god
    .totalAttrs()
    .flatMap(([attr, value], i) => [
      { text: `${i > 0 ? '\n' : ''}${Util.attrName(attr)} ` },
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
    this.nameGrp.nameLbl.elements = nameOf(god);
    const sides = [
      [this.stepsGrp.beforeGrp, Math.max(0, star - 1), BEFORE],
      [this.stepsGrp.afterGrp, star, AFTER],
    ] as const;
    for (const [part, at, style] of sides) {
      showGodStars(part.starGrp, at);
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

  /** The title falls, then one line comes after the other, on both sides at once. */
  private reveal(): void {
    const { lightImg, nameGrp, stepsGrp, titleLbl } = this;
    GameGlobal.sound.playEffect(AudioConst.EFFECT_ID.UPGRADE_SUCC);
    tween(lightImg, { loop: true }).to({ rotation: 360 }, TURN);
    titleLbl.scaleX = titleLbl.scaleY = TITLE_SCALE;
    tween(titleLbl).to({ scaleX: 1, scaleY: 1 }, FALL, ease.quadIn);
    appear(nameGrp, 0);
    appear(stepsGrp, 1);
    for (const { boostLbl, skillList, starGrp } of [stepsGrp.beforeGrp, stepsGrp.afterGrp]) {
      for (const [i, part] of [starGrp, boostLbl, ...skillList.children].entries()) appear(part, i + 2);
    }
  }
}
