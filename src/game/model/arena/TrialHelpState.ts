/** How players help each other through the trial before the world maps. */
import { Family } from '#core/base/Family';
import { MessageConst } from '#core/const/MessageConst';
import { tell } from '#core/news';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import type { Reply } from '../Reply.ts';

export type TrialHelpInfo = Reply<'SC_UNIVERSE_HELP_INFO'>;

export class TrialHelpState extends Family {
  trialHelpInfo: TrialHelpInfo | null = null;
  /** A page of those who seek help. */
  trialHelpState: Reply<'SC_UNIVERSE_SEEKER'> | null = null;

  setTrialHelpInfo(info: TrialHelpInfo): void {
    this.trialHelpInfo = info;
  }

  /**
   * The page is replaced whole, never merged with the one before, and is stored before the news
   * goes out, so that whoever listens reads the new one.
   */
  setTrialHelpState(page: Reply<'SC_UNIVERSE_SEEKER'>): void {
    this.trialHelpState = page;
    tell(MessageConst.DEVIL_SEEKER_UPDATE);
  }

  /**
   * A fresh array each time, empty until the info has come; sorting or cutting it leaves the
   * stored reply as it was.
   */
  trialHelpers(): TrialHelpInfo['trials'] {
    return [...(this.trialHelpInfo?.trials ?? [])];
  }

  /**
   * Only the first trial counts, however many there are. Without one the result is 1, which
   * hasTrialHelpBonus takes as no bonus.
   */
  trialHelpMultiplier(): number {
    const [first] = this.trialHelpers();
    return first ? ConfigUtil.getField('UNIVERSE_TRIAL', first.trialId, 'helpMultiplier', 1) : 1;
  }

  hasTrialHelpBonus(): boolean {
    return this.trialHelpMultiplier() > 1;
  }
}
