/** A place of a formation, on a part of its editor. The player drags its hero to another place. */
import { heroes, player } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { UIUtil } from '#core/utils/UIUtil';
import { fitWidth } from '#core/utils/ui/fitWidth';
import type { Component, NodeEvent, Touch } from '#engine';
import type { FightHeroData } from '#game/model/hero/FightHeroData';
import { HeroAnim } from '../hero/HeroAnim.ts';
import { figureOf } from '../per/figureOf.ts';

/** After the name of the player's own character. */
const OWN = '（我）';
const NAME_WIDTH = 172;
const HELD = 0.95;
/** A hero may be let go so many points beside the place or below it. */
const MARGIN = 10;

export type Slot = Component & Skin<'FormationSlotSkin'>;
/** Heroes of the player, and those of a run. */
export interface Standing {
  readonly heroData: Pick<FightHeroData['heroData'], 'configId' | 'name' | 'quality' | 'shownModelId'>;
}

/** Who stands on a place, from 1. */
export type HeroAt<Hero extends Standing = FightHeroData> = (position: number) => Hero | undefined;
type OnDropped<Hero extends Standing = FightHeroData> = (
  stageX: number,
  stageY: number,
  dragged: FormationItem<Hero>,
) => void;

export class FormationItem<Hero extends Standing = FightHeroData> {
  /** Of the formation, 1 to 6. */
  readonly lineupPosition: number;
  hero: Hero | undefined;

  private readonly slot: Slot;
  private readonly onDropped: OnDropped<Hero>;
  private readonly heroAt: HeroAt<Hero>;
  private readonly figure = new HeroAnim();
  /** Where the touch began, in points of the place, as which it may be shown smaller. */
  private grip = { x: 0, y: 0 };
  private readonly home: { readonly x: number; readonly y: number };

  constructor(slot: Slot, lineupPosition: number, onDropped: OnDropped<Hero>, heroAt: HeroAt<Hero>) {
    this.slot = slot;
    this.lineupPosition = lineupPosition;
    this.onDropped = onDropped;
    this.heroAt = heroAt;
    this.home = { x: slot.figureGrp.x, y: slot.figureGrp.y };
    slot.figureGrp.addChild(this.figure);
    slot.on('touchBegin', this.take, this);
    slot.on('touchMove', this.drag, this);
    // Over another place the finger is lifted outside of this one.
    for (const type of ['touchEnd', 'releaseOutside'] as const) slot.on(type, this.drop, this);
    slot.on('touchCancel', this.putBack, this);
    this.refresh();
  }

  /** Shows who stands here now. */
  refresh(): void {
    const { figure, slot } = this;

    const hero = this.heroAt(this.lineupPosition);
    this.hero = hero;
    slot.state = hero ? 'hero' : 'empty';
    slot.touchable = Boolean(hero);
    if (!hero) {
      figure.release();
      return;
    }
    const { configId, name, quality, shownModelId } = hero.heroData;
    figure.playFigure(figureOf({ modelId: shownModelId }, player().figureKind));
    const isOwn = configId === heroes().getMainHeroConfigId();
    slot.nameLbl.elements = [{ text: isOwn ? name + OWN : name, style: UIUtil.qualityStyle(quality) }];
    fitWidth(slot.nameLbl, NAME_WIDTH);
  }

  /** Whether a hero that is let go at this point of the stage comes here. */
  containsPoint(stageX: number, stageY: number): boolean {
    const { x, y } = this.slot.fromStage(stageX, stageY);
    const { width, height } = this.slot;
    return x >= -MARGIN && x <= width + MARGIN && y >= 0 && y <= height + MARGIN;
  }

  release(): void {
    this.figure.release();
  }

  private take({ data }: NodeEvent<Touch>): void {
    const { figureGrp, parent } = this.slot;
    GameGlobal.sound.playEffect();
    parent?.setIndex(this.slot, parent.numChildren - 1);
    figureGrp.scaleX = HELD;
    figureGrp.scaleY = HELD;
    this.grip = this.slot.fromStage(data.stageX, data.stageY);
  }

  private drag({ data }: NodeEvent<Touch>): void {
    const { x, y } = this.slot.fromStage(data.stageX, data.stageY);
    this.slot.figureGrp.x = this.home.x + x - this.grip.x;
    this.slot.figureGrp.y = this.home.y + y - this.grip.y;
  }

  private drop({ data }: NodeEvent<Touch>): void {
    this.putBack();
    this.onDropped(data.stageX, data.stageY, this);
  }

  private putBack(): void {
    Object.assign(this.slot.figureGrp, { ...this.home, scaleX: 1, scaleY: 1 });
  }
}
