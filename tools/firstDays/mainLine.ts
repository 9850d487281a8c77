/** Who only follows the main task: it is done as it says, and nothing beyond it. */
import { ActivityConst } from '#data/const/ActivityConst';
import { BuildConst } from '#data/const/BuildConst';
import { DEED, type Deed } from '../../data/tables/activity/Deeds.ts';
import type { TaskCount } from '../../data/tables/shop/Aims.ts';
import { rowsOf } from '../../server/world/TableRows.ts';
import { leftOf } from './chapter.ts';
import { claimEarnings, claimPass, claimTasks } from './claims.ts';
import {
  arena,
  boats,
  bosses,
  climbTower,
  clouds,
  dungeons,
  greet,
  guild,
  invasion,
  relicSites,
  skyArena,
  spiritVeins,
} from './dailies.ts';
import { growOne, workOnGear } from './gear.ts';
import { dismiss, gather, raiseHeroes, raiseLevels, raiseStars } from './heroes.ts';
import { brew, buildUp, raiseFormation } from './homeBase.ts';
import { ID, type Player } from './Player.ts';

/**
 * Turns each unfinished task into something to play, and repeats this until a whole pass changes
 * nothing or time runs out. Two tables lead from what a task counts, or from the deed it names, to
 * a function that takes the player and the task's target. Many of these functions ignore the
 * target and simply do what they can. Travelling is the one that reaches furthest, since after a
 * defeat it calls on nearly all the other ways to grow.
 */
type Play = (player: Player, target: number) => Promise<unknown>;
const { TASK_COUNT } = ActivityConst;

/** Where the hand leads who has lost: also to what the day, the home base and the guild give, and to new comrades. */
async function growStronger(player: Player): Promise<void> {
  await claimPass(player);
  if (player.isOpen('PVE_DUP')) await dungeons(player);
  await buildUp(player);
  if (player.isOpen('GUILD')) await guild(player);
  await player.ask(ID.CS_GET_QUICK_GUAJI_REWARD, {});
  // What brings something in has run by now, so the spending starts here. New heroes are placed
  // before any are raised, because raising only looks at the line-up.
  await gather(player);
  await raiseHeroes(player);
  await workOnGear(player);
}

const travelTo: Play = (player, target) =>
  player.travel(hasLost => (hasLost ? growStronger(player) : Promise.resolve()), target);

/**
 * A full `Record`, so a new kind of count does not compile until it has a play here.
 */
const COUNTS: Record<TaskCount, Play> = {
  [TASK_COUNT.STAGE]: travelTo,
  // The task's own target is a level, not a stage, so the aim is set from where the player stands:
  // at stage 40 it is 43.
  [TASK_COUNT.LEVEL]: player => travelTo(player, player.state.campaign.stage + 3),
  [TASK_COUNT.HERO_LEVEL]: raiseLevels,
  [TASK_COUNT.PLACED_LEVELS]: raiseLevels,
  [TASK_COUNT.STARS]: raiseStars,
  [TASK_COUNT.PLACED]: gather,
  [TASK_COUNT.EARNINGS]: claimEarnings,
  [TASK_COUNT.JOURNEYS]: player => player.askOften(ID.CS_GET_QUICK_GUAJI_REWARD, {}),
  [TASK_COUNT.EQUIPMENT]: workOnGear,
  [TASK_COUNT.BREAKS]: raiseHeroes,
  [TASK_COUNT.REFINED]: player => growOne(player, 'refine'),
  [TASK_COUNT.CAST]: player => growOne(player, 'star'),
  [TASK_COUNT.GEMS]: workOnGear,
  [TASK_COUNT.TECHNIQUES]: workOnGear,
  // Buildings go first, because raising a formation brews its flags in the workshop.
  [TASK_COUNT.FORMATIONS]: async player => {
    await buildUp(player);
    await raiseFormation(player);
  },
  [TASK_COUNT.FATE_STARS]: workOnGear,
  [TASK_COUNT.TALISMANS]: workOnGear,
  [TASK_COUNT.SOULS]: workOnGear,
  [TASK_COUNT.WEAPONS]: workOnGear,
  [TASK_COUNT.MOUNTS]: workOnGear,
  [TASK_COUNT.TOWER]: climbTower,
  [TASK_COUNT.ARENA]: arena,
  [TASK_COUNT.HALL]: buildUp,
  [TASK_COUNT.POSTED]: buildUp,
  [TASK_COUNT.GARRISON]: player => player.ask(ID.CS_BUILD_LVLUP, { build_id: BuildConst.BUILD_KIND.HIRE }),
  [TASK_COUNT.ARRAYED]: raiseFormation,
  [TASK_COUNT.PREVIEWS]: async player => {
    for (const [sysId] of rowsOf('FEATURE_PREVIEW')) await player.ask(ID.CS_FEATURE_GET_REWARD, { sysId });
  },
};

/**
 * Deeds may be absent here, and those are passed over. For `BREW` the target becomes the number to
 * brew.
 */
const DEEDS: Partial<Record<Deed, Play>> = {
  [DEED.RECRUIT]: gather,
  [DEED.EQUIPMENT]: workOnGear,
  [DEED.HERO_LEVEL]: raiseHeroes,
  [DEED.TOWER]: climbTower,
  [DEED.DUNGEON]: dungeons,
  [DEED.ARENA]: arena,
  [DEED.DONATE]: guild,
  [DEED.BOSS]: bosses,
  [DEED.CLOUD]: clouds,
  [DEED.BOAT]: boats,
  [DEED.CHAT]: greet,
  [DEED.SKY_ARENA]: skyArena,
  [DEED.RELIC]: relicSites,
  [DEED.MINE]: spiritVeins,
  [DEED.INVASION]: invasion,
  [DEED.BREW]: brew,
  [DEED.STUDY]: buildUp,
  [DEED.DISMISS]: dismiss,
};

export async function followMainLine(player: Player): Promise<void> {
  // Progress as text, such as `3 4 57` for chapter 3 with four tasks left at stage 57. If it reads
  // the same after a pass, another would hardly help.
  const soFar = () => `${player.state.tasks.chapter} ${leftOf(player).length} ${player.state.campaign.stage}`;
  for (let before = ''; before !== soFar() && player.hasTime; ) {
    before = soFar();
    for (const { counts, deed, target } of leftOf(player)) {
      // What is counted takes precedence; the deed matters only for tasks without a count.
      const play = counts ? COUNTS[counts] : deed && DEEDS[deed];
      if (player.hasTime) await play?.(player, target);
    }
    // Claiming belongs inside the pass, so that the next comparison sees its effect on the chapter
    // and the tasks left.
    await claimTasks(player);
  }
}
