/** The tabs of the hubs that gather activities, and the pictures in which each of them dresses. */
import { Family } from '#core/base/Family';
import { MessageConst } from '#core/const/MessageConst';
import { activities, carbon, common, game } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { tell } from '#core/news';
import { LocalDataUtil } from '#core/utils/LocalDataUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { ActivityConst } from '#data/const/ActivityConst';
import { ArtConst } from '#data/const/ArtConst';
import { type FeatureId, SystemConst } from '#data/const/SystemConst';
import { assets, type Image } from '#engine';
import type { GroupMember } from './OpenActivityState.ts';
import { DOT } from './RedDotState.ts';

const { GROUP, KIND } = ActivityConst;
const { FEATURE_ID } = SystemConst;

export interface ActivityTab {
  /** The kind of the activity; 0 for a tab that gathers several. */
  type: number;
  /** Of its group. */
  typeIndex: number;
  actId: number;
  name: string;
  /** Seconds; 0 for what does not end. */
  startTime: number;
  endTime: number;
  weight: number;
  /** Of `ActivityConst.TAB`: the panel that shows it. */
  showtype: number;
  img: string;
}

/** A hub of activities: its group, and how it is shown. */
interface HubEntry {
  name: string;
  type: number;
  icon: string;
}

/** They have one tab together, in which each activity has a tab of its own. */
const GATHERED: Partial<Record<number, { name: string; picture: string }>> = {
  [ActivityConst.TAB.SHOWCASE]: {
    get name() {
      return getText('SHOWCASE_HALL');
    },
    picture: 'showcase',
  },
};

/** Groups with a name of their own in the list of hubs, while one of their activities runs. */
const FURTHER_HUBS = [
  [GROUP.REACHARGE_TREE, '摇钱树'],
  [GROUP.LUCKY_TURN, '转盘'],
  [GROUP.RECHARGE_GIFT, '充值礼'],
  [GROUP.SUPER_DISCOUNT, '特惠'],
] as const;

/** Themes that several festivals share: `theme_1` and so on. Each dresses every kind of activity. */
const SHARED_THEME = 'theme_';
const SHARED_THEME_LENGTH = SHARED_THEME.length + 1;
const PLAIN_THEME = 'plain';
const HOLIDAY_ICON = 'holiday';

const existing = (picture: string): string => (assets.has(picture) ? picture : '');

function tabOf({ act_id, cfg, status }: GroupMember): ActivityTab {
  return {
    type: cfg.kind ?? 0,
    typeIndex: cfg.group ?? 0,
    actId: act_id,
    name: cfg.name ?? '',
    startTime: status.startTime,
    endTime: status.endTime,
    weight: cfg.weight || act_id,
    showtype: cfg.showType ?? 0,
    img: UIUtil.activityIcon(cfg.tabPicture ?? ''),
  };
}

/** Of no single activity of the table. */
const fixedTab = (tab: Pick<ActivityTab, 'name' | 'typeIndex'> & Partial<ActivityTab>): ActivityTab => ({
  ...{ type: 0, actId: 0, startTime: 0, endTime: 0, weight: 0, showtype: 0, img: '' },
  ...tab,
});

/** The welfare of every day; time online counts on the first day of a server only. */
const welfareTabs = (): ActivityTab[] =>
  (
    [
      [KIND.SIGN_TYPE, DOT.SIGN_IN, 'WELFARE_SIGN'],
      [KIND.TASK_TYPE, DOT.TARGET, 'WELFARE_TARGET_TITLE'],
      [KIND.ONLINE_REWARD_TYPE, DOT.ONLINE, 'WELFARE_ONLINE_REWARD'],
    ] as const
  )
    .filter(([, actId]) => actId !== DOT.ONLINE || game().daysSinceOpen <= 1)
    .map(([type, actId, name]) => fixedTab({ typeIndex: GROUP.TARGET, type, actId, name: getText(name) }));

const isOpen = (feature: FeatureId) => common().isSystemOpen(feature);

const exploitTabs = (): ActivityTab[] => {
  const tab = { typeIndex: GROUP.EXPLOIT_COIN, type: KIND.EXPLOIT, actId: ActivityConst.BUILTIN_ACT_ID };
  return isOpen(FEATURE_ID.EXPLOIT) ? [fixedTab({ ...tab, name: getText('EXPLOIT_COIN') })] : [];
};

/** Of equal weight, the later activity comes first. */
const heaviestFirst = (a: ActivityTab, b: ActivityTab): number => b.weight - a.weight || b.actId - a.actId;

export class TabState extends Family {
  /** Found once: the button keeps its picture when the festival changes. */
  holidayButtonIcon = '';

  getGroupTabs(group: number): ActivityTab[] {
    if (group === GROUP.EXPLOIT_COIN) return exploitTabs();
    if (group === GROUP.LOOKING)
      return activities()
        .getLookingTabs()
        .map(({ actId, kind: type, name }) => fixedTab({ typeIndex: group, type, actId, name }));
    if (group === GROUP.RECHARGE_VIP)
      return activities()
        .getRechargeVipTabs()
        .map(tab => fixedTab({ typeIndex: group, ...tab }));
    const tabs = group === GROUP.TARGET ? welfareTabs() : [];
    this.appendConfiguredTabs(tabs, group);
    return tabs;
  }

  /** Activities with a banner of their own are not among them. */
  appendConfiguredTabs(tabs: ActivityTab[], group: number): void {
    const members = activities()
      .listOpenActivities()
      .filter(({ cfg }) => cfg.group === group && !cfg.banner);
    tabs.push(...members.map(tabOf));
    tabs.sort(heaviestFirst);
  }

