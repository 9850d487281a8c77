/** Jade for money: one card for each amount. */
import { Ground, Panel } from '../common/panels.tsx';
import { colour, space, text } from '../common/theme.ts';
import { Window } from '../common/windows.tsx';

/**
 * Two of these make a row of the list: 2 × 314 = 628, with `space.row` between them. The reach of
 * the wide card is derived from the same width.
 */
const CARD = { width: 314, height: 202 } as const;

/** Above them stands which guest level the player has, and what the next one brings. */
export const Products = ({ top }: { top: number }) => (
  <>
    <Panel id="guestGrp" ground="sunken" width={644} centerX={0} top={top} height={116}>
      <label id="levelLbl" {...text.value} left={18} top={12} />
      <progress id="nextBar" skin="GoldBarOnPaper" left={150} right={74} top={12} />
      <label
        id="bringsLbl"
        {...text.note}
        left={18}
        right={74}
        centerY={22}
        size={20}
        lineSpacing={4}
        maxLines={2}
      />
      <button id="ruleBtn" skin="HelpButton" right={10} centerY={0} />
    </Panel>
    <scroller id="productScroller" width={644} centerX={0} top={top + 128} bottom={0}>
      <list id="productList" layout={{ kind: 'grid', columns: 2, gapX: space.row, gapY: 10 }} />
    </scroller>
  </>
);

/**
 * `Products` starts at 56 to stand below the hint. Its guest panel then covers 56 to 172, and the
 * list scrolls from 56 + 128 = 184 down to the bottom.
 */
export const ChargeSkin = () => (
  <Window title="充值" height={1200}>
    <richLabel id="hintLbl" {...text.body} centerX={0} top={4} />
    <Products top={56} />
  </Window>
);

/** The last one fills its row; what it holds stands nearer to the middle. */
const [WIDE, ASIDE] = [-CARD.width - space.row, 110];

/**
 * In `wide` the skin keeps its own width of 314 and only the ground grows: its negative `right`
 * carries it over the gap and the empty place beside it, 314 + `space.row` + 314 in all. The icon
 * moves from 4 to 110, and the group with amount and price ends 110 short of the widened edge, so
 * both come nearer to the middle. Icon, price and bonus take no touches, which leaves a tap to the
 * ground below them.
 */
export const ChargeItemSkin = () => (
  <skin states={['up', 'wide']} {...CARD}>
    <image
      id="groundImg"
      source="panel_paper_png"
      left={0}
      right={0}
      top={0}
      bottom={0}
      states={{ wide: { right: WIDE } }}
    />
    <image
      id="iconImg"
      width={156}
      height={156}
      left={4}
      bottom={4}
      touchable={false}
      states={{ wide: { left: ASIDE } }}
    />
    <group
      right={0}
      width={152}
      top={0}
      bottom={0}
      touchable={false}
      states={{ wide: { right: WIDE + ASIDE } }}
    >
      <row centerX={-6} top={76} gap={space.tight} alignY="center">
        <image source="icon_diamond_png" width={32} height={32} />
        <label id="amountLbl" {...text.name} />
      </row>
      <group centerX={-6} bottom={14} width={140} height={68}>
        <image source="btn_gold_small_png" left={0} right={0} top={0} bottom={0} />
        <label id="priceLbl" {...text.value} color={colour.ink} centerX={0} centerY={-3} />
      </group>
    </group>
    <group id="bonusGrp" left={0} top={10} height={40} touchable={false}>
      <row height={40} paddingX={18} alignY="center">
        <Ground of="pill" />
        <richLabel id="bonusLbl" {...text.lightValue} size={22} />
      </row>
    </group>
  </skin>
);
