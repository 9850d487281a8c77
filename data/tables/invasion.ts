/** The four centres into which the servers join, and the buffs that the invasion between them brings. */
import type { ItemIcon } from '../../art/itemIcons.ts';
import { numbered } from './Rows.ts';
import type { Row, TableData } from './Tables.ts';

interface CentreRow extends Row {
  name: string;
  icon: ItemIcon;
}

interface InvasionBuffRow extends Row {
  name: string;
  icon: ItemIcon;
  text: string;
  /** 1 grows with the official posts of the own centre: the first value is the bonus for each, in hundredths of a per cent. */
  kind: number;
  values?: readonly (readonly number[])[];
}

declare module './Tables.ts' {
  interface Tables {
    /** Keyed by centre. */
    CROSS_INVADE_NAME_FIG: CentreRow;
    CROSS_INVADE_ATT_FIG: InvasionBuffRow;
  }
}

const CENTRES = 4;
export const centreOf = (server: number): number => 1 + (server % CENTRES);

export const tables = {
  CROSS_INVADE_NAME_FIG: numbered([
    { name: '青龙位面', icon: 'wind_essence' },
    { name: '白虎位面', icon: 'silver' },
    { name: '朱雀位面', icon: 'talisman_fire' },
    { name: '玄武位面', icon: 'water' },
  ] satisfies Omit<CentreRow, 'id'>[]),
  CROSS_INVADE_ATT_FIG: numbered([
    {
      ...{ name: '万官来朝', icon: 'seal', kind: 1, values: [[500]] },
      text: '本位面的修士每担任一个三界官职，抵御异界入侵时攻击与生命提升5%，最多30%。',
    },
    { name: '先锋', icon: 'war_token', kind: 2, text: '攻入其他位面后，首次战斗攻击提升10%。' },
    { name: '坚壁', icon: 'iron_bar', kind: 3, text: '守卫本位面时，受到的伤害降低10%。' },
    { name: '破界', icon: 'star_beam', kind: 4, text: '攻击位面核心时，伤害提升15%。' },
    { name: '回春', icon: 'herb', kind: 5, text: '重伤之后，恢复所需的时间缩短三成。' },
    { name: '孤军', icon: 'soul', kind: 6, text: '身处人数最多的位面时，全属性提升8%。' },
  ] satisfies Omit<InvasionBuffRow, 'id'>[]),
} satisfies TableData;
