/** A great hero among its six nodes, and the celebration of its true form. */
import { texts } from '#data/texts/shared';
import { TopShade } from '../common/main.tsx';
import { Ground, Heading } from '../common/panels.tsx';
import { Scenery } from '../common/scenery.tsx';
import { space, text } from '../common/theme.ts';
import { SceneSheet } from '../common/windows.tsx';
import { Costs, Medal } from './scene.tsx';

/**
 * Side of a node. `NODES` holds middles while a button is placed by its upper left corner, so half
 * of this is taken off: the first node, at -262 and -196, is placed at -318 and -252.
 */
const NODE = 112;
/** Reaches up to the button of the chat. */
const SHEET = 250;
/**
 * Gap below the sheet, and the start of all that is stacked from the bottom. The sheet ends at 14
 * + 250 = 264, the medals stand at 278, and the area of the ring ends at 384.
 */
const FOOT = 14;

/** The middle of each node, from the middle of the ring. */
const NODES = [
  [-262, -196],
  [262, -196],
  [-310, 8],
  [310, 8],
  [-262, 212],
  [262, 212],
] as const;

/** `icon` is the attribute that the node gives. */
export const AwakeningNode = () => (
  <skin states={['up', 'dark', 'lit', 'awakened']} width={NODE} height={NODE}>
    <image
      source="awakening_node_dark_png"
      states={{
        lit: { source: 'awakening_node_lit_png' },
        awakened: { source: 'awakening_node_true_png' },
      }}
    />
    <image
      id="iconImg"
      width={56}
      height={56}
      centerX={0}
      centerY={0}
      states={{ up: { alpha: 0.45 }, dark: { alpha: 0.45 } }}
    />
    <image id="lockImg" source="lock_png" width={34} height={38} right={6} bottom={6} />
    <image id="markImg" source="awakening_chosen_png" centerX={0} centerY={0} touchable={false} />
  </skin>
);

/**
 * The ring, the pedestal, the figure and the nodes hang on a group without size in the middle of
 * the free area, so their coordinates count from that middle and may be negative. That area leaves
 * 116 at the top and 384 at the bottom, which puts its middle 134 above that of the screen. The
 * ring's pivot lies on the same point, so it turns in place. The buttons are numbered from 1 in
 * the order of `NODES`, odd ones on the left and even ones on the right, from top to bottom;
 * reordering that table would swap their meaning. The action button gets its label from outside.
 */
export const HeroAwakingSkin = () => (
  <skin left={0} right={0} top={0} bottom={0}>
    <Scenery source="bg_hero_awaking_png" />
    <TopShade />
    <group left={0} right={0} top={116} bottom={FOOT + SHEET + 120}>
      <group width={0} height={0} centerX={0} centerY={0}>
        <image id="ringImg" source="awakening_ring_png" pivotX={300} pivotY={300} />
        <image source="hero_pedestal_png" x={-180} y={160} />
        <group id="figureGrp" width={0} height={0} y={212} />
        {NODES.map(([x, y], i) => (
          <button id={`nodeBtn${i + 1}`} skin="AwakeningNode" x={x - NODE / 2} y={y - NODE / 2} />
        ))}
      </group>
    </group>

    <button id="closeBtn" skin="BackButton" left={14} top={22} />
    <row centerX={0} top={32} height={56} minWidth={240} paddingX={28} alignX="center" alignY="center">
      <Ground />
      <richLabel id="nameLbl" {...text.name} wrap={false} />
    </row>
    <button id="helpBtn" skin="HelpButton" right={14} top={22} />

    <row centerX={0} bottom={FOOT + SHEET + 14} gap={36}>
      <Medal id="infoBtn" icon="hero_transform_png" label="真身" />
      <Medal id="changeBtn" icon="hero_replace_png" label="转换" />
      <Medal id="exchangeBtn" icon="act_friend_png" label="兑换" />
    </row>
    <SceneSheet id="sheetGrp" left={20} right={20} bottom={FOOT} height={SHEET}>
      <Heading id="titleLbl" centerX={0} top={0} />
      <row centerX={0} top={46} height={152} gap={30} alignY="center">
        <list id="attrList" layout={{ kind: 'grid', columns: 2, cellWidth: 200, gapX: 8, gapY: 4 }} />
        <column id="stepGrp" gap={8} alignX="center">
          <Costs />
          <button id="actionBtn" skin="GoldButton" minWidth={200} />
        </column>
      </row>
    </SceneSheet>
  </skin>
);

/**
 * A column centred on the screen, where the banner and the card each sit in an outer group of
 * fixed size. The column measures only the outer group, so the inner one can be scaled or moved
 * without pushing its neighbours. The card is 500 by 720 but drawn at 0.86, about 430 by 619,
 * which fits the 620 kept for it; the rays, 1000 wide, are meant to spill over. The ink band is
 * out of the flow and stretches behind the returned items, whose list scrolls once it is higher
 * than 270.
 */
export const HeroAwarkSuccessSkin = () => (
  <skin percentWidth={100} percentHeight={100}>
    <column width={750} centerX={0} centerY={0} gap={space.section} alignX="center" touchable={false}>
      <group width={750} height={132} touchable={false} childrenTouchable={false}>
        <group id="bannerGrp" width={750} height={132} centerX={0}>
          <image source="img_true_form_band_png" />
        </group>
      </group>
      <group width={500} height={620} touchable={false} childrenTouchable={false}>
        <image
          id="lightImg"
          source="img_reward_rays_png"
          centerX={0}
          centerY={0}
          width={1000}
          height={1000}
        />
        <group id="cardGrp" width={500} height={720} centerX={0} centerY={0} scaleX={0.86} scaleY={0.86}>
          <image source="card_hero_rare_png" />
          <group id="figureGrp" x={250} y={604} />
          <group id="nameGrp" width={320} height={110} centerX={0} bottom={-30}>
            <image source="plate_title_png" left={0} right={0} />
            <label id="nameLbl" {...text.title} size={36} centerX={3} centerY={-4} />
          </group>
        </group>
        <row id="starGrp" centerX={0} top={-20} gap={14}>
          {Array.from({ length: 5 }, () => (
            <image source="star_great_png" width={52} height={52} />
          ))}
        </row>
      </group>
      <column id="itemsGrp" width={750} paddingY={20} gap={space.near} alignX="center">
        <image source="band_ink_png" inFlow={false} left={0} right={0} top={0} bottom={0} />
        <label {...text.lightBody} text="返还材料" />
        <scroller maxHeight={270}>
          <list id="itemList" layout={{ kind: 'grid', columns: 4, gapX: 20, gapY: 14 }} />
        </scroller>
      </column>
      <label {...text.caption} text={texts.TAP_BESIDE_TO_CLOSE} touchable={false} />
    </column>
  </skin>
);
