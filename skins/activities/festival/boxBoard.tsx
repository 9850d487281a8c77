/** A board of covered boxes around its centre, and the way through all boards. */
import { ActivityBanner, BelowBanner } from '../../common/activities.tsx';
import { Panel } from '../../common/panels.tsx';
import { BoxBar } from '../../common/stands.tsx';
import { text } from '../../common/theme.ts';

/**
 * The side of a box on the board. Five columns with gaps of 12 come to 5 * 100 + 4 * 12 = 548 in
 * width, so a larger box widens the whole grid.
 */
const BOX = 100;

export const HolidayBoxBoardSkin = () => (
  <skin>
    <ActivityBanner />
    <BelowBanner>
      <Panel ground="ink" left={0} right={0} top={0} height={602}>
        <list id="boxList" centerX={0} top={14} layout={{ kind: 'grid', columns: 5, gapX: 12, gapY: 6 }} />
        <richLabel id="newsLbl" {...text.lightNote} size={20} left={18} bottom={10} />
        <list id="costList" right={12} bottom={4} />
      </Panel>
      <Panel ground="sunken" left={0} right={0} top={612} height={146}>
        <BoxBar id="wayGrp" icon="icon_chest_wood_png" left={14} right={16} top={6} />
      </Panel>
    </BelowBanner>
  </skin>
);

/**
 * The order of the children makes the cover work: `boxImg`, 76 wide, is drawn over the icon of 70
 * and over part of the count, so the prize shows once that image is hidden. `centreLbl` comes last
 * and stays readable above it all. The layers over the frame take no touches, which leaves taps to
 * the box as a whole.
 */
export const BoardBoxSkin = () => (
  <skin width={BOX} height={BOX}>
    <image id="frameImg" source="cell_empty_png" width={BOX} height={BOX} />
    <image id="iconImg" width={70} height={70} centerX={0} centerY={-1} touchable={false} />
    <label id="countLbl" {...text.count} right={10} bottom={8} touchable={false} />
    <image
      id="boxImg"
      source="img_box_png"
      width={76}
      height={76}
      centerX={0}
      centerY={0}
      touchable={false}
    />
    <label id="centreLbl" {...text.name} size={20} centerX={0} centerY={0} touchable={false} />
  </skin>
);
