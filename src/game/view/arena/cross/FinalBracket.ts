/** A bracket of the contest's final: sixteen players, the way that each has come, and the champion in the middle. */
import { arena } from '#core/features';
import { ToolUtil } from '#core/utils/ToolUtil';
import type { CrossMatchData } from '#game/model/arena/records';
import { RoleStand } from '../../common/parts/RoleStand.ts';
import { ArenaCrossFinalItem } from './ArenaCrossFinalItem.ts';
import { ArenaCrossFinalVedio } from './ArenaCrossFinalVedio.ts';
import { drawBracket, drawElbow, jointsOf, SLOTS } from './bracketLines.ts';
import { GroupPager } from './GroupPager.ts';

type BracketPart = Skins['ArenaCrossSkin']['finalGrp']['bracketGrp'];

const NAMES = [
  'ARENA_CROSS_CHAMPION_DES8',
  'ARENA_CROSS_CHAMPION_DES9',
  'ARENA_CROSS_CHAMPION_DES10',
] as const;

/** Points from a slot to each of its joints. */
const STEPS = [80, 120, 160];
/** The level of the middle. */
const TOP = 5;
/** From the middle down to where the champion's title and name have ended. */
const BELOW_CHAMPION = 92;
const LINE = { width: 3, color: 0xf8e7c1 };
const WON_LINE = { ...LINE, color: 0x96fc55 };

export class FinalBracket {
  private readonly part: BracketPart;
  private readonly finalItems: readonly ArenaCrossFinalItem[];
  private readonly champion: RoleStand;
  private readonly pager: GroupPager;
  private readonly bracketPoints: ReturnType<typeof jointsOf>;

  constructor(part: BracketPart) {
    this.part = part;
    const slots = SLOTS.map(slot => part[`slotGrp${slot}`]);
    this.finalItems = slots.map(slot => new ArenaCrossFinalItem(slot));
    this.bracketPoints = jointsOf(slots, STEPS);
    this.champion = new RoleStand(part.championGrp);
    this.pager = new GroupPager(part.pagerGrp, { names: NAMES, isRound: true }, () => this.show());
  }

  show(): void {
    const { lineGrp, markerGrp } = this.part;
    const players = arena().crossMatchPlayers.filter(({ group }) => group === this.pager.group);
    for (const [i, item] of this.finalItems.entries()) item.parseRecord(players[i]);
    lineGrp.removeChildren();
    markerGrp.removeChildren();
    drawBracket(lineGrp, this.bracketPoints, LINE);
    for (const [i, player] of players.entries()) this.drawWay(player, i, reachOf(player));
    this.showChampion(players);
  }

  /** The won rounds shine; a marker stands where the player has lost. */
  private drawWay({ pairResults = [] }: CrossMatchData, slot: number, reach: number): void {
    const { lineGrp, markerGrp } = this.part;
    let index = slot;
    for (let level = 1; level <= reach; level++) {
      const from = this.bracketPoints[level - 1]?.[index];
      index = Math.floor(index / 2);
      const to = this.bracketPoints[level]?.[index];
      if (!from || !to) return;
      if (level < reach) drawElbow(lineGrp, from, to, WON_LINE);
      const results = pairResults.filter(({ round }) => round === level);
      if (results.length === 0) continue;
      const marker = new ArenaCrossFinalVedio(results);
      marker.x = to.x - marker.width / 2;
      marker.y = to.y - marker.height / 2 + (level === TOP - 1 ? BELOW_CHAMPION : 0);
      markerGrp.addChild(marker);
    }
  }

  private showChampion(players: readonly CrossMatchData[]): void {
    const champion = arena().crossChampion?.name ? players.find(({ rank }) => rank === 1) : undefined;
    const { name = '', roleId = 0 } = champion ?? {};
    const server = Number(ToolUtil.serverPart(name));
    this.champion.show(roleId ? { role: roleId, server, name } : null);
  }
}

/** The round in which the player has lost; who is unbeaten has come to the middle. */
const reachOf = ({ beatenBy, countA: wins, outRound = 0, roleId }: CrossMatchData): number =>
  wins > 0 && (!beatenBy || beatenBy === roleId) ? TOP : outRound;
