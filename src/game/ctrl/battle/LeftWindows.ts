/**
 * The windows that a battle has taken the place of. Its own pictures drive theirs out of memory, so these are fetched again while the
 * player reads the result, and the windows come back whole.
 */
import { SECOND } from '#data/const/time';
import { clock, type DisplayNode, Group, Image, usePicture } from '#engine';

export class LeftWindows {
  private pictures: readonly string[] = [];
  private held: readonly (() => void)[] = [];

  /** They are about to close. */
  note(windows: readonly DisplayNode[]): void {
    this.pictures = [...new Set(windows.flatMap(picturesIn))];
  }

  fetch(): void {
    this.letGo();
    this.held = this.pictures.map(name => usePicture(name, () => {}));
    this.pictures = [];
  }

  /** They are back, and hold their pictures themselves as soon as they show them. */
  returned(): void {
    const { held } = this;
    this.held = [];
    // biome-ignore lint/plugin: in any case, or they stay in memory
    clock.after(SECOND, () => {
      for (const giveBack of held) giveBack();
    });
  }

  private letGo(): void {
    for (const giveBack of this.held) giveBack();
    this.held = [];
  }
}

function picturesIn(node: DisplayNode): string[] {
  if (!node.visible) return [];
  if (node instanceof Image) return node.source ? [node.source] : [];
  return node instanceof Group ? node.children.flatMap(picturesIn) : [];
}
