/** Divine weapons and mounts: the window in which they grow, what tells about them, and the lists to pick from. */
import { texts } from '#data/texts/shared';
import { CountField } from '../common/controls.tsx';
import { DetailPopup } from '../common/details.tsx';
import { GrowthPanel } from '../common/growth.tsx';
import { LineupPage } from '../common/lineup.tsx';
import { Ground } from '../common/panels.tsx';
import { PickWindow } from '../common/picks.tsx';
import { space, text } from '../common/theme.ts';
import { FlowDialog } from '../common/windows.tsx';
import { Costs } from './scene.tsx';
import { GatedSlot } from './slots.tsx';

/**
 * Shared by the weapon's slot and the mount's, which therefore lie exactly on top of each other
 * over the pedestal; only one of them can be in view at a time. `as const` keeps the values
 * literal and read-only.
 */
const PIECE = { floats: true, size: 190, centerX: 0, bottom: 76 } as const;

/** Heroes who get more out of it. */
const Bond = () => (
  <column id="bondGrp" width={112} paddingY={12} gap={space.tight} alignX="center">
    <Ground of="ink" />
    <label {...text.lightNote} text={texts.OWN_HERO} />
    <list id="heroList" layout={{ kind: 'column', gap: 4 }} />
    <label id="stateLbl" {...text.lightNote} />
  </column>
);

/** What the next levels bring for good. */
const Goals = () => (
  <column id="goalGrp" minWidth={124} paddingX={10} paddingY={12} alignX="center">
    <Ground of="ink" />
    <richLabel id="textLbl" {...text.lightNote} size={20} lineSpacing={6} alignX="center" wrap={false} />
  </column>
);

/**
 * Serves weapons and mounts alike, though the title written here names only weapons. No `states`
 * are given, so code has to choose between the two slots and among the four growth panels.
 * `starGrp` is the one panel without a text for many steps at once.
 */
export const HeroGearSkin = () => (
  <LineupPage
    title="神兵"
    empty="点击上方的空位，为英雄佩戴"
    middle={
      <>
        <image source="hero_pedestal_png" centerX={0} bottom={6} />
        <GatedSlot id="artifactSlot" {...PIECE} />
        <GatedSlot id="mountSlot" {...PIECE} />
      </>
    }
    left={<Bond />}
    right={<Goals />}
    side={<button id="totalsBtn" skin="ActButton" icon="hero_bonus_png" label="总览" />}
  >
    <GrowthPanel id="levelGrp" step="强化" many={texts.ENHANCE_ALL} />
    <GrowthPanel id="refineGrp" step="精炼" many={texts.REFINE_ALL} />
    <GrowthPanel id="starGrp" step="升星" />
    <GrowthPanel id="trainGrp" step="培养" many="一键培养" />
  </LineupPage>
);

/**
 * Holds every action a piece can have. Which of them apply depends on the piece and on where it is
 * opened from, and nothing here hides any.
 */
export const GearInfoSkin = () => (
  <DetailPopup title="详情">
    <button id="takeOffBtn" skin="SmallQuietButton" label="卸下" />
    <button id="replaceBtn" skin="SmallJadeButton" label="替换" />
    <button id="growBtn" skin="SmallGoldButton" label="提升" />
    <button id="resetBtn" skin="SmallRedButton" label="重置" />
    <button id="sellBtn" skin="SmallQuietButton" label="出售" />
  </DetailPopup>
);

/**
 * Tells of totals rather than of one piece, so there is nothing to take off, replace or sell, and
 * only the reset remains.
 */
export const GearTotalsSkin = () => (
  <DetailPopup title="总览">
    <button id="resetBtn" skin="SmallRedButton" label="重置" />
  </DetailPopup>
);

export const ArtifactSelectSkin = () => <PickWindow title="选择神兵" empty="背包中没有神兵" />;
export const MountSelectSkin = () => <PickWindow title="选择坐骑" empty="背包中没有坐骑" />;

// ---- many steps at once

/** An item in its frame, whoever has it. */
export const TrainedItemSkin = () => (
  <skin width={120} height={120}>
    <image id="frameImg" width={120} height={120} />
    <image id="iconImg" width={88} height={88} centerX={0} centerY={-1} />
  </skin>
);

/**
 * The title is left blank for code to fill. All the controls that change the number of steps are
 * within `countGrp`, so they can be hidden together while the icons, costs and confirm button
 * stay. The labels of `lessBtn` and `moreBtn` are fixed at -10 and +10, so the handlers must move
 * the count by ten to keep them true; `minusBtn` and `plusBtn` carry no figure.
 */
export const OneKeyTrainSkin = () => (
  <FlowDialog title="">
    <list id="iconList" />
    <label id="stepsLbl" {...text.value} />
    <column id="countGrp" gap={space.near} alignX="center">
      <row gap={8} alignY="center">
        <button id="lessBtn" skin="SmallQuietButton" label="-10" minWidth={92} />
        <button id="minusBtn" skin="MinusButton" />
        <CountField />
        <button id="plusBtn" skin="PlusButton" />
        <button id="moreBtn" skin="SmallQuietButton" label="+10" minWidth={92} />
      </row>
      <row gap={space.row}>
        <button id="minBtn" skin="SmallQuietButton" label="最小" />
        <button id="maxBtn" skin="SmallQuietButton" label="最大" />
      </row>
    </column>
    <Costs />
    <button id="confirmBtn" skin="GoldButton" label="提升" minWidth={220} />
  </FlowDialog>
);
