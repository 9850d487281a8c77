/** Makes a role in two steps: the player joins one of two schools, then takes one of the four figures that it teaches. */

import type { TextKey } from '#core/const/LanguageConst';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { TextUtil } from '#core/utils/TextUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { AudioConst } from '#data/const/AudioConst';
import { LoginConst } from '#data/const/LoginConst';
import type { ValueOf } from '#data/const/ValueOf';
import { CreateRoleView, type RoleRequest } from './CreateRoleView.ts';
import { RoleFigure } from './RoleFigure.ts';

const { CAMP, CAMP_NAME } = LoginConst;
export type People = ValueOf<typeof CAMP>;

interface Hero {
  /** The game server calls it `camp`. */
  readonly type: number;
  readonly sex: number;
  readonly people: People;
}

interface Hall {
  readonly group: number;
  readonly heros: readonly [Hero, Hero];
}

const hero = (type: number, sex: number, people: People): Hero => ({ type, sex, people });
/** That of the role to come. */
const figureOf = ({ sex, type }: Hero): number => Number(UIUtil.roleModelId(sex, type));

type School = readonly [Hall, Hall];
/**
 * Keyed by `faction`. The two halls with two heroes each, read in order, make the slots 0 to 3: in
 * school 2, slot 2 is the first hero of the second hall, with type 3 and sex 1. Changing the order
 * here changes which figure a slot stands for.
 */
const SCHOOLS: Readonly<Record<1 | 2, School>> = {
  1: [
    { group: 1, heros: [hero(1, 1, CAMP.HUMAN), hero(2, 2, CAMP.IMMORTAL)] },
    { group: 4, heros: [hero(4, 1, CAMP.DEMON), hero(3, 2, CAMP.MONSTER)] },
  ],
  2: [
    { group: 2, heros: [hero(1, 1, CAMP.HUMAN), hero(2, 2, CAMP.DEMON)] },
    { group: 3, heros: [hero(3, 1, CAMP.IMMORTAL), hero(4, 2, CAMP.MONSTER)] },
  ],
};
const SCHOOL_TEXT = { 1: 10101, 2: 10102 };

export interface FactionView extends Skin<'CreateRole4Skin'> {}
/**
 * The skin's state tells the step: 'school' while a school is chosen, 'figure' while one of its
 * four heroes is. `faction` and `slot` are set when the window opens, but `hero` is filled only on
 * the figure step, and without it there is no request.
 */
export abstract class FactionView extends CreateRoleView {
  /** The school, as the game server counts. */
  protected faction: 1 | 2 = 1;
  /** Place of the figure in its school, 0 to 3. */
  private slot = 0;
  private hero: Hero | null = null;
  private figure: RoleFigure | null = null;
  /** The schools shake before one of them opens. */
  private busy = false;

  constructor(skin: 'CreateRole2Skin' | 'CreateRole4Skin' | 'CreateRole5Skin') {
    super();
    this.skinName = skin;
    UIUtil.onTap(this.schools.school1, () => this.onFactionTap(1));
    UIUtil.onTap(this.schools.school2, () => this.onFactionTap(2));
    UIUtil.onTap(this.confirmBtn, this.confirmFaction, this);
    UIUtil.onTap(this.backBtn, this.backToFaction, this);
    this.slots.forEach((group, i) => {
      UIUtil.onTap(group, () => this.selectSlot(i));
    });
    this.bindParts();
  }

  /** What the window says of a people. */
  protected abstract textsOf(people: People): readonly TextKey[];
  /** The picture that bears a hall's name. */
  protected abstract hallName(group: number): string;

  private get slots() {
    return [this.slot1, this.slot2, this.slot3, this.slot4];
  }

  /**
   * The school comes from the first step, the rest from the hero. School 1 with slot 2 gives sex
   * 1, camp 4 and zhenying 1.
   */
  protected override get request(): RoleRequest | null {
    const { faction, hero } = this;
    return hero && { sex: hero.sex, camp: hero.type, zhenying: faction };
  }

