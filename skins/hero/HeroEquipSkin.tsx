/** The window in which the equipment of one hero after the other grows, piece by piece. */
import { texts } from '#data/texts/shared';
import { GrowthPanel } from '../common/growth.tsx';
import { LineupPage } from '../common/lineup.tsx';
import { ForgePage, GemPage, IdentifyPages, StarPage } from './equipPages.tsx';
import { EquipSlot } from './slots.tsx';

/**
 * Slots are numbered row by row: 1 and 3 stand on the left, 2 and 4 on the right, and bigSlot
 * shows a piece at size 190 above the pedestal. The level, refine and gold panels start hidden, so
 * code has to show the one that is wanted. Only the first two get a second label through `many`;
 * gold grows by single steps.
 */
export const HeroEquipSkin = () => (
  <LineupPage
    title="装备"
    hasRules={false}
    empty="这个位置还没有装备，点击上方的空位穿戴"
    left={
      <>
        <EquipSlot id="slot1" />
        <EquipSlot id="slot3" />
      </>
    }
    right={
      <>
        <EquipSlot id="slot2" />
        <EquipSlot id="slot4" />
      </>
    }
    middle={
      <>
        <image source="hero_pedestal_png" centerX={0} bottom={6} />
        <EquipSlot id="bigSlot" floats size={190} centerX={0} bottom={80} />
      </>
    }
    side={<button id="chainBtn" skin="ActButton" icon="hero_bonus_png" label={texts.RESONANCE} />}
  >
    <GrowthPanel id="levelGrp" step="强化" many={texts.ENHANCE_ALL} visible={false} />
    <GrowthPanel id="refineGrp" step="精炼" many={texts.REFINE_ALL} visible={false} />
    <GemPage />
    <StarPage />
    <IdentifyPages />
    <GrowthPanel id="goldGrp" step="鎏金" visible={false} />
    <ForgePage />
  </LineupPage>
);
