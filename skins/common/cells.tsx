/** Items, amounts, heads: what fills rows and cards. */
import type { Elements } from '../elements/elements.ts';
import { colour, space, text } from './theme.ts';

interface Item {
  quality?: number;
  icon?: string;
  count?: string;
}

/** An item in its frame, 120 points wide: parts `frameImg`, `iconImg`, `countLbl`. */
export const ItemIcon = ({ quality, icon, count, ...group }: Item & Elements['group']) => (
  <group width={120} height={120} {...group}>
    <image id="frameImg" source={quality ? `img_quality_${quality}_png` : 'cell_empty_png'} />
    <image
      id="iconImg"
      source={icon ?? ''}
      width={88}
      height={88}
      centerX={0}
      centerY={-1}
      touchable={false}
    />
    <label id="countLbl" {...text.count} text={count ?? ''} right={12} bottom={9} touchable={false} />
  </group>
);

/** An icon and an amount, on parchment: parts `iconImg` and `countLbl`, a rich label. */
export const Cost = ({
  icon,
  elements = [],
  ...row
}: { icon?: string } & Pick<Elements['richLabel'], 'elements'> & Elements['row']) => (
  <row gap={space.tight} alignY="center" {...row}>
    <image id="iconImg" source={icon ?? ''} width={34} height={34} />
    <richLabel id="countLbl" {...text.body} size={26} elements={elements} />
  </row>
);

/** What a cost looks like once its window has filled it: what the player has, and what it takes. */
export const costOf = (owned: number, needed: number) => [
  {
    text: owned.toLocaleString('en'),
    style: { bold: true, textColor: owned < needed ? colour.short : colour.enough },
  },
  { text: ` / ${needed.toLocaleString('en')}` },
];

/** What the player has of a currency, with a way to more: parts `iconImg`, `countLbl`, `addBtn`. */
export const Purse = ({ icon, count, ...group }: { icon?: string; count?: string } & Elements['group']) => (
  <group width={214} height={48} {...group}>
    <image source="panel_pill_png" left={0} right={0} top={0} bottom={0} />
    <image id="iconImg" source={icon ?? ''} width={36} height={36} left={10} centerY={0} />
    <label id="countLbl" {...text.lightValue} size={24} text={count ?? ''} left={54} centerY={0} />
    <button id="addBtn" skin="AddButton" right={-10} centerY={0} />
  </group>
);

/** A player's head in its frame with the level on it: parts `headImg`, `frameImg`, `levelLbl`. */
export const Head = ({ level, icon, ...group }: { level?: string; icon?: string } & Elements['group']) => (
  <group width={116} height={122} {...group}>
    <image source="head_ground_png" x={12} y={4} />
    <image id="headImg" source={icon ?? 'icon_head_png'} width={90} height={90} x={13} y={5} />
    <image id="frameImg" source="img_head_frame_0_png" />
    <row height={36} paddingX={14} centerX={0} bottom={0}>
      <image source="badge_red_png" inFlow={false} left={0} right={0} />
      <label id="levelLbl" {...text.count} size={22} text={level ?? ''} centerY={-1} />
    </row>
  </group>
);
