/** All that the battle screen does, by topic. */
import { type Backdrop, backdrop } from './backdrop.ts';
import { type BuffOverview, buffOverview } from './buffOverview.ts';
import { type Campaign, campaign } from './campaign.ts';
import { type Ending, ending } from './ending.ts';
import { type Floating, floating } from './floating.ts';
import { type ForcedEnds, forcedEnds } from './forcedEnds.ts';
import { type IdleBox, idleBox } from './idleBox.ts';
import { type IdleMapScreen, idleMapScreen } from './idleMap.ts';
import { type MainTaskScreen, mainTask } from './mainTask.ts';
import { type Opening, opening } from './opening.ts';
import { type Panels, panels } from './panels.ts';
import { type Popups, popups } from './popups.ts';
import { type Presenting, presenting } from './presenting.ts';
import { type Starting, starting } from './starting.ts';
import { type Stepping, stepping } from './stepping.ts';

export interface Methods
  extends Campaign,
    Starting,
    Opening,
    Stepping,
    Ending,
    ForcedEnds,
    Presenting,
    Panels,
    Backdrop,
    Floating,
    BuffOverview,
    IdleBox,
    IdleMapScreen,
    MainTaskScreen,
    Popups {}

export const methods = [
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
  buffOverview,
  idleBox,
  idleMapScreen,
  mainTask,
  popups,
];
