/** Windows that tell about one thing, and let the player use or sell some of it. */
import { texts } from '#data/texts/shared';
import { BuyPanel } from '../common/buying.tsx';
import { ItemIcon } from '../common/cells.tsx';
import { BuyNum, TypedCount } from '../common/controls.tsx';
import { Ground, Heading, Panel } from '../common/panels.tsx';
import { colour, space, text } from '../common/theme.ts';
import { Answers, FlowDialog } from '../common/windows.tsx';

/**
 * The dialog stacks its rows in the order written: the item, the count, the price, the answers.
 * BuyNum gets its lower button through `least`, with the id zeroBtn, in the same shape that
 * ItemFromSkin hands to TypedCount. The price row keeps a height of at least 48, so an empty
 * priceList does not make it collapse and pull the answers up. The name wraps at 360 and is cut
 * after two lines, which bounds the height of the first row. nameLbl and ownedLbl have no text
 * here and are set by id.
 */
export const ItemInfoSkin = () => (
  <FlowDialog title="">
    <row gap={space.row} alignY="center">
      <ItemIcon />
      <column gap={space.tight}>
        <label id="nameLbl" {...text.name} maxWidth={360} maxLines={2} />
        <label id="ownedLbl" {...text.note} />
      </column>
    </row>
    <BuyNum id="countGrp" least={{ id: 'zeroBtn', label: '清零' }} />
    <row id="priceGrp" gap={space.near} alignY="center" minHeight={48}>
      <label {...text.body} text="可获得" />
      <list id="priceList" />
    </row>
    <Answers />
  </FlowDialog>
);

/** Where an item is found, and what can be done with it. */
export const ItemFromSkin = () => (
  <FlowDialog title="物品" gap={space.row}>
    <row left={0} right={0} gap={space.row} alignY="center">
      <ItemIcon />
      <column percentWidth={100} gap={space.tight}>
        <label id="nameLbl" {...text.name} maxLines={2} left={0} right={0} />
        <richLabel id="ownedLbl" {...text.body} />
        <label id="noteLbl" {...text.note} maxLines={2} left={0} right={0} />
      </column>
      <button id="targetBtn" skin="SmallQuietButton" label="查看成品" />
    </row>
    <column left={0} right={0} paddingX={18} paddingY={16}>
      <Ground of="note" />
      <scroller left={0} right={0} maxHeight={300}>
        <richLabel id="descLbl" {...text.body} lineSpacing={6} left={0} right={0} />
      </scroller>
    </column>
    <column id="sourceGrp" left={0} right={0} gap={space.near} alignX="center">
      <Heading text={texts.WAYS_TO_GET} />
      <scroller left={0} right={0} maxHeight={436}>
        <list id="sourceList" layout={{ kind: 'column', gap: 10 }} />
      </scroller>
    </column>
    <column id="composeGrp" gap={space.near} alignX="center">
      <TypedCount least={{ id: 'zeroBtn', label: '清零' }} most={{ id: 'maxBtn', label: '最大' }} />
      <list id="costList" />
    </column>
    <BuyPanel id="buyGrp" />
    <button id="actionBtn" skin="GoldButton" minWidth={220} />
  </FlowDialog>
);

/** One place where the item is found: the way there, or why there is none yet. */
export const ItemSourceSkin = () => (
  <skin percentWidth={100} height={88}>
    <Panel left={0} right={0} top={0} bottom={0}>
      <row left={18} right={12} top={0} bottom={0} gap={space.near} alignY="center">
        <label id="nameLbl" {...text.value} percentWidth={100} maxLines={1} />
        <label id="descLbl" {...text.note} color={colour.faint} />
        <button id="goBtn" skin="SmallJadeButton" label="前往" />
      </row>
    </Panel>
  </skin>
);

/** Features that give the item. */
export const ItemGetInfoSkin = () => (
  <FlowDialog title={texts.WAYS_TO_GET}>
    <richLabel id="nameLbl" {...text.name} />
    <scroller left={0} right={0} maxHeight={620}>
      <list id="featureList" layout={{ kind: 'column', gap: 10 }} />
    </scroller>
  </FlowDialog>
);

/**
 * Looks like ItemSourceSkin but has no button of its own: a picture and a name fill the row. The
 * medallion is 76 wide in a group of 72, so it reaches 2 past the group on each side without
 * taking more room in the row; the icon of 42 is centred on it and must come after it to be drawn
 * on top. The group leaves 12 free above and below in the height of 96. The label takes the width
 * that is left and stays on one line, so a long name cannot push the row wider.
 */
export const GetItemSkin = () => (
  <skin percentWidth={100} height={96}>
    <Panel left={0} right={0} top={0} bottom={0}>
      <row left={18} right={18} top={0} bottom={0} gap={space.row} alignY="center">
        <group width={72} height={72}>
          <image source="img_feature_medallion_png" width={76} height={76} centerX={0} centerY={0} />
          <image id="iconImg" width={42} height={42} centerX={0} centerY={0} />
        </group>
        <label id="nameLbl" {...text.value} percentWidth={100} maxLines={1} />
      </row>
    </Panel>
  </skin>
);
