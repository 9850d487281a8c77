/** The chaotic battle as the player has it: its chapters with their tasks and stars, and the rewards for all stars. */
import { BaseClass } from '#core/base/BaseClass';
import { game } from '#core/features';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import type { RowOf } from '#data/tables/Tables';
import { isOnDay } from '#rules/serverDays';
import type { Reply } from '../Reply.ts';

type ServerRecord = Reply<'SC_CHAOTIC_INFO'>;

export interface ChaoticChapter {
  readonly cfg: RowOf<'CHAOTIC_BATTLE_MONSTER_FIG'>;
  readonly chapter: number;
  /** Of each team: the tasks that are done, counted from 1. */
  task1: readonly number[];
  task2: readonly number[];
  star: number;
  /** Of its challenges: 0 to be earned, 1 earned, 2 collected. */
  rewState: readonly number[];
  /** 1 to 8: which piece of the map it stands on. */
  readonly position: number;
}

export interface ChaoticStarReward {
  readonly cfg: readonly [stars: number, rewards: readonly (readonly [item: number, count: number])[]];
  readonly getState: number;
  readonly index: number;
}

/** The first piece leads into the map, the others follow each other again and again. */
const [FIRST_PIECE, LAST_PIECE] = [8, 7];
const positionOf = (chapter: number): number =>
  chapter === 1 ? FIRST_PIECE : LAST_PIECE - ((chapter - 2) % LAST_PIECE);

export class ChaoticData extends BaseClass {
  groupId = 1;
  /** The last chapter that both teams have won. */
  passedChapter = 1;
  totalStars = 0;
  /** 0 closed, 1 ready, 2 opened. */
  boxState = 0;
  starRewardStates: readonly number[] = [];
  chapterRecords: ServerRecord['chapters'] = [];
  leadChapter: ChaoticChapter | null = null;
  /** From the second one on. */
  chapters: readonly ChaoticChapter[] = [];
  totalTasks = 0;
  /** Of the table with the rewards; it changes with the age of the server. */
  configKey: number | string = '';
  groupConfig: RowOf<'CHAOTIC_BATTLE_REWARD_FIG'> | undefined;

  override parseRecord(record: ServerRecord): void {
    this.passedChapter = record.passedChapter;
    this.boxState = record.boxState;
    this.totalStars = record.totalStars;
    this.starRewardStates = record.starRewards;
    this.chapterRecords = record.chapters;
    this.groupId = record.groupId;
    this.selectConfigGroup();
    this.buildChapters();
  }

  starRewardList(): ChaoticStarReward[] {
    return this.starRewardStates.flatMap((getState, i) => {
      const cfg = this.groupConfig?.starRewards[i];
      return cfg ? { cfg, getState, index: i + 1 } : [];
    });
  }

  boxRewardLists(): RowOf<'CHAOTIC_BATTLE_REWARD_FIG'>['boxRewards'] {
    return this.groupConfig?.boxRewards ?? [];
  }

  findChapter(chapter: number): ChaoticChapter | undefined {
    return [this.leadChapter, ...this.chapters].find(one => one?.chapter === chapter) ?? undefined;
  }

  /** By team. */
  chapterTaskLists(chapter: number): readonly (readonly number[])[] {
    return this.findChapter(chapter)?.cfg.tasks ?? [];
  }

  isLocked(chapter: number): boolean {
    return chapter > this.passedChapter + 1;
  }

  /** The last of those whose days have come. */
  private selectConfigGroup(): void {
    const day = game().daysSinceOpen;
    for (const [key, row] of Object.entries(ConfigUtil.getTable('CHAOTIC_BATTLE_REWARD_FIG') ?? {})) {
      if (!isOnDay(row.days, day)) continue;
      this.configKey = key;
      this.groupConfig = row;
    }
  }

  private buildChapters(): void {
    const all: ChaoticChapter[] = [];
    for (let chapter = 1; ; chapter++) {
      const key = `${this.groupId}_${chapter}_${this.configKey}`;
      const cfg = ConfigUtil.getRow('CHAOTIC_BATTLE_MONSTER_FIG', key);
      if (!cfg) break;
      const record = this.chapterRecords.find(one => one.chapter === chapter);
      const { task1 = [], task2 = [], star = 0, rewState = [] } = record ?? {};
      all.push({ cfg, chapter, task1, task2, star, rewState, position: positionOf(chapter) });
    }
    const [lead, ...others] = all;
    if (!lead) return;
    this.totalTasks = all.flatMap(({ cfg }) => cfg.tasks.flat()).length;
    this.leadChapter = lead;
    this.chapters = others;
  }
}
