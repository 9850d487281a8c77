/** The hub of the arenas: which are open, what waits there, and what they bring. */

import type { ViewId } from '#core/const/ViewConst';
import { arena, common, game } from '#core/features';
import { keepFresh } from '#core/fresh';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { setShown } from '#core/utils/ui/setShown';
import { ArenaConst } from '#data/const/ArenaConst';
import { ON_DARK } from '#data/const/colours';
import { GameConst } from '#data/const/GameConst';
import { PARAMETER } from '#data/const/parameters';
import { type FeatureId, SystemConst } from '#data/const/SystemConst';
import type { NumbersId } from '#data/tables/Parameters';
import type { TextElement } from '#engine';
import { DungeonView } from '../common/bases/DungeonView.ts';
import { SmallItemRenderer } from '../common/cells/SmallItemRenderer.ts';

/**
 * Shows four arena entrances, each joined by index to a group of the skin. `refreshTabs` asks what
 * still bars each feature, and sets lock, grey, red dot, rewards and status from that. A tap goes
 * through `selectTab`, which asks about the feature again before it opens the window. Leaving the
 * hub closes the windows of all four.
 */
const { FEATURE_ID } = SystemConst;
const { NONE, REPORT, ELECT_WAIT, ELECT, FINAL_WAIT, FINAL, RESULT } = ArenaConst.CROSS_STATE;

/** Row of the rules. */
const RULES = 220;
const HIGHLIGHT = ON_DARK.value;
/** Kind of condition: days since the server opened. */
const BY_DAY = 4;

/**
 * Two pieces of text, the second highlighted; without `next` that one is empty.
 */
const line = (text: string, next = ''): TextElement[] => [
  { text },
  { text: next, style: { textColor: HIGHLIGHT } },
];

/** By the state of the contest. */
const contestLines = () => ({
  [NONE]: line('新一届争霸即将开启，', getText('TO_COME')),
  [REPORT]: line('海选进行中，快去抢占擂台'),
  [ELECT_WAIT]: line('海选已经结束，', '等待晋级赛'),
  [ELECT]: line('晋级赛进行中'),
  [FINAL_WAIT]: line('晋级赛已经结束，', '等待总决赛'),
  [FINAL]: line('总决赛进行中'),
  [RESULT]: line('本届争霸已经落幕'),
});

/**
 * What one entrance needs. The status and the red dot are functions, called at each refresh, so
 * that they follow the model.
 */
interface Tab {
  readonly openId: FeatureId;
  /** Parameter with the items that can be won. */
  readonly reward: NumbersId;
  /**
   * Whether something waits there; asked only while the feature is open.
   */
  readonly tipsFunc: () => boolean;
  readonly window: ViewId;
  /**
   * Called for a locked entrance too, where the label is merely hidden, so it has to work before
   * the feature opens.
   */
  readonly status?: () => readonly TextElement[];
}

export interface ArenaMainView extends Skin<'ArenaMainSkin'> {}
export class ArenaMainView extends DungeonView {
  /**
   * These count from 1 in the order of `tabs`, whose indexes start at 0: CROSS is 3 but stands at
   * index 2.
   */
  static readonly TAB = { ARENA: 1, SKY: 2, CROSS: 3, CROSS_WAR: 4 } as const;

  /**
   * The order has to match that of `groups`, as the index alone joins an entrance to its part of
   * the skin and to its tap. A new one needs a group there as well, or the refresh skips it.
   */
  private readonly tabs: readonly Tab[] = [
    {
      openId: FEATURE_ID.ARENA,
      reward: 1862,
      window: 'CARBON_ARENA_VIEW',
      tipsFunc: () => arena().hasArenaChallenges(),
      status: () => line('与同服修士互换名次，每日按名次领奖'),
    },
    {
      openId: FEATURE_ID.ARENA_TIANTI,
      reward: 1859,
      window: 'ARENA_SKY_VIEW',
      tipsFunc: () => arena().hasSkyChallenges(),
      status: seasonEnd,
    },
    {
      openId: FEATURE_ID.CROSS_ARENA,
      reward: 1860,
      window: 'ARENA_CROSS_VIEW',
      tipsFunc: () => arena().hasCrossTodo(),
      // A state without a line gives undefined, which `refreshTabs` turns into an empty text.
      status: () => contestLines()[arena().crossState()],
    },
    {
      openId: FEATURE_ID.SGZC,
      reward: 1861,
      window: 'ARENA_CROSS_WAR_VIEW',
      tipsFunc: () => arena().hasCrossWarChallenges(),
      status: () => line('三大阵营，一决高下'),
    },
  ];

  constructor() {
    super('ArenaMainSkin', RULES);
    for (const [i, group] of this.groups.entries()) {
      group.rewardList.itemRenderer = SmallItemRenderer;
      UIUtil.onTapScale(group.tabBtn, () => this.selectTab(i));
    }
    keepFresh(this, this.refreshTabs);
  }

  private get groups() {
    return [this.tabGrp1, this.tabGrp2, this.tabGrp3, this.tabGrp4];
  }

  override onOpen(): void {
    this.refreshTabs();
  }

  /** The arenas are gone with it. */
  override onExit(): void {
    for (const { window } of this.tabs) GameGlobal.viewer.close(window, true);
  }

  refreshTabs(): void {
    for (const [i, { openId, reward, status, tipsFunc }] of this.tabs.entries()) {
      const group = this.groups[i];
      if (!group) continue;
      // Undefined means that nothing is in the way; anything else brings the text for the lock.
      const barrier = common().barrierTo(openId);
      const isOpen = barrier === undefined;
      UIUtil.setGray(group.tabBtn, !isOpen);
      UIUtil.setRedDot(group, isOpen && tipsFunc(), 10, 20);
      setShown(group.lockGrp, !isOpen);
      group.lockGrp.lockLbl.text = barrier?.text ?? '';
      group.lockGrp.daysLbl.text = isOpen ? '' : daysUntilOpen(openId);
      const items = ConfigUtil.getParam(reward);
      // The parameter holds bare item ids, while the cells take pairs of id and count, so item 501
      // becomes [501, 0].
      group.rewardList.items = items.map(item => [item, 0] as const);
      setShown(group.statusLbl, isOpen);
      group.statusLbl.elements = status?.() ?? [];
    }
  }

  private selectTab(index: number): void {
    const tab = this.tabs[index];
    if (!tab) return;
    // What the last refresh found may no longer hold, so the feature is asked about anew at the
    // tap.
    if (common().isSystemOpen(tab.openId, true)) GameGlobal.viewer.open(tab.window);
  }
}

/** Those of many servers open with the days of the player's own. */
function daysUntilOpen(feature: FeatureId): string {
  // Only the first condition is looked at. With [4, 7] and 5 days since the server opened, the
  // text says that 2 days are left; another kind of condition, or none, gives no text.
  const [condition] = ConfigUtil.getField('SYSTEM_OPEN_FIG', feature, 'conditions', []);
  return condition?.[0] === BY_DAY ? `还有${Number(condition[1]) - game().daysSinceOpen}天` : '';
}

/**
 * The parameter is a pair: the day is an index into the list of names, and the seconds are written
 * as a time of day.
 */
function seasonEnd(): readonly TextElement[] {
  const [day, seconds] = ConfigUtil.getParam(PARAMETER.SKY_SEASON_END);
  return line('赛季结算：', `${GameConst.NAME_LIST_A[day]}${Util.formatClock(seconds)}`);
}
