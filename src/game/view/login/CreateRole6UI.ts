/** Where a new player chooses one of four figures and gives it a name. */

import { GameGlobal } from '#core/GameGlobal';
import { UIUtil } from '#core/utils/UIUtil';
import { ArtConst } from '#data/const/ArtConst';
import { LoginConst } from '#data/const/LoginConst';
import { assets } from '#engine';
import { CreateRoleView, type RoleRequest } from './CreateRoleView.ts';
import { RoleFigure } from './RoleFigure.ts';

/**
 * `type` and `camp` are not what the server means by those words: `type` is sent as `camp`, and
 * `camp` as `zhenying`. The `request` getter is the place where they cross over.
 */
interface RoleChoice {
  /** The game server calls these three `camp`, `sex` and `zhenying`. */
  type: number;
  sex: number;
  camp: number;
  figure: number;
  name: string;
  desc: string;
}

/** Begins the names of the paintings that a host may choose by its `createRoleArtKey`. */
const PAINTING = 'bg_create_';
const portrait = (number: number, chosen: boolean) => `img_create_${number}${chosen ? '_on' : ''}_png`;
const mark = (chosen: boolean) => (chosen ? 'img_create_mark_on_png' : 'img_create_mark_png');

export interface CreateRole6UI extends Skin<'CreateRole6Skin'> {}
export class CreateRole6UI extends CreateRoleView {
  private choices: RoleChoice[] = [];
  private selected: RoleChoice | null = null;
  private figure: RoleFigure | null = null;

  constructor() {
    super();
    this.skinName = 'CreateRole6Skin';
    const painting = PAINTING + GameGlobal.settings.createRoleArtKey + ArtConst.IMAGE;
    // A painting that is not among the known assets leaves `bgImg` with the picture from its skin.
    if (assets.has(painting)) this.bgImg.source = painting;
    this.choiceGroups.forEach((group, i) => {
      UIUtil.onTap(group, () => this.selectChoice(i + 1));
    });
    // It comes after `skinName`, because the buttons and the name box that it binds are parts of
    // the skin.
    this.bindParts();
  }

  private get choiceGroups() {
    return [this.choice1, this.choice2, this.choice3, this.choice4];
  }

  /**
   * Null until `selectChoice` has run. For the third choice, type 3, sex 1 and camp 2 go out as
   * sex 1, camp 3 and zhenying 2.
   */
  protected override get request(): RoleRequest | null {
    const { selected } = this;
    return selected && { sex: selected.sex, camp: selected.type, zhenying: selected.camp };
  }

  override onOpen(): void {
    super.onOpen();
    // The order matters: `selectChoice` finds nothing in an empty list, and an automatic role
    // needs the request that the selected choice provides.
    this.choices = this.buildChoices();
    this.selectChoice(1);
    this.createAutomatically();
  }

  private buildChoices(): RoleChoice[] {
    const { RACE_DESC, RACE_NAME } = LoginConst;
    const choice = (race: keyof typeof RACE_NAME, type: number, sex: number, camp: number): RoleChoice => ({
      type,
      sex,
      camp,
      figure: Number(UIUtil.roleModelId(sex, type)),
      name: RACE_NAME[race],
      desc: RACE_DESC[race],
    });
    return [
      choice('PERSON', 1, 1, 1),
      choice('BEAST', 2, 1, 2),
      choice('ELF', 3, 1, 2),
      choice('GHOST', 3, 2, 1),
    ];
  }

  /** Counted from 1. */
  selectChoice(number: number): void {
    const choice = this.choices[number - 1];
    // A tap before `onOpen` has filled the list, or a number outside 1 to 4, changes nothing.
    if (!choice) return;
    this.choiceGroups.forEach(({ buttonImg, markImg }, i) => {
      buttonImg.source = portrait(i + 1, i + 1 === number);
      markImg.source = mark(i + 1 === number);
    });
    this.selected = choice;
    this.titleLbl.text = choice.name;
    this.descLbl.text = choice.desc;
    // Only the first choice draws a name, and it does so after `selected` is set, so that the name
    // suits the sex in the request. Later choices keep the name in the box, which the player may
    // have typed.
    if (!this.figure) {
      this.figure = this.figureGrp.addChild(new RoleFigure());
      this.randomName();
    }
    this.figure.become(choice.figure);
  }
}
