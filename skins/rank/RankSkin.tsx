/** The leaderboards: a board for players, and one for guilds. */
import { texts } from '#data/texts/shared';
import { RankBoard } from '../common/stands.tsx';
import { PageTabs } from '../common/tabs.tsx';
import { text } from '../common/theme.ts';
import { Window } from '../common/windows.tsx';

const TABS = 92;
/** Below the feet of the first three, above the list. */
const HEADERS = TABS + 412;

export const RankSkin = () => (
  <Window title={texts.RANK_BOARD} height={1120}>
    <PageTabs id="tabBar" />
    <RankBoard id="playerBoard" top={TABS} />
    <RankBoard id="unionBoard" top={TABS} />
    <row left={36} right={28} top={HEADERS} height={30} alignY="center">
      <label {...text.lightNote} text="名次" width={110} />
      <label id="nameHeadLbl" {...text.lightNote} text="玩家" />
      <group percentWidth={100} />
      <label id="valueHeadLbl" {...text.lightNote} />
    </row>
  </Window>
);
