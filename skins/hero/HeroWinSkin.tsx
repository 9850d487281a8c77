/** The hero page: the line-up along the top, the chosen hero with all that it wears, and the sheet on which it grows. */
import { texts } from '#data/texts/shared';
import { TopShade } from '../common/main.tsx';
import { GrowthStars } from '../common/panels.tsx';
import { Scenery } from '../common/scenery.tsx';
import { text } from '../common/theme.ts';
import type { Elements } from '../elements/elements.ts';
import { GrowthSheet } from './growth.tsx';
import { EquipSlot, GatedSlot } from './slots.tsx';

/** Below the top bar, and above the chosen tab of the bottom bar. */
const TOP = 148;
/**
 * The sheet stands on this line, and the places of the hero and of the side medals are counted
 * from it, so a change moves all three.
 */
const BOTTOM = 150;
/**
 * Height of the line-up band. The hero area starts 6 below it, at 148 + 150 + 6 = 304 from the
 * top.
 */
const ROSTER = 150;
/**
 * Height of the growth sheet. The hero area ends 6 above it, at 150 + 430 + 6 = 586 from the
 * bottom.
 */
const SHEET = 430;
/** Left of the sheet stand round buttons; the chat lays its own over the lower part. */
const SIDE = 96;

/** A medal with its name; features that open later have a lock. */
const Medal = ({
  id,
  sign,
  name,
  ...button
}: { id: string; sign: string; name: string } & Elements['button']) => (
  <button id={id} skin="ActButton" icon={`hero_${sign}_png`} label={name} {...button} />
);

/**
 * While pressed, only the picture shrinks, from 76 to about 71; lock and name keep their size. The
 * lock comes after the picture to lie on top of it, and it is part of both states, so code has to
 * hide it once the feature is open.
 */
export const GatedMedal = () => (
  <skin states={['up', 'down']} width={89} height={94}>
    <image
      id="iconImg"
      width={76}
      height={76}
      centerX={0}
      states={{ down: { scaleX: 0.93, scaleY: 0.93 } }}
    />
    <image id="lockImg" source="lock_png" width={34} height={38} right={4} top={42} />
    <label id="textLbl" {...text.caption} centerX={0} bottom={0} />
  </skin>
);

/**
 * The sign becomes part of the picture's name: "fate_star" gives hero_fate_star_png, so a new sign
 * needs a picture named that way. Unlike Medal it takes no further button attributes; the column
 * around it gives it its place.
 */
const Gated = ({ id, sign, name }: { id: string; sign: string; name: string }) => (
  <button id={id} skin="GatedMedal" icon={`hero_${sign}_png`} label={name} />
);

/**
 * The band reaches 40 beyond both sides, so its ends stay out of sight. The list is a single row
 * and scrolls sideways when the heroes need more than the width.
 */
const Roster = () => (
  <group left={0} right={0} top={TOP} height={ROSTER}>
    <image source="band_ink_png" left={-40} right={-40} top={0} bottom={0} />
    <scroller direction="horizontal" left={8} right={8} top={0} bottom={0}>
      <list id="heroList" layout={{ kind: 'row', gap: 5, alignY: 'center' }} />
    </scroller>
  </group>
);

/**
 * The figure's group has no size, so centerX and bottom place its origin, and whatever is put into
 * it is drawn from that point at 0.6 of its size. The paper behind the name is out of the flow: it
 * takes no place in the row, yet widens with the name. The stars let touches through to what lies
 * below them.
 */
