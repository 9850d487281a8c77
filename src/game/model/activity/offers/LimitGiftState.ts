/** The hub of limited offers: one tab for each way in which activities are shown. */
import { Family } from '#core/base/Family';
import { activities } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { ActivityConst } from '#data/const/ActivityConst';
import type { Reply } from '../../Reply.ts';

const { GROUP, KIND, TAB } = ActivityConst;

type Entry = Reply<'SC_TREASURE_UPDATEINFO'>['entry'];

export interface LimitGiftTab {
  actId: number;
  /** Of `ActivityConst.TAB`. */
  type: number;
  /** Of the pictures of activities. */
  icon: string;
  name: string;
  weight: number;
}

interface ShowTypeEntry {
  actId: number;
  actType: number;
  name: string;
  desc: string;
  banner: string;
  /** Its group. */
  typeIndex: number;
  /** Seconds. */
  startTime: number;
  endTime: number;
  weight: number;
  theme: string;
}

/** Their tabs gather activities of several kinds. */
const GATHERED: Partial<Record<number, Pick<LimitGiftTab, 'icon' | 'name'>>> = {
  [TAB.TURN]: {
    get name() {
      return getText('WELFARE_LUCKY_TURN_TITLE');
    },
    icon: 'wheel',
  },
  [TAB.EXCHANGE_GIFTS_TYPE]: { name: '充值兑换', icon: 'invest' },
};

export class LimitGiftState extends Family {
  // Both by activity, as told last.
  limitGiftStates: Partial<Record<number, Reply<'SC_LIMITEXCHANGE_GROUP'>>> = {};
  entriesById: Partial<Record<number, Entry>> = {};

  setLimitGiftState(state: Reply<'SC_LIMITEXCHANGE_GROUP'>): void {
    this.limitGiftStates[state.actId] = state;
  }

  setEntriesById({ entries }: Reply<'SC_TREASURE_INFO'>): void {
    this.entriesById = {};
    for (const entry of entries) this.updateEntryById({ entry });
  }

  updateEntryById({ entry }: Reply<'SC_TREASURE_UPDATEINFO'>): void {
    this.entriesById[entry.actId] = entry;
  }

  getEntryById(activity: number): Entry | undefined {
    return this.entriesById[activity];
  }

  /** What is shown alike has one tab, named by the first of them. */
  getLimitGiftTabs(): LimitGiftTab[] {
    if (GameGlobal.settings.restricted) return [];
    const tabs = new Map<number, LimitGiftTab>();
    for (const { act_id: actId, cfg } of activities().listOpenActivities()) {
      const { group, kind = 0, listed, name = '', showType: type = 0, tabPicture, weight } = cfg;
      if (listed !== 1 || group !== GROUP.LIMIT_ACTIVITY) continue;
      // The last of these names their tab.
      if (type === TAB.EXCHANGE_GIFTS_TYPE) tabs.delete(type);
      if (tabs.has(type)) continue;
      const icon = tabPicture ?? (kind === KIND.RECHARGE_TYPE ? 'rebate' : 'limit_gift');
      tabs.set(type, { actId, type, weight: weight || actId, ...(GATHERED[type] ?? { icon, name }) });
    }
    const isLast = ({ type }: LimitGiftTab) => Number(type === TAB.EXCHANGE_GIFTS_TYPE);
    return [...tabs.values()].sort((a, b) => b.weight - a.weight || isLast(a) - isLast(b));
  }

  /** The activities behind a tab. */
  getShowTypeEntries(showType: number): ShowTypeEntry[] {
    return activities()
      .listOpenActivities()
      .filter(({ cfg }) => cfg.showType === showType)
      .sort((a, b) => (b.cfg.weight || b.act_id) - (a.cfg.weight || a.act_id))
      .map(({ act_id, cfg, status }) => ({
        actId: act_id,
        actType: cfg.kind ?? 0,
        name: cfg.name ?? '',
        desc: cfg.description ?? '',
        banner: cfg.banner ?? '',
        typeIndex: cfg.group ?? 0,
        startTime: status.startTime,
        endTime: status.endTime,
        weight: cfg.weight || act_id,
        theme: cfg.theme ?? '',
      }));
  }

  /** Something waits behind a tab of the hub. Others show their activities in the same ways. */
  hasShowTypeRedDot(showType: number): boolean {
    return this.getShowTypeEntries(showType).some(
      ({ actId, typeIndex }) => typeIndex === GROUP.LIMIT_ACTIVITY && activities().hasActivityRedDot(actId),
    );
  }
}
