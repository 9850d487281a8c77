/** One tier of the wheel: several groups of prizes, of which the player chooses one. */
import { activities } from '#core/features';
import type { WheelOption } from '#game/model/activity/festival/SelfChooseTurnState';
import { type ChoiceRecord, ChoiceRow } from '#game/view/common/rows/ChoiceRow';

/**
 * Shows the options of one tier and marks the chosen one. A pick is written to
 * selfChooseTurnChoices, the draft that TurnSelfChoosePopView fills on opening and sends on
 * confirming.
 */
export class TurnSelfChooseItemRenderer extends ChoiceRow<readonly WheelOption[]> {
  protected describe(options: readonly WheelOption[]): ChoiceRecord {
    const [{ activity, tier, tierTitle } = { activity: 0, tier: 1, tierTitle: '' }] = options;
    const chosen = activities().selfChooseTurnChoices[activity]?.[tier - 1];
    return { title: tierTitle, options, chosen: options.findIndex(({ option }) => option === chosen) };
  }

  protected choose([first]: readonly WheelOption[], option: number): void {
    const choices = first && activities().selfChooseTurnChoices[first.activity];
    // Tiers and options count from 1, arrays from 0: in tier 2 a tap on the third option, index 2,
    // stores 3 at index 1.
    if (choices) choices[first.tier - 1] = option + 1;
  }
}
