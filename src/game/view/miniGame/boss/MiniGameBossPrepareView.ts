/** Where the player picks up to five heroes for a level of the boss game. */

import { BaseView } from '#core/base/BaseView';
import { GameGlobal } from '#core/GameGlobal';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { unless } from '#game/model/common/Barrier';
import { keepBarrier } from '#game/view/common/parts/showBarrier';
import { HeroAnim } from '../../hero/HeroAnim.ts';
import { standBetweenBars } from '../../main/barInsets.ts';
import { adviceFor, type BossHero, type BossLevel, heroesOf, MOST_HEROES } from './bossLevels.ts';
import { heroSlots } from './heroSlots.ts';
import { type HeroChoice, MiniGameBossHeroItem } from './MiniGameBossHeroItem.ts';

/**
 * Keeps the choice as a list of hero ids and redraws the hero list, the count and the figures on
 * the field from it. Opening with a level empties the choice; a list item reports back through its
 * toggle callback, which replaces the list and refreshes. The start button turns the ids into rows
 * and hands them, with the level, to the battle view.
 */
export interface MiniGameBossPrepareView extends Skin<'BossPrepareSkin'> {}
export class MiniGameBossPrepareView extends BaseView {
  override hasMask = false;

  private level: BossLevel | null = null;
  private heroes: readonly BossHero[] = [];
  /** In the order in which they were chosen. */
  private chosen: readonly number[] = [];
  private readonly figures: HeroAnim[];
  private readonly boss = new HeroAnim();

  constructor() {
    super();
    this.skinName = 'BossPrepareSkin';
    this.heroList.itemRenderer = MiniGameBossHeroItem;
    // Figure i shows chosen[i], so there must be as many slots as MOST_HEROES allows: five and
    // five.
    this.figures = heroSlots(this.fieldGrp).map(slot => slot.addChild(new HeroAnim()));
    this.fieldGrp.bossGrp.addChild(this.boss).scaleX = -1;
    UIUtil.onTap(this.startBtn, this.start, this);
    keepBarrier(this.startBtn, () => unless(this.chosen.length > 0, '请先选择英雄'));
  }

  override applySafeArea(): void {
    standBetweenBars(this);
  }

  override onOpen(level: BossLevel): void {
    this.level = level;
    this.heroes = heroesOf(level);
    this.chosen = [];
    this.hintLbl.text = `${adviceFor(level)}（长按查看）`;
    const boss = ConfigUtil.getRow('MONSTER_FIG', level.boss);
    if (boss) this.boss.playFigure(boss.model);
    this.refresh();
  }

  override onExit(): void {
    for (const figure of [this.boss, ...this.figures]) figure.release();
  }

  private refresh(): void {
    const { chosen } = this;
    this.heroList.items = this.heroes.map(
      (row): HeroChoice => ({
        row,
        isChosen: chosen.includes(row.hero),
        toggle: () => this.toggle(row.hero),
      }),
    );
    this.countLbl.text = `${chosen.length}/${MOST_HEROES}`;
    // Goes over the figures and not over the choice, so that places left empty are hidden too.
    // With 7 and 9 chosen, dropping 7 moves 9 to the first place and clears the second.
    for (const [i, figure] of this.figures.entries()) {
      const model = ConfigUtil.getField('HERO', chosen[i] ?? 0, 'model', 0);
      if (model) figure.playFigure(model);
      else figure.visible = false;
    }
  }

  private toggle(hero: number): void {
    const { chosen } = this;
    // With five chosen, neither branch runs for a sixth hero, and the choice stays as it was.
    if (chosen.includes(hero)) this.chosen = chosen.filter(other => other !== hero);
    else if (chosen.length < MOST_HEROES) this.chosen = [...chosen, hero];
    this.refresh();
  }

  private start(): void {
    const { chosen, heroes, level } = this;
    if (!level) return;
    // Starts from the ids to keep the order of choosing; filtering the heroes alone would give the
    // order of the level's table.
    const team = chosen.flatMap(id => heroes.filter(({ hero }) => hero === id));
    this.closeThen(() => GameGlobal.viewer.open('MINI_GAME_BOSS_BATTLE', level, team));
  }
}
