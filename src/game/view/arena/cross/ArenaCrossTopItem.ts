/** One of the best three of the contest, or of its matches, with figure and title. */
import { ToolUtil } from '#core/utils/ToolUtil';
import type { CrossWinner } from '#game/model/arena/CrossArenaState';
import type { CrossMatchData } from '#game/model/arena/records';
import { RoleStand, type StandPart } from '../../common/parts/RoleStand.ts';

const PLACES = ['第一名', '第二名', '第三名'];
const COLORS = [0xffde00, 0xff0036, 0xff7e00];

export class ArenaCrossTopItem {
  private readonly stand: RoleStand;
  private readonly place: number;

  /** The place is 1 to 3. */
  constructor(part: StandPart, place: number) {
    this.place = place;
    this.stand = new RoleStand(part);
    part.valueLbl.color = COLORS[place - 1] ?? 0;
  }

  /** In the matches their place says nothing yet. */
  parseRecord(entry: CrossWinner | CrossMatchData | undefined, isOfMatches: boolean): void {
    if (!entry?.roleId) {
      this.stand.show(null);
      return;
    }
    const server = 'serverId' in entry ? entry.serverId : Number(ToolUtil.serverPart(entry.name));
    const value = isOfMatches ? '' : (PLACES[this.place - 1] ?? '');
    this.stand.show({ role: entry.roleId, server, name: entry.name, value });
  }
}
