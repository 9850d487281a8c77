/** What the windows of contests and trials ask the server for, where a wrong request would cost the player something. */
import { describe } from 'vitest';
import { ServerConst } from '#data/const/ServerConst';
import { asks } from '#tests/players/asks';

const ID = ServerConst.MESSAGE_ID;

describe('help in trials', () => {
  // This is a function, so the expiry a minute ahead is reckoned when it is called and not when
  // the file is loaded.
  const asked = () => ({
    [ID.SC_UNIVERSE_ASSIGN_HELP]: { roleId: 5, name: '云九', expireTime: Math.floor(Date.now() / 1000) + 60 },
  });
  // The same person arrives under the other message, so what differs in the request below stems
  // from the message alone.
  const offered = () => ({ [ID.SC_UNIVERSE_ASSIGN_BEHELP]: asked()[ID.SC_UNIVERSE_ASSIGN_HELP] });
  const answer = (state: typeof asked | typeof offered, tap: string) => ({ state, tap, wait: 2100 });
  const [YES, NO] = ['yesBtn', 'noBtn'];
  asks('TRIAL_HELPSURE_ALERT', answer(asked, YES), ID.CS_UNIVERSE_HELP, { type: 1, peerRid: 5 });
  asks('TRIAL_HELPSURE_ALERT', answer(asked, NO), ID.CS_UNIVERSE_HELP, { type: 3, peerRid: 5 });
  asks('TRIAL_HELPSURE_ALERT', answer(offered, YES), ID.CS_UNIVERSE_SEEK_HELP, { type: 1, peerRid: 5 });
});

describe('the ladder of the arena', () => {
  // The id is derived from the rank, so rank 501 has to appear as id 1501 in the request.
  const person = (rank: number) => ({ rank, roleId: 1000 + rank, name: `${rank}`, level: 30 });
  const ladder = (...ranks: number[]) => ({
    [ID.SC_CARBON_ARENA_DATA]: { rank: 500, challengesLeft: 5, ladder: ranks.map(person) },
  });
  const fight = (rank: number, kind: number) => ({ id: 1000 + rank, rank, kind });
  const tap = (slot: number) => `ladderList.1.slotGrp${slot}.fightBtn`;
  // The player stands at 500, so 501 has already been passed and is fought as kind 4 from slot 1.
  // In the second ladder all four rank higher, and 498 is fought as kind 0 from slot 0.
  const passed = ladder(480, 490, 495, 501);
  asks('CARBON_ARENA_VIEW', { state: passed, tap: tap(1) }, ID.CS_CARBON_ARENA_FIGHT, fight(501, 4));
  const stronger = ladder(480, 490, 495, 498);
  asks('CARBON_ARENA_VIEW', { state: stronger, tap: tap(0) }, ID.CS_CARBON_ARENA_FIGHT, fight(498, 0));
});

describe('other opponents in the sky arena', () => {
  const tap = 'refreshBtn';
  asks('ARENA_SKY_VIEW', { role: { resource1001: 100 }, tap }, ID.CS_ARENA_REFRESHLIST, {});
  // Where no fields are given, no request may go out, here for want of jade.
  asks('ARENA_SKY_VIEW', { role: { resource1001: 0 }, tap }, ID.CS_ARENA_REFRESHLIST);
});

describe('who has hurt the devils most', () => {
  // The sides five and three stand first.
  asks('DEVIL_COMES_RANKUI', { tap: 'sideBar.1' }, ID.CS_DEVIL_COMES_RANK, { type: 13 });
  // The tens follow the tab and the units the side: the second side alone gives 13, the second tab
  // alone 25.
  asks('DEVIL_COMES_RANKUI', { tap: 'tabBar.1' }, ID.CS_DEVIL_COMES_RANK, { type: 25 });
});

describe('the pill of the day', () => {
  const [BOUGHT, FREE] = [1, 2];
  // The price is 50 jade, so the default just suffices and 49 does not. State 0 takes the free
  // pill, state 1 buys one as long as purchases are left.
  const pill = (danState: number, danBuysLeft: number, jade = 50) => ({
    role: { resource1001: jade },
    state: { [ID.SC_UNIVERSE_DATA]: { mapId: 1, danState, danBuysLeft } },
    tap: 'actionBtn',
  });
  asks('UNIVERSE_DAN_VIEW', pill(0, 5), ID.CS_UNIVERSE_JIE_DAN, { type: FREE });
  asks('UNIVERSE_DAN_VIEW', pill(1, 5), ID.CS_UNIVERSE_JIE_DAN, { type: BOUGHT });
  asks('UNIVERSE_DAN_VIEW', pill(1, 0), ID.CS_UNIVERSE_JIE_DAN);
  asks('UNIVERSE_DAN_VIEW', pill(1, 5, 49), ID.CS_UNIVERSE_JIE_DAN);
});
