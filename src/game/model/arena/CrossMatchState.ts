/** The games of the contest across the servers, and who has gone how far in its brackets. */
import { Family } from '#core/base/Family';
import { MessageConst } from '#core/const/MessageConst';
import { tell } from '#core/news';
import type { Reply } from '../Reply.ts';
import { markLosers } from './crossBracket.ts';
import type { CrossBtlResultInfoData, CrossMatchData, CrossMatchLogData } from './records.ts';

/** Kinds of logs. */
const OWN = 1;
const BRACKETS = 2;
/** The entries come on top of those that are known. */
const APPENDED = 2;

/** Of the player's own games. */
const MOST_GAMES = 20;

export class CrossMatchState extends Family {
  crossMatchInfo: Reply<'SC_CROSS_FINALMATCHPANEL'> | null = null;
  crossMatchPlayers: readonly CrossMatchData[] = [];
  /** By their kind, the oldest game first. */
  crossMatchLogs: Partial<Record<number, CrossMatchLogData>> = {};

  /** Who has lost is marked with the next log of the brackets. */
  setCrossMatchInfo(info: Reply<'SC_CROSS_FINALMATCHPANEL'>): void {
    this.crossMatchInfo = info;
    this.crossMatchPlayers = info.players.map(contestant => ({ ...contestant }));
  }

  setCrossMatchLog(log: CrossMatchLogData): void {
    const { kind, appendFlag } = log;
    const known = appendFlag === APPENDED ? (this.crossMatchLogs[kind]?.entries ?? []) : [];
    const games = [...known, ...log.entries];
    const entries = kind === OWN ? this.latestGames(games) : games;
    this.crossMatchLogs[kind] = { ...log, entries: entries.sort(this.compareLogOldestFirst) };
    if (kind === OWN) {
      tell(MessageConst.CROSS_MASS_LOG_DATA_CHANGE);
      return;
    }
    this.buildCrossBracket();
    tell(MessageConst.CROSS_FINAL_DATA_CHANGE);
  }

  /** Without those that nobody has played. */
  latestGames(games: readonly CrossBtlResultInfoData[]): CrossBtlResultInfoData[] {
    return games
      .filter(({ leftName, rightName }) => leftName || rightName)
      .sort(this.compareLogNewestFirst)
      .slice(0, MOST_GAMES);
  }

  buildCrossBracket(): void {
    markLosers(this.crossMatchPlayers, this.crossMatchLogs[BRACKETS]?.entries ?? []);
  }

  compareLogOldestFirst(a: CrossBtlResultInfoData, b: CrossBtlResultInfoData): number {
    return a.round - b.round || a.gameNumber - b.gameNumber;
  }

  compareLogNewestFirst(a: CrossBtlResultInfoData, b: CrossBtlResultInfoData): number {
    return b.round - a.round || b.gameNumber - a.gameNumber;
  }

  /** 0 for who is in no bracket. */
  crossPlayerIdByName(name: string): number {
    return this.crossMatchPlayers.find(player => player.name === name)?.roleId ?? 0;
  }
}
