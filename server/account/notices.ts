/** What the publisher tells all players before they enter. */
import { tables } from '../../data/tables/activity/activities.ts';
import type { Feature } from '../world/Feature.ts';
import { contacts } from './Contacts.ts';

/** Accounts that enter closed servers. */
export const TESTERS = ['tester'];

/**
 * The innermost destructuring takes only the first hour and minute pair of each opening. Minutes
 * are padded to two digits and hours are not, so openings that begin at [9, 5] and [20, 30] become
 * 9:05与20:30.
 */
const bossHours = tables.ACTIVITY_TIME_FIG[1].openTimes
  .map(([[hour, minute]]) => `${hour}:${`${minute}`.padStart(2, '0')}`)
  .join('与');

/**
 * Put together once when the module loads, so the hours in it stay as they were then.
 */
const notice = `<font color="#c35c17"><b>亲爱的仙友：</b></font>
欢迎来到九霄！新服「凤栖梧桐」现已开启，快来与仙友结伴，共赴仙途。

<font color="#c35c17"><b>新服活动</b></font>
一、八日登录：每日登录领取招贤令与仙玉。
二、首领集结：每日${bossHours}，世界首领现身。
三、仙盟初立：加入仙盟，捐献与讨伐叛军皆可得盟贡。
四、见面好礼：在设置中输入兑换码 <b>YUNDU888</b>，领取仙玉与铜贝。

<font color="#c35c17"><b>温馨提示</b></font>
请勿轻信代练、代充等信息，谨防上当受骗。`;

export const notices = {
  questions: {
    notices: () => ({
      version: 1,
      title: '云渡九霄公告',
      notice,
      number: contacts.players,
      VipNum: contacts.service,
      VipNumWx: contacts.group,
      closeNotice: '服务器正在维护，完成后即刻开放，请仙友稍候。',
      whitelist: TESTERS,
    }),
  },
} satisfies Feature;
