/** The root of everything shown: its size, the order of a frame, and the drawing. */
import type { DisplayNode } from './DisplayNode.ts';
import { Group } from './Group.ts';

export class Stage extends Group {
  /** Something visible has changed since the last drawing. */
  needsDrawing = true;
  /** Frames a second; faster displays are held back to it. */
  frameRate = 60;

  private readonly frameNodes = new Set<DisplayNode>();

  constructor(width: number, height: number) {
    super();
    this.width = width;
    this.height = height;
    this.setStage(this);
  }

  /** Engine: `node` wants to hear of every frame. */
  watchFrames(node: DisplayNode): void {
    this.frameNodes.add(node);
  }

  /** Engine: tells the nodes that asked for it; those added meanwhile wait for the next frame. */
  tellFrame(): void {
    for (const node of [...this.frameNodes]) {
      if (node.stage === this && node.hasListener('frame')) node.emit('frame');
      else this.frameNodes.delete(node);
    }
  }
}
