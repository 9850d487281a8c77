/** What a single draw has brought. */
import { LuckyResultView } from './LuckyResultView.ts';

export class LuckyResultSingleView extends LuckyResultView {
  constructor() {
    super('LuckyResultSingleSkin');
  }
}
