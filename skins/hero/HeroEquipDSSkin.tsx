/** The window in which all equipment of a hero grows together, or one piece after the other. */
import { texts } from '#data/texts/shared';
import { GrowthPanel } from '../common/growth.tsx';
import { LineupPage, OnPedestal } from '../common/lineup.tsx';
import { text } from '../common/theme.ts';
import { GemPage, IdentifyPages, StarPage } from './equipPages.tsx';
import { EquipSlot, SLOT } from './slots.tsx';

/** From the places on one side to those on the other. */
const BETWEEN = 430;

/** One of the four places, with what the page tells about it in the place of its name. */
const Place = ({ number }: { number: number }) => (
  <group id={`place${number}`} width={SLOT.width} height={SLOT.height} touchable={false}>
    <EquipSlot id="slotGrp" />
    <richLabel id="valueLbl" {...text.caption} wrap={false} centerX={0} bottom={0} touchable={false} />
  </group>
);

export const HeroEquipDSSkin = () => (
  <LineupPage
    title="全套强化"
    hasRules={false}
    left={
      <>
        <Place number={1} />
        <Place number={3} />
      </>
    }
    right={
      <>
        <Place number={2} />
        <Place number={4} />
      </>
    }
    middle={
      <>
        <OnPedestal />
        {/* Where the places are, for pages about one piece. */}
        <list
          id="pieceList"
          layout={{ kind: 'grid', columns: 2, gapX: BETWEEN, gapY: 2 }}
          centerX={0}
          centerY={-28}
        />
      </>
    }
    side={<button id="chainBtn" skin="ActButton" icon="hero_bonus_png" label={texts.RESONANCE} />}
  >
    <GrowthPanel id="levelGrp" step="全部强化" visible={false} />
    <GrowthPanel id="refineGrp" step="全部精炼" visible={false} />
    <GemPage />
    <StarPage />
    <IdentifyPages />
  </LineupPage>
);
