/** A cell of the cloud dungeon: mist, until somebody stands beside it, and then what is there. */
import { carbon } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { codeText } from '#core/getText';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Component, stopTweens, tween } from '#engine';
import type { GridUnit } from '#game/model/fuben/GridUnit';
import { HeroAnim } from '#game/view/hero/HeroAnim';
import { CENTRE, isSame, type Place, START } from '#rules/cloudGrid';
import { showHealth } from './showHealth.ts';

/** Rows of the monsters that lend their names and colours: to events, and to the unseen guard of a layer. */
const [EVENT_LOOK, GUARD_LOOK] = [600001, 610070];
/** Codes of texts. */
const [NO_LAYER, GUARD_FAR, NOBODY_LEFT] = [497, 498, 562];

const STORY = 1;
const UNNAMED = '奇遇';

export interface CloudGridItem extends Skin<'CloudGridItemSkin'> {}
/**
 * Keeps no state of the dungeon itself: render() reads the unit from carbon() each time and draws
 * from a bare ground, so it can be called as often as news comes in. Taps read the unit afresh
 * too, and only an opened cell passes them on to `enter`.
 */
export class CloudGridItem extends Component {
  readonly place: Place;
  private readonly enter: (place: Place) => void;
  private readonly figure = new HeroAnim();

  /** `enter` is called when the player wants to go there. */
  constructor(place: Place, enter: (place: Place) => void) {
    super();
    this.place = place;
    this.enter = enter;
    this.skinName = 'CloudGridItemSkin';
    // It looks the other way than the player's own.
    this.figure.scaleX = -0.5;
    this.figure.scaleY = 0.5;
    this.figureGrp.addChild(this.figure);
    UIUtil.onTap(this.baseImg, this.onTap, this);
    this.on('removed', this.onRemoved, this);
    // Until the first render() no mark, name or health bar shows.
    this.resetLook();
  }

  private get isCentre(): boolean {
    return isSame(this.place, CENTRE);
  }

  /** Nothing but the ground. */
  resetLook(): void {
    for (const part of [this.storyImg, this.findImg, this.prizeImg, this.beatenImg, this.fightImg])
      part.visible = false;
    this.emblemImg.visible = this.healthGrp.visible = this.nameGrp.visible = this.figureGrp.visible = false;
  }

  /**
   * Order counts here: the old marks and loops go first, then the centre is drawn even through the
   * mist, and only then the contents of an opened cell, which may draw over what the centre has
   * set.
   */
  render(): void {
    const unit = carbon().cloudCell(this.place);
    this.resetLook();
    // sway and bounce loop without end, so without these stops each render would start another
    // loop on top of the last.
    stopTweens(this.emblemImg);
    stopTweens(this.storyImg);
    // The centre keeps the closed ground whatever its state. Elsewhere a cell without a unit
    // counts as open, and START does so even while its unit is not opened.
    const isOpen = !this.isCentre && (!unit || unit.opened || isSame(this.place, START));
    this.baseImg.source = isOpen ? 'cloud_open_png' : 'cloud_closed_png';
    if (this.isCentre) this.renderCentre(unit);
    // An unopened centre has its emblem, health and name by now; other unopened cells show mist
    // alone.
    if (!unit?.opened) return;
    if (unit.monsterId) this.renderMonster(unit);
    else if (unit.eventId && !unit.finished) this.renderEvent(unit);
  }

  /**
   * Three states follow from hp and finished. With hp above 0 the name shows, and the emblem too
   * until the cell is opened. With hp 0 and not finished the prize shows, and on an opened cell
   * the emblem gives way to it. With hp 0 and finished the done emblem stands still.
   */
  private renderCentre(unit: GridUnit | undefined): void {
    // Without a unit this is false, so an unknown guard counts as unbeaten.
    const isBeaten = unit?.hp === 0;
    this.prizeImg.visible = isBeaten && !unit.finished;
    this.emblemImg.visible = !unit?.opened || (isBeaten && unit.finished);
    this.emblemImg.source = unit?.finished ? 'cloud_done_png' : 'cloud_guard_png';
    if (!unit?.finished) sway(this.emblemImg);
    this.healthGrp.visible = unit !== undefined;
    if (unit) showHealth(this.healthGrp, unit.health, 2);
    const look = ConfigUtil.getRow('MONSTER_FIG', GUARD_LOOK);
    // For an opened centre whose guard still stands, renderMonster then replaces this lent name
    // with the unit's own.
    if (!isBeaten) this.showName(look?.name ?? '', look?.quality);
  }

