/** Somebody to fight in the sky arena. */

import { arena, arenaCtrl, battles } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { codeText } from '#core/getText';
import { UIUtil } from '#core/utils/UIUtil';
import { setShown } from '#core/utils/ui/setShown';
import { ArenaConst } from '#data/const/ArenaConst';
import { ItemRenderer } from '#engine';
import type { ArenaOpponentData } from '#game/model/arena/records';
import { warning, warnUnless } from '#game/model/common/Barrier';
import { openProfile } from '#game/view/common/parts/openProfile';
import { keepBarrier } from '#game/view/common/parts/showBarrier';
import { isSkyRobot } from '#game/view/common/rows/people';
import { HeadCircleItem } from '../../common/parts/HeadCircleItem.ts';
import { strengthText } from '../../common/parts/StrengthNote.ts';
import { HeroAnim } from '../../hero/HeroAnim.ts';
import { militarySign, militaryTitle } from './militaryRank.ts';

/** States of an opponent. */
const { BEATEN, LOST_TO, OPEN } = ArenaConst.RIVAL;
/** Code of the text. */
const NONE_LEFT = 100;
const ROBOT = '这是守关傀儡，没有资料可看';

/**
 * The first reason wins: with 0 challenges left the player reads about that, and the battle's own
 * barrier is asked for only when challenges remain.
 */
const barrierToFight = () =>
  warnUnless(arena().skyChallengesLeft > 0, codeText(NONE_LEFT)) ?? warning(battles().barrierToBegin());

export interface ArenaSkyItemRenderer extends Skin<'ArenaSkyItemSkin'>, ItemRenderer<ArenaOpponentData> {}
/**
 * One opponent with name, rank, figure and the outcome so far. Data fills the labels and starts
 * the figure; leaving the stage releases the figure, and coming back starts it again from the same
 * data.
 */
export class ArenaSkyItemRenderer extends ItemRenderer<ArenaOpponentData> {
  private readonly head: HeadCircleItem;
  private readonly figure = new HeroAnim();

  constructor() {
    super();
    this.skinName = 'ArenaSkyItemSkin';
    this.figureGrp.addChild(this.figure);
    // The arrow function looks at the data only when tapped, so the head can be made before there
    // is any opponent.
    this.head = new HeadCircleItem(this.headGrp, () => this.onHeadTap());
    UIUtil.onTap(this.fightBtn, this.onChallengeTap, this);
    keepBarrier(this.fightBtn, barrierToFight);
  }

  protected override onData(): void {
    const { challengeState, figureClass, figureKind, headFrame, headId, level, militaryRank, name, power } =
      this.data;
    this.nameLbl.text = name;
    this.levelLbl.text = `${level}级`;
    this.strengthLbl.text = strengthText(power);
    // A rank of 0 is shown as rank 1, in the title and in the sign alike.
    this.rankLbl.text = militaryTitle(militaryRank || 1);
    this.signImg.source = militarySign(militaryRank || 1);
    // The three parts exclude each other, as each compares the same state with another value. A
    // state that is none of the three hides them all.
    setShown(this.lostGrp, challengeState === LOST_TO);
    setShown(this.fightBtn, challengeState === OPEN);
    setShown(this.beatenGrp, challengeState === BEATEN);
    this.head.setHeadFrom(headId, figureKind, figureClass, headFrame);
    this.showFigure();
  }

  protected override onEnter(): void {
    // The figure was released when the row left the stage, so it has to be started again. On the
    // first entry there may be no data yet; then onData does it.
    if (this.data) this.showFigure();
  }

  protected override onExit(): void {
    this.figure.release();
  }

  private showFigure(): void {
    const { figureClass, figureKind, headId } = this.data;
    // A head id of 0 falls back to the model for the opponent's kind and class.
    this.figure.playFigure(headId || UIUtil.roleModelId(figureKind, figureClass));
  }

  private onChallengeTap(): void {
    const { name, roleId } = this.data;
    // The rank before the fight is remembered only if the request reports success, so that
    // ArenaSkyView can compare it with the rank afterwards.
    if (arenaCtrl().requestSkyArenaChallenge(roleId, name)) arena().rememberSkyRank();
  }

  private onHeadTap(): void {
    const { roleId } = this.data;
    // Robots have no profile to open; the tap gets a message in its place.
    if (!isSkyRobot(roleId)) openProfile(roleId, 0);
    else GameGlobal.tips.refuse(ROBOT);
  }
}
