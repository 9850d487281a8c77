/** One hero: the card that tells the most important, and the sheet with all of its attributes. */
import { texts } from '#data/texts/shared';
import { Divider, Ground, Heading, Panel } from '../common/panels.tsx';
import { PanelScene } from '../common/scenery.tsx';
import { PageTabs } from '../common/tabs.tsx';
import { colour, space, text } from '../common/theme.ts';
import { FlowDialog } from '../common/windows.tsx';
import type { Elements } from '../elements/elements.ts';
import { Costs, HeroScene } from './scene.tsx';

/**
 * Height of both pages and of the stack that holds them. Since all three share it, the dialog
 * keeps its size when the tab changes.
 */
const PAGE = 396;
/**
 * Height of the upper panel. The lower one begins at 124 plus `space.near` and takes what is left
 * of the 396.
 */
const ATTRIBUTES = 124;

/**
 * The list needs 22 + 210 + 10 + 210 = 452 from the left edge, so wider cells would run towards
 * the button on the right. The story scrolls between its heading and the bottom edge, so a long
 * text never stretches the page.
 */
const AttributePage = () => (
  <group id="attrPage" left={0} right={0} height={PAGE}>
    <Panel left={0} right={0} height={ATTRIBUTES}>
      <list
        id="attrList"
        layout={{ kind: 'grid', columns: 2, cellWidth: 210, gapX: 10, gapY: 6 }}
        left={22}
        centerY={0}
      />
      <button id="detailBtn" skin="SmallQuietButton" label={texts.ALL_ATTRIBUTES} right={16} centerY={0} />
    </Panel>
    <Panel left={0} right={0} top={ATTRIBUTES + space.near} bottom={0}>
      <PanelScene source="paper_hills_png" below={110} ground={null} />
      <Heading text="来历" centerX={0} top={18} />
      <scroller left={24} right={24} top={72} bottom={14}>
        <richLabel id="descLbl" {...text.body} lineSpacing={8} alignX="center" />
      </scroller>
    </Panel>
  </group>
);

/**
 * The left column is 326 wide and the ladder starts at 340, which leaves 14 between them; change
 * both numbers together. EffectList and LadderSheet are constants declared further down, which
 * works because they are read only when the page is rendered, after the module has loaded.
 */
const TalentPage = () => (
  <group id="talentPage" left={0} right={0} height={PAGE}>
    <column width={326} top={0} gap={space.near}>
      <row gap={space.near} alignY="center">
        <button id="skillBtn" skin="SkillButton" />
        <column gap={4}>
          <label id="nameLbl" {...text.name} size={28} />
          <button id="talentBtn" skin="SmallQuietButton" label={texts.STEP_EFFECTS} />
        </column>
      </row>
      <EffectList width={326} />
    </column>
    <LadderSheet left={340} right={0} top={0} bottom={0} />
  </group>
);

/** What the talent does now. */
export const EffectList = (list: Elements['list']) => (
  <list id="effectList" layout={{ kind: 'column', gap: 6 }} {...list} />
);

/** The bonus of every step. */
export const LadderSheet = (group: Elements['group']) => (
  <Panel {...group}>
    <richLabel id="ladderLbl" {...text.note} lineSpacing={5} left={16} centerY={0} wrap={false} />
  </Panel>
);

/**
 * All three buttons stand in one row and none is hidden here, so code chooses which of them a hero
 * gets. Together they need at least 3 × 190 = 570 plus two section gaps.
 */
const Offer = () => (
  <column id="offerGrp" left={0} right={0} gap={space.row} alignX="center">
    <Divider left={0} right={0} />
    <Costs />
    <row gap={space.section}>
      <button id="resetBtn" skin="RedButton" label="重置" minWidth={190} />
      <button id="buyBtn" skin="GoldButton" label="购买" minWidth={190} />
      <button id="garrisonBtn" skin="JadeButton" label="返回驻守" minWidth={190} />
    </row>
  </column>
);

/**
 * Pages in the stack go by their order: attributes are child 0 and the talent is child 1, so the
 * tabs have to follow the same order. The id skillBtn is used in the scene and again on the talent
 * page, so the id alone does not tell the two apart.
 */
export const HeroInfoSkin = () => (
  <FlowDialog title="英雄" width={702} gap={space.row}>
    <HeroScene id="sceneGrp">
      <richLabel id="energyLbl" {...text.caption} size={24} wrap={false} />
      <row gap={space.near}>
        <button id="skillBtn" skin="SkillButton" />
        <button id="skillBtn2" skin="SkillButton" />
        <button id="talentSkillBtn" skin="SkillButton" />
      </row>
    </HeroScene>
    <PageTabs id="tabBar" />
    <viewStack id="pageStack" left={0} right={0} height={PAGE}>
      <AttributePage />
      <TalentPage />
    </viewStack>
    <Offer />
  </FlowDialog>
);

// ---- the sheet

const Facts = ({ id }: { id: string }) => <richLabel id={id} {...text.lightBody} wrap={false} />;

/**
 * The id goes to the list and not to the column around it, so code that looks it up gets the list
 * itself. Ground comes first to lie behind the rows. The column has no height of its own and grows
 * with them.
 */
const Rows = ({ id }: { id: string }) => (
  <column left={0} right={0} paddingX={24} paddingY={12}>
    <Ground of="ink" />
    <list id={id} layout={{ kind: 'column' }} />
  </column>
);

/**
 * The help button is out of the flow, so it takes no line of its own: it hangs at the right edge,
 * centred over the height of the two facts. Each list has its heading directly before it, and the
 * dialog grows with the number of rows.
 */
export const HeroInfoDetailSkin = () => (
  <FlowDialog title="属性" gap={space.row}>
    <column left={0} right={0} paddingX={24} paddingY={16} gap={10}>
      <Ground of="ink" />
      <Facts id="levelLbl" />
      <Facts id="starLbl" />
      <button id="helpBtn" skin="HelpButton" inFlow={false} right={12} centerY={0} />
    </column>
    <Heading text={texts.BASIC_ATTRIBUTES} />
    <Rows id="baseList" />
    <Heading text={texts.STEP_ATTRIBUTES} />
    <Rows id="advancedList" />
  </FlowDialog>
);

/** Two attributes beside each other. */
export const HeroInfoAttrItemSkin = () => (
  <skin width={512} height={44}>
    <richLabel id="attrLbl" {...text.lightBody} color={colour.sand} wrap={false} centerY={0} />
    <richLabel id="attrLbl2" {...text.lightBody} color={colour.sand} wrap={false} x={264} centerY={0} />
  </skin>
);
