/** The pages on which a hero grows. All but the first show what it has now beside what the next step gives. */
import { AtTheEnd, Condition, Material, Price, Steps } from '../common/growth.tsx';
import { SheetPage } from '../common/lineup.tsx';
import { Divider } from '../common/panels.tsx';
import { PageTabs } from '../common/tabs.tsx';
import { colour, space, text } from '../common/theme.ts';
import { SceneSheet } from '../common/windows.tsx';
import type { Elements } from '../elements/elements.ts';

/**
 * The caller's settings are spread last, so they win over the defaults. `bonusLbl` on the
 * awakening page changes its colour that way, and `rateLbl` passes `centerX={null}` to leave its
 * place to the column around it.
 */
const Line = ({ id, ...label }: { id: string } & Elements['richLabel']) => (
  <richLabel id={id} {...text.note} centerX={0} maxWidth={600} maxLines={1} {...label} />
);

/**
 * Both skills on the level page carry the same inner ids, so `iconImg` and `shapeImg` are unique
 * only within the group that has the given `id`.
 */
const Skill = ({ id }: { id: string }) => (
  <group id={id} width={80} height={80}>
    <image source="cell_empty_png" width={80} height={80} />
    <image id="iconImg" width={68} height={68} centerX={0} centerY={-1} />
    <image id="shapeImg" width={34} height={34} right={-4} top={-4} />
  </group>
);

/**
 * The attributes take 2 × 212 + 6 = 430 points from the left, and the skills keep to the right
 * edge. The lower column hangs on the bottom, so a higher window widens the space under the
 * divider. The page starts hidden like its three neighbours, which fill the same area; something
 * must show one of them.
 */
const LevelPage = () => (
  <SheetPage id="levelPage" visible={false}>
    <list id="attrList" layout={{ kind: 'grid', columns: 2, cellWidth: 212, gapX: 6 }} left={0} top={0} />
    <row right={4} top={4} gap={space.near}>
      <Skill id="skill1" />
      <Skill id="skill2" />
    </row>
    <Divider top={98} />
    <column id="growthGrp" left={0} right={0} bottom={0} gap={14} alignX="center">
      <Line id="rateLbl" centerX={null} />
      <row gap={space.near} alignY="center">
        <toggle id="materialBox" skin="Tick" label="使用晋升令" />
        <list id="materialList" />
        <button id="rateBtn" skin="SmallQuietButton" />
      </row>
      <row height={84} gap={space.row} alignY="center">
        <list id="costList" />
        <Condition />
        <button id="levelBtn" skin="GoldButton" label="升级" />
      </row>
    </column>
    <AtTheEnd />
  </SheetPage>
);

/**
 * `bonusLbl` stands 90 points above the bottom to stay clear of the price row. The id recurs on
 * the next two pages, so look it up within its page.
 */
const StarPage = () => (
  <SheetPage id="starPage" visible={false}>
    <Steps />
    <Line id="bonusLbl" bottom={90} />
    <Price label="升星">
      <Material />
    </Price>
    <AtTheEnd />
  </SheetPage>
);

/**
 * Laid out exactly like the star page, with another id and another word on the button. Carry a
 * change of spacing over to both.
 */
const BreakPage = () => (
  <SheetPage id="breakPage" visible={false}>
    <Steps />
    <Line id="bonusLbl" bottom={90} />
    <Price label="突破">
      <Material />
    </Price>
    <AtTheEnd />
  </SheetPage>
);

/**
 * The price moves from the middle to the right edge, because the reset button and its list need
 * the left. Two notes stand above it, 26 points apart, and the steps move up by 8 to give them
 * room.
 */
const AwakeningPage = () => (
  <SheetPage id="awakeningPage" visible={false}>
    <Steps top={-8} />
    <Line id="needLbl" bottom={112} />
    <Line id="bonusLbl" bottom={86} color={colour.soft} />
    <Price label="觉醒" centerX={null} right={0} />
    <row left={0} bottom={0} height={84} gap={space.tight} alignY="center">
      <button id="resetBtn" skin="SmallQuietButton" label="重置" />
      <list id="resetList" />
    </row>
    <AtTheEnd />
  </SheetPage>
);

/** Tabs and pages, for the class `GrowthPages` of any window that is a `GrowthHost`. It is 430 points high or more. */
export const GrowthSheet = (group: Elements['group']) => (
  <group {...group}>
    <SceneSheet left={0} right={0} top={74} bottom={0} />
    <PageTabs id="pageBar" items={[]} />
    <group left={20} right={20} top={94} bottom={12}>
      <LevelPage />
      <StarPage />
      <BreakPage />
      <AwakeningPage />
    </group>
  </group>
);
