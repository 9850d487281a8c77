/** A floor of the tower game, or of the house beside it, with whoever stands there. */

import { ConfigUtil } from '#core/utils/ConfigUtil';
import { ArtConst } from '#data/const/ArtConst';
import { ItemRenderer, tween } from '#engine';
import type { TowerFloor } from '#game/model/miniGame/LevelState';
import { HeroAnim } from '../../hero/HeroAnim.ts';
import { flyOff } from '../unitShows.ts';

/** Points from the middle: two who share a floor, and two who fight. */
const [APART, FIGHTING] = [68, 50];
const FIGHT_TIME = 2000;

export type FightEnd = (won: boolean, power: number, floor: number) => void;

const modelOf = (hero: number) => ConfigUtil.getField('HERO', hero, 'model', 0);

export interface MiniTowerItem extends Skin<'TowerGameFloorSkin'> {}
export class MiniTowerItem extends ItemRenderer<TowerFloor> {
  private readonly hero = new HeroAnim();
  private readonly enemy = new HeroAnim();
  private power = 0;
  private onEnd: FightEnd | null = null;

  constructor() {
    super();
    this.skinName = 'TowerGameFloorSkin';
    this.heroGrp.addChild(this.hero);
    this.enemyGrp.addChild(this.enemy).scaleX = -1;
  }

  protected override onExit(): void {
    HeroAnim.disposeOf(this.hero);
    HeroAnim.disposeOf(this.enemy);
  }

  protected override onData(): void {
    const { atk, hero, is_top, npc, type } = this.data;
    this.groundImg.visible = type === 0;
    this.towerImg.visible = type === 1;
    this.roofImg.visible = Boolean(is_top);
    this.powerLbl.text = atk > 0 ? String(atk) : '';
    this.heroPowerLbl.text = this.gainLbl.text = '';
    const isShared = hero > 0 && npc > 0;
    this.place(isShared ? APART : 0);
    show(this.hero, modelOf(hero));
    show(this.enemy, npc);
  }

  /** The hero to the left of the middle, the enemy to the right. */
  private place(distance: number): void {
    this.hero.x = -distance;
    // It is mirrored with its figure, not with its place.
    this.enemy.x = distance;
  }

  /** False where there is nobody to fight. */
  startFight(hero: number, power: number, onEnd: FightEnd): boolean {
    if (!this.data.npc || !this.enemy.visible) return false;
    this.power = power;
    this.onEnd = onEnd;
    this.place(FIGHTING);
    this.heroPowerLbl.text = String(power);
    const attack = (figure: HeroAnim) => figure.playAction(ArtConst.ACTION.ATTACK);
    this.hero.playFigure(modelOf(hero), () => attack(this.hero));
    attack(this.enemy);
    tween(this).wait(FIGHT_TIME).call(this.resolveFight, this);
    return true;
  }

  /** Only who is stronger wins, and takes over power: as much as the enemy had, or as much as was more than that. */
  private resolveFight(): void {
    const { atk, id } = this.data;
    const won = this.power > atk;
    this.enemy.visible = !won;
    this.hero.visible = won;
    this.hero.playIdle();
    this.enemy.playIdle();
    this.place(0);
    this.heroPowerLbl.text = '';
    const gain = won ? Math.min(atk, this.power - atk) : 0;
    this.power = won ? this.power + gain : 0;
    if (won) {
      this.powerLbl.text = String(this.power);
      flyOff(this.gainLbl, `+${gain}`);
    }
    this.onEnd?.(won, this.power, id);
  }

  /** The hero has gone to another floor. */
  clearHero(): void {
    this.hero.visible = false;
    this.heroPowerLbl.text = this.powerLbl.text = '';
  }
}

function show(figure: HeroAnim, model: number): void {
  if (model) figure.playFigure(model);
  else figure.visible = false;
}
