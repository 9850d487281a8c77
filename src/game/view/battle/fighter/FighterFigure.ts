/** The figure of a fighter. It keeps pace with the battle, tells of its moments, and can be held still. */
import { HeroAnim } from '#game/view/hero/HeroAnim';

export class FighterFigure extends HeroAnim {
  /** Of `ArtConst.MOMENT`. */
  onMoment: ((moment: string) => void) | null = null;

  /** `onReady` does not run for a figure that was let go meanwhile. */
  appear(figure: number, pace: number, onReady: (() => void) | null = null): void {
    this.playFigure(figure, () => {
      this.setPace(pace);
      this.armature?.on('frameEvent', this.tellMoment, this);
      onReady?.();
    });
  }

  /** 1 is as it was drawn. */
  setPace(pace: number): void {
    if (this.armature) this.armature.timeScale = pace;
  }

  can(action: string): boolean {
    return this.armature?.has(action) ?? this.clip?.has(action) ?? false;
  }

  /** From the start, also when it does the same already. */
  act(action: string, onEnd: (() => void) | null = null): void {
    this.action = '';
    this.playAction(action, 1, onEnd);
  }

  /** On the first pose of an action. */
  hold(action: string): void {
    this.action = '';
    this.armature?.stop(action);
    this.clip?.stop(action);
  }

  private tellMoment({ data }: { data: string }): void {
    this.onMoment?.(data);
  }
}
