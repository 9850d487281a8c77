/** The common list cells. `tools/skins/look.ts` fills each list with cells of the class that it is named after. */
import { BuyNum } from '../common/controls.tsx';
import { Panel } from '../common/panels.tsx';
import { colour, space, text } from '../common/theme.ts';
import type { Elements } from '../elements/elements.ts';

/**
 * Shows a sheet of lists that hold no items of their own, each under a label with its id. Cells
 * uses that one id for both the caption and the list, so changing it also changes which class the
 * list stands for. The caller's other props are spread after the default layout and replace it
 * whole: layout={{ kind: 'column' }} also drops the gap of 12. ShowcaseCells arranges the lists in
 * rows and in one column at the right.
 */
const Cells = ({ id, ...list }: { id: string } & Elements['list']) => (
  <column gap={space.tight}>
    <label {...text.note} color={colour.heading} text={id} />
    <list id={id} layout={{ kind: 'row', gap: 12 }} {...list} />
  </column>
);

/**
 * The panel spans 10 to 1590, and ShowcasePieces, 750 wide, fills the rest up to 2340. That skin
 * is named by a string and not imported, so a new name for it has to be carried over here. BuyNum
 * stands outside Cells because it is a single control, not a list. The lists at the right run
 * downwards and two of them are fixed at 440, the width of their column.
 */
export const ShowcaseCells = () => (
  <skin width={2340} height={1600}>
    <rect color={0x0b1413} left={0} right={0} top={0} bottom={0} />
    <Panel ground="note" left={10} width={1580} top={10} bottom={20}>
      <column left={30} top={24} gap={32}>
        <Cells id="ItemIconRenderer" />
        <row gap={space.edge}>
          <Cells id="ItemIconRenderer2" />
          <Cells id="ItemNumRenderer2" />
          <Cells id="ItemSelectIconRenderer" />
        </row>
        <row gap={space.edge}>
          <Cells id="ItemIcon3Renderer" />
          <Cells id="CostItem4Renderer" />
          <Cells id="HeroIconRenderer" />
        </row>
        <row gap={space.edge}>
          <Cells id="ItemIconRenderer3" />
          <Cells id="ItemIconRenderer5" />
          <Cells id="ItemNameIconRenderer" />
        </row>
        <row gap={space.edge}>
          <Cells id="ItemIconRenderer4" />
          <Cells id="ItemNumRenderer" />
          <Cells id="ItemIcon6Renderer" />
        </row>
        <row gap={space.edge}>
          <Cells id="CostItem3Renderer" />
          <Cells id="CostItem2Renderer" />
          <Cells id="CostItem5Renderer" />
        </row>
        <row gap={space.edge}>
          <Cells id="HeroAttrItemRenderer" />
          <Cells id="HeroAttrItem3Renderer" />
          <Cells id="HeroAttrItem4Renderer" />
        </row>
        <row gap={space.edge}>
          <Cells id="HeroAttrRangeItemRenderer" />
          <Cells id="HeroAttrRangeItem2Renderer" />
        </row>
        <row gap={space.edge}>
          <Cells id="HeroAttrRangeItem3Renderer" />
          <Cells id="HeroAttrRangeItem4Renderer" />
        </row>
        <BuyNum id="buyNum" />
      </column>
      <column right={30} width={440} top={24} gap={32}>
        <Cells id="CostItemRenderer" layout={{ kind: 'column' }} />
        <Cells id="CostItem6Renderer" layout={{ kind: 'column', gap: 8 }} width={440} />
        <Cells id="CommonRewardItem" layout={{ kind: 'column', gap: 8 }} width={440} />
      </column>
    </Panel>
    <component skin="ShowcasePieces" left={1590} top={0} />
  </skin>
);
