/** Fate stars and talismans: the window in which they grow, what tells about them, and the lists to pick from. */
import { texts } from '#data/texts/shared';
import { ItemIcon } from '../common/cells.tsx';
import { DetailPopup } from '../common/details.tsx';
import { GrowthPanel } from '../common/growth.tsx';
import { LineupPage, OnPedestal } from '../common/lineup.tsx';
import { PickWindow } from '../common/picks.tsx';
import { space, text } from '../common/theme.ts';
import { SocketSlot } from './slots.tsx';

/** The chosen one at large, and what can be done with it; the hero while there is none. */
export const Chosen = () => (
  <>
    <OnPedestal />
    <group id="chosenGrp" width={190} height={320} centerX={0} bottom={10}>
      <image source="treasure_light_png" width={290} height={290} centerX={0} top={-50} />
      <image id="iconImg" width={178} height={178} centerX={0} top={6} />
      <row id="buttonsGrp" centerX={0} bottom={0} gap={space.near}>
        <button id="takeOffBtn" skin="SmallQuietButton" label="卸下" />
        <button id="replaceBtn" skin="SmallJadeButton" label="替换" />
      </row>
    </group>
  </>
);

/**
 * The page for joining two talismans: `ownGrp` and `fusedGrp` stand on either side of a plus sign
 * that takes no touches. The id `buttonsGrp` is also used in `Chosen`, and `HeroFateSkin` holds
 * both, so the row has to be looked up through `fusionGrp` or `chosenGrp`, not by its id alone.
 */
const FusionPage = () => (
  <group id="fusionGrp" left={0} right={0} top={0} bottom={0}>
    <row id="pairGrp" centerX={0} top={8} gap={space.section} alignY="center">
      <ItemIcon id="ownGrp" />
      <image source="btn_plus_png" width={48} height={48} touchable={false} />
      <ItemIcon id="fusedGrp" />
    </row>
    <label id="nameLbl" {...text.heading} size={26} centerX={0} top={144} />
    <richLabel id="descLbl" {...text.body} centerX={0} top={186} maxWidth={560} alignX="center" />
    <row id="buttonsGrp" centerX={0} bottom={0} height={84} gap={space.edge}>
      <button id="releaseBtn" skin="QuietButton" label="解除融合" minWidth={190} />
      <button id="chooseBtn" skin="JadeButton" label={texts.CHOOSE_TALISMAN} minWidth={190} />
      <button id="fuseBtn" skin="GoldButton" label="融合" minWidth={190} />
    </row>
  </group>
);

/**
 * One window with two states. In `fate` the side columns hold six slots, `slot1` to `slot3` on the
 * left and `slot4` to `slot6` on the right; in `magic` they hold four, two a side. The numbers run
 * down the left column first, so `magicSlot3` is the topmost on the right. The growth and fusion
 * pages carry no `only`, so the state does not choose between them here.
 */
export const HeroFateSkin = () => (
  <LineupPage
    title="命星"
    states={['fate', 'magic']}
    empty={texts.TAP_PLACE_TO_WEAR}
    left={
      <>
        <SocketSlot id="slot1" only="fate" />
        <SocketSlot id="slot2" only="fate" />
        <SocketSlot id="slot3" only="fate" />
        <SocketSlot id="magicSlot1" only="magic" />
        <SocketSlot id="magicSlot2" only="magic" />
      </>
    }
    right={
      <>
        <SocketSlot id="slot4" only="fate" />
        <SocketSlot id="slot5" only="fate" />
        <SocketSlot id="slot6" only="fate" />
        <SocketSlot id="magicSlot3" only="magic" />
        <SocketSlot id="magicSlot4" only="magic" />
      </>
    }
    middle={<Chosen />}
    side={<button id="skillBtn" skin="ActButton" icon="hero_talisman_png" label="技能" only="magic" />}
  >
    <GrowthPanel id="levelGrp" step="升级" many={texts.UPGRADE_ALL} />
    <FusionPage />
  </LineupPage>
);

/**
 * Taking off and replacing are not offered here, because `Chosen` has those buttons on the window
 * itself.
 */
export const CharmInfoSkin = () => (
  <DetailPopup title="详情">
    <button id="resetBtn" skin="SmallRedButton" label="重置" />
    <button id="sellBtn" skin="SmallQuietButton" label="出售" />
  </DetailPopup>
);

export const FateStarSelectSkin = () => <PickWindow title="选择命星" empty="没有可佩戴的命星" />;
/**
 * The title is the same shared text as the label of `chooseBtn` on the fusion page, so a change to
 * `CHOOSE_TALISMAN` shows in both places.
 */
export const MagicSelectSkin = () => <PickWindow title={texts.CHOOSE_TALISMAN} empty="没有可佩戴的法宝" />;
/**
 * Kept apart from `MagicSelectSkin` because its empty message speaks of fusing, not of wearing.
 */
export const FusionSelectSkin = () => <PickWindow title="融合法宝" empty={texts.NOTHING_TO_FUSE} />;
export const SoulSelectSkin = () => <PickWindow title="选择仙魂" empty="没有可佩戴的仙魂" />;
