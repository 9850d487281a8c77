/** A node of a run's map, with the grade that it was passed with. */
import type { RowOf } from '#data/tables/Tables';
import { Component } from '#engine';

export type RunNode = RowOf<'ROUGE_FIG'>;

export interface MeatPigeonBattleFlagItemRender extends Skin<'RogueNodeSkin'> {}
export class MeatPigeonBattleFlagItemRender extends Component {
  readonly node: RunNode;

  constructor(node: RunNode, grade: number) {
    super();
    this.node = node;
    this.skinName = 'RogueNodeSkin';
    this.flagImg.source = grade ? 'rogue_node_done_png' : `rogue_node_${node.kind}_png`;
    this.gradeImg.source = grade ? `rogue_grade_${grade}_png` : '';
  }
}
