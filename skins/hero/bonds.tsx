/** Bonds: heroes that become others, and what is given for heroes and silk. */
import { Empty, Panel } from '../common/panels.tsx';
import { PageTabs } from '../common/tabs.tsx';
import { space, text } from '../common/theme.ts';
import { Window } from '../common/windows.tsx';
import type { Elements } from '../elements/elements.ts';

/**
 * Inner width that the camp tabs and the exchange rows share. The two columns of heroes add up to
 * it as well.
 */
const WIDTH = 642;
/**
 * Width of one hero cell. Two of them, the gap of 4 and the padding of 4 on each side give 630 + 4
 * + 8 = 642, exactly WIDTH; a wider cell would overflow the list.
 */
const CELL = 315;

/**
 * The group below the tabs starts empty. The change and exchange pages are bound to all four sides
 * of whatever holds them, so they take its size without a height of their own.
 */
export const HeroBoundSkin = () => (
  <Window title="羁绊" height={1150}>
    <PageTabs id="tabBar" />
    <group id="contentGrp" left={0} right={0} top={96} bottom={0} />
  </Window>
);

/**
 * The question mark lies over the portrait and both are visible at first, so code has to hide the
 * one that does not apply. The group takes no position, which is why the list cell wraps it in
 * another.
 */
const Head = () => (
  <group id="headGrp" width={100} height={100}>
    <image id="frameImg" width={100} height={100} />
    <image id="headImg" width={76} height={76} centerX={0} centerY={-1} />
    <label id="unknownLbl" {...text.blow} text="?" centerX={0} centerY={0} />
  </group>
);

/** A hero of the change: the one who goes, or the one who comes. */
const Card = ({ id }: { id: string }) => (
  <column id={id} width={230} gap={4} alignX="center">
    <Head />
    <row gap={4} alignY="center">
      <image id="campImg" width={34} height={34} />
      <richLabel id="nameLbl" {...text.name} size={26} wrap={false} />
    </row>
    <label id="levelLbl" {...text.note} height={28} />
  </column>
);

/**
 * Details and hint share the upper panel and fill the same room, so only one of them should be
 * visible: the hint until a hero is chosen, then the details. The arrow is turned by a quarter
 * around its middle, which is what the pivot is for. The tabs at 380 leave 14 below the panel, and
 * the list takes all the height from 468 down.
 */
export const BoundChangeSkin = () => (
  <skin left={0} right={0} top={0} bottom={0}>
    <Panel left={0} right={0} top={0} height={366}>
      <group id="detailGrp" left={0} right={0} top={0} bottom={0}>
        <row centerX={0} top={20} gap={34} alignY="center">
          <Card id="sourceGrp" />
          <image source="more_below_png" rotation={-90} pivotX={20} pivotY={14} />
          <Card id="resultGrp" />
        </row>
        <button id="helpBtn" skin="HelpButton" right={8} top={8} />
        <richLabel id="priceLbl" {...text.body} centerX={0} bottom={116} wrap={false} />
        <row centerX={0} bottom={16} gap={space.row}>
          <button id="discardBtn" skin="QuietButton" label="放弃" />
          <button id="changeBtn" skin="JadeButton" label="结缘" />
          <button id="keepBtn" skin="GoldButton" label="保留" />
        </row>
      </group>
      <column id="hintGrp" centerX={0} centerY={0} gap={space.row} alignX="center">
        <image source="nothing_here_png" />
        <label {...text.note} text="从下方选择一名英雄，为其另结新缘" />
      </column>
    </Panel>
    <tabBar id="campBar" itemSkin="TopTab" layout={{ kind: 'row', gap: 6 }} width={WIDTH} top={380} />
    <Panel ground="sunken" left={0} right={0} top={468} bottom={0}>
      <scroller left={0} right={0} top={8} bottom={8}>
        <list
          id="heroList"
          virtual
          layout={{ kind: 'grid', columns: 2, gapX: 4, gapY: 8, paddingLeft: 4, paddingRight: 4 }}
        />
      </scroller>
      <Empty text="没有可以转换的英雄" />
    </Panel>
  </skin>
);

/**
 * The portrait of 100 has 12 above and below it in the 124. The level stops at 118 + 130 = 248 to
 * leave room for the tick; the name has no such limit and gets 165 up to the edge.
 */
export const BoundChangeItemSkin = () => (
  <skin width={CELL} height={124}>
    <Panel left={0} right={0} top={0} bottom={0} />
    <group left={10} top={12} width={100} height={100}>
      <Head />
    </group>
    <image id="campImg" width={34} height={34} x={114} y={18} />
    <richLabel id="nameLbl" {...text.name} size={24} wrap={false} x={150} y={18} />
    <label id="levelLbl" {...text.note} x={118} y={64} maxWidth={130} maxLines={1} />
    <checkBox id="checkBox" skin="Tick" right={8} bottom={4} />
  </skin>
);

/**
 * The whole page scrolls as one column. Its list has no fixed height and grows with the trades.
 */
export const BoundExchangeSkin = () => (
  <skin left={0} right={0} top={0} bottom={0}>
    <scroller left={0} right={0} top={0} bottom={0}>
      <list id="tradeList" layout={{ kind: 'column', gap: space.near }} />
    </scroller>
  </skin>
);

/**
 * Children are put between the picture and the count, so the count stays readable on top of them.
 * The attributes of the caller are spread last and can therefore replace the size of 120.
 */
const Slot = ({ id, children, ...group }: { id: string } & Elements['group']) => (
  <group id={id} width={120} height={120} {...group}>
    <image source="cell_empty_png" />
    <image id="frameImg" />
    <image id="iconImg" width={88} height={88} centerX={0} centerY={-1} />
    {children}
    <richLabel id="countLbl" {...text.count} right={12} bottom={9} wrap={false} />
  </group>
);

/**
 * The parts are placed by hand from left to right: cost from 20 to 140, its switch at 150, the
 * arrow at 290, gain from 342 to 462. A longer label on the switch has to end before the arrow.
 * Only the cost has a plus sign, as it is the side that players fill themselves.
 */
export const BoundExchangeItemSkin = () => (
  <skin width={WIDTH} height={168}>
    <Panel left={0} right={0} top={0} bottom={0} />
    <Slot id="costGrp" left={20} centerY={0}>
      <image id="emptyImg" source="btn_plus_png" width={56} height={56} centerX={0} centerY={0} />
    </Slot>
    <button id="switchBtn" skin="SmallQuietButton" label="更换" left={150} centerY={0} />
    <image source="more_below_png" rotation={-90} pivotX={20} pivotY={14} left={290} centerY={0} />
    <Slot id="gainGrp" left={342} centerY={0} />
    <button id="exchangeBtn" skin="SmallGoldButton" label="兑换" right={20} centerY={0} />
  </skin>
);
