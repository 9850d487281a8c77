/** A chapter of the chaotic battle: who waits there, and what the teams can win. */

import { BaseView } from '#core/base/BaseView';
import { carbon } from '#core/features';
import { keepFresh } from '#core/fresh';
import { GameGlobal } from '#core/GameGlobal';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { TextUtil } from '#core/utils/TextUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { unless } from '#game/model/common/Barrier';
import type { ChaoticChapter } from '#game/model/fuben/ChaoticData';
import { showBarrier } from '#game/view/common/parts/showBarrier';
import { SmallItemRenderer } from '../../common/cells/SmallItemRenderer.ts';
import { HeroAnim } from '../../hero/HeroAnim.ts';
import { type ChaoticChallenge, ChaoticChallengeRender } from './ChaoticChallengeRender.ts';

/**
 * Presents one chapter before it is fought: its name, story and boss, what each team can win, and
 * the challenges with their stars. Opening stores the chapter's number and fills in what comes
 * from its config row; refresh then fills in what depends on progress, and is registered with
 * keepFresh as well. Both look the chapter up anew by its number, so the number is all that ties
 * the window to its chapter. The button hands that number on to the choice of teams.
 */
const LOCKED = '通关上一章后开启';

export interface ChaoticBattleInfoView extends Skin<'ChaoticBattleInfoSkin'> {}
export class ChaoticBattleInfoView extends BaseView {
  private readonly figure = new HeroAnim();
  private chapter = 1;

  constructor() {
    super();
    this.skinName = 'ChaoticBattleInfoSkin';
    this.figureGrp.addChild(this.figure);
    this.firstGrp.rewardList.itemRenderer = this.secondGrp.rewardList.itemRenderer = SmallItemRenderer;
    this.challengeList.itemRenderer = ChaoticChallengeRender;
    UIUtil.onTap(this.challengeBtn, this.goOn, this);
    keepFresh(this, this.refresh);
  }

  override onOpen({ chapter }: Pick<ChaoticChapter, 'chapter'>): void {
    this.chapter = chapter;
    const row = carbon().chaoticData?.findChapter(chapter)?.cfg;
    // Without a config row the window keeps its former contents, and refresh is not reached
    // either.
    if (!row) return;
    this.nameLbl.text = `第${chapter}章　${row.name}`;
    this.storyLbl.elements = TextUtil.parseRichText(row.description);
    // Only the first group gives the figure, though a chapter has groups for two battles.
    this.figure.playFigure(ConfigUtil.getGroupBossRow(row.groups[0])?.model ?? 0);
    [this.firstGrp, this.secondGrp].forEach((group, team) => {
      group.rewardList.items = row.rewards[team] ?? [];
    });
    this.refresh();
  }

  override onExit(): void {
    this.figure.release();
  }

  refresh(): void {
    const data = carbon().chaoticData;
    const entry = data?.findChapter(this.chapter);
    if (!entry) return;
    this.challengeList.items = entry.cfg.challenges.map(
      (challenge, i): ChaoticChallenge => ({
        data: challenge,
        chapter: this.chapter,
        index: i + 1,
        state: entry.rewState[i] ?? 0,
      }),
    );
    // A chapter without a record shows neither mark, since undefined is not 1.
    const record = data?.chapterRecords.find(({ chapter }) => chapter === this.chapter);
    this.firstGrp.wonGrp.visible = record?.cleared1 === 1;
    this.secondGrp.wonGrp.visible = record?.cleared2 === 1;
    // Only a definite false from isLocked lifts the barrier, so absent data counts as locked.
    showBarrier(this.challengeBtn, () => unless(data?.isLocked(this.chapter) === false, LOCKED));
  }

  private goOn(): void {
    GameGlobal.viewer.show('CHAOTIC_TEAM_CHOOSE_VIEW', { chapter: this.chapter });
    this.close();
  }
}
