/** What the player looks like to others: the figure, the frame around its head, the title and the halo. */
import { texts } from '#data/texts/shared';
import { Head } from '../common/cells.tsx';
import { Ground, Panel, RowGround, Seal, Worn } from '../common/panels.tsx';
import { PageTabs } from '../common/tabs.tsx';
import { colour, space, text } from '../common/theme.ts';
import { Window } from '../common/windows.tsx';

/**
 * Width of a decoration row, and the room the grids are measured for. Less 8 on both sides of a
 * scroller, 626 remain: four frame cells of 154 with three gaps of 2 take 622, and five figure
 * cells of 121 with four gaps of 4 take 621. A wider cell or gap would no longer fit.
 */
const WIDTH = 642;
/** Below the tabs, and above what one can do with the choice. */
const TOP = 92;
/**
 * Kept free at the bottom for useBtn and unlockGrp. PersonalHeroAniSkin leaves the same room above
 * its own button, so a taller button needs a larger value here.
 */
const FOOT = 100;

/**
 * The upper panel shows the chosen frame and the lower one the grid to choose from; 220 of panel
 * and a start at 236 leave 16 between them. The head is enlarged by scale, so its parts keep their
 * proportions. Only the list scrolls, which keeps the preview in view.
 */
const Frames = () => (
  <group id="frameGrp" left={0} right={0} top={TOP} bottom={FOOT}>
    <Panel ground="ink" left={0} right={0} height={220}>
      <group width={190} height={190} left={36} centerY={0}>
        <Head id="head" centerX={0} centerY={8} scaleX={1.6} scaleY={1.6} />
      </group>
      <column left={252} centerY={0} gap={space.near}>
        <label id="frameLbl" {...text.lightName} />
        <label id="getLbl" {...text.lightNote} width={360} maxLines={2} />
      </column>
    </Panel>
    <Panel ground="sunken" left={0} right={0} top={236} bottom={0}>
      <scroller left={8} right={8} top={8} bottom={8}>
        <list id="frameList" virtual layout={{ kind: 'grid', columns: 4, gapX: 2, gapY: 4, paddingTop: 6 }} />
      </scroller>
    </Panel>
  </group>
);

/** What all decorations of a kind give together, and the decorations. */
const Decorations = () => (
  <group id="decorationGrp" left={0} right={0} top={TOP} bottom={FOOT}>
    <Panel ground="ink" left={0} right={0} height={132}>
      <label {...text.lightValue} text={texts.ATTRIBUTE_BOOST} centerX={0} top={14} />
      <row left={24} right={24} top={56} height={70}>
        <richLabel id="totalLbl1" {...text.lightNote} percentWidth={100} lineSpacing={4} />
        <richLabel id="totalLbl2" {...text.lightNote} percentWidth={100} lineSpacing={4} />
        <richLabel id="totalLbl3" {...text.lightNote} percentWidth={100} lineSpacing={4} />
      </row>
    </Panel>
    <scroller left={0} right={0} top={148} bottom={0}>
      <list id="decorationList" layout={{ kind: 'column', gap: 12 }} />
    </scroller>
  </group>
);

/**
 * figureGrp, frameGrp and decorationGrp lie over each other from TOP down, so only one of them can
 * be shown at a time; the same holds for useBtn and unlockGrp, which share the middle of the foot.
 * figureGrp is empty and reaches down to 0 instead of FOOT, which suits a page like
 * PersonalHeroAniSkin that stretches to its edges and brings its own useBtn. With such a page in
 * it, the useBtn here would lie over that one.
 */
export const HeadChangeSkin = () => (
  <Window title="形象" height={1130}>
    <PageTabs id="tabBar" />
    <group id="figureGrp" left={0} right={0} top={TOP} bottom={0} />
    <Frames />
    <Decorations />
    <button id="useBtn" skin="GoldButton" label="使用" centerX={0} bottom={0} />
    <row id="unlockGrp" centerX={0} bottom={0} gap={space.section} alignY="center">
      <list id="costList" />
      <button id="unlockBtn" skin="JadeButton" label="激活" />
    </row>
  </Window>
);

