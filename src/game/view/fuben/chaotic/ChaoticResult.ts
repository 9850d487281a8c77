/** The tasks of the team that has won a chaotic battle, for the window of its result. */
import { carbon } from '#core/features';
import { Component } from '#engine';
import type { BattleResult } from '#game/ctrl/battle/battlePlans';
import { ChaoticTaskDesRender } from './ChaoticTaskDesRender.ts';

export interface ChaoticResult extends Skin<'ChaoticResultSkin'> {}
export class ChaoticResult extends Component {
  /** After the chapter, the values are 0 or 1 for the team and the tasks that it has done. */
  constructor({ values: [chapter = 0, team = 0, ...done] }: BattleResult) {
    super();
    this.skinName = 'ChaoticResultSkin';
    this.taskList.itemRenderer = ChaoticTaskDesRender;
    const tasks = carbon().chaoticData?.chapterTaskLists(chapter)[team] ?? [];
    this.taskList.items = tasks.map((id, i) => ({ id, state: done.includes(i + 1) }));
  }
}
