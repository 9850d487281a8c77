/** What each fighter of a battle has done. */
import { texts } from '#data/texts/shared';
import { Badge, GrowthStars, Panel } from '../common/panels.tsx';
import { colour, text } from '../common/theme.ts';
import { Window } from '../common/windows.tsx';
import type { Elements } from '../elements/elements.ts';
import { FighterHead, Opponents } from './sides.tsx';

/**
 * Size of a row; each half takes 321, with no space kept between them.
 */
const ROW = { width: 642, height: 158 };
/**
 * Size of a head. The column with the deeds starts 26 further right, at 118.
 */
const HEAD = 92;
/** The full length, with the track's edges. */
const BAR = 168 + 8;

/** What has been done, and below it the share in what the side has done. */
const Deed = ({ id, fill }: { id: string; fill: string }) => (
  <group id={id} width={BAR} height={35}>
    <label id="textLbl" {...text.note} color={colour.ink} left={0} bottom={8} />
    <image source="bar_paper_track_png" left={0} right={0} bottom={0} height={10} />
    <image id="fillImg" source={`bar_thin_${fill}_png`} left={4} bottom={2} height={6} />
  </group>
);

/**
 * `won` and `lost` name the window's state in which each badge appears. They are names to compare,
 * not results.
 */
const Outcome = ({ won, lost }: { won: string; lost: string }) => (
  <row>
    <Badge text="胜" colour="jade" only={won} />
    <Badge text="负" only={lost} />
  </row>
);

/**
 * The window is in one of two states, seen from the first side. The second `Outcome` gets the
 * names swapped: in the state `won` the first side shows the badge for a victory and the other the
 * one for a defeat.
 */
export const BattleInfoSkin = () => (
  <Window title={texts.BATTLE_COUNTS} height={1160} states={['won', 'lost']}>
    <Opponents beside={[<Outcome won="won" lost="lost" />, <Outcome won="lost" lost="won" />]} />
    <scroller left={0} right={0} top={64} bottom={0}>
      <list id="rowList" layout={{ kind: 'column', gap: 8 }} />
    </scroller>
  </Window>
);

/**
 * The deeds run from 118 to 294 of the 321, so a wider `BAR` soon reaches the other half. The fill
 * of a deed has no width here; it has to be set from the share, with 168 as the whole, so a share
 * of one half gives 84. The name is limited to the same width as the bars below it.
 */
const Half = (group: Elements['group']) => (
  <group width={ROW.width / 2} height={ROW.height} {...group}>
    <column left={14} centerY={0} gap={4} alignX="center">
      <group width={HEAD} height={HEAD}>
        <FighterHead size={HEAD} />
        <row id="mvpGrp" height={32} paddingX={10} left={-8} top={-12} alignX="center">
          <image source="badge_jade_png" inFlow={false} left={0} right={0} top={0} bottom={0} />
          <label {...text.count} size={20} text="MVP" centerY={-1} />
        </row>
      </group>
      <GrowthStars size={20} height={20} />
    </column>
    <column left={HEAD + 26} centerY={0} gap={0}>
      <label id="nameLbl" {...text.value} size={24} maxWidth={BAR} maxLines={1} />
      <Deed id="damageBar" fill="red" />
      <Deed id="injuredBar" fill="gold" />
      <Deed id="cureBar" fill="jade" />
    </column>
  </group>
);

/** Two fighters against each other. */
export const BattleInfoRowSkin = () => (
  <skin {...ROW}>
    <Panel left={0} right={0} top={0} bottom={0} />
    <Half id="ownHalf" />
    <Half id="enemyHalf" x={ROW.width / 2} />
  </skin>
);