  private renderMonster(unit: GridUnit): void {
    const stands = unit.hp > 0;
    // The centre tells of its defeat by prize and emblem instead.
    this.beatenImg.visible = unit.finished && !this.isCentre;
    // The fight mark needs the player on this very cell, not merely beside it.
    this.fightImg.visible = stands && isSame(this.place, carbon().cloudPlace);
    this.healthGrp.visible = this.figureGrp.visible = true;
    showHealth(this.healthGrp, unit.health, 2);
    // A beaten guard in the centre goes nameless, while other beaten monsters keep their names.
    if (stands || !this.isCentre) this.showName(unit.name, unit.quality);
    this.figure.playFigure(unit.figureId);
  }

  private renderEvent({ event }: GridUnit): void {
    const isStory = event?.eventKind === STORY;
    this.storyImg.visible = isStory;
    this.findImg.visible = !isStory;
    if (!isStory) return;
    // `||` lets an empty name fall back as well as a missing one. Only the colour comes from the
    // EVENT_LOOK row.
    this.showName(event.eventName || UNNAMED, ConfigUtil.getField('MONSTER_FIG', EVENT_LOOK, 'quality', 1));
    bounce(this.storyImg);
  }

  private showName(name: string, quality = 1): void {
    this.nameGrp.visible = true;
    this.nameGrp.nameLbl.elements = [{ text: name, style: UIUtil.qualityStyle(quality) }];
  }

  /**
   * Without a unit the tap is refused with text 497. An opened cell is entered. A closed centre
   * answers 498 while its guard has health and 562 after that. Any other closed cell ignores the
   * tap.
   */
  private onTap(): void {
    const unit = carbon().cloudCell(this.place);
    const { tips } = GameGlobal;
    if (!unit) tips.refuse(codeText(NO_LAYER));
    else if (unit.opened) this.enter(this.place);
    else if (this.isCentre) tips.refuse(codeText(unit.hp > 0 ? GUARD_FAR : NOBODY_LEFT));
  }

  /**
   * The loops would otherwise go on for a cell that is no longer shown. A later render() starts
   * them and the figure again.
   */
  private onRemoved(): void {
    stopTweens(this.emblemImg);
    stopTweens(this.storyImg);
    this.figure.release();
  }
}

type Moving = CloudGridItem['emblemImg'];

/** Turns this way and that, and rises a little. */
function sway(picture: Moving): void {
  // Each rise is measured from this resting height, not from the step before: [10, 5, 100] means
  // rotation 10 at y - 5, reached in 100 ms. The last step therefore ends upright at y, and the
  // loop joins without a jump.
  const { y } = picture;
  const steps = [
    [15, 1, 50] as const,
    [-15, 3, 100] as const,
    [10, 5, 100] as const,
    [0, 6, 50] as const,
    [-10, 5, 50] as const,
    [5, 3, 100] as const,
    [-5, 1, 100] as const,
    [0, 0, 50] as const,
  ];
  const swaying = tween(picture, { loop: true });
  for (const [rotation, rise, time] of steps) swaying.to({ rotation, y: y - rise }, time);
  // The steps take 600 ms, so one round lasts 1100 ms with this pause.
  swaying.wait(500);
}

/**
 * Two hops, of 4 points and then 2, each landing on the starting height, so the loop repeats
 * without drifting.
 */
function bounce(picture: Moving): void {
  const { y } = picture;
  tween(picture, { loop: true })
    .to({ y: y - 4 }, 250)
    .to({ y }, 500)
    .to({ y: y - 2 }, 250)
    .to({ y }, 100);
}
