/** The garrison: its ground with sixteen posts, and the page on which the heroes there grow. */
import { TopShade } from '../common/main.tsx';
import { Ground, GrowthStars, Panel } from '../common/panels.tsx';
import { Scenery } from '../common/scenery.tsx';
import { space, text } from '../common/theme.ts';
import { FlowDialog, Window } from '../common/windows.tsx';
import type { Elements } from '../elements/elements.ts';
import { GrowthSheet } from '../hero/growth.tsx';
import { GatedSlot } from '../hero/slots.tsx';
import { BuildingHead } from './head.tsx';

/** Of the ground, which is larger than the window. */
const [WIDTH, HEIGHT] = [960, 880];
/** The posts stand in ranks around its middle, all of them in sight before anybody drags it. */
const [RANKS, POSTS] = [4, 4];
/**
 * Post i stands in column i % 4 of rank floor(i / 4). Taking 1.5 from both centres the ranks
 * around the middle, which is raised by 7. Post 0 gets 480 - 237 = 243 and 433 - 210 = 223; post
 * 15 gets 717 and 643. At 158 apart, posts 132 wide leave 26 between them; the ranks are 140 apart
 * and the posts 146 high, so they overlap by 6. Other counts of ranks or posts stay centred
 * without further changes.
 */
const PLACES = Array.from(
  { length: RANKS * POSTS },
  (_, i) =>
    [
      WIDTH / 2 + ((i % POSTS) - (POSTS - 1) / 2) * 158,
      HEIGHT / 2 - 7 + (Math.floor(i / POSTS) - (RANKS - 1) / 2) * 140,
    ] as const,
);

/**
 * `x` and `y` name a point 66 from the left and the top, not the corner: the first post, at 243
 * and 223, begins at 177 and 157. The clip radius is half the width of the head, which makes it
 * round, and the ring is drawn after it to cover the rim. Plus, lock, head and ring are all
 * present at once; code must show those that fit the state of the post.
 */
const Post = ({ id, x, y }: { id: string; x: number; y: number }) => (
  <group id={id} width={132} height={146} x={x - 66} y={y - 66}>
    <image source="post_png" centerX={0} top={2} />
    <group id="headGrp" width={92} height={92} centerX={0} top={12} clipped clipRadius={46}>
      <image id="headImg" width={92} height={92} />
    </group>
    <image id="ringImg" centerX={0} top={2} />
    <image id="addImg" source="btn_add_png" centerX={0} top={38} />
    <image id="lockImg" source="lock_png" width={42} height={46} centerX={0} top={32} />
    <label id="textLbl" {...text.caption} size={20} centerX={0} bottom={6} />
  </group>
);

/**
 * The ids count from 1, so `post1` is `PLACES[0]` and `post16` the last, rank by rank from the
 * left. The posts come after the ground and the moving clip and are drawn above them; in another
 * order they would be covered. The view of the ground ends 10 above the lower panel, 184 against
 * 174. In that panel the list of totals and the empty note share the same area, so only one of
 * them can be shown.
 */
export const ShangZhenSkin = () => (
  <Window title="战阵" height={1020}>
    <BuildingHead />
    <group left={0} right={0} top={158} bottom={184} clipped clipRadius={14}>
      <scroller id="groundScroller" direction="both" left={0} right={0} top={0} bottom={0}>
        <group id="postGrp">
          <image source="garrison_ground_png" width={WIDTH} height={HEIGHT} />
          <custom is="Loop" of="build_clip_6" x={WIDTH / 2} y={HEIGHT / 2 + 60} scaleX={1.5} scaleY={1.5} />
          {PLACES.map(([x, y], i) => (
            <Post id={`post${i + 1}`} x={x} y={y} />
          ))}
        </group>
      </scroller>
    </group>
    <Panel ground="sunken" left={0} right={0} bottom={0} height={174}>
      <row left={18} right={10} top={2} height={72} gap={space.row} alignY="center">
        <label {...text.heading} size={24} text="共享属性" />
        <label id="energyLbl" {...text.value} size={24} />
        <label id="countLbl" {...text.value} size={24} percentWidth={100} />
        <button id="helpBtn" skin="HelpButton" />
      </row>
      <list id="totalList" layout={{ kind: 'grid', columns: 3, cellWidth: 208 }} left={12} top={66} />
      <label id="emptyLbl" {...text.note} text="英雄驻守后，部分属性由全队共享" centerX={0} top={100} />
    </Panel>
  </Window>
);

