/** What listeners of display nodes receive. */
import type { DisplayNode } from './DisplayNode.ts';

/** One occurrence of an event; `bubbles` events travel on to the parents of the target. */
export class NodeEvent<Data = unknown> {
  readonly type: string;
  readonly target: DisplayNode;
  /** The node whose listener is running. */
  currentTarget: DisplayNode;
  readonly data: Data;
  stopped = false;

  constructor(type: string, target: DisplayNode, data: Data) {
    this.type = type;
    this.target = target;
    this.currentTarget = target;
    this.data = data;
  }

  /** Keeps the event from the parents; the other listeners of this node still run. */
  stopPropagation(): void {
    this.stopped = true;
  }
}

/** A touch or a mouse press, in points of the stage. */
export interface Touch {
  /** Tells two fingers apart: 0 or 1. */
  readonly id: number;
  readonly stageX: number;
  readonly stageY: number;
}

/** A turn of the mouse wheel, in points of the stage. */
export interface Wheel {
  readonly stageX: number;
  readonly stageY: number;
  readonly deltaX: number;
  readonly deltaY: number;
}

/** A list entry that was tapped. */
export interface ItemTap<Item = unknown> {
  readonly index: number;
  readonly item: Item;
}

/** Event type to the data that it carries. */
export interface NodeEvents {
  /** The node came on the stage, or left it; `stage` and `parent` can be read in both. */
  added: undefined;
  removed: undefined;
  /** Once a frame while the node is on the stage. */
  frame: undefined;
  /** The node's width or height has changed. */
  resize: undefined;
  touchBegin: Touch;
  /** Told to the node on which the touch began, wherever the finger is now. */
  touchMove: Touch;
  /** The finger was lifted over the node. */
  touchEnd: Touch;
  /** The system took the touch away (a call, a gesture of the phone, a scroller that began to scroll). */
  touchCancel: Touch;
  /** A touch that began on the node was lifted elsewhere. */
  releaseOutside: Touch;
  /** Lifted where it began. Comes after `touchEnd`. */
  tap: Touch;
  wheel: Wheel;
  /** The player changed a selection, a text or a value; a change by code fires nothing. */
  change: undefined;
  /** The player has typed. Bubbles, so that a window hears all its fields. */
  typed: undefined;
  /** The player tapped a list entry, also the selected one. */
  itemTap: ItemTap;
  /** The player tapped a link of a rich label; the data is its target. */
  link: string;
  /** A scroller moved, by hand or by code; and came to rest after a touch. */
  scroll: undefined;
  scrollEnd: undefined;
  focus: undefined;
  blur: undefined;
  /** An animation has played as often as it was asked to; `loop` fires at the end of each single round. */
  complete: undefined;
  loop: undefined;
  /** A named frame of an animation was reached. */
  frameEvent: string;
  /** The stage: the page came to the front, or went to the back, where no frames run. */
  activate: undefined;
  deactivate: undefined;
  /** A picture given by name or address has arrived. */
  loaded: undefined;
}

export type NodeEventType = keyof NodeEvents;
export type NodeListener<K extends NodeEventType> = (event: NodeEvent<NodeEvents[K]>) => void;
