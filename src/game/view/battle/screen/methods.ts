/** All that the battle screen does, by topic. */
import type { MethodsOf } from '#rules/battle/joinTopics';
import { backdrop } from './backdrop.ts';
import { buffOverview } from './buffOverview.ts';
import { campaign } from './campaign.ts';
import { ending } from './ending.ts';
import { floating } from './floating.ts';
import { forcedEnds } from './forcedEnds.ts';
import { idleBox } from './idleBox.ts';
import { idleMapScreen } from './idleMap.ts';
import { mainTask } from './mainTask.ts';
import { opening } from './opening.ts';
import { panels } from './panels.ts';
import { popups } from './popups.ts';
import { preparing } from './preparing.ts';
import { presenting } from './presenting.ts';
import { starting } from './starting.ts';
import { stepping } from './stepping.ts';

/**
 * `as const` keeps this a tuple with each topic's own type, which a plain array would blur into
 * one union of them all. The methods of one topic reach those of another through `this`, so a
 * topic has to stand in this list for its methods to enter the joined type.
 */
export const topics = [
  campaign,
  starting,
  opening,
  stepping,
  ending,
  forcedEnds,
  presenting,
  panels,
  backdrop,
  floating,
  preparing,
  buffOverview,
  idleBox,
  idleMapScreen,
  mainTask,
  popups,
] as const;
/**
 * Derived from the list, so there is no second one to keep in step.
 */
export type Methods = MethodsOf<typeof topics>;
