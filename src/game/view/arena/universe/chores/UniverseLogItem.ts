/** What has happened on the world maps: who came, learned, robbed, drove away or took office. */
import { getText } from '#core/getText';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { coloured } from '#core/utils/markup';
import { TextUtil } from '#core/utils/TextUtil';
import { Util } from '#core/utils/Util';
import type { ItemCount } from '#data/tables/Tables';
import type { TextElement } from '#engine';
import type { Reply } from '#game/model/Reply';
import { type LogRecord, LogRow, PERSON, THING } from '#game/view/common/rows/LogRow';
import { realmName } from '../realms.ts';

/**
 * Turns a log entry into one line of rich text with its time. The kind of the entry chooses the
 * sentence, and names and amounts are wrapped in colour markup as plain strings. These are joined
 * first and parsed only in describe, so whatever textOf puts together has to stay valid markup.
 */
export type UniverseLogEntry = Reply<'SC_UNIVERSE_LOG'>['lines'][number];

const INVASION_MAP = 1004;
const COME = 1;
const GO = 2;
const TALK = 3;
const LEARN = 5;
const RAID = 6;
const EXPEL = 7;
const POST = 8;

const person = (name: string): string => coloured(name, PERSON);
const thing = (name: string): string => coloured(name, THING);

/**
 * The invasion map takes its name from the texts, all others from the realms.
 */
const placeOf = (mapId: number): string =>
  mapId === INVASION_MAP ? getText('PLANES_GROUND') : realmName(mapId);

/** How lines end. */
const [WITHIN, ROBBED, CALM] = ['境内', '满载而归', '，那里重归清静'];

/** The first of them is told by the line itself. */
function spoils([, second, third]: readonly ItemCount[] = []): string {
  // Both the second and the third reward are needed. If either is missing, or there is no settings
  // row, the sentence simply ends without this part.
  if (!second || !third) return '';
  const [first, other] = [second, third].map(([item, count]) =>
    thing(`${ConfigUtil.getItem(item)?.name ?? ''}×${Util.formatUnitsB(count)}`),
  ) as [string, string];
  return `，${getText('ARENA_UNIVERSE_LOG_STONE', { first, second: other })}`;
}

/** Some texts write the amount twice, whole and halved. */
function textOf({ actorName, kind, mapId, postId, targetName, value }: UniverseLogEntry): string {
  const row = ConfigUtil.getRow('UNIVERSE_OPERATE_FIG', 1);
  const [actor, target] = [person(actorName), person(targetName)];
  // A value of 100 gives 100 and 50, each formatted by itself. Only the talk text uses the half.
  const [amount, half] = [thing(Util.formatUnitsB(value)), thing(Util.formatUnitsB(value / 2))];
  if (kind === COME) return getText('ARENA_UNIVERSE_LOG_ENTER', actor) + placeOf(mapId) + WITHIN;
  if (kind === GO) return getText('ARENA_UNIVERSE_LOG_EXIT', actor) + placeOf(mapId) + WITHIN;
  if (kind === TALK) return getText('ARENA_UNIVERSE_LOG_WORK', { actor, target, amount, half });
  // The learner's extra rewards come from logRewardsA, those of a raid from logRewardsB.
  if (kind === LEARN)
    return `${getText('ARENA_UNIVERSE_LOG_LEARN', { actor, target, amount })}，${getText('ARENA_UNIVERSE_LOG_XIUWEI')}${spoils(row?.logRewardsA)}`;
  if (kind === RAID)
    return `${getText('ARENA_UNIVERSE_LOG_PLUNDER', { actor, target, amount })}，${ROBBED}${spoils(row?.logRewardsB)}`;
  if (kind === EXPEL) return getText('ARENA_UNIVERSE_LOG_DEPORT', { actor, target }) + placeOf(mapId) + CALM;
  if (kind === POST) {
    const post = thing(ConfigUtil.getUniverseRow(mapId, postId)?.name ?? '');
    // With a target name the text names both people; without one the actor has simply taken the
    // post.
    return targetName ? getText('ARENA_UNIVERSE_LOG_JOB', { actor, target }) + post : `${actor}就任${post}`;
  }
  // A kind not handled above, such as 4, gives an empty text, so its line shows no sentence beside
  // the time.
  return '';
}

export class UniverseLogItem extends LogRow<UniverseLogEntry> {
  protected describe(line: UniverseLogEntry): LogRecord {
    const text: TextElement[] = TextUtil.parseRichText(textOf(line));
    return { time: Util.formatDateTime(line.time, true), text };
  }
}
