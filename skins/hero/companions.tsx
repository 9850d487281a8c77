/** What the windows of relics, gods and totems share. */
import { ChosenPortrait, FACE, GrowthStars, LevelMark, PORTRAIT, PortraitStars } from '../common/panels.tsx';
import { colour, space, text } from '../common/theme.ts';
import { Answers, FlowDialog } from '../common/windows.tsx';
import type { Children, Elements } from '../elements/elements.ts';
import { Costs } from './scene.tsx';

const SIZE = PORTRAIT.width;

const CompanionCell = ({ stars = {} }: { stars?: Parameters<typeof GrowthStars>[0] }) => (
  <skin states={['up', 'selected']} width={118} height={148}>
    <group {...PORTRAIT} touchable={false} childrenTouchable={false}>
      <image source="hero_niche_png" width={SIZE} height={SIZE} />
      <image id="frameImg" width={SIZE} height={SIZE} />
      <image id="iconImg" {...FACE} />
      <image id="lockImg" source="lock_png" width={38} height={42} centerX={0} centerY={0} />
      <PortraitStars {...stars} />
      <ChosenPortrait />
      <LevelMark />
      <image id="placedImg" source="hero_lineup_png" width={34} height={34} left={-8} top={34} />
    </group>
    <label id="nameLbl" {...text.caption} centerX={0} bottom={2} touchable={false} />
  </skin>
);

/** One of them in the row along the top of its window, for `CompanionItem`. */
export const CompanionItemSkin = () => <CompanionCell />;
/** They have a star for each of their six stages. */
export const TotemItemSkin = () => <CompanionCell stars={{ count: 6, size: 19 }} />;

/** A treasure that floats in its light over the pedestal: parts `lightImg`, `pictureImg` and its stars. */
export const Floating = ({ id }: { id: string }) => (
  <>
    <image source="hero_pedestal_png" centerX={0} bottom={6} />
    <group id={id} width={300} height={330} centerX={0} bottom={50} touchable={false}>
      <image id="lightImg" source="treasure_light_png" width={300} height={300} />
      <image id="pictureImg" width={220} height={220} x={40} y={40} />
      <GrowthStars centerX={0} bottom={0} />
    </group>
  </>
);

/** What one of them gives, in two columns. */
export const Attributes = (list: Elements['list']) => (
  <list
    id="attrList"
    layout={{ kind: 'grid', columns: 2, cellWidth: 280, gapX: 10, gapY: -5 }}
    left={24}
    {...list}
  />
);

/** The same beside the picture of one that is chosen from a list. */
export const PlaceAttributes = (list: Elements['list']) => (
  <list
    id="attrList"
    layout={{ kind: 'grid', columns: 2, cellWidth: 208, gapX: 4, gapY: -8 }}
    left={144}
    scaleX={0.84}
    scaleY={0.84}
    {...list}
  />
);

/** Under what a page tells, down to the buttons at its foot if it always has some. */
export const ToldPaper = ({ hasButtons = false }: { hasButtons?: boolean }) => (
  <image source="panel_paper_png" left={-8} right={-8} top={-6} bottom={hasButtons ? 96 : -6} />
);

/** At the foot of the page, for one that sleeps: part `wakeGrp` with the price and `wakeBtn`. */
export const Wake = ({ label, children }: { label: string; children?: Children }) => (
  <row id="wakeGrp" centerX={0} bottom={0} height={84} gap={space.section} alignY="center">
    <Costs />
    {children}
    <button id="wakeBtn" skin="GoldButton" label={label} minWidth={190} />
  </row>
);

/** A skill that is explained in place: parts `skillImg`, `skillLbl`, `skillBtn`, `descLbl`. */
export const SkillSheet = ({
  button = '一览',
  lines = 3,
  ...group
}: { button?: string; lines?: number } & Elements['group']) => (
  <group left={0} right={0} top={0} height={76 + 30 * lines} {...group}>
    <image source="hero_niche_png" x={8} width={72} height={72} />
    <image id="skillImg" width={56} height={56} x={16} y={8} />
    <richLabel id="skillLbl" {...text.heading} size={28} left={96} top={18} wrap={false} />
    <button id="skillBtn" skin="SmallQuietButton" label={button} right={0} top={0} />
    <richLabel
      id="descLbl"
      {...text.body}
      color={colour.soft}
      left={12}
      right={12}
      top={82}
      maxLines={lines}
    />
  </group>
);

/** Asks before one of them leaves its hero. */
export const ReplaceCompanionSkin = () => (
  <FlowDialog title="替换">
    <richLabel
      id="descLbl"
      {...text.body}
      alignX="center"
      maxWidth={520}
      text="它正在守护这名英雄，确定要让它离开吗？"
    />
    <list id="heroList" touchable={false} childrenTouchable={false} />
    <Answers yes="替换" />
  </FlowDialog>
);
