/** What makes a node a member of the display tree: its parent, its listeners, its coming and going. */
import type { DisplayNode } from './DisplayNode.ts';
import { Emitter, type Listener } from './Emitter.ts';
import type { Group } from './Group.ts';
import { NodeEvent, type NodeEvents, type NodeEventType, type NodeListener } from './NodeEvent.ts';
import type { Stage } from './Stage.ts';

/** State of the classes that windows extend is `#private`, so that windows can use any name for their own. */
export abstract class TreeNode {
  parent: Group | null = null;
  stage: Stage | null = null;

  readonly #listeners = new Emitter();
  /** Engine: the kit's own listeners. They run first, and game code neither sees nor drops them. */
  readonly kit = new Emitter();
  /** The added event has been told and the removed event is still owed. */
  #entered = false;

  /** There are no other members than display nodes. */
  get #self(): DisplayNode {
    return this as unknown as DisplayNode;
  }

  // ---- events

  on<K extends NodeEventType>(type: K, listener: NodeListener<K>, receiver?: unknown): void {
    this.#listeners.add(type, listener, receiver);
    this.listensTo(type);
  }

  once<K extends NodeEventType>(type: K, listener: NodeListener<K>, receiver?: unknown): void {
    this.#listeners.add(type, listener, receiver, true);
    this.listensTo(type);
  }

  off<K extends NodeEventType>(type: K, listener: NodeListener<K>, receiver?: unknown): void {
    this.#listeners.remove(type, listener, receiver);
  }

  /** Somebody needs to hear of `type` from now on. */
  protected listensTo(type: NodeEventType): void {
    if (type === 'frame') this.stage?.watchFrames(this);
  }

  hasListener(type: NodeEventType): boolean {
    return this.#listeners.has(type) || this.kit.has(type);
  }

  /** The listeners that game code has added. */
  gameListeners(): readonly Listener[] {
    return this.#listeners.all();
  }

  removeAllListeners(): void {
    this.#listeners.removeAll();
  }

  /** Tells this node's listeners. */
  emit<K extends NodeEventType>(type: K, data?: NodeEvents[K]): void {
    if (this.hasListener(type)) this.#deliver(new NodeEvent(type, this.#self, data));
  }

  /** Tells this node's listeners and then those of its parents, until one stops it. Code may send taps this way. */
  bubble<K extends NodeEventType>(type: K, data: NodeEvents[K]): void {
    const event = new NodeEvent(type, this.#self, data);
    for (const node of this.lineage()) {
      node.#deliver(event);
      if (event.stopped) return;
    }
  }

  #deliver(event: NodeEvent): void {
    event.currentTarget = this.#self;
    this.kit.deliver(event.type, event);
    this.#listeners.deliver(event.type, event);
  }

  /** Engine: this node, its parent, and so on up. */
  lineage(): DisplayNode[] {
    const line: DisplayNode[] = [];
    for (let node: DisplayNode | null = this.#self; node; node = node.parent) line.push(node);
    return line;
  }

  // ---- stage

  /** The nodes below this one; groups have them. */
  get nodes(): readonly DisplayNode[] {
    return [];
  }

  /** Takes the node off its parent; it can be added again. */
  removeFromParent(): void {
    this.parent?.removeChild(this.#self);
  }

  /** Engine: the subtree has come on the stage. All of it knows the stage before the first listener runs. */
  enterStage(stage: Stage): void {
    this.setStage(stage);
    this.#tellAdded();
  }

  /** Engine: the subtree is leaving; parents and stage are still set. False when a listener has brought it back. */
  leaveStage(): boolean {
    this.stage?.touches.nodeLeaves(this.#self);
    this.#tellRemoved();
    return !this.#entered;
  }

  /** Engine: the subtree belongs to `stage` from here on. */
  setStage(stage: Stage | null): void {
    this.stage = stage;
    for (const node of this.nodes) node.setStage(stage);
  }

  /** Handlers may change the tree: a node tells only what it still owes, and only to those still below it. */
  #tellAdded(): void {
    if (this.#entered || !this.stage) return;
    this.#entered = true;
    if (this.hasListener('frame')) this.stage.watchFrames(this);
    this.entering();
    this.emit('added');
    for (const node of [...this.nodes]) if (node.parent === this.#self) node.#tellAdded();
  }

  #tellRemoved(): void {
    if (this.#entered) {
      this.#entered = false;
      this.leaving();
      this.emit('removed');
    }
    for (const node of [...this.nodes]) {
      if (this.#entered) return;
      if (node.parent === this.#self) node.#tellRemoved();
    }
  }

  /** Kinds of nodes take what they need only on the stage (pictures) here, before the added event. */
  protected entering(): void {}

  /** And give it back here, before the removed event: its listeners may add the node again. */
  protected leaving(): void {}
}
