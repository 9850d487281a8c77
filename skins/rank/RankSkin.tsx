/** The leaderboards: a board for players, and one for guilds. */
import { texts } from '#data/texts/shared';
import { COLUMN_NAMES, RankBoard } from '../common/stands.tsx';
import { PageTabs } from '../common/tabs.tsx';
import { text } from '../common/theme.ts';
import { Window } from '../common/windows.tsx';

/**
 * Both boards start at this height, which leaves the space above them to the tab bar.
 */
const TABS = 92;
const HEAD = 30;

/**
 * The two boards lie in the same place, so only one should be visible at a time. One row of
 * headings serves both. Its empty group takes up the spare width and so pushes `valueHeadLbl`,
 * which has no text of its own here, to the right edge.
 */
export const RankSkin = () => (
  <Window title={texts.RANK_BOARD} height={1120} fits={false}>
    <PageTabs id="tabBar" />
    <RankBoard id="playerBoard" top={TABS} head={HEAD} />
    <RankBoard id="unionBoard" top={TABS} head={HEAD} />
    <row left={36} right={28} top={TABS + COLUMN_NAMES} height={HEAD} alignY="center">
      <label {...text.note} text="名次" width={110} />
      <label id="nameHeadLbl" {...text.note} text="修士" />
      <group percentWidth={100} />
      <label id="valueHeadLbl" {...text.note} />
    </row>
  </Window>
);
