/** Jade for money: one card for each amount. */
import { Ground, Panel } from '../common/panels.tsx';
import { colour, space, text } from '../common/theme.ts';
import { Window } from '../common/windows.tsx';

const CARD = { width: 310, height: 232 } as const;

export const Products = ({ top }: { top: number }) => (
  <scroller id="productScroller" width={644} centerX={0} top={top} bottom={0}>
    <list id="productList" layout={{ kind: 'grid', columns: 2, gapX: space.row, gapY: space.row }} />
  </scroller>
);

export const ChargeSkin = () => (
  <Window title="充值" height={1130}>
    <richLabel id="hintLbl" {...text.body} centerX={0} top={4} />
    <Products top={56} />
  </Window>
);

export const ChargeItemSkin = () => (
  <skin {...CARD}>
    <Panel left={0} right={0} top={0} bottom={0} />

    {/* Below the tag, however high the heap is. */}
    <image id="iconImg" centerX={0} top={46} scaleX={0.56} scaleY={0.56} touchable={false} />
    <row centerX={0} top={126} gap={space.tight} alignY="center">
      <image source="icon_diamond_png" width={34} height={34} />
      <label id="amountLbl" {...text.name} />
    </row>
    <group id="bonusGrp" left={0} top={10} height={40} touchable={false}>
      <row height={40} paddingX={18} alignY="center">
        <Ground of="pill" />
        <richLabel id="bonusLbl" {...text.lightValue} size={22} />
      </row>
    </group>
    <group centerX={0} bottom={6} width={176} height={68}>
      <image source="btn_gold_small_png" left={0} right={0} top={0} bottom={0} />
      <label id="priceLbl" {...text.value} color={colour.ink} centerX={0} centerY={-3} />
    </group>
  </skin>
);