/** A head in a frame, or a frame around the player's head. */
export const HeadChangeItemSkin = () => (
  <skin states={['up', 'selected']} width={154} height={186}>
    <RowGround left={3} right={3} top={3} bottom={3} />
    <Head id="head" centerX={0} top={22} touchable={false} />
    <image id="lockImg" source="lock_png" centerX={0} centerY={-20} touchable={false} />
    <label
      id="nameLbl"
      {...text.note}
      color={colour.ink}
      maxWidth={140}
      maxLines={1}
      centerX={0}
      bottom={14}
    />
    <Worn left={-2} top={0} />
  </skin>
);

/** A title or a halo: its picture, what it gives, and how players come by it. */
export const PersonAttrAddItemSkin = () => (
  <skin states={['up', 'selected']} width={WIDTH} height={176}>
    <RowGround />
    <Panel ground="ink" width={258} height={140} left={12} centerY={0}>
      <image id="titleImg" width={238} height={105} centerX={0} centerY={0} />
      <image id="haloImg" width={132} height={132} centerX={0} centerY={0} />
    </Panel>
    <column left={286} top={14} gap={6}>
      <richLabel id="nameLbl" {...text.name} size={26} />
      <row gap={space.near} height={60}>
        <richLabel id="attrLbl1" {...text.note} width={150} />
        <richLabel id="attrLbl2" {...text.note} width={150} />
      </row>
      <label id="getLbl" {...text.note} color={colour.faint} width={220} maxLines={1} />
    </column>
    <label id="stateLbl" {...text.note} right={36} top={18} />
    <group id="useGrp" right={8} bottom={8} width={110} height={70} touchable={false}>
      <Seal text={texts.IN_USE} centerX={0} centerY={0} scaleX={0.75} scaleY={0.75} />
    </group>
  </skin>
);

/** The figures that the player has: the chosen one large, the others below it by quality. */
export const PersonalHeroAniSkin = () => (
  <skin left={0} right={0} top={0} bottom={0}>
    <group left={0} right={0} top={0} height={470} clipped clipRadius={14}>
      <image source="bg_quiet_png" centerX={0} centerY={60} />
      <image source="img_shadow_png" width={220} height={56} centerX={0} bottom={18} />
      <group id="figureGrp" width={0} height={0} centerX={0} bottom={46} scaleX={0.94} scaleY={0.94} />
      <row left={18} top={18} height={46} paddingX={24} alignY="center">
        <Ground of="pill" />
        <label id="nameLbl" {...text.lightName} size={26} />
      </row>
    </group>
    <group left={0} right={0} top={482} bottom={FOOT}>
      <PageTabs id="qualityBar" />
      <Panel ground="sunken" left={0} right={0} top={80} bottom={0}>
        <scroller left={8} right={8} top={8} bottom={8}>
          <list
            id="figureList"
            virtual
            layout={{ kind: 'grid', columns: 5, gapX: 4, gapY: 4, paddingTop: 4 }}
          />
        </scroller>
        <label id="noneLbl" {...text.note} text="还没有这一品质的形象" centerX={0} centerY={0} />
      </Panel>
    </group>
    <button id="useBtn" skin="GoldButton" label="使用" centerX={0} bottom={0} />
  </skin>
);

/**
 * The mark of the chosen cell is larger than the cell and moved by 2, so it spills over: across it
 * runs from 0.5 to 124.5 on a width of 121, and down from 2 to 126 on a height of 124. Both stay
 * inside the gaps of 4 in figureList. It is not touchable, so taps reach the cell. Worn rises 4
 * above the cell, and the paddingTop of 4 in that list keeps it from being cut in the first row.
 */
export const PersonalHeroAniChooseItemSkin = () => (
  <skin states={['up', 'selected']} width={121} height={124}>
    <image id="frameImg" width={112} height={112} centerX={0} centerY={0} />
    <image id="headImg" width={86} height={86} centerX={0} centerY={-1} />
    <image
      source="cell_chosen_png"
      width={124}
      height={124}
      centerX={2}
      centerY={2}
      touchable={false}
      only="selected"
    />
    <image id="lockImg" source="lock_png" centerX={0} centerY={0} touchable={false} />
    <Worn left={-2} top={-4} />
  </skin>
);
