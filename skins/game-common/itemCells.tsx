/** Cells that show one item: with its count, its name, its price or the mark of a reward. */
import { texts } from '#data/texts/shared';
import { ItemIcon } from '../common/cells.tsx';
import { Badge, Ground, ItemSeal } from '../common/panels.tsx';
import { colour, space, text } from '../common/theme.ts';
import type { Children } from '../elements/elements.ts';

const SIZE = 120;

export const ItemIconSkin = () => (
  <skin width={SIZE} height={SIZE}>
    <ItemIcon />
  </skin>
);

/** Within rows. */
export const SmallItemSkin = () => (
  <skin width={96} height={96}>
    <ItemIcon size={96} />
  </skin>
);

/** A prize with how likely it is. */
export const ChanceSkin = () => (
  <skin width={96} height={124}>
    <ItemIcon size={96} />
    <label id="chanceLbl" {...text.note} centerX={0} bottom={0} />
  </skin>
);

/** Long names take a second line. */
export const NamedItemSkin = () => (
  <skin width={136} layout={{ kind: 'column', gap: space.tight, alignX: 'center' }}>
    <ItemIcon />
    <label id="nameLbl" {...text.note} color={colour.ink} width={136} maxLines={2} alignX="center" />
  </skin>
);

/** An icon and an amount, on parchment. */
export const ItemAmountSkin = () => (
  <skin height={48} layout={{ kind: 'row', gap: space.tight, alignY: 'center' }}>
    <image id="iconImg" width={44} height={44} />
    <label id="countLbl" {...text.value} />
  </skin>
);

/** What the player has of a currency, as wide as its amount needs. */
export const HeldAmountSkin = () => (
  <skin
    height={48}
    minWidth={150}
    layout={{ kind: 'row', gap: 8, paddingLeft: 10, paddingRight: 20, alignY: 'center' }}
  >
    <Ground of="pill" />
    <image id="iconImg" width={36} height={36} />
    <richLabel id="countLbl" {...text.lightValue} size={24} />
  </skin>
);

/** A price in an item or in money. */
export const PriceSkin = () => (
  <skin
    height={48}
    layout={{ kind: 'row', gap: space.tight, paddingLeft: 12, paddingRight: 18, alignY: 'center' }}
  >
    <Ground of="pill" />
    <image id="iconImg" width={36} height={36} />
    <label id="moneyLbl" {...text.lightValue} size={24} text="￥" />
    <label id="priceLbl" {...text.lightValue} size={24} />
  </skin>
);

/** A reward on a line of rewards: locked, waiting to be taken, or taken. */
export const RewardStateSkin = () => (
  <skin width={SIZE} height={SIZE}>
    <ItemIcon />
    <group id="effectGrp" left={0} right={0} top={0} bottom={0} touchable={false} />
    <rect
      id="dimRect"
      color={0x1d120b}
      fillAlpha={0.5}
      left={6}
      right={6}
      top={5}
      bottom={7}
      radius={12}
      touchable={false}
    />
    <image id="lockImg" source="lock_png" centerX={0} centerY={0} touchable={false} />
    <group id="gettedGrp" centerX={0} centerY={0} touchable={false}>
      <Badge colour="jade" text={texts.CLAIMED} />
    </group>
  </skin>
);

/** A reward that can be chosen. */
export const SelectItemSkin = () => (
  <skin width={SIZE} height={SIZE}>
    <ItemIcon />
    <image id="selectImg" source="cell_chosen_png" left={-6} top={-5} touchable={false} />
  </skin>
);

/** Likewise, with its name below. */
export const SelectNamedItemSkin = () => (
  <skin width={SIZE} height={SIZE + 32}>
    <ItemIcon />
    <image id="selectImg" source="cell_chosen_png" left={-6} top={-5} touchable={false} />
    <label
      id="nameLbl"
      {...text.note}
      color={colour.ink}
      maxWidth={SIZE + 10}
      maxLines={1}
      centerX={0}
      bottom={0}
    />
  </skin>
);

const Prize = ({ children }: { children?: Children }) => (
  <skin width={SIZE} height={SIZE}>
    <ItemIcon />
    {children}
    <image
      id="lightImg"
      source="img_wheel_light_png"
      left={-4}
      right={-4}
      top={-5}
      bottom={-3}
      touchable={false}
    />
  </skin>
);

/** A prize on a wheel. */
export const PrizeCellSkin = () => <Prize />;

/** A prize that can be won once. */
export const SinglePrizeSkin = () => (
  <Prize>
    <group id="greatGrp" left={-4} top={-4} width={70} height={36} touchable={false}>
      <Badge text="大奖" />
    </group>
    <ItemSeal id="takenGrp" text="已获得" centerX={0} top={16} />
  </Prize>
);
