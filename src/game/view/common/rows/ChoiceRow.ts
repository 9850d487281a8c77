/** One of several pools of prizes, of which the player picks one: the chosen one shows what is in it, and its chances. */
import { UIUtil } from '#core/utils/UIUtil';
import { ItemRenderer } from '#engine';
import { ChanceRenderer } from '../cells/ChanceRenderer.ts';
import type { ItemPair } from '../cells/ItemCell.ts';

export interface ChoiceRecord {
  readonly title: string;
  readonly options: readonly { readonly name: string; readonly rewards: readonly ItemPair[] }[];
  /** Index of the option; -1 while none is chosen. */
  readonly chosen: number;
}

export interface ChoiceRow<Data> extends Skin<'ChoiceRowSkin'>, ItemRenderer<Data> {}
export abstract class ChoiceRow<Data> extends ItemRenderer<Data> {
  private options: ChoiceRecord['options'] = [];

  constructor() {
    super();
    this.skinName = 'ChoiceRowSkin';
    this.rewardList.itemRenderer = ChanceRenderer;
    UIUtil.onChange(this.optionList, this.onChosen, this);
  }

  protected abstract describe(record: Data): ChoiceRecord;
  protected abstract choose(record: Data, option: number): void;

  protected override onData(): void {
    const { title, options, chosen } = this.describe(this.data);
    this.options = options;
    this.titleLbl.text = title;
    this.optionList.items = options;
    this.optionList.selectedIndex = chosen;
    this.showRewards();
  }

  private onChosen(): void {
    this.showRewards();
    this.choose(this.data, this.optionList.selectedIndex);
  }

  private showRewards(): void {
    const option = this.options[this.optionList.selectedIndex];
    this.rewardList.items = option?.rewards ?? [];
    this.hintLbl.visible = !option;
  }
}
