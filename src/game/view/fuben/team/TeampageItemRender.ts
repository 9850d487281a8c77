/** A level of the dungeon for teams, and who waits there. */

import { carbon, carbonCtrl } from '#core/features';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { setShown } from '#core/utils/ui/setShown';
import { CarbonConst } from '#data/const/CarbonConst';
import { ItemRenderer } from '#engine';
import type { TeamLevelEntry } from '#game/model/fuben/TeamState';
import { SmallItemRenderer } from '../../common/cells/SmallItemRenderer.ts';
import { HeroAnim } from '../../hero/HeroAnim.ts';

/** One after the other, and one for all high chapters. */
const SCENES = ['land_eagle_soul_png', 'land_tiger_soul_png', 'land_dragon_soul_png'];
const HIGH_SCENE = 'land_turtle_soul_png';
/** The rewards of the first victory. */
const [TO_BE_EARNED, EARNED] = ['首通', '已领'];

/**
 * Merged with the class below, so the type checker counts the skin's parts, such as figureGrp and
 * rewardList, as its members. It is a type alone and adds nothing when the code runs.
 */
export interface TeampageItemRender extends Skin<'TeamLevelSkin'> {}
export class TeampageItemRender extends ItemRenderer<TeamLevelEntry> {
  private readonly figure = new HeroAnim();

  constructor() {
    super();
    // Comes before the rest, because the next lines already reach for parts of the skin.
    this.skinName = 'TeamLevelSkin';
    this.figureGrp.addChild(this.figure);
    this.rewardList.itemRenderer = SmallItemRenderer;
    UIUtil.onTap(this, this.ask, this);
  }

  protected override onData(): void {
    const { chapter, group, level, rowRewards } = this.data;
    const { isCleared, isLocked } = carbon().teamLevelState(this.data);
    this.levelLbl.text = `第${level}关`;
    // Levels take the three scenes in turn: level 3 gives (3 - 1) % 3 = 2, the dragon, and level 4
    // gives 0, the eagle again. Above PLAIN_TEAM_CHAPTERS the level no longer matters.
    this.sceneImg.source =
      chapter > CarbonConst.PLAIN_TEAM_CHAPTERS ? HIGH_SCENE : (SCENES[(level - 1) % SCENES.length] ?? '');
    this.rewardList.items = rowRewards;
    UIUtil.setGray(this.rewardList, isCleared);
    setShown(this.clearedGrp, isCleared);
    this.firstLbl.text = isCleared ? EARNED : TO_BE_EARNED;
    this.lockImg.visible = isLocked;
    UIUtil.setGray(this.figureGrp, isLocked);
    const boss = ConfigUtil.getGroupBossRow(group);
    if (boss) this.figure.playFigure(boss.model);
  }

  protected override onExit(): void {
    // The figure was made by this cell and not by the skin, so the cell itself gives it up.
    this.figure.release();
  }

  private ask(): void {
    const { chapter, level } = this.data;
    // The lock is worked out anew at the tap and not remembered from onData, so a tap on a locked
    // level sends nothing.
    if (!carbon().teamLevelState(this.data).isLocked)
      carbonCtrl().joinTeam(chapter, level, CarbonConst.TEAM_JOIN.LIST);
  }
}
