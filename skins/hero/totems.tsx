/** Totems: the window in which they are woken and grow, the bonds between them, and their training. */
import { texts as houseTexts } from '#data/texts/house';
import { ItemIcon } from '../common/cells.tsx';
import { GrowthPanel } from '../common/growth.tsx';
import { LineupPage, SheetPage } from '../common/lineup.tsx';
import { Divider, Ground, GrowthStars, Panel } from '../common/panels.tsx';
import { PICK_WIDTH } from '../common/picks.tsx';
import { colour, space, text } from '../common/theme.ts';
import { Dialog, Window } from '../common/windows.tsx';
import { Attributes, SkillSheet, ToldPaper, Wake } from './companions.tsx';

/**
 * Sets the number of stars in two places: under the picture in HeroTotemSkin and in the row of
 * TotemBondSkin. The second has little room, so a higher number needs its positions checked too.
 */
const MOST_STAGES = 6;

/**
 * Places are absolute, so a taller part pushes nothing down: useLbl starts at 152 and has 38
 * before the divider at 190, and the attributes follow at 204. useBtn is held to the bottom edge
 * and carries no label here.
 */
const InfoPage = () => (
  <SheetPage id="infoGrp">
    <ToldPaper hasButtons />
    <SkillSheet lines={2} />
    <label id="useLbl" {...text.note} left={12} top={152} />
    <Divider top={190} />
    <Attributes top={204} />
    <Wake label="激活" />
    <button id="useBtn" skin="JadeButton" centerX={0} bottom={0} minWidth={190} />
  </SheetPage>
);

/**
 * The picture is 220 wide at x 40, the middle of the 300-wide totemGrp, and is drawn over the
 * light. The stars hang 6 below that group. The three children are pages with ids of their own;
 * only levelGrp is given a text for many steps.
 */
export const HeroTotemSkin = () => (
  <LineupPage
    title="图腾"
    ground="bg_totem_grove_png"
    middle={
      <>
        <image source="hero_pedestal_png" centerX={0} bottom={6} />
        <group id="totemGrp" width={300} height={330} centerX={0} bottom={44}>
          <image id="lightImg" source="treasure_light_png" width={300} height={300} />
          <image id="pictureImg" width={220} height={260} x={40} y={36} />
          <GrowthStars count={MOST_STAGES} size={36} centerX={0} bottom={-6} />
        </group>
      </>
    }
    side={
      <>
        <button id="trainBtn" skin="ActButton" icon="hero_training_png" label="淬炼" />
        <button id="bondBtn" skin="ActButton" icon="hero_bond_png" label="羁绊" />
      </>
    }
  >
    <InfoPage />
    <GrowthPanel id="levelGrp" step="升级" many="升{1}级" />
    <GrowthPanel id="stageGrp" step="升阶" />
  </LineupPage>
);

// ---- bonds

const TOTALS = 118;

/**
 * TOTALS is both the height of the upper panel and the start of the scroller, so the two move
 * together. The totals take two cells of 280 and a gap of 10, 570 in all, from 40 to 610. The
 * negative gapY draws the rows closer than their own height.
 */
export const TotemBondsSkin = () => (
  <Window title="图腾羁绊" height={1110}>
    <Panel ground="note" left={0} right={0} top={0} height={TOTALS}>
      <list
        id="totalList"
        layout={{ kind: 'grid', columns: 2, cellWidth: 280, gapX: 10, gapY: -4 }}
        left={40}
        centerY={0}
      />
    </Panel>
    <scroller left={0} right={0} top={TOTALS + space.near} bottom={0}>
      <list id="bondList" layout={{ kind: 'column', gap: space.near, paddingBottom: space.near }} />
    </scroller>
  </Window>
);

/**
 * The inner nameLbl has the same id in both copies and in the bond around them, so only the id
 * passed in tells one totem from the other.
 */
const TotemOf = ({ id }: { id: string }) => (
  <column id={id} width={110} gap={4} alignX="center">
    <ItemIcon size={96} />
    <label id="nameLbl" {...text.note} bold />
  </column>
);

/**
 * The bond picture covers the seam of the two totems: its middle is at 95 + 23 = 118, where the
 * first column ends (8 + 110). It comes after the row to lie on top, and lets touches through to
 * the icons. Six stars of 28 that overlap by 2 take 158, from 366 to 524. tieBtn, raiseBtn and
 * maxLbl share the lower right corner, so showing more than one of them makes them overlap.
 * attrLbl1 doesn't wrap and has 132 before attrLbl2 begins.
 */
export const TotemBondSkin = () => (
  <skin width={PICK_WIDTH} height={166}>
    <Panel left={0} right={0} top={0} bottom={0} />
    <row left={8} top={16}>
      <TotemOf id="totem1" />
      <TotemOf id="totem2" />
    </row>
    <image source="hero_bond_png" width={46} height={46} left={95} top={40} touchable={false} />
    <label id="nameLbl" {...text.heading} size={28} left={238} top={16} />
    <row id="starGrp" gap={-2} left={366} top={18}>
      {Array.from({ length: MOST_STAGES }, () => (
        <image source="star_off_png" width={28} height={28} />
      ))}
    </row>
    <richLabel id="attrLbl1" {...text.note} lineSpacing={6} left={238} top={64} wrap={false} />
    <richLabel id="attrLbl2" {...text.note} lineSpacing={6} left={370} top={64} wrap={false} />
    <button id="tieBtn" skin="SmallGoldButton" label="激活" right={12} bottom={20} />
    <button id="raiseBtn" skin="SmallJadeButton" label="提升" right={12} bottom={20} />
    <label
      id="maxLbl"
      {...text.note}
      color={colour.faint}
      text={houseTexts.HAVE_MAXLEVEL}
      right={30}
      bottom={40}
    />
  </skin>
);

// ---- training

export const TotemTrainSkin = () => (
  <Dialog title="图腾淬炼" height={640}>
    <row height={48} minWidth={240} paddingX={24} centerX={0} top={0} alignX="center" alignY="center">
      <Ground />
      <richLabel id="timesLbl" {...text.value} wrap={false} />
    </row>
    <GrowthPanel id="growthGrp" step="淬炼一次" many="全部淬炼" top={56} />
  </Dialog>
);
