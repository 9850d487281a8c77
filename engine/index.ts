export { type ColorMatrix, DisplayNode, type Size } from './display/DisplayNode.ts';
export { type Listener, onHandlerError, reportError } from './display/Emitter.ts';
export { Group } from './display/Group.ts';
export type { Align, ColumnLayout, GridLayout, Layout, RowLayout } from './display/layout.ts';
export {
  type ItemTap,
  NodeEvent,
  type NodeEvents,
  type NodeEventType,
  type NodeListener,
  type Touch,
} from './display/NodeEvent.ts';
export { Stage } from './display/Stage.ts';
