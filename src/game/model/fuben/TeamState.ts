/** The dungeon for teams: how far the player has come, the open teams, and the room that the player is in. */
import { Family } from '#core/base/Family';
import { MessageConst } from '#core/const/MessageConst';
import { battleCtrl, battles, player } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { tell } from '#core/news';
import { session } from '#core/session';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { highestLevelOf } from '#core/utils/config/maxima';
import type { ItemCount } from '#data/tables/Tables';
import type { Reply } from '../Reply.ts';

type List = Reply<'SC_TEAM_FUBEN_LIST_INFO'>;
type Room = Reply<'SC_TEAM_FUBEN_ROOM_INFO'>;
type State = Reply<'SC_TEAM_FUBEN_STATE_INFO'>;

export type TeamProgress = Reply<'SC_TEAM_FUBEN_BASE_INFO'>;
export type TeamMemberCard = Room['members'][number];
export type TeamHeroSlot = Room['heroes'][number];
export type TeamEntry = List['teams'][number] & Pick<List, 'chapter' | 'chapterLevel'>;

export interface TeamLevelEntry {
  readonly chapter: number;
  readonly level: number;
  /** Who waits there: a row of the monster groups. */
  readonly group: number;
  /** Once, and for each victory that counts. */
  readonly rowRewards: readonly ItemCount[];
  readonly levelRewards: readonly ItemCount[];
}

export interface TeamChapterRankRow {
  readonly members: readonly TeamMemberCard[];
  readonly rewards: readonly ItemCount[];
}

/** Of a chapter. */
export const TEAM_CHAPTER_LEVELS = 10;
const MEMBERS = 3;
const SLOTS = 6;
const FIRST_TEAMS = 3;
const [NONE, IN_ROOM] = [0, 1];
/** Milliseconds in which the battle on the screen is still called by its own level. */
const SETTLED = 1000;

export class TeamState extends Family {
  /** Nothing while the dungeon is closed. */
  progressRecord: TeamProgress | null = null;
  teamState: State | null = null;
  /** What the team fights for, or has fought for last; 0 without a team. */
  teamChapter = 0;
  teamLevel = 0;
  /** The slot whose hero the player chooses. */
  selectedTeamSlot = 1;
  teamRankData: Reply<'SC_TEAM_FUBEN_POWER_PG_RANK_INFO'> | null = null;
  teamLists: List | null = null;
  teamRoom: Room | null = null;
  teamChapterRanks: Partial<Record<number, TeamChapterRankRow[]>> = {};

  onTeamMainInfo(progress: TeamProgress): void {
    this.progressRecord = progress;
  }

  onTeamList(list: List): void {
    this.teamLists = list;
  }

  onTeamRoom(room: Room): void {
    this.teamRoom = room;
  }

  onTeamRank(ranks: Reply<'SC_TEAM_FUBEN_POWER_PG_RANK_INFO'>): void {
    this.teamRankData = ranks;
  }

  /** Places that no team holds yet are shown too. */
  onTeamChapterRank({ chapter, teams }: Reply<'SC_TEAM_FUBEN_POWER_CP_PASS_INFO'>): void {
    const rewards = ConfigUtil.getField('TEAM_CHAPTER_FIG', chapter, 'rewards', []);
    this.teamChapterRanks[chapter] = Array.from({ length: FIRST_TEAMS }, (_, i) => ({
      members: teams[i]?.members ?? [],
      rewards,
    }));
  }

  /** Whoever comes into a team sees its room, above its level and chapter. After battles these come back by themselves. */
  onTeamState(state: State): void {
    const { viewer } = GameGlobal;
    const wasInTeam = Boolean(this.teamState?.room);
    this.teamState = state;
    const { chapter, chapterLevel } = state;
    if (state.state === IN_ROOM && battles().isIdleBattle && !viewer.getView('TEAM_FUBEN_ROOM_UI')) {
      for (const id of [...viewer.history()]) viewer.close(id, true);
      viewer.open('TEAM_FUBEN_MAIN_WIN', chapter);
      viewer.open('TEAM_FUBEN_WIN', chapter);
      viewer.open('TEAM_FUBEN_ROOM_UI');
    } else if (state.state === NONE) {
      // Every entry into the game says so, too.
      if (!wasInTeam) return;
      viewer.close('TEAM_FUBEN_ROOM_UI', true);
      battleCtrl().requestNextIdleBattle();
      tell(MessageConst.TEAM_FUBEN_LIST_INFO);
      tell(MessageConst.TEAM_FUBEN_ROOM_CLOSE, this.teamChapter, this.teamLevel);
      this.teamChapter = this.teamLevel = 0;
    } else
      session.after(SETTLED, () => {
        if (this.teamState !== state) return;
        this.teamChapter = chapter;
        this.teamLevel = chapterLevel;
      });
  }

  /** Whoever comes back into the game is still in his team. */
  returnToTeam(): void {
    if (this.teamState?.state === IN_ROOM) this.onTeamState(this.teamState);
  }

  /** Whether the player may not go there yet, and whether it is behind him. */
  teamLevelState({ chapter, level }: Pick<TeamLevelEntry, 'chapter' | 'level'>) {
    const { chapter: reached = 1, level: cleared = 0 } = this.progressRecord ?? {};
    return {
      isLocked: chapter > reached || (chapter === reached && level > cleared + 1),
      isCleared: chapter < reached || (chapter === reached && level <= cleared),
    };
  }

  getTeamChapterLevels(chapter: number): TeamLevelEntry[] {
    return Array.from({ length: highestLevelOf('TEAM_BASE_FIG', chapter) }, (_, i) => {
      const row = ConfigUtil.getRow('TEAM_BASE_FIG', `${chapter}_${i + 1}`);
      const { group = 0, firstRewards: rowRewards = [], rewards: levelRewards = [] } = row ?? {};
      return { chapter, level: i + 1, group, rowRewards, levelRewards };
    });
  }

  getTeamChapterList(chapter: number, level: number): TeamEntry[] {
    const { chapter: known, chapterLevel, teams = [] } = this.teamLists ?? {};
    return known === chapter && chapterLevel === level
      ? teams.map(team => ({ ...team, chapter, chapterLevel }))
      : [];
  }

  getTeamChapterRank(chapter: number): TeamChapterRankRow[] | undefined {
    return this.teamChapterRanks[chapter];
  }

  /** By slot; nothing for an empty one. */
  getTeamRoomListA(): (TeamHeroSlot | null)[] {
    return Array.from(
      { length: SLOTS },
      (_, i) => this.teamRoom?.heroes.find(({ slot, heroId }) => slot === i + 1 && heroId > 0) ?? null,
    );
  }

  /** The leader first; nothing for a free place. */
  getTeamRoomListB(): (TeamMemberCard | null)[] {
    return Array.from({ length: MEMBERS }, (_, i) => this.teamRoom?.members[i] ?? null);
  }

  get isTeamLeader(): boolean {
    return this.teamState?.members[0]?.roleId === player().roleId;
  }
}
