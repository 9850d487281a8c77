/** What some places on the board of an activity bring, and what it takes to hold them. */
import { getText } from '#core/getText';
import { rankText } from '../common/cells/rankText.ts';
import { type RankReward, RechargeRankRewardRender } from './RechargeRankRewardRender.ts';

type Place = RankReward & { readonly need?: number };

export interface PlaceRewardRender<Reward extends Place>
  extends Skin<'PlaceRewardSkin'>,
    RechargeRankRewardRender<Reward> {}
export abstract class PlaceRewardRender<Reward extends Place> extends RechargeRankRewardRender<Reward> {
  constructor() {
    super('PlaceRewardSkin');
  }

  /** Of places that not everybody can hold. */
  protected abstract condition(need: number): string;

  protected override onData(): void {
    super.onData();
    const { need, rank } = this.data;
    const place = `第${rankText(rank)}名`;
    this.needLbl.text = need ? `${place} ${this.condition(need)}` : place;
  }

  protected override needText(_need: number): string {
    return getText('EXTRA_REWARD');
  }
}
