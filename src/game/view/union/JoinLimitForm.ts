/** Chooses who may join a guild, on a part of a skin that is made of the piece `JoinLimits`. */
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { UIUtil } from '#core/utils/UIUtil';
import type { Button, CheckBox, Label } from '#engine';

interface LimitPart {
  readonly minusBtn: Button;
  readonly plusBtn: Button;
  readonly levelLbl: Label;
  readonly openBox: CheckBox;
}

/** Levels go by tens. */
const [STEP, LEAST, MOST] = [10, 1, 9];
const [AT_LEAST, AT_MOST] = ['已是最低等级', '已是最高等级'];

export class JoinLimitForm {
  private readonly part: LimitPart;
  private step = LEAST;

  constructor(part: LimitPart) {
    this.part = part;
    UIUtil.onTap(part.minusBtn, () => this.change(-1));
    UIUtil.onTap(part.plusBtn, () => this.change(1));
    this.show(0, 1);
  }

  /** As guilds keep them: without a level it begins with the lowest. */
  show(joinLevel: number, joinMode: number): void {
    this.part.openBox.selected = joinMode === 0;
    this.setStep(joinLevel / STEP || LEAST);
  }

  get joinLevel(): number {
    return STEP * this.step;
  }

  get joinMode(): number {
    return this.part.openBox.selected ? 0 : 1;
  }

  private change(by: 1 | -1): void {
    const next = this.step + by;
    if (next < LEAST) GameGlobal.tips.refuse(AT_LEAST);
    else if (next > MOST) GameGlobal.tips.refuse(AT_MOST);
    else this.setStep(next);
  }

  private setStep(step: number): void {
    this.step = step;
    this.part.levelLbl.text = getText('JOINS_FROM_LEVEL', this.joinLevel);
  }
}
