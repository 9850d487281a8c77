/** The panels for those who pay: jade, the super VIP, and horcruxes for recharging. */
import { texts } from '#data/texts/shared';
import { ActivityBanner, BelowBanner } from '../../common/activities.tsx';
import { Ground, Panel, Seal } from '../../common/panels.tsx';
import { colour, space, text } from '../../common/theme.ts';
import { Products } from '../../recharge/ChargeSkin.tsx';

/**
 * The whole panel is the shared product block placed at the top edge, so a change to Products
 * shows here as well.
 */
export const FirstRechargeThreeSkin = () => (
  <skin>
    <Products top={0} />
  </skin>
);

/**
 * One id yields two labels: day becomes dayLbl for the words on the left and dayNumLbl for the
 * figure on the right. Code that fills them relies on this pattern. With tops of 12 and 58 the two
 * lines leave 6 between them and end at 98 in a panel 110 high.
 */
const Condition = ({ id, top }: { id: string; top: number }) => (
  <group left={24} right={24} top={top} height={40}>
    <label id={`${id}Lbl`} {...text.body} left={0} centerY={0} />
    <label id={`${id}NumLbl`} {...text.value} color={colour.heading} right={0} centerY={0} />
  </group>
);

/** While the publisher has named nobody to turn to, the reward takes the place of the contacts. */
export const SuperVipSkin = () => (
  <skin states={['contacts', 'reward']}>
    <image source="act_banner_super_vip_png" left={0} right={0} top={0} height={210} />
    <Panel left={0} right={0} top={222} height={110}>
      <Condition id="day" top={12} />
      <Condition id="total" top={58} />
    </Panel>
    <Panel ground="sunken" left={0} right={0} top={344} height={284} states={{ reward: { height: 390 } }}>
      <label
        id="benefitLbl"
        {...text.value}
        size={24}
        centerX={0}
        top={18}
        states={{ reward: { top: 96 } }}
      />
      <richLabel id="wayLbl" {...text.note} centerX={0} top={54} />
      <list id="contactList" left={16} right={16} top={94} layout={{ kind: 'column', gap: 8 }} />
    </Panel>
    <Seal id="reachedGrp" text={texts.REACHED} centerX={60} top={234} />
    <group left={0} right={0} top={638} height={96} states={{ reward: { left: 20, right: 20, top: 526 } }}>
      <list id="rewardList" left={8} centerY={0} layout={{ kind: 'row', gap: 10 }} />
      <button id="claimBtn" skin="GoldButton" label="领取大礼" right={8} centerY={2} />
      <Seal id="takenGrp" text={texts.CLAIMED} right={30} centerY={0} />
    </group>
  </skin>
);

/**
 * The value is held to one line and at most 330 wide, so it ends at 130 + 330 = 460 at the latest
 * and a long one does not run on beneath the copy button.
 */
export const SuperVipItemSkin = () => (
  <skin percentWidth={100} height={84}>
    <Ground />
    <label id="nameLbl" {...text.note} left={20} centerY={0} />
    <label id="valueLbl" {...text.value} left={130} centerY={0} maxLines={1} maxWidth={330} />
    <button id="copyBtn" skin="SmallJadeButton" label="复制" right={10} centerY={2} />
  </skin>
);

/**
 * BelowBanner sets the area, so the zeros of the scroller count from that area and not from the
 * top of the skin. The scrolling happens here alone; the reward lists inside the suits have no
 * scroller of their own.
 */
export const HorcruxWelfareSkin = () => (
  <skin>
    <ActivityBanner />
    <BelowBanner>
      <scroller id="suitScroller" left={0} right={0} top={0} bottom={0}>
        <list id="suitList" layout={{ kind: 'column', gap: space.row }} />
      </scroller>
    </BelowBanner>
  </skin>
);

/**
 * No height is given: the column takes it from the heading of 40, the gap of 8 and the rewards, so
 * a suit with more rewards becomes taller. A fixed height would make long suits run into the next
 * one in the list.
 */
export const HorcruxWelfareSuitSkin = () => (
  <skin percentWidth={100} layout={{ kind: 'column', gap: 8 }}>
    <row gap={space.near} alignY="center" paddingLeft={10} height={40}>
      <image source="heading_png" />
      <label id="nameLbl" {...text.heading} size={28} />
      <label id="effectLbl" {...text.note} />
    </row>
    <list id="rewardList" percentWidth={100} layout={{ kind: 'column', gap: 8 }} />
  </skin>
);
