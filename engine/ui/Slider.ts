/** A progress bar that the player drags; its skin puts a knob at the end of `fill`. */
import { clamp } from '../display/DisplayNode.ts';
import type { NodeEvent, Touch } from '../display/NodeEvent.ts';
import { ProgressBar } from './ProgressBar.ts';

export class Slider extends ProgressBar {
  /** The values lie so far apart. */
  step = 1;

  constructor() {
    super();
    this.childrenTouchable = false;
    this.kit.add('touchBegin', this.follow, this);
    this.kit.add('touchMove', this.follow, this);
  }

  private follow({ data }: NodeEvent<Touch>): void {
    const track = this.fill?.parent;
    // A scroller below must not take the drag away.
    if (!track || !this.stage?.touches.claim(data.id, this)) return;
    const share = clamp(track.fromStage(data.stageX, data.stageY).x / track.width, 0, 1);
    const steps = Math.round((share * (this.max - this.min)) / this.step);
    const value = Math.min(this.max, this.min + steps * this.step);
    if (value === this.value) return;
    this.value = value;
    this.emit('change');
  }
}
