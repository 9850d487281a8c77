/** The rogue-like run: how it stands, what it has gathered, and what the player has learned for all runs. */
import { Family } from '#core/base/Family';
import { common } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { CarbonConst } from '#data/const/CarbonConst';
import { SystemConst } from '#data/const/SystemConst';
import { bondCounts } from '#rules/run/runHeroes';
import type { Reply } from '../Reply.ts';

export type RogueRunState = Reply<'SC_MEAT_PIGEON_INFO'>;
type ChapterReply = Reply<'SC_MEAT_PIGEON_HERO_OP'>;

const { ASK, OFFERED, TAKE_FIRST } = CarbonConst.RUN_ACT;

/** Chapters are counted through all difficulties, five in each. */
export const chapterPlace = (chapter: number) => ({
  difficulty: Math.ceil(chapter / 5),
  index: chapter % 5 || 5,
});
export const chapterId = (difficulty: number, index: number): number => 5 * (difficulty - 1) + index;

/** On the same run, a node was passed or spirit was lost. */
const hasFought = (before: RogueRunState | null, now: RogueRunState): boolean =>
  before?.currentChapterId === now.currentChapterId &&
  (before.passedLevels !== now.passedLevels || before.gauge !== now.gauge);

export class RogueState extends Family {
  /** Nothing until the server has told it. */
  rogueRun: RogueRunState | null = null;
  /** Whose chapters the main window lists. */
  rogueDifficulty = 0;
  rogueHeroes: ChapterReply['heroes'] = [];
  rogueArtifacts: readonly number[] = [];
  /** Those on offer. */
  rogueArtifactChoices: readonly number[] = [];
  rogueTalents: readonly number[] = [];
  /** Those with one of whom the run begins, until one was taken. */
  rogueFirstHeroes: ChapterReply | null = null;
  /** Waits for the window of the run to come back. */
  pendingRogueCallback: (() => void) | null = null;
  /** After a battle, the window of the run shows its shop. */
  isRogueShopNext = false;
  /** Coins, blessings and talent points of the run, and the points of its leaderboard. */
  rogueCoin = 0;
  dungeonCurrencyA = 0;
  dungeonCurrencyB = 0;
  dungeonCurrencyC = 0;

  onRogueRun(reply: RogueRunState): void {
    if (hasFought(this.rogueRun, reply)) this.isRogueShopNext = true;
    // Behind the last chapter of a difficulty the next one comes into sight.
    const hasGotOn = this.rogueRun !== null && reply.maxPassedChapterId > this.rogueRun.maxPassedChapterId;
    this.rogueRun = reply;
    this.rogueCoin = reply.coins;
    const chapter = reply.currentChapterId || Math.min(25, reply.maxPassedChapterId + 1);
    if (reply.currentChapterId || hasGotOn || !this.rogueDifficulty)
      this.rogueDifficulty = chapterPlace(chapter).difficulty;
    if (reply.currentChapterId) return;
    this.rogueHeroes = [];
    this.rogueArtifactChoices = [];
    this.isRogueShopNext = false;
    this.pendingRogueCallback = null;
  }

  onRogueArtifact(reply: ChapterReply): void {
    const { artifacts, choices, coin, heroes, newArtifact, op } = reply;
    const { viewer } = GameGlobal;
    this.dungeonCurrencyA = coin;
    this.rogueArtifactChoices = choices;
    this.rogueHeroes = heroes;
    this.rogueFirstHeroes = reply.options.length > 0 ? reply : null;
    const owned = newArtifact && !artifacts.includes(newArtifact) ? [...artifacts, newArtifact] : artifacts;
    if (op === OFFERED && choices.length > 0) {
      this.pendingRogueCallback = () => {
        viewer.show('MEAT_PIGEON_FIGHT_ARTIFACT_VIEW', choices);
        this.pendingRogueCallback = null;
      };
    } else if (op === TAKE_FIRST && newArtifact) viewer.open('MEAT_PIGEON_ARTIFACT_GET_VIEW', newArtifact);
    else if (op === ASK) {
      const fresh = owned.find(id => !this.rogueArtifacts.includes(id));
      // What the run had before the game began is no news.
      if (fresh && this.rogueArtifacts.length > 0) viewer.open('MEAT_PIGEON_ARTIFACT_GET_VIEW', fresh);
    }
    this.rogueArtifacts = owned;
  }

  onRogueRunOp({ artifact, artifacts, coin, op }: Reply<'SC_MEAT_PIGEON_ZHUFU'>): void {
    this.dungeonCurrencyA = coin;
    this.rogueArtifacts = artifacts;
    if (op !== CarbonConst.BLESSING_ACT.PICK) return;
    this.rogueArtifactChoices = [];
    GameGlobal.viewer.open('MEAT_PIGEON_ARTIFACT_GET_VIEW', artifact);
  }

  onRogueHeroOp({ points, talents }: Reply<'SC_MEAT_PIGEON_TIANFU'>): void {
    this.rogueTalents = talents;
    this.dungeonCurrencyB = points;
  }

  /** One entry for each copy. */
  getRogueHeroIds(): number[] {
    return this.rogueHeroes.flatMap(({ heroId, num }) => Array<number>(num).fill(heroId));
  }

  /** The copy with the same base hero that the run has. */
  ownVersionOf(id: number): number | undefined {
    const baseOf = (hero: number) => ConfigUtil.getField('ROUGE_HERO_FIG', hero, 'hero', 0);
    return this.rogueHeroes.find(({ heroId }) => baseOf(heroId) === baseOf(id))?.heroId;
  }

  rogueBondCounts(lineup: readonly number[]): Map<number, number> {
    return bondCounts(ConfigUtil.getRow, lineup, this.rogueArtifacts);
  }

  hasRogueAchievementRedDot(): boolean {
    return this.rogueRun?.tasks.some(({ status }) => status === CarbonConst.RUN_TASK.READY) ?? false;
  }

  hasRogueRankRedDot(): boolean {
    const { passClaimedChapterId = 0, passReachedChapterId = 0 } = this.rogueRun ?? {};
    return passClaimedChapterId < passReachedChapterId;
  }

  dungeonNoticeC(): boolean {
    if (!common().isSystemOpen(SystemConst.FEATURE_ID.ROUGE)) return false;
    return (
      this.hasRogueAchievementRedDot() || this.hasRogueRankRedDot() || this.rogueRun?.blessingState === 1
    );
  }
}
