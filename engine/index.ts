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
export { clock, type Timer } from './time/Clock.ts';
export { type Ease, type EaseName, ease } from './time/ease.ts';
export {
  stopAllTweens,
  stopTweens,
  stopTweensDeep,
  type Tween,
  tween,
  tweenTargets,
} from './time/Tween.ts';