  /** Whoever asks for them has their red dots counted as well. */
  getHubEntries(): HubEntry[] {
    const { hideActivities, restricted, showExtraEntries, simpleMode } = GameGlobal.settings;
    const sells = showExtraEntries && !Util.beforeStageLimit(carbon().getCurrentStageId());
    const shows = !restricted && !hideActivities;
    const counts = shows && isOpen(FEATURE_ID.ACTIVITY);
    if (counts) activities().hubCountingEnabled = true;
    const running = new Set(
      activities()
        .listOpenActivities()
        .map(({ cfg }) => cfg.group),
    );
    const hubs: (readonly [type: number, isThere: unknown, name: string, picture: string])[] = [
      [GROUP.TARGET, true, '福利', 'invest'],
      [GROUP.RECHARGE_VIP, sells, '贵宾', 'vip'],
      [GROUP.EXPLOIT_COIN, isOpen(FEATURE_ID.EXPLOIT), getText('EXPLOIT_COIN'), 'recharge'],
      ...FURTHER_HUBS.map(([type, name]) => [type, counts && running.has(type), name, 'limit_gift'] as const),
      [GROUP.LOOKING, shows && isOpen(FEATURE_ID.LOOKING), getText('WELFARE_TREASURE_HUNT'), 'showcase'],
    ];
    return hubs
      .slice(0, simpleMode && restricted ? 1 : undefined)
      .filter(([, isThere]) => isThere)
      .map(([type, , name, picture]) => ({ type, name, icon: UIUtil.activityIcon(picture) }));
  }

  getGroupTabsByShowType(group: number): ActivityTab[] {
    const tabs: ActivityTab[] = [];
    for (const member of activities().listOpenActivities()) {
      const { group: ownGroup, showType = 0 } = member.cfg;
      if (ownGroup !== group) continue;
      const gathered = GATHERED[showType];
      if (!gathered) tabs.push(tabOf(member));
      else if (!tabs.some(({ showtype }) => showtype === showType))
        tabs.push(
          fixedTab({
            typeIndex: group,
            name: gathered.name,
            showtype: showType,
            img: UIUtil.activityIcon(gathered.picture),
          }),
        );
    }
    return tabs.sort((a, b) => b.weight - a.weight);
  }

  getActivitiesOfShowType(showType: number): (ActivityTab & { actType: number })[] {
    return activities()
      .listOpenActivities()
      .filter(({ cfg }) => cfg.showType === showType)
      .map(member => ({ ...tabOf(member), actType: member.cfg.kind ?? 0 }))
      .sort((a, b) => b.weight - a.weight);
  }

  // ---- pictures

  /** Empty for an activity without a theme. */
  getActivityBannerRes(activity: number): string {
    const { kind = 0, theme = '' } = activities().getActivityConfig(activity) ?? {};
    if (theme === '') return '';
    const names = theme.includes(SHARED_THEME)
      ? `${theme}_${kind}`
      : theme === PLAIN_THEME
        ? `${kind}`
        : theme;
    return `${ArtConst.ACTIVITY_BANNER}${names}${ArtConst.IMAGE}`;
  }

  setActivityBanner(image: Image, activity: number): void {
    const banner = this.getActivityBannerRes(activity);
    if (banner !== '') image.source = banner;
  }

  setActivityBackground(image: Image, activity: number): void {
    const { theme = '' } = activities().getActivityConfig(activity) ?? {};
    const background = existing(`${ArtConst.ACTIVITY_BACKGROUND}${theme}${ArtConst.IMAGE}`);
    if (background !== '') image.source = background;
  }

  getActivityTitleRes(activity: number): string {
    const { theme = '' } = activities().getActivityConfig(activity) ?? {};
    return existing(`${ArtConst.ACTIVITY_TITLE}${theme}${ArtConst.IMAGE}`);
  }

  /** A picture of its own, that of the place where treasures are dug, or else that of its kind. */
  getHolidayTabIcon(activity: number): string {
    const { kind = 0, theme = '', treasure = 0 } = activities().getActivityConfig(activity) ?? {};
    const pictureOf = (name: string | number) => existing(UIUtil.activityIcon(`holiday_${name}`));
    const place = activities().treasureKindIndex(treasure);
    return (theme && pictureOf(theme)) || (place && pictureOf(`${kind}_${place}`)) || pictureOf(kind);
  }

  getHolidayButtonIcon(): string {
    if (this.holidayButtonIcon !== '') return this.holidayButtonIcon;
    const names = activities()
      .getOpenHolidayActivities()
      .flatMap(({ act_id, cfg: { theme = '' } }) => {
        const shared = theme.indexOf(SHARED_THEME);
        const sharedTheme = shared < 0 ? '' : theme.slice(shared, shared + SHARED_THEME_LENGTH);
        return [theme, sharedTheme, `${act_id}`];
      });
    this.holidayButtonIcon =
      names.map(UIUtil.activityIcon).find(picture => assets.has(picture)) ??
      UIUtil.activityIcon(HOLIDAY_ICON);
    return this.holidayButtonIcon;
  }

  // ---- what is new

  /** Only what has begun today is news. */
  isActivitySeen(activity: number): boolean {
    const { startTime } = activities().openActivities[activity] ?? {};
    if (startTime === undefined || !Util.isToday(startTime * 1000)) return true;
    return seenActivities().includes(activity);
  }

  markActivitySeen(activity: number): void {
    const seen = seenActivities();
    if (seen.includes(activity)) return;
    LocalDataUtil.setRoleValue('TZ_PLAT_SHOW_IDS', [...seen, activity]);
    tell(MessageConst.INVEST_PLAN_DATA_CHANGE);
  }
}

const seenActivities = (): number[] => LocalDataUtil.getRoleValue<number[]>('TZ_PLAT_SHOW_IDS', []);
