/** Gifts that are offered to one player for a while: a tab with a number for each. */
import { texts } from '#data/texts/shared';
import { Badge, Panel, RowGround } from '../../common/panels.tsx';
import { space, text } from '../../common/theme.ts';
import { FlowFrame } from '../../common/windows.tsx';
import { field } from '../../elements/jsx-runtime.ts';

/**
 * Side of a square tab and also the height of the scroller around the tabs, so they fill it
 * exactly. Four tabs with three gaps of 10 make 4 * 72 + 30 = 318, which is the scroller's width;
 * a change here needs a new width there.
 */
const TAB = 72;

/**
 * figureGrp is a mere point in the banner, 16 above its lower edge: what is put in is placed from
 * there and shrunk to 0.62. It comes after bannerImg, so the figure stands in front of it. The
 * blocks have fixed heights, so a missing note or badge does not shift the buy button. That button
 * has no label of its own and needs one set.
 */
export const SpecialGiftSkin = () => (
  <skin percentWidth={100} percentHeight={100}>
    <FlowFrame size="window" title={texts.LIMITED_GIFTS} width={702} gap={space.row}>
      <row left={0} gap={space.tight} alignY="center">
        <button id="prevBtn" skin="PreviousButton" />
        <scroller id="tabScroller" direction="horizontal" width={318} height={TAB}>
          <tabBar id="tabBar" itemSkin="GiftTab" layout={{ kind: 'row', gap: 10 }} />
        </scroller>
        <button id="nextBtn" skin="NextButton" />
      </row>
      <group left={0} right={0} height={200}>
        <image id="bannerImg" left={0} right={0} top={0} bottom={0} />
        <group
          id="figureGrp"
          width={1}
          height={1}
          x={500}
          y={184}
          scaleX={0.62}
          scaleY={0.62}
          touchable={false}
        />
      </group>
      <group left={6} right={6} height={70}>
        <row gap={space.near} alignY="center">
          <label id="nameLbl" {...text.heading} />
          <group id="newGrp">
            <Badge text="新" />
          </group>
          <Badge id="worthLbl" text="" />
        </row>
        <label id="noteLbl" {...text.note} bottom={0} />
      </group>
      <Panel ground="sunken" left={0} right={0} height={140}>
        <list id="rewardList" centerX={0} centerY={0} layout={{ kind: 'row', gap: space.row }} />
      </Panel>
      <group left={6} right={6} height={30}>
        <label id="countLbl" {...text.body} left={0} />
        <richLabel id="timeLbl" {...text.body} right={0} />
      </group>
      <button id="buyBtn" skin="GoldButton" minWidth={240} />
    </FlowFrame>
  </skin>
);

/**
 * The tab bar finds this skin by the string GiftTab. The label has no variant for the selected
 * state, so it looks the same in both.
 */
export const GiftTab = () => (
  <skin states={['up', 'selected']} width={TAB} height={TAB}>
    <RowGround source="panel_note_png" />
    <label {...text.name} text={field('name')} centerX={0} centerY={0} />
  </skin>
);
