/** What the heroes earn on their way: the window that gives it out, and the quick journey. */
import { Ground, Panel } from '../common/panels.tsx';
import { colour, space, text } from '../common/theme.ts';
import { FlowDialog } from '../common/windows.tsx';

/**
 * Shared by the box of earnings and the rows of rates, so that their edges line up in the window.
 */
const WIDTH = 560;
/**
 * Of each column at the foot. Two of them and the gap of 40 make 540, which fits into `WIDTH`.
 */
const FOOT = 250;

/**
 * Both windows show their gains in this box, each through its own `rewardList`. The least height
 * keeps the box open while the list is empty or low, so the window does not collapse around it.
 */
const Earnings = () => (
  <column width={WIDTH} minHeight={152} paddingY={16} alignX="center" alignY="center">
    <Ground of="sunken" />
    <list id="rewardList" layout={{ kind: 'row', gap: 14 }} />
  </column>
);

/**
 * Above the quick button, a note and the costs share one place in a group of fixed height:
 * whichever is shown, the button does not move. Whoever drives the window has to leave one of the
 * two empty or hidden. The two columns differ in height and are aligned at their ends, which keeps
 * both buttons on one line.
 */
export const GuajiInfoSkin = () => (
  <FlowDialog title="游历收益" gap={space.edge}>
    <list id="rateList" layout={{ kind: 'column', gap: space.near }} />
    <column gap={space.near} alignX="center">
      <richLabel id="timeLbl" {...text.body} size={26} />
      <Earnings />
    </column>
    <row gap={40} alignY="end">
      <column width={FOOT} gap={space.tight} alignX="center">
        <label id="hoursLbl" {...text.note} />
        <group height={48} minWidth={FOOT}>
          <label id="noteLbl" {...text.value} size={24} color={colour.enough} centerX={0} centerY={0} />
          <list id="costList" layout={{ kind: 'row' }} centerX={0} centerY={0} />
        </group>
        <button id="quickBtn" skin="JadeButton" label="快速游历" minWidth={220} />
      </column>
      <column width={FOOT} gap={space.near} alignX="center">
        <label id="statusLbl" {...text.note} />
        <button id="claimBtn" skin="GoldButton" label="领取收益" minWidth={220} />
      </column>
    </row>
  </FlowDialog>
);

/**
 * The name takes the width between icon and rate, which pushes the rate to the right edge, so the
 * rates of all rows end at the same place. The panel needs no `inFlow={false}` here, because the
 * skin itself lays nothing out in a flow.
 */
export const GuajiInfoItemSkin = () => (
  <skin width={WIDTH} height={72}>
    <Panel left={0} right={0} top={0} bottom={0} />
    <row left={16} right={20} top={0} bottom={0} gap={space.near} alignY="center">
      <image id="iconImg" width={52} height={52} />
      <label id="nameLbl" {...text.body} percentWidth={100} maxLines={1} />
      <label id="rateLbl" {...text.value} size={24} />
    </row>
  </skin>
);

/**
 * Here the count and the costs are separate lines of the flow, so both can show at once, unlike
 * the note and the costs in `GuajiInfoSkin`. The button has no label of its own; it must be given
 * one from outside.
 */
export const GuajiQuickSkin = () => (
  <FlowDialog title="快速游历">
    <label {...text.body} text="腾云驾雾，即刻获得以下收益" />
    <Earnings />
    <label id="countLbl" {...text.note} />
    <list id="costList" layout={{ kind: 'row' }} />
    <button id="buyBtn" skin="GoldButton" minWidth={220} />
  </FlowDialog>
);

/** From the middle of the chest. */
const SPARKLES = [
  [-30, -24],
  [-8, -36],
  [18, -30],
  [32, -8],
  [-34, 4],
  [6, -14],
] as const;

/** Beside the way of the heroes: how long the earnings have piled up. */
export const IdleBoxSkin = () => (
  <skin width={204} height={88}>
    <image source="panel_pill_png" left={34} right={0} centerY={2} height={66} />
    <group id="chestGrp" x={46} y={44} />
    <image id="moreImg" source="icon_coins_png" x={0} y={50} width={36} height={36} />
    <image id="fewImg" source="icon_coin_png" x={60} y={56} width={30} height={30} />
    <group id="sparkleGrp" x={46} y={44} touchable={false}>
      {SPARKLES.map(([x, y]) => (
        <image source="img_sparkle_png" x={x - 12} y={y - 12} alpha={0} />
      ))}
    </group>
    <label id="timeLbl" {...text.lightValue} size={24} centerX={42} top={18} />
    <group id="barGrp" x={100} y={54} width={88} height={10}>
      <image source="bar_thin_track_png" left={-2} right={-2} top={-2} bottom={-2} />
      <image id="fillImg" source="bar_thin_gold_png" />
      <image id="endImg" source="img_sparkle_png" centerY={0} />
    </group>
  </skin>
);
