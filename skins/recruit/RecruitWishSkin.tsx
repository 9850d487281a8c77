/** Wishes for heroes: the four of them above, and below whom the chosen one may be. */
import { Ground, Panel } from '../common/panels.tsx';
import { colour, space, text } from '../common/theme.ts';
import { Window } from '../common/windows.tsx';
import { HeroNiche, WishSlot } from './pieces.tsx';

/**
 * Three of these fill a row: 606, plus twice `space.near`.
 */
const CELL = { width: 202, height: 336 };

/**
 * The four slots take 4 × 120 + 3 × 26 = 558 and bear the same ids as in `RecruitSkin`. Only the
 * heroes scroll; the wishes and the note on their order stay in view above.
 */
export const RecruitWishSkin = () => (
  <Window
    title="许愿"
    height={1060}
    around={<button id="ruleBtn" skin="HelpButton" centerX={-300} centerY={-470} />}
  >
    <Panel ground="ink" left={0} right={0} top={0} height={176}>
      <row gap={26} centerX={0} centerY={0}>
        {Array.from({ length: 4 }, (_, i) => (
          <WishSlot id={`slotGrp${i + 1}`} />
        ))}
      </row>
    </Panel>
    <label {...text.note} text="心愿依次实现：招募到同品质的英雄时，来的必是心愿中人" centerX={0} top={188} />
    <scroller left={0} right={0} top={228} bottom={0}>
      <list id="heroList" layout={{ kind: 'grid', columns: 3, gapX: space.near, gapY: space.near }} />
    </scroller>
  </Window>
);

/**
 * The niche leaves 10 on each side and ends at 222, just above the name. The button has an id of
 * its own, since it is what chooses the hero.
 */
export const WishHeroSkin = () => (
  <skin {...CELL}>
    <Ground />
    <HeroNiche width={182} height={212} centerX={0} top={10} />
    <label id="nameLbl" {...text.value} size={24} color={colour.ink} centerX={0} top={226} />
    <button id="chooseBtn" skin="SmallJadeButton" label="许愿" centerX={0} bottom={4} />
  </skin>
);
