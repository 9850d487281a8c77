/** Items, amounts, heads: what fills rows and cards. */
import type { Elements } from '../elements/elements.ts';
import { Ground } from './panels.tsx';
import { colour, space, text } from './theme.ts';

interface Item {
  quality?: number;
  icon?: string;
  count?: string;
}

/** An item in its frame, 120 points wide, or 96 within rows: parts `frameImg`, `iconImg`, `countLbl`. */
export const ItemIcon = ({
  quality,
  icon,
  count,
  size = 120,
  ...group
}: Item & { size?: 120 | 96 } & Elements['group']) => {
  const share = size / 120;
  return (
    <group width={size} height={size} {...group}>
      <image
        id="frameImg"
        source={quality ? `img_quality_${quality}_png` : 'cell_empty_png'}
        width={size}
        height={size}
      />
      <image
        id="iconImg"
        source={icon ?? ''}
        width={88 * share}
        height={88 * share}
        centerX={0}
        centerY={-1}
        touchable={false}
      />
      <label
        id="countLbl"
        {...text.count}
        size={share < 1 ? 20 : 24}
        text={count ?? ''}
        right={12 * share}
        bottom={9 * share}
        touchable={false}
      />
    </group>
  );
};

/** Behind a box or a prize that can be taken: part `glowImg`. */
export const ReadyRays = () => (
  <image
    id="glowImg"
    source="img_reward_rays_png"
    width={150}
    height={150}
    centerX={0}
    centerY={-12}
    touchable={false}
  />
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

/** A cost within a text: parts `linkLbl`, whose links lead to items, and `valueLbl`. */
export const CostText = (row: Elements['row']) => (
  <row alignY="center" {...row}>
    <richLabel id="linkLbl" {...text.note} />
    <richLabel id="valueLbl" {...text.note} />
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

/**
 * What the player has of a currency, as wide as its amount needs: parts `iconImg`, `countLbl`, and `addBtn` unless there
 * is no way to `more`.
 */
export const Purse = ({
  icon,
  count,
  more = true,
  ...row
}: { icon?: string; count?: string; more?: boolean } & Elements['row']) => (
  <row
    height={48}
    minWidth={214}
    paddingLeft={10}
    paddingRight={more ? 52 : 20}
    gap={8}
    alignY="center"
    {...row}
  >
    <Ground of="pill" />
    <image id="iconImg" source={icon ?? ''} width={36} height={36} />
    <label id="countLbl" {...text.lightValue} size={24} text={count ?? ''} />
    {more && <button id="addBtn" skin="AddButton" inFlow={false} right={-10} centerY={0} />}
  </row>
);

/**
 * A player's head in its frame: parts `headImg`, `frameImg`, and `levelLbl` unless the level is told elsewhere. With a
 * `sign` there is also `iconImg`, a small picture beside the head.
 */
export const Head = ({
  level,
  icon,
  sign,
  frame = 0,
  ...group
}: { level?: string; icon?: string; sign?: string; frame?: number } & Elements['group']) => (
  <group width={116} height={122} {...group}>
    <image source="head_ground_png" x={12} y={4} />
    <image id="headImg" source={icon ?? 'icon_head_png'} x={14} y={6} width={88} height={88} round />
    <image id="frameImg" source={`img_head_frame_${frame}_png`} centerX={0} centerY={-9} />
    {sign !== undefined && <image id="iconImg" source={sign} width={40} height={40} right={0} top={0} />}
    {level !== undefined && (
      <row height={36} paddingX={14} centerX={0} bottom={0}>
        <image source="badge_red_png" inFlow={false} left={0} right={0} />
        <label id="levelLbl" {...text.count} size={22} text={level} centerY={-1} />
      </row>
    )}
  </group>
);
