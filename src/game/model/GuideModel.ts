/** Whether the tutorial is to go on. */
import { BaseModel } from '#core/base/BaseModel';
import { ConfigUtil } from '#core/utils/ConfigUtil';

export class GuideModel extends BaseModel {
  readonly END_STEP = 999_999;
  finished = true;
  active = false;
  currentStep = 0;
  /** The next reward window that closes starts the tutorial. */
  private pendingGuide = false;

  setPendingGuide(pending: boolean): void {
    this.pendingGuide = pending;
  }

  hasPendingGuide(): boolean {
    return this.pendingGuide;
  }

  isGuideFinished(): boolean {
    if (this.finished) return true;
    if (!this.active || this.currentStep === this.END_STEP) return false;
    const step = ConfigUtil.getGuideStep(this.currentStep);
    return !step || step.next === this.END_STEP;
  }
}
