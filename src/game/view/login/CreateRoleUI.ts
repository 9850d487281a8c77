/** Makes a role of one of four classes, two to a school, which are written on a scroll. */

import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { TextUtil } from '#core/utils/TextUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { ArtConst } from '#data/const/ArtConst';
import { AudioConst } from '#data/const/AudioConst';
import { tween } from '#engine';
import { showLogo } from '../loading/hostPictures.ts';
import { CreateRoleView, type RoleRequest } from './CreateRoleView.ts';

interface RoleClass extends RoleRequest {
  /** Keys of the names of class and school, and of what the class is good at. */
  readonly texts: readonly [number, number, number];
  /** What two classes have in common. */
  readonly name: string;
}

/** Two in a row, one for each school. */
const CLASSES: readonly RoleClass[] = [
  { sex: 1, camp: 4, zhenying: 1, texts: [10018, 10101, 10302], name: '男修' },
  { sex: 1, camp: 2, zhenying: 2, texts: [10022, 10102, 10303], name: '男修' },
  { sex: 2, camp: 2, zhenying: 1, texts: [10017, 10101, 10301], name: '女修' },
  { sex: 2, camp: 3, zhenying: 2, texts: [10021, 10102, 10304], name: '女修' },
];
const figureOf = ({ sex, camp }: RoleClass) => UIUtil.roleModelId(sex, camp);

/** Points: the size of an entry, and the place of the mark on it. */
const ENTRY = { width: 157, height: 87, markX: 40, markY: 43 };
const SCROLL_WIDTH = 748;
const UNROLL_TIME = 600;

export interface CreateRoleUI extends Skin<'CreateRoleSkin'> {}
export class CreateRoleUI extends CreateRoleView {
  override hasMask = false;

  private chosen: RoleClass | null = null;
  /** The player has typed since the last random name, which may be as long as it likes. */
  private nameEdited = false;

  constructor() {
    super();
    this.skinName = 'CreateRoleSkin';
    this.panel.classList.items = CLASSES.map(role => ({
      icon: `img_create_face_${figureOf(role)}_png`,
      name: role.name,
    }));
    UIUtil.onChange(this.panel.classList, this.onClassChange, this);
    this.nameInput.on('change', this.onNameChange, this);
    this.bindParts();
  }

  protected override get request(): RoleRequest | null {
    return this.chosen;
  }

  override onEnter(): void {
    super.onEnter();
    showLogo(this.logoImg);
    this.revealPanel();
    GameGlobal.sound.playMusic(AudioConst.MUSIC_ID.LOGIN);
  }

  override onOpen(): void {
    super.onOpen();
    this.panel.classList.selectedIndex = Math.floor(Math.random() * CLASSES.length);
    this.showClass();
    this.createAutomatically();
  }

  private revealPanel(): void {
    this.panel.width = 20;
    tween(this.panel).to({ width: SCROLL_WIDTH }, UNROLL_TIME);
  }

  // ---- the class

  private onClassChange(): void {
    this.showClass();
    const { markImg, schoolImg } = this.panel;
    const { x, y } = markImg;
    UIUtil.celebrateIn(markImg.parent, { x, y, scale: 0.6, withSound: false });
    const middle = { x: SCROLL_WIDTH / 2, y: schoolImg.y + schoolImg.height / 2 };
    UIUtil.celebrateIn(schoolImg.parent, { ...middle, withSound: false });
  }

  private showClass(): void {
    const { classLbl, classList, markImg, schoolImg, schoolLbl, skillLbl } = this.panel;
    const index = classList.selectedIndex;
    const role = CLASSES[index] as RoleClass;
    this.chosen = role;
    markImg.x = classList.x + ENTRY.markX + (index % 2) * ENTRY.width;
    markImg.y = classList.y + ENTRY.markY + Math.floor(index / 2) * ENTRY.height;
    schoolImg.source = this.schoolPicture(role.zhenying);
    for (const [i, label] of [classLbl, schoolLbl, skillLbl].entries()) {
      label.elements = TextUtil.parseRichText(getText(role.texts[i] as number));
    }
    const voice = ArtConst.VOICE + figureOf(role);
    GameGlobal.sound.playByName(voice, true);
    this.resources.push(voice + ArtConst.SOUND);
    this.randomName();
  }

  protected schoolPicture(school: number): string {
    return `img_school_title_${school}_png`;
  }

  // ---- the name

  private onNameChange(): void {
    this.nameEdited = true;
  }

  protected override randomName(): void {
    this.nameEdited = false;
    super.randomName();
  }

  protected override isTooLong(name: string): boolean {
    return this.nameEdited && super.isTooLong(name);
  }
}
