/** The idle walk: the heroes of the line-up wander about in front of the scenery. */
import { ArtConst } from '#core/const/ArtConst';
import { heroes } from '#core/features';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { filled } from '#core/utils/filled';
import { UIUtil } from '#core/utils/UIUtil';
import { Group, Image, tween } from '#engine';
import { HeroAnim } from '../hero/HeroAnim.ts';

const SHADOW = `img_shadow${ArtConst.IMAGE}`;

/** Where each place of the formation has its ground, seen from the middle of the scene. The front stands below. */
const GROUNDS = [
  { position: 1, x: -110, y: -150 },
  { position: 2, x: 130, y: -165 },
  { position: 3, x: -10, y: -45 },
  { position: 4, x: -235, y: 15 },
  { position: 5, x: 235, y: -5 },
  { position: 6, x: 85, y: 50 },
];
/** How far a hero strays from there. */
const STRAY = { x: 55, y: 14 };

/** Milliseconds for a point. */
const PACE = 22;
/** Milliseconds that a hero looks around, at least and at most. */
const REST = [1200, 5200] as const;

const between = (least: number, most: number) => least + Math.random() * (most - least);

export class Path extends Group {
  private heroes: HeroAnim[] = [];

  constructor() {
    super();
    this.on('removed', this.dismiss, this);
  }

  /** A player without companions stands in the middle. */
  reloadParty(): void {
    this.dismiss();

    const party = GROUNDS.flatMap(ground => {
      const hero = heroes().getFormationHeroAt(ground.position);
      return hero ? [{ ground, id: hero.heroData.configId }] : [];
    }).sort((a, b) => a.ground.y - b.ground.y);
    for (const { ground, id } of party) {
      this.addHero(ConfigUtil.getField('HERO', id, 'model', id), party.length > 1 ? ground : { x: 0, y: 0 });
    }
  }

  private addHero(figure: number, ground: { x: number; y: number }): void {
    const hero = filled(new HeroAnim(), { x: ground.x, y: ground.y });
    hero.addChild(filled(new Image(SHADOW), { x: -60, y: -15 }));
    hero.playFigure(figure);
    this.heroes.push(this.addChild(hero));
    this.wander(hero, ground);
  }

  /** Stands a while, walks a few steps, and so on. The tweens end with the window. */
  private wander(hero: HeroAnim, ground: { x: number; y: number }): void {
    const x = ground.x + between(-STRAY.x, STRAY.x);
    const y = ground.y + between(-STRAY.y, STRAY.y);
    tween(hero)
      .wait(between(...REST))
      .call(() => {
        hero.scaleX = x < hero.x ? -1 : 1;
        hero.playMove();
      })
      .to({ x, y }, Math.hypot(x - hero.x, y - hero.y) * PACE)
      .call(() => {
        hero.playIdle();
        this.wander(hero, ground);
      });
  }

  private dismiss(): void {
    for (const hero of this.heroes) {
      hero.release();
      UIUtil.removeDisplay(hero);
    }
    this.heroes = [];
  }
}