const Figure = () => (
  <group left={212} right={212} top={0} bottom={0}>
    <image source="hero_pedestal_png" centerX={0} bottom={52} />
    {/* Beside the middle, as weapons are held on the right. */}
    <group id="figureGrp" width={0} height={0} centerX={-10} bottom={116} scaleX={0.6} scaleY={0.6} />
    <row height={48} gap={4} centerX={0} alignY="center">
      <image source="panel_paper_png" inFlow={false} left={32} right={32} top={0} bottom={0} />
      <button id="typeBtn" skin="SignButton" />
      <richLabel id="nameLbl" {...text.value} wrap={false} />
      <button id="sheetBtn" skin="SignButton" icon="hero_sheet_png" />
    </row>
    <GrowthStars centerX={0} bottom={76} touchable={false} childrenTouchable={false} />
    <button id="talentSkillBtn" skin="TalentButton" left={0} bottom={84} />
    <Medal id="replaceBtn" sign="replace" name="替换" right={-6} bottom={78} />
    <row gap={10} centerX={0} bottom={0}>
      <button id="oneKeyBtn" skin="SmallJadeButton" label={texts.WEAR_ALL} />
      <button id="strengthenBtn" skin="SmallGoldButton" label="强化" />
    </row>
  </group>
);

/** Small, at the end of a name. */
export const SignButton = () => (
  <skin width={72} height={72}>
    <image id="iconImg" width={52} height={52} centerX={0} centerY={0} />
  </skin>
);

/** What a great hero can do beyond its skills. */
export const TalentButton = () => (
  <skin width={72} height={72}>
    <image source="hero_niche_png" width={72} height={72} />
    <image id="iconImg" width={60} height={60} centerX={0} centerY={0} />
    <image id="lockImg" source="lock_png" width={30} height={33} centerX={0} centerY={0} />
  </skin>
);

/**
 * The block of 446 is centred between line-up and sheet. These take 304 and 586, so a page 1336
 * high fits exactly; a taller one shares the rest above and below, and on a lower one the block
 * overlaps both. Awakening and transform lie on the same place, with transform on top, so code
 * should show one at a time. That way the right column keeps four rows like the left: 4 × 94 + 3 ×
 * 16 = 424, within the 446.
 */
const Hero = () => (
  <group left={0} right={0} top={TOP + ROSTER + 6} bottom={BOTTOM + SHEET + 6}>
    <group left={0} right={0} centerY={0} height={446}>
      <Figure />
      <column left={4} top={0} gap={16}>
        <Gated id="talismanBtn" sign="talisman" name="法宝" />
        <Gated id="fateStarBtn" sign="fate_star" name="命星" />
        <Gated id="soulBtn" sign="soul" name="仙魂" />
        <Gated id="talentBtn" sign="talent" name="神格" />
      </column>
      <column left={100} top={0} gap={2}>
        <EquipSlot id="equipSlot1" />
        <EquipSlot id="equipSlot2" />
        <EquipSlot id="equipSlot3" />
        <EquipSlot id="equipSlot4" />
      </column>
      <column right={100} top={0} gap={2}>
        <GatedSlot id="artifactSlot" />
        <GatedSlot id="mountSlot" />
        <GatedSlot id="beastSlot" only="guarded" />
        <GatedSlot id="godSlot" only="guarded" />
      </column>
      <column right={4} top={0} gap={16}>
        <group width={89} height={94} touchable={false}>
          <Medal id="awakeningBtn" sign="awakening" name="经脉" />
          <Gated id="transformBtn" sign="transform" name="化身" />
        </group>
        <Gated id="relicBtn" sign="relic" name="遗物" />
        <Gated id="totemBtn" sign="totem" name="图腾" />
        <Gated id="beastBtn" sign="beast" name="神兽" />
      </column>
    </group>
  </group>
);

/**
 * The state "guarded" brings in the two slots that are marked for it; "alone" leaves them out.
 * Later children lie above earlier ones, so the scenery has to stay first. The two medals stand in
 * the strip left free by SIDE. Their column ends 150 + 430 - 194 = 386 above the bottom, which
 * keeps the lowest 236 beside the sheet free.
 */
export const HeroWinSkin = () => (
  <skin states={['alone', 'guarded']} left={0} right={0} top={0} bottom={0}>
    <Scenery source="bg_home_png" />
    <TopShade />
    <Roster />
    <Hero />
    <GrowthSheet left={SIDE} right={2} bottom={BOTTOM} height={SHEET} />
    <column left={4} bottom={BOTTOM + SHEET - 194} gap={6}>
      <Medal id="bonusBtn" sign="bonus" name="加成" />
      <Medal id="lineupBtn" sign="lineup" name="布阵" />
    </column>
  </skin>
);
