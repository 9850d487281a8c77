/** The wheel that players fill with single prizes, each of which is won once. */
import { Family } from '#core/base/Family';
import { MessageConst } from '#core/const/MessageConst';
import { activities } from '#core/features';
import { tell } from '#core/news';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import type { RowOf } from '#data/tables/Tables';
import { oddsByWeight, type RateGroup } from '#rules/prices/rateGroups';
import type { Reply } from '../../Reply.ts';

export type PoolPrize = RowOf<'RECHARGE_TURN_FULI_FIG'>;

export const WON = 2;

export class SelfChooseWheelState extends Family {
  selfChooseWheel: Reply<'SC_SELF_CHOOSE_TURN_INFO2'> | null = null;
  /** What lies on its places, and which of them were won. */
  selfChooseOptions: number[] = [];
  selfChooseResults: number[] = [];
  /** What the player is about to choose, in ascending order. */
  selectedChoices: number[] = [];
  /** How many of them are of each tier. The window counts them itself. */
  choiceGroupCounts = [0, 0, 0, 0];

  onSelfChooseWheel(state: Reply<'SC_SELF_CHOOSE_TURN_INFO2'>): void {
    this.selfChooseWheel = state;
    this.selfChooseOptions = [...state.options];
    this.selfChooseResults = [...state.results];
    // A new round begins with the choice of the last one.
    if (state.options[0] !== 0) this.selectedChoices = [...state.options].sort((a, b) => a - b);
    activities().redDots[state.id] = state.spinsLeft > 0;
    activities().rollUpRedDots();
  }

  getPoolPrizes(activity: number): PoolPrize[] {
    return Object.values(ConfigUtil.getTable('RECHARGE_TURN_FULI_FIG') ?? {}).filter(
      row => row.activity === activity,
    );
  }

  /** Of the next turn, by tier: of what is left, and before the choice of whatever may be chosen. */
  oddsOfWheel(activity: number): RateGroup[] {
    const { selfChooseOptions, selfChooseResults } = this;
    const left = selfChooseOptions.filter((option, place) => option > 0 && selfChooseResults[place] !== WON);
    const limits = ConfigUtil.getField('TREASURE_PARAM_FIG', activity, 'tierLimits', []);
    const tiers = limits.map((most, i) => {
      const ofTier = this.getPoolPrizes(activity).filter(({ tier }) => tier === i + 1);
      const prizes = left.length > 0 ? ofTier.filter(({ index }) => left.includes(index)) : ofTier;
      const weight = prizes.reduce((sum, prize) => sum + prize.weight, 0);
      return {
        weight: left.length > 0 ? weight : (weight * most) / prizes.length,
        reward: prizes.map(({ reward }) => reward),
      };
    });
    return oddsByWeight(tiers.filter(({ reward }) => reward.length > 0));
  }

  /** `place` is that in the list of choices, for what was chosen. */
  toggleChoice(prize: number, wasChosen: boolean, place: number): void {
    if (!wasChosen) this.selectedChoices.push(prize);
    else if (place >= 0) this.selectedChoices.splice(place, 1);
    this.selectedChoices.sort((a, b) => a - b);
    tell(MessageConst.SELF_CHOOSE_POP_DATA_CHANGEE);
  }

  /** The first group is 0. */
  setChoiceSlot(count: number, group: number): void {
    this.choiceGroupCounts[group] = count;
  }
}
