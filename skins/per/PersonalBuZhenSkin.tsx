/** A player's battle formation: three places in front, three behind them. */
import { Ground } from '../common/panels.tsx';
import { HeroStand } from '../common/stands.tsx';
import { colour, text } from '../common/theme.ts';
import { Window } from '../common/windows.tsx';

const WIDTH = 642;
const HEIGHT = 690;
/** Where the feet of both rows stand. */
const ROWS = [286, 606];
/**
 * Spaced 207 apart around 321, the middle of WIDTH.
 */
const COLUMNS = [114, 321, 528];

/**
 * The group has no size, so x and y are the very point where the feet stand.
 */
const Place = ({ number, x, y }: { number: number; x: number; y: number }) => (
  <group x={x} y={y} width={0} height={0}>
    <HeroStand feet={0} />
    <group id={`figureGrp${number}`} width={0} height={0} />
    <row centerX={0} top={20} height={42} minWidth={130} paddingX={18} alignX="center" alignY="center">
      <Ground />
      <richLabel
        id={`nameLbl${number}`}
        {...text.value}
        size={24}
        color={colour.faint}
        maxWidth={160}
        maxLines={1}
      />
    </row>
  </group>
);

/**
 * Places are numbered row by row from 1: row 1, column 0 gives 3 * 1 + 0 + 1 = 4. They stand
 * outside the clipped group, so its edge does not cut tall figures.
 */
export const PersonalBuZhenSkin = () => (
  <Window title="阵容" height={808}>
    <group width={WIDTH} height={HEIGHT} centerX={0} top={4} clipped clipRadius={14}>
      <image source="bg_battle_1_1_png" centerX={0} centerY={-330} />
    </group>
    {ROWS.map((y, row) => COLUMNS.map((x, column) => <Place number={3 * row + column + 1} x={x} y={y} />))}
  </Window>
);
