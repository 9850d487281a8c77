/** The bag: a page of the main screen with a tab for each kind of thing. */
import { Empty, GrowthStars, Panel } from '../common/panels.tsx';
import { PageTabs } from '../common/tabs.tsx';
import { colour, space, text } from '../common/theme.ts';
import { Page } from '../common/windows.tsx';

/** Of the qualities from blue on. */
const COLOURS = ['蓝色', '紫色', '橙色', '红色'];

/**
 * Shared by the empty places and the things above them, so that both fall on the same grid. Five
 * cells of 123 and four gaps of 8 take 647 points. BagSlot and PropItemSkin must therefore keep
 * the same size, 123 by 154, or things slide off their places.
 */
const BAG = { kind: 'grid', columns: 5, gapX: 8, gapY: 4 } as const;

/**
 * The state decides what stands below the list: the row of actions when looking, the qualities and
 * two buttons when choosing. That second block is taller, so the panel's lower edge rises from 88
 * to 182 to make room. slotList lies outside the scroller and stays still while the things move
 * over it; both start at left 12 and top 10, which lines them up at rest. It takes no touches. The
 * four ticks have no ids and are known by their order in qualityGrp, which follows COLOURS.
 * chosenLbl takes the width left over and stays on one line, so a long name cannot make the row
 * higher.
 */
export const PackageSkin = () => (
  <Page title="背包" closes={false} states={['looking', 'choosing']}>
    <PageTabs id="tabBar" />
    <Panel ground="sunken" left={0} right={0} top={94} bottom={88} states={{ choosing: { bottom: 182 } }}>
      <list
        id="slotList"
        itemSkin="BagSlot"
        left={12}
        right={12}
        top={10}
        layout={BAG}
        touchable={false}
        childrenTouchable={false}
      />
      <scroller left={12} right={12} top={10} bottom={8}>
        <list id="itemList" virtual layout={BAG} />
      </scroller>
      <Empty text="这里还没有东西" />
    </Panel>

    <row only="looking" left={6} right={0} bottom={0} height={72} gap={space.near} alignY="center">
      <richLabel id="chosenLbl" {...text.body} color={colour.soft} percentWidth={100} maxLines={1} />
      <button id="batchBtn" skin="SmallRedButton" />
      <button id="composeBtn" skin="SmallJadeButton" label="合成" />
      <button id="sellBtn" skin="SmallQuietButton" label="出售" />
      <button id="useBtn" skin="SmallGoldButton" label="使用" />
    </row>

    <column only="choosing" left={0} right={0} bottom={0} gap={10} alignX="center">
      <row id="qualityGrp" gap={space.section}>
        {COLOURS.map(label => (
          <checkBox skin="Tick" label={label} />
        ))}
      </row>
      <row gap={40}>
        <button id="cancelBtn" skin="QuietButton" label="取消" minWidth={190} />
        <button id="confirmBtn" skin="RedButton" minWidth={190} />
      </row>
    </column>
  </Page>
);

/** Room for a thing that is still to come. */
export const BagSlot = () => (
  <skin width={123} height={154}>
    <image source="cell_empty_png" width={120} height={120} centerX={0} alpha={0.28} />
  </skin>
);

/** A thing or a hero. The tick covers the whole picture, so that a tap anywhere on it counts. */
export const PropItemSkin = () => (
  <skin states={['up', 'selected']} width={123} height={154}>
    <group width={120} height={120} centerX={0}>
      <image id="frameImg" source="cell_empty_png" />
      <image id="iconImg" width={88} height={88} centerX={0} centerY={-1} />
      <image id="chosenImg" source="cell_chosen_png" left={-6} top={-5} />
      <label id="levelLbl" {...text.count} size={22} left={13} top={8} />
      <label id="countLbl" {...text.count} right={12} bottom={9} />
      <row id="markGrp" left={10} bottom={9} alignY="center">
        <image id="markImg" width={28} height={28} />
        <label id="markLbl" {...text.count} size={22} />
      </row>
      <GrowthStars size={24} centerX={0} bottom={8} gap={-3} />
      <checkBox id="tickBox" skin="CellTick" left={0} right={0} top={0} bottom={0} />
    </group>
    <richLabel id="nameLbl" {...text.note} bold wrap={false} centerX={0} bottom={0} />
  </skin>
);

/**
 * As large as the picture group in PropItemSkin, although the mark itself sits in the upper right
 * corner. Selecting swaps the source alone, so the mark keeps its place, and an unticked box
 * remains visible.
 */
export const CellTick = () => (
  <skin states={['up', 'selected']} width={120} height={120}>
    <image source="check_png" right={2} top={2} states={{ selected: { source: 'check_on_png' } }} />
  </skin>
);
