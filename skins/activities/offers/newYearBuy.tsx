/** The sale at the turn of the year: what is sold for some hours, and for the whole day. */
import { texts } from '#data/texts/shared';
import { ActivityBanner } from '../../common/activities.tsx';
import { Ribbon, Seal } from '../../common/panels.tsx';
import { PageTabs, TabGround } from '../../common/tabs.tsx';
import { colour, space, text } from '../../common/theme.ts';
import { Window } from '../../common/windows.tsx';
import { field } from '../../elements/jsx-runtime.ts';
import { Actions, Content, Row } from '../../game-common/rows.tsx';

/**
 * The tabs end at 218 + 80 = 298, and panelGrp starts 10 below them and runs to the bottom edge.
 * It is declared without children, so its content has to be put in from outside.
 */
export const NewYearBuyMainSkin = () => (
  <Window title={texts.NEW_YEAR_SALE} height={1100} grows={false} fits={false}>
    <ActivityBanner />
    <group left={0} right={0} top={218} height={80}>
      <PageTabs id="tabBar" />
    </group>
    <group id="panelGrp" left={0} right={0} top={308} bottom={0} />
  </Window>
);

/**
 * Both panels of the sale share this list under the id giftList; only the top differs, 160 below a
 * title and 48 below a single note.
 */
const Gifts = ({ top }: { top: number }) => (
  <scroller left={0} right={0} top={top} bottom={0}>
    <list id="giftList" layout={{ kind: 'column', gap: 10, paddingTop: 8 }} />
  </scroller>
);

/**
 * The slot tabs are 82 high, so the title at 92 leaves a gap of 10 and ends at 152, 8 above the
 * gifts. The notes start at 310 to clear the image, which is 300 wide. itemSkin refers to
 * NewYearSlotTab by a string, so the two names have to change together.
 */
export const NewYearBuySkin = () => (
  <skin>
    <tabBar id="slotBar" itemSkin="NewYearSlotTab" layout={{ kind: 'row', gap: 8 }} left={0} top={0} />
    <image id="titleImg" x={0} top={92} width={300} height={60} />
    <column left={310} right={0} top={92} gap={4} alignX="end">
      <richLabel id="timeLbl" {...text.note} />
      <richLabel id="nextLbl" {...text.note} />
    </column>
    <Gifts top={160} />
  </skin>
);

/**
 * Only the time changes its look when the tab is selected; the status stays sand in both states.
 */
export const NewYearSlotTab = () => (
  <skin states={['up', 'selected']} width={150} height={82}>
    <TabGround />
    <label
      text={field('time')}
      size={26}
      color={colour.sand}
      centerX={0}
      top={10}
      states={{ selected: text.chosenTab }}
    />
    <label text={field('status')} size={22} color={colour.sand} centerX={0} bottom={12} />
  </skin>
);

/**
 * Unlike the panel with slots, this one has no timeLbl, slotBar or titleImg, so code that fills
 * both must not count on them.
 */
export const NewYearDayBuySkin = () => (
  <skin>
    <richLabel id="nextLbl" {...text.note} centerX={0} top={8} />
    <Gifts top={48} />
  </skin>
);

/**
 * The bar is declared after worthList and centred on its height, so it strikes through the worth,
 * and being untouchable it lets touches reach the list. badgeGrp is out of the flow, so the ribbon
 * takes no room in the row.
 */
export const NewYearGiftSkin = () => (
  <Row height={160}>
    <list id="rewardList" />
    <Content gap={space.near}>
      <label id="nameLbl" {...text.name} size={28} />
      <row gap={space.near} alignY="center">
        <group>
          <list id="worthList" />
          <rect color={colour.shortLight} left={14} right={14} centerY={0} height={3} touchable={false} />
        </group>
        <list id="priceList" />
      </row>
    </Content>
    <Actions>
      <richLabel id="stockLbl" {...text.note} lineSpacing={4} />
      <button id="buyBtn" skin="SmallGoldButton" label="购买" width={148} />
      <Seal id="soldGrp" text={texts.SOLD_OUT} />
    </Actions>
    <group id="badgeGrp" inFlow={false} left={0} top={0} width={10} height={10}>
      <Ribbon text="热卖" />
    </group>
  </Row>
);
