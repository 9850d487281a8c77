/** The search for relics as the server tells it on its first day, with whatever a test needs of it. */
import { RelicSearchData } from '#game/model/activity/events/RelicSearchData';
import type { Reply } from '#game/model/Reply';
import { SEARCH } from '../../../data/tables/activity/events/relicSearch.ts';

type Search = Reply<'SC_YJTB_ROLE_INFO'>['searches'][number];

export const relicSearchRecord = (known: Partial<Search> = {}): Search => ({
  actId: SEARCH,
  tickets: 0,
  depth: 0,
  prizeCounter: 0,
  coins: 0,
  endTime: 2_000_000_000,
  challengeStage: 1,
  personalTasks: [],
  guildTasks: [],
  ...known,
});

export const relicSearchOf = (known?: Partial<Search>): RelicSearchData =>
  Object.assign(new RelicSearchData(), relicSearchRecord(known));
