/** Gifts of which the player chooses a part, and the window to choose it in. */
import { texts } from '#data/texts/shared';
import { ItemIcon } from '../../common/cells.tsx';
import { Ground, Heading } from '../../common/panels.tsx';
import { space, text } from '../../common/theme.ts';
import { Window } from '../../common/windows.tsx';
import { Actions, Content, Row } from '../../game-common/rows.tsx';

/**
 * What the gift always holds stands before the plus sign, and the slots the player fills stand
 * after it. `actionBtn` has no label here, so its text must be set at run time.
 */
export const CustomGiftRowSkin = () => (
  <Row height={166}>
    <Content>
      <label id="titleLbl" {...text.value} />
      <row gap={10} alignY="center">
        <list id="fixedList" />
        <label {...text.name} text="+" />
        <list id="slotList" layout={{ kind: 'row', gap: 10 }} />
      </row>
    </Content>
    <Actions>
      <label id="limitLbl" {...text.note} />
      <button id="actionBtn" skin="SmallGoldButton" width={148} />
    </Actions>
  </Row>
);

/**
 * The plus sign lies over the icon and has its own id, so it can be hidden once the slot is
 * filled. It takes no touches, so a tap on it still reaches the slot.
 */
export const GiftSlotSkin = () => (
  <skin width={96} height={96}>
    <ItemIcon size={96} />
    <image id="emptyImg" source="btn_add_png" centerX={0} centerY={0} touchable={false} />
  </skin>
);

/**
 * Each entry of `poolList` is one pool. The confirm button stands outside the scroller, which ends
 * 104 above the bottom, and stays within reach however many pools there are.
 */
export const CustomSelectGiftSkin = () => (
  <Window title="自选奖励" height={900}>
    <label {...text.note} text={texts.TAP_CHOOSES_HOLD_SHOWS} centerX={0} top={0} />
    <scroller id="poolScroller" left={0} right={0} top={40} bottom={104}>
      <list id="poolList" percentWidth={100} layout={{ kind: 'column', gap: space.near }} />
    </scroller>
    <button id="confirmBtn" skin="GoldButton" label="确定" centerX={0} bottom={0} minWidth={220} />
  </Window>
);

/**
 * The width follows the list but does not fall below 600. The height comes from the heading, the
 * row of items and the paddings.
 */
export const GiftPoolSkin = () => (
  <skin
    percentWidth={100}
    minWidth={600}
    layout={{
      kind: 'column',
      gap: space.near,
      alignX: 'center',
      paddingTop: 14,
      paddingBottom: 18,
    }}
  >
    <Ground />
    <Heading id="nameLbl" />
    <list id="itemList" layout={{ kind: 'row', gap: 18 }} />
  </skin>
);
