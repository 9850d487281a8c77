/** The list from which players pick a hero, and its two kinds of cells: plain, and with attributes for the garrison. */
import { texts } from '#data/texts/shared';
import { Divider, GrowthStars, Panel } from '../common/panels.tsx';
import { PICK_WIDTH, PickWindow } from '../common/picks.tsx';
import { PageTabs } from '../common/tabs.tsx';
import { colour, space, text } from '../common/theme.ts';

/**
 * The state decides how the window looks: `tabsIn` ties the tabs to "attributes", so in "plain"
 * the list stands without them. The names in `states` and `tabsIn` have to match.
 */
export const HeroSelectSkin = () => (
  <PickWindow
    title={texts.CHOOSE_HERO}
    empty="没有可以选择的英雄"
    states={['plain', 'attributes']}
    tabs={<PageTabs id="tabBar" />}
    tabsIn="attributes"
  />
);

/**
 * The width is fixed, so what follows in a row starts at the same x in each cell, however short
 * the text is. Longer text is held to one line.
 */
const Fact = ({ id, width = 150 }: { id: string; width?: number }) => (
  <label id={id} {...text.note} width={width} maxLines={1} />
);

/**
 * The picture ends at 14 + 120 = 134 and the text starts at 152. The name has a greatest width
 * instead of a fixed one: the level follows a short name closely, and a long name stops at 170
 * before it can push the level under the button.
 */
export const HeroListItemSkin = () => (
  <skin width={PICK_WIDTH} height={148}>
    <Panel left={0} right={0} top={0} bottom={0} />
    <group id="headGrp" width={120} height={120} left={14} centerY={0}>
      <image source="cell_empty_png" />
      <image id="frameImg" />
      <image id="headImg" width={92} height={92} centerX={0} centerY={-1} />
    </group>
    <column left={152} centerY={0} gap={10}>
      <row gap={space.near} alignY="center">
        <image id="typeImg" width={36} height={36} />
        <label id="nameLbl" {...text.name} size={28} maxWidth={170} maxLines={1} />
        <label id="levelLbl" {...text.body} size={22} />
      </row>
      <row gap={space.tight}>
        <Fact id="starLbl" width={110} />
        <Fact id="breakLbl" width={130} />
      </row>
      <Fact id="wakeLbl" width={260} />
    </column>
    <button id="pickBtn" skin="SmallJadeButton" right={16} centerY={0} />
  </skin>
);

/**
 * The divider at 144 parts the head from the attributes. Their two columns run from 22 to 312 and
 * from 330 to 620, with 18 between them. Of the height of 360, 206 remain below their top at 154;
 * the labels do not limit their lines, so more attributes need a taller cell.
 */
export const HeroListItemAttrSkin = () => (
  <skin width={PICK_WIDTH} height={360}>
    <Panel left={0} right={0} top={0} bottom={0} />
    <list id="iconList" left={14} top={14} />
    <column left={152} top={20} gap={8}>
      <label id="nameLbl" {...text.name} size={26} maxWidth={300} maxLines={1} />
      <label id="levelLbl" {...text.body} size={22} />
      <row gap={space.near} alignY="center">
        <label id="starLbl" {...text.note} />
        <label id="wakeLbl" {...text.note} />
        <GrowthStars size={26} />
      </row>
    </column>
    <button id="pickBtn" skin="SmallJadeButton" right={16} top={14} />
    <Divider left={14} right={14} top={144} />
    <richLabel id="attrLbl1" {...text.note} color={colour.ink} width={290} left={22} top={154} />
    <richLabel id="attrLbl2" {...text.note} color={colour.ink} width={290} left={330} top={154} />
  </skin>
);
