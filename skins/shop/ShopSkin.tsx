/** The shops: a page with groups at its side, their shops along the top, and goods in rows of three. */
import { Empty, Ground, Panel, Seal } from '../common/panels.tsx';
import { TabGround } from '../common/tabs.tsx';
import { colour, space, text } from '../common/theme.ts';
import { WholePage } from '../common/windows.tsx';
import { field } from '../elements/jsx-runtime.ts';

/** Of the groups at the side, and of a cell; three cells fill a row. */
const SIDE = 96;
/**
 * Three cells and two gaps of 8 make a row of 3 × 178 + 2 × 8 = 550. The height also sets that of
 * `ShopRowSkin`, so rows and cards stay in step.
 */
const CELL = { width: 178, height: 204 };

/** Always shown, whatever the shop takes. Twelve digits of each fit beside the button. */
const PURSES = { coinLbl: 'coin', jadeLbl: 'diamond', expLbl: 'hero_exp' };

/**
 * `groupBar` chooses a group, `tabBar` a shop within it, and the goods of that shop fill the
 * sunken panel. The group tabs start at -10 and are 96 wide, so they end at 86 and leave 10 before
 * the rest. `goodsList` is virtual and makes elements only for what is in view; its items are
 * therefore whole rows, stacked in one column. In `PURSES` each key becomes the id of a label and
 * each value picks its icon, so a new purse needs only an entry there and code that fills the
 * label. The bottom row is 72 high and the panel ends at 88, which keeps 16 between them.
 */
export const ShopSkin = () => (
  <WholePage title="商店" scene="bg_home_png">
    <tabBar id="groupBar" itemSkin="ShopGroupTab" layout={{ kind: 'column', gap: 10 }} left={-10} top={0} />
    <group left={SIDE} right={0} top={0} bottom={0}>
      <scroller direction="horizontal" left={0} right={0} top={0} height={76}>
        <tabBar id="tabBar" itemSkin="ShopTab" layout={{ kind: 'row', gap: 6 }} />
      </scroller>
      <row left={0} right={0} top={84} height={48} gap={space.near} alignY="center">
        <list id="currencyList" layout={{ kind: 'row', gap: space.tight }} />
        <column percentWidth={100}>
          <label id="sourceLbl" {...text.note} size={20} maxLines={1} percentWidth={100} />
          <label id="refreshLbl" {...text.note} size={20} />
        </column>
      </row>
      <Panel ground="sunken" left={0} right={0} top={140} bottom={88}>
        <scroller id="goodsScroller" left={9} right={9} top={10} bottom={10}>
          <list id="goodsList" virtual layout={{ kind: 'column', gap: 10 }} />
        </scroller>
        <Empty text="今日没有可买的宝贝" />
      </Panel>
    </group>
    <row left={10} right={0} bottom={0} height={72} alignY="center">
      <row id="purseGrp" height={48} paddingX={10} gap={space.tight} alignY="center">
        <Ground of="pill" />
        {Object.entries(PURSES).map(([id, icon]) => [
          <image source={`icon_${icon}_png`} width={26} height={26} />,
          <label id={id} {...text.lightValue} size={20} />,
        ])}
      </row>
      <group percentWidth={100} />
      <button id="chargeBtn" skin="SmallGoldButton" label="充值" />
    </row>
  </WholePage>
);

/**
 * The two pictures come from different fields of the item, `up` and `down`, and each exists in one
 * state only, so an item has to bring both. The name stays and merely takes on the look of a
 * chosen tab.
 */
export const ShopGroupTab = () => (
  <skin states={['up', 'selected']} width={SIDE} height={112}>
    <TabGround />
    <image source={field('up')} centerX={0} top={12} only="up" />
    <image source={field('down')} centerX={0} top={12} only="selected" />
    <label
      text={field('name')}
      size={22}
      color={colour.sand}
      centerX={0}
      bottom={14}
      states={{ selected: text.chosenTab }}
    />
  </skin>
);

/**
 * No width is set: the tab grows with its name, plus 20 on either side. The ground is kept out of
 * the flow, so it stretches to that width without adding to it. When selected, the ground changes
 * its picture and the name rises by 3.
 */
export const ShopTab = () => (
  <skin states={['up', 'selected']} height={72} layout={{ kind: 'row', paddingLeft: 20, paddingRight: 20 }}>
    <image
      source="tab_page_png"
      inFlow={false}
      left={0}
      right={0}
      top={0}
      bottom={0}
      states={{ selected: { source: 'tab_page_on_png' } }}
    />
    <label
      text={field('name')}
      size={24}
      color={0x5a3a22}
      centerY={3}
      states={{ selected: { ...text.chosenTab, centerY: 0 } }}
    />
  </skin>
);

/** Goods on a card. */
export const ShopGoodsSkin = () => (
  <skin {...CELL}>
    <Ground />
    <label id="nameLbl" {...text.note} bold color={colour.ink} maxLines={1} centerX={0} top={8} />
    <list
      id="itemList"
      centerX={0}
      top={42}
      width={96}
      height={96}
      touchable={false}
      childrenTouchable={false}
    />
    <row id="costGrp" gap={space.tight} alignY="center" centerX={0} top={134} height={32}>
      <image id="costImg" width={30} height={30} />
      <label id="costLbl" {...text.value} size={24} />
    </row>
    <group id="limitGrp" left={0} right={0} bottom={12} height={28}>
      <label id="limitLbl" {...text.note} centerX={0} />
    </group>
    <row id="discountGrp" right={-4} top={34} height={32} paddingX={10} alignX="center" inFlow={false}>
      <image source="badge_red_png" inFlow={false} left={0} right={0} />
      <label id="discountLbl" {...text.count} size={22} centerY={-1} />
    </row>
    <group id="soldGrp" centerX={0} top={42} width={132} height={84}>
      <Seal text="售罄" />
    </group>
    <group id="lockGrp" left={0} right={0} bottom={10} height={34}>
      <image source="panel_ink_png" left={6} right={6} top={0} bottom={0} />
      <label id="lockLbl" {...text.lightNote} centerX={0} centerY={0} />
    </group>
  </skin>
);

/**
 * One item of the shop's virtual list, holding up to three goods side by side. Its `goodsList` has
 * the same id as the list around it but belongs to this skin, so look it up on the row. The height
 * is fixed to that of a cell, so a row with fewer goods takes as much room as a full one.
 */
export const ShopRowSkin = () => (
  <skin height={CELL.height}>
    <list id="goodsList" layout={{ kind: 'row', gap: 8 }} />
  </skin>
);