  override onEnter(): void {
    super.onEnter();
    GameGlobal.sound.playMusic(AudioConst.MUSIC_ID.LOGIN);
  }

  override onOpen(): void {
    super.onOpen();
    this.setFaction(Math.random() < 0.5 ? 1 : 2);
    // Opens on one of the two middle slots, 1 or 2, never on an outer one. The slot is only
    // remembered here; `fillFigureStep` selects it later.
    this.slot = Math.random() < 0.5 ? 1 : 2;
    this.backToFaction();
    // Last, because in automatic mode it may go straight on to the figures, which needs the
    // school, the slot and the 'school' state set above.
    this.createAutomatically();
  }

  protected override createAutomatically(): void {
    // Nobody confirms a school in automatic mode, so the figure step is opened first; otherwise
    // `request` would be null and the tap on the create button would do nothing. A retry with
    // another name finds the state at 'figure' and skips this.
    if (this.ctrl.autoCreateRole && this.state === 'school') this.showFigures();
    super.createAutomatically();
  }

  // ---- the school

  private onFactionTap(faction: 1 | 2): void {
    // While the schools shake the choice is settled, so the figures that follow belong to the
    // school that was confirmed.
    if (!this.busy) this.setFaction(faction);
  }

  protected setFaction(faction: 1 | 2): void {
    this.faction = faction;
    this.confirmBtn.label = `加入${getText(SCHOOL_TEXT[faction])}`;
  }

  private confirmFaction(): void {
    if (this.busy) return;
    this.busy = true;
    this.confirmBtn.visible = false;
    // `busy` stays set until the shaking ends and `showFigures` clears it, which keeps a second
    // confirmation from starting another shake.
    UIUtil.shake(this.schools, 50, 30, 2, () => this.showFigures());
  }

  private backToFaction(): void {
    this.state = 'school';
    // Undoes the hiding in `confirmFaction`; without it a player who comes back could not confirm
    // again.
    this.confirmBtn.visible = true;
  }

  private showFigures(): void {
    this.busy = false;
    this.state = 'figure';
    this.fillFigureStep();
  }

  // ---- the figure

  protected fillFigureStep(): void {
    SCHOOLS[this.faction].forEach(({ group }, i) => {
      const hall = i === 0 ? this.hall1 : this.hall2;
      hall.crestImg.source = `img_hall_${group}_png`;
      hall.nameImg.source = this.hallName(group);
    });
    // The slot outlives a way back to the schools, so another school opens at the same place, with
    // its own hero there.
    this.selectSlot(this.slot);
  }

  private selectSlot(slot: number): void {
    // Flattened in the order of the halls, so that an index here equals the index of the group in
    // `slots`.
    const heros = SCHOOLS[this.faction].flatMap(hall => hall.heros);
    const hero = heros[slot] as Hero;
    this.slot = slot;
    this.slots.forEach(({ iconImg, markImg, sexImg }, i) => {
      iconImg.source = `img_create_face_${figureOf(heros[i] as Hero)}_png`;
      sexImg.source = `img_create_sex_${heros[i]?.sex}_png`;
      markImg.visible = i === slot;
    });
    // Read before `hero` is replaced. The random name has to wait until after that, since it takes
    // the sex from the request. Once there is a hero, changing figures leaves the name alone.
    const isFirst = !this.hero;
    this.hero = hero;
    if (isFirst) this.randomName();
    this.titleLbl.text = getText(CAMP_NAME[hero.people]);
    const texts = this.textsOf(hero.people).map(key => getText(key));
    this.descLbl.elements = TextUtil.parseRichText(texts.join('\n'));
    // One figure serves all slots: it is made at the first selection and afterwards only changes
    // its looks.
    this.figure ??= this.figureGrp.addChild(new RoleFigure());
    this.figure.become(figureOf(hero));
    UIUtil.celebrateIn(this.figureGrp, { scale: 2, withSound: false });
  }
}
