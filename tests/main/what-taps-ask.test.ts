/** What the windows of the home base ask the server for, where a wrong request would cost the player something. */
import { describe } from 'vitest';
import { BuildConst } from '#data/const/BuildConst';
import { ServerConst } from '#data/const/ServerConst';
import { SystemConst } from '#data/const/SystemConst';
import { asks } from '#tests/players/asks';

const ID = ServerConst.MESSAGE_ID;
/**
 * Every feature counts as open, so no button is missing or locked for that reason.
 */
const open = Object.values(SystemConst.FEATURE_ID);
const role = { level: 60, resource1002: 1e6, resource1021: 1e6, resource1022: 1e6 };
const { ACADEMY, HIRE, MAIN, TECHNOLOGY } = BuildConst.BUILD_KIND;
/**
 * `raised(MAIN, ACADEMY)` gives a list of two buildings, both at level 8.
 */
const raised = (...kinds: number[]) => ({ buildings: kinds.map(type => ({ type, level: 8 })) });

describe('workshops', () => {
  const FLAG = 202_401;
  const state = { [ID.SC_SHUGELIST]: { workshops: [{ type: 1, level: 2 }] } };
  // Taps in order: the first opens a second window, whose name then leads the path of the next
  // button.
  const make = ['workshop1.makeBtn', 'BUILD_WORKSHOP_MAKE_VIEW.makeBtn'];
  const product = { dl_item_tid: 2, df_item_tid: 1, dy_item_tid: FLAG, num: 1 };
  asks('BUILD_WORKSHOP_VIEW', { role, open, state, tap: make }, ID.CS_START_REFINE_REQUEST, product);

  const study = ['workshop1.upgradeBtn', 'BUILD_WORKSHOP_UPGRADE_VIEW.buyGrp.longGrp.buyBtn'];
  asks('BUILD_WORKSHOP_VIEW', { role, open, state, tap: study }, ID.CS_SHUGE_UPREQUEST, { type: 1, year: 2 });
});

describe('a building that is as high as the main building', () => {
  // Both at level 1. The request has to name the building that was tapped and not the main one it
  // is level with.
  const buildings = [MAIN, HIRE].map(type => ({ type, level: 1 }));
  const state = { [ID.SC_BUILD_LIST_DATA]: { buildings } };
  const tap = ['headGrp.upgradeButton', 'BUILD_UPGRADE_INFO_VIEW.upgradeButton'];
  asks('SHANG_ZHEN_VIEW', { role, open, state, tap }, ID.CS_BUILD_LVLUP, { build_id: HIRE });
});

describe('techniques and gathered spirit grow by one level', () => {
  const [TYPE, TECHNIQUE] = [2, 220_021];
  const learned = { type: TYPE, list: [{ itemId: TECHNIQUE, level: 1 }] };
  // The group of type 1 comes first and has no techniques. Tabs and rows count from 0, so
  // `tabBar.1` is the second tab and `list.0` its first technique; staying on the first tab could
  // not lead to type 2.
  const techniques = {
    [ID.SC_BUILD_LIST_DATA]: raised(MAIN, ACADEMY),
    [ID.SC_DONGFU_DATA]: { groups: [{ type: 1 }, learned] },
  };
  const level = ['tabBar.1', 'list.0.upgradeGroup.upgradeButton'];
  const request = { type: TYPE, item_tid: TECHNIQUE };
  asks(
    'BUILD_GONGFA_UI',
    { role, open, state: techniques, tap: level },
    ID.CS_GONGFA_UPSTEP_REQUEST,
    request,
  );

  const spirit = {
    [ID.SC_BUILD_LIST_DATA]: raised(MAIN, TECHNOLOGY),
    [ID.SC_JULINGCHI_STEP_LISTDATA]: { steps: [1, 2].map(type => ({ type, level: 1 })) },
  };
  // The second of two rows at the same level: only the type tells them apart, and it has to be 2.
  const step = 'list.1.upgradeGroup.stepButton';
  asks('BUILD_JULING_UP_STEP', { role, open, state: spirit, tap: step }, ID.CS_JULINGCHI_UPSTEP_REQUEST, {
    type: 2,
  });
});
