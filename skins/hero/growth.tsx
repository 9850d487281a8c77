/** The pages on which a hero grows. All but the first show what it has now beside what the next step gives. */
import { Divider } from '../common/panels.tsx';
import { colour, space, text } from '../common/theme.ts';
import type { Children, Elements } from '../elements/elements.ts';

/** Rows of attributes stand closer here than in long lists. */
const ATTRIBUTES = { kind: 'column', gap: -9 } as const;

const Column = ({ id, children }: { id: string; children?: Children }) => (
  <column id={id} alignX="center">
    <label id="stepLbl" {...text.heading} size={26} />
    <list id="attrList" layout={ATTRIBUTES} />
    {children}
  </column>
);

/** Parts `nowGrp`, `arrowGrp` and `nextGrp`; without a next step the first one stands in the middle. */
const Steps = () => (
  <row centerX={0} gap={34} alignY="center">
    <Column id="nowGrp" />
    <group id="arrowGrp" width={28} height={44}>
      <image source="more_below_png" rotation={-90} centerX={0} centerY={0} />
    </group>
    <Column id="nextGrp" />
  </row>
);

/** Who or what is used up beside the price: parts `iconImg` and `countLbl`. */
const Material = () => (
  <group id="materialBox" width={84} height={84}>
    <image source="cell_empty_png" width={84} height={84} />
    <image id="iconImg" width={62} height={62} centerX={0} centerY={-1} />
    <richLabel id="countLbl" {...text.count} size={20} right={9} bottom={6} />
  </group>
);

const Price = ({ label, children, ...row }: { label: string; children?: Children } & Elements['row']) => (
  <row id="priceGrp" centerX={0} bottom={0} height={84} gap={space.row} alignY="center" {...row}>
    <list id="costList" layout={{ kind: 'column', gap: space.tight }} />
    {children}
    <button id="goBtn" skin="GoldButton" label={label} />
  </row>
);

const Page = ({ id, children }: { id: string; children?: Children }) => (
  <group id={id} left={0} right={0} top={0} bottom={0} visible={false}>
    {children}
  </group>
);

const AtTheEnd = () => (
  <label id="maxLbl" {...text.heading} text="已达最高" centerX={0} bottom={26} visible={false} />
);

const Line = ({ id, ...label }: { id: string } & Elements['richLabel']) => (
  <richLabel id={id} {...text.note} centerX={0} maxWidth={600} maxLines={1} {...label} />
);

const Skill = ({ id }: { id: string }) => (
  <group id={id} width={80} height={80}>
    <image source="cell_empty_png" width={80} height={80} />
    <image id="iconImg" width={68} height={68} centerX={0} centerY={-1} />
    <image id="shapeImg" width={34} height={34} right={-4} top={-4} />
  </group>
);

export const LevelPage = () => (
  <Page id="levelPage">
    <list id="attrList" layout={{ kind: 'grid', columns: 2, cellWidth: 200, gapX: 6 }} left={4} top={0} />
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
        <button id="levelBtn" skin="GoldButton" label="升级" />
      </row>
    </column>
    <AtTheEnd />
  </Page>
);

export const StarPage = () => (
  <Page id="starPage">
    <Steps />
    <Line id="bonusLbl" bottom={90} />
    <Price label="升星">
      <Material />
    </Price>
    <AtTheEnd />
  </Page>
);

export const BreakPage = () => (
  <Page id="breakPage">
    <Steps />
    <Line id="bonusLbl" bottom={90} />
    <Price label="突破">
      <Material />
    </Price>
    <AtTheEnd />
  </Page>
);

export const AwakeningPage = () => (
  <Page id="awakeningPage">
    <Steps />
    <Line id="needLbl" bottom={118} />
    <Line id="bonusLbl" bottom={90} color={colour.soft} />
    <Price label="觉醒" centerX={null} right={0} />
    <row left={0} bottom={0} height={84} gap={space.tight} alignY="center">
      <button id="resetBtn" skin="SmallQuietButton" label="重置" />
      <list id="resetList" />
    </row>
    <AtTheEnd />
  </Page>
);
