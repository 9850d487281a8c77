/** One of the best three of the contest, or of its matches, with figure and title. */
import { getText } from '#core/getText';
import { ToolUtil } from '#core/utils/ToolUtil';
import type { CrossWinner } from '#game/model/arena/CrossArenaState';
import type { CrossMatchData } from '#game/model/arena/records';
import { RoleStand, type StandPart } from '../../common/parts/RoleStand.ts';

const PLACES = [
  'ARENA_CROSS_CHAMPION_DES1',
  'ARENA_CROSS_CHAMPION_DES2',
  'ARENA_CROSS_CHAMPION_DES3',
] as const;

export class ArenaCrossTopItem {
  private readonly stand: RoleStand;
  private readonly place: number;

  /** The place is 1 to 3. */
  constructor(part: StandPart, place: number) {
    this.place = place;
    this.stand = new RoleStand(part);
  }

  /** Of the matches, their place says nothing yet. */
  parseRecord(entry: CrossWinner | CrossMatchData | undefined, isOfMatches: boolean): void {
    if (!entry?.roleId) {
      this.stand.show(null);
      return;
    }
    const server = 'serverId' in entry ? entry.serverId : Number(ToolUtil.serverPart(entry.name));
    const place = PLACES[this.place - 1];
    const value = isOfMatches || !place ? '' : getText(place);
    this.stand.show({ role: entry.roleId, server, name: entry.name, value });
  }
}
