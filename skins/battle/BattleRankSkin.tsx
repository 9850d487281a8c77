/** Who has hurt the boss most, beside the battle with it. */
import { texts } from '#data/texts/shared';
import { Panel } from '../common/panels.tsx';
import { space, text } from '../common/theme.ts';
import type { Elements } from '../elements/elements.ts';

/**
 * Width of one line. The skin is 32 wider, 312 in all, so that the column keeps its padding at
 * both sides.
 */
const WIDTH = 280;

const entry = { size: 22, color: 0xffffff, stroke: 3, strokeColor: 0x331a14 } as const;

/**
 * The name takes whatever width the rank and the damage leave and stays on one line, so a long
 * name cannot push the damage out. The given attributes come last and override those set here.
 */
const Line = (row: Elements['row']) => (
  <row width={WIDTH} height={24} gap={space.tight} alignY="center" {...row}>
    <label id="rankLbl" {...entry} width={30} />
    <label id="nameLbl" {...entry} percentWidth={100} maxLines={1} />
    <label id="damageLbl" {...entry} />
  </row>
);

/**
 * The panel is out of the flow: it fills the ground behind the column without adding to its
 * height. The foot row stands outside the list, so it stays below however many entries the list
 * has.
 */
export const BattleRankSkin = () => (
  <skin width={WIDTH + 32}>
    <column gap={4} paddingX={space.row} paddingTop={10} paddingBottom={12}>
      <Panel ground="ink" inFlow={false} left={0} right={0} top={0} bottom={0} />
      <label {...text.lightNote} text={texts.DAMAGE_RANKS} />
      <label id="emptyLbl" {...text.caption} text={texts.NOBODY_STRUCK} />
      <list id="topList" layout={{ kind: 'column' }} />
      <Line id="footRow" />
    </column>
  </skin>
);

/**
 * Wraps the same line as the foot row, so a change to its columns reaches both and they stay
 * aligned.
 */
export const BattleRankRowSkin = () => (
  <skin width={WIDTH} height={24}>
    <Line />
  </skin>
);