/**
 * The skin stands before the given attributes, so a caller could still replace it.
 */
const Medal = (button: Elements['button']) => <button skin="ActButton" {...button} />;

/**
 * Height of the sheet at the foot. The room for the hero and the bonus button are placed from it,
 * so both move along when it changes.
 */
const SHEET = 430;
/**
 * Kept free below the sheet.
 */
const FOOT = 8;

/**
 * The hero gets the room between 266 from the top and 444 from the bottom, which is the foot, the
 * sheet and 6 more. `heroGrp` keeps its height of 470 and is centred there, so pedestal, figure,
 * slots and buttons move together on taller screens. `figureGrp` has no size: it is only the
 * point, 84 above the bottom of the group, from which the figure is drawn at 0.72. The bonus
 * button ends at 338 from the bottom, beside the sheet, which leaves 96 free at the left for it.
 */
export const ShangZhenHeroSkin = () => (
  <skin left={0} right={0} top={0} bottom={0}>
    <Scenery source="bg_home_png" />
    <TopShade />
    <label {...text.sceneName} size={36} text="驻守英雄" centerX={0} top={38} />
    <button id="closeBtn" skin="BackButton" left={14} top={22} />
    <group left={0} right={0} top={112} height={150}>
      <image source="band_ink_png" left={-40} right={-40} top={0} bottom={0} />
      <scroller direction="horizontal" left={8} right={8} top={0} bottom={0}>
        <list id="heroList" layout={{ kind: 'row', gap: 5, alignY: 'center' }} />
      </scroller>
    </group>
    <group left={0} right={0} top={266} bottom={FOOT + SHEET + 6}>
      <group id="heroGrp" left={0} right={0} centerY={0} height={470}>
        <image source="hero_pedestal_png" centerX={0} bottom={20} />
        <group id="figureGrp" width={0} height={0} centerX={0} bottom={84} scaleX={0.72} scaleY={0.72} />
        <row
          height={48}
          minWidth={240}
          paddingX={20}
          gap={6}
          centerX={0}
          top={4}
          alignX="center"
          alignY="center"
        >
          <Ground />
          <image id="typeImg" width={40} height={40} />
          <richLabel id="nameLbl" {...text.value} wrap={false} />
        </row>
        <GrowthStars centerX={0} bottom={30} touchable={false} childrenTouchable={false} />
        <column left={70} top={110} gap={16}>
          <GatedSlot id="artifactSlot" />
          <GatedSlot id="mountSlot" />
        </column>
        <column right={60} top={66} gap={8}>
          <Medal id="shareBtn" icon="hero_lineup_png" label="共享" />
          <Medal id="infoBtn" icon="hero_sheet_png" label="详情" />
          <Medal id="replaceBtn" icon="hero_replace_png" label="替换" />
        </column>
        <button id="removeBtn" skin="SmallQuietButton" label="撤下" right={50} bottom={0} />
      </group>
    </group>
    <Medal id="bonusBtn" icon="hero_bonus_png" label="加成" left={4} bottom={FOOT + SHEET - 100} />
    <GrowthSheet left={96} right={2} bottom={FOOT} height={SHEET} />
  </skin>
);

/**
 * The attributes are split over two labels that begin at 30 and 300. Their group has a fixed
 * height of 322, so the window does not grow with them; longer texts would run over the ground.
 */
export const ShangZhenHeroAttrsSkin = () => (
  <FlowDialog title="共享属性" gap={space.row}>
    <label id="shareLbl" {...text.value} />
    <group left={0} right={0} height={322}>
      <Ground />
      <richLabel id="attrLbl1" {...text.body} left={30} top={20} lineSpacing={10} />
      <richLabel id="attrLbl2" {...text.body} left={300} top={20} lineSpacing={10} />
    </group>
  </FlowDialog>
);
