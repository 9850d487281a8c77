/** The war across the servers: three camps, their players, and whom the player meets next. */
import { Family } from '#core/base/Family';
import type { Reply } from '../Reply.ts';

type War = Reply<'SC_CARBON_ANCIENTBATTLE_INFO'>;
type Match = Reply<'SC_CARBON_ANCIENTBATTLE_MATCHPLAYER'>;
export type WarPlayer = Reply<'SC_CARBON_ANCIENTBATTLE_RANKLIST'>['players'][number];

export class CrossWarState extends Family {
  /** The player's own camp, 1 to 3; 0 before the player has one. */
  crossWarLevel = 0;
  crossWarPoints = 0;
  crossWarTimesLeft = 0;
  crossWarBuyLeft = 0;
  /** The camps, the best first. */
  crossWarList: War['camps'] = [];
  /** Likewise the players. */
  crossWarTopList: readonly WarPlayer[] = [];

  // Whom the player is to fight. Match 0 for nobody: before a match, and once its battle has begun.
  crossWarMatchId = 0;
  /** Robots have ids up to 20,000; only of them the looks are told here. */
  crossWarOpponentId = 0;
  crossWarOpponentName = '';
  /** Its camp. */
  crossWarOpponentLevel = 0;
  crossWarOpponentLook = 0;
  crossWarOpponentFigureKind = 0;
  crossWarOpponentFigureClass = 0;

  onCrossWarInfo({ camp, points, timesLeft, buyLeft, camps }: War): void {
    this.crossWarLevel = camp;
    this.crossWarPoints = points;
    this.crossWarTimesLeft = timesLeft;
    this.crossWarBuyLeft = buyLeft;
    this.crossWarList = camps;
  }

  onCrossWarMatch(match: Match): void {
    this.crossWarMatchId = match.matchId;
    this.crossWarOpponentId = match.opponentId;
    this.crossWarOpponentName = match.name;
    this.crossWarOpponentLevel = match.camp;
    this.crossWarOpponentLook = match.lookId;
    this.crossWarOpponentFigureKind = match.figureKind;
    this.crossWarOpponentFigureClass = match.figureClass;
  }

  /** Its battle begins. */
  forgetCrossWarMatch(): void {
    this.crossWarMatchId = 0;
    this.crossWarOpponentId = 0;
    this.crossWarOpponentLevel = 0;
    this.crossWarOpponentName = '';
  }

  /** The rank of a camp; 0 for none. */
  crossWarLevelValue(camp: number): number {
    return this.crossWarList.findIndex(entry => entry.camp === camp) + 1;
  }

  /** 0 for whoever has no rank. */
  crossWarRankOf(role: number): number {
    return this.crossWarTopList.findIndex(({ roleId, score }) => roleId === role && score > 0) + 1;
  }
}
