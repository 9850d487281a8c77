/** Where a new role first joins a school and then takes one of its figures: three looks of the same two steps. */
import { space, text } from '../common/theme.ts';
import type { Children } from '../elements/elements.ts';
import { NameAndGo } from './CreateRole6Skin.tsx';
import { Painting } from './title.tsx';

/**
 * Numbers the two schools. The number goes into ids such as `school1` and `hall2` and into picture
 * names such as `img_school_1_png`, so changing it means changing those too.
 */
type Side = 1 | 2;

/** `emblem` gives the picture of a school. */
interface Look {
  /**
   * Lies behind both steps, outside their groups, so it stays when the state changes.
   */
  painting: string;
  /**
   * Called once for each side; the result is spread into `School`. The offsets count from the
   * middle of the screen-wide group `schools`.
   */
  emblem: (side: Side) => { source: string; width: number; height: number; centerX: number; centerY: number };
  /** Above the figures, whose texts then stand lower. */
  head?: Children;
}

/** Each step covers the screen. */
const cover = { left: 0, right: 0, top: 0, bottom: 0 } as const;

/**
 * The props are taken from what `emblem` returns, so a new field there reaches this component
 * without a second declaration. The mark hangs 22 below the lower edge and starts hidden.
 */
const School = (p: ReturnType<Look['emblem']> & { side: Side }) => (
  <group id={`school${p.side}`} width={p.width} height={p.height} centerX={p.centerX} centerY={p.centerY}>
    <image source={p.source} />
    <image id="markImg" source="img_create_mark_on_png" centerX={0} bottom={-22} visible={false} />
  </group>
);

/**
 * Slots 1 and 2 stand under hall 1, slots 3 and 4 under hall 2. The ids inside repeat in each
 * slot, so they have to be looked up through `slot1` to `slot4`. At 152 high and 170 apart (-100
 * and 70), two slots of a side leave 18 between them.
 */
const Slot = (p: { number: number; x: number; y: number }) => (
  <group id={`slot${p.number}`} width={148} height={152} centerX={p.x} centerY={p.y}>
    <image id="iconImg" />
    <image id="sexImg" left={8} bottom={6} />
    <image id="markImg" source="img_create_mark_on_png" right={6} bottom={4} visible={false} />
  </group>
);

/**
 * Heads the two slots of its side. It is placed by its middle, so taller pictures grow both up and
 * down, towards the slot below as well.
 */
const Hall = (p: { side: Side; x: number; y: number }) => (
  <column
    id={`hall${p.side}`}
    centerX={p.x}
    centerY={p.y}
    gap={space.tight}
    alignX="center"
    touchable={false}
  >
    <image id="crestImg" />
    <image id="nameImg" />
  </column>
);

/**
 * Both steps exist at once and the state swaps their visibility: the first group hides in
 * `figure`, the second starts hidden and shows there. A `head` moves the title from -490 to -430
 * and the halls from -288 to -250, while slots and figure keep their places. The figure comes
 * before halls and slots, so these are drawn over it.
 */
const FactionSkin = ({ painting, emblem, head }: Look) => (
  <skin states={['school', 'figure']} percentWidth={100} percentHeight={100}>
    <Painting source={painting} />
    <group {...cover} states={{ figure: { visible: false } }}>
      <label {...text.title} size={54} text="择一宗门" centerX={0} centerY={-470} />
      <group id="schools" left={0} right={0} top={0} bottom={0}>
        <School side={1} {...emblem(1)} />
        <School side={2} {...emblem(2)} />
      </group>
      <button id="confirmBtn" skin="GoldButton" minWidth={320} centerX={0} bottom={150} />
    </group>
    <group {...cover} visible={false} states={{ figure: { visible: true } }}>
      {head}
      <column
        left={0}
        right={0}
        centerY={head ? -430 : -490}
        gap={space.near}
        alignX="center"
        touchable={false}
      >
        <label id="titleLbl" {...text.title} size={56} letterSpacing={12} />
        <group width={720} minHeight={64}>
          <image source="img_dl_xuanfu_png" left={0} right={0} top={-6} bottom={-6} />
          <richLabel
            id="descLbl"
            {...text.lightBody}
            maxWidth={660}
            lineSpacing={6}
            alignX="center"
            centerX={0}
            centerY={0}
          />
        </group>
      </column>
      <group id="figureGrp" centerX={0} centerY={372} scaleX={1.4} scaleY={1.4} />
      <Hall side={1} x={-280} y={head ? -250 : -288} />
      <Slot number={1} x={-280} y={-100} />
      <Slot number={2} x={-280} y={70} />
      <Hall side={2} x={280} y={head ? -250 : -288} />
      <Slot number={3} x={280} y={-100} />
      <Slot number={4} x={280} y={70} />
      <NameAndGo />
      <button id="backBtn" skin="QuietButton" label="返回" left={24} top={42} />
    </group>
  </skin>
);

/**
 * Two tall pictures side by side. With a width of 316 and middles at -180 and 180, they reach from
 * -338 to -22 and from 22 to 338, which leaves 44 between them.
 */
const banner: Look['emblem'] = side => ({
  source: `img_school_${side}_png`,
  width: 316,
  height: 560,
  centerX: side === 1 ? -180 : 180,
  centerY: -60,
});

/**
 * Two wide pictures, one above the other. With a height of 270 and middles at -230 and 80, they
 * reach from -365 to -95 and from -55 to 215, which leaves 40 between them.
 */
const board: Look['emblem'] = side => ({
  source: `img_school_board_${side}_png`,
  width: 660,
  height: 270,
  centerX: 0,
  centerY: side === 1 ? -230 : 80,
});

/**
 * The look with a `head`, so its title and halls stand lower. `factionImg` names no picture; code
 * sets it.
 */
export const CreateRole2Skin = () => (
  <FactionSkin
    painting="bg_create_png"
    emblem={banner}
    head={<image id="factionImg" centerX={0} centerY={-560} />}
  />
);

/**
 * Without a `head`, the title takes the higher place at -490.
 */
export const CreateRole4Skin = () => <FactionSkin painting="bg_create_png" emblem={board} />;

/**
 * Same emblems as `CreateRole2Skin`, on another painting and with the higher title.
 */
export const CreateRole5Skin = () => <FactionSkin painting="bg_server_png" emblem={banner} />;
