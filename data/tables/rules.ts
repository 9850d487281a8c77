/** The rules behind the help buttons. A bar ends a line; lines may hold markup. */
import type { TableData } from './Tables.ts';

const key = (text: string) => `<font color="#a34a0e">${text}</font>`;
const rule = (...lines: string[]) => ({ content: lines.join('|') });

export const tables = {
  PLAY_RULE_FIG: {
    /** What heroes do in a team. */
    184: rule(
      `${key('守护')}　站在前排，替队友承受伤害`,
      `${key('治疗')}　为队友回复生命`,
      `${key('辅助')}　扰乱敌人，为队友回复怒气`,
      `${key('输出')}　尽快击倒敌人`,
    ),
    /** Awakening nodes. */
    197: rule(
      '每名红色英雄有六处灵脉，每处只需点亮一次，属性永久生效。',
      `有的灵脉需要${key('通灵花')}，有的需要一名未培养过的同名英雄。`,
      `六处灵脉全部点亮后，英雄可以显现${key('真身')}，成为金色英雄。`,
      '显现真身后，英雄从1级重新修炼，已投入的材料全部返还。',
    ),
    /** Turning heroes into others. */
    198: rule(
      '选择一名未培养过的橙色或红色英雄，花费同心结，可结缘为另一名同品质的英雄。',
      `结果出现后，可以${key('保留')}新的英雄，也可以${key('放弃')}，留下原来的英雄。`,
      '做出选择之前，不能转换其他英雄。花费的同心结不会返还。',
    ),
    /** Attributes. */
    232: rule(
      `${key('攻击')}　决定造成的伤害；${key('物防')}与${key('法防')}减少受到的伤害`,
      `${key('速度')}　决定出手的先后`,
      `${key('命中')}　抵消敌人的闪避；${key('韧性')}抵消敌人的暴击`,
      `${key('控制强度')}　使控制更易生效；${key('控制抗性')}则相反`,
      '怒气积满后，英雄会施放怒气技能。',
    ),
    /** Prayers for souls. */
    5022: rule(
      '每次寻魂从当前的魂位中得到一件物品，魂位越高，所得越好。',
      `寻魂后有机会升至下一魂位，否则回到${key('黄魂')}。`,
      `花费铜贝寻魂；持有${key('祈魂签')}时，用一枚签代替铜贝。`,
      `自动寻魂在到达${key('天魂')}时停止。`,
      '寻得的物品先放在仓库里，最多280件，可以一并收取或出售。',
    ),
  },
} satisfies TableData;
