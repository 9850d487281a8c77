/** Where a tap on a link in the chat leads. */

import { arena, battleCtrl, battles, carbon, carbonCtrl, chatCtrl, common, unionCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { Util } from '#core/utils/Util';
import { CarbonConst } from '#data/const/CarbonConst';
import { ChatConst } from '#data/const/ChatConst';
import { GameConst } from '#data/const/GameConst';
import { SystemConst } from '#data/const/SystemConst';
import { type Barrier, isFree, unless, warning } from '#game/model/common/Barrier';
import { readLink } from '#rules/chat/links';

/**
 * Turns a tapped link into an action. followLink parses the target into a kind and numeric
 * parameters, looks the kind up in WAYS and hands the line and the parameters to the function
 * found there. Some ways need the line (guild, sender, channel), others the parameters (envelope,
 * team), and parameters that are missing count as 0. The ways to a guild and to a team check their
 * barriers before they ask a controller for anything.
 */
const { UNION_CREATE, RED_BAG, BUZHEN_INFO, TEAM_FUEBN_JOIN } = ChatConst.NOTICE_KIND;
const { GUILD, TEAM_FUBEN_UP } = SystemConst.FEATURE_ID;

/** What is read of the line that holds the link. Private lines know less. */
export interface LinkedLine {
  readonly senderId: number;
  readonly namePart: string;
  readonly serverPart?: string;
  readonly unionId?: number;
  readonly channel?: number;
}

const ON_PLANES = '位面战场中无法加入队伍';
const IN_INVASION = '异界入侵中无法加入队伍';
const TOO_EARLY = '先通关前面的章节，才能加入这支队伍';
const FIGHTING = '请先结束当前战斗';

type Follow = (line: LinkedLine, params: readonly number[]) => void;

function applyToGuild({ unionId = 0 }: LinkedLine): void {
  if (isFree(warning(common().barrierTo(GUILD)))) unionCtrl().applyToUnions([unionId]);
}

/**
 * The guild's channel gives kind 2, other channels and lines without one give kind 1. The end is
 * checked one less than endsAt, so an envelope at the very edge of its time is already refused
 * with a message.
 */
const grabEnvelope: Follow = ({ channel }, [index = 0, endsAt = 0]) => {
  const kind = channel === ChatConst.CHANNEL.CHANNEL_UNION ? 2 : 1;
  if (Util.isPast(endsAt - 1)) GameGlobal.tips.warn(getText('ENVELOPE_OVER'));
  else chatCtrl().grabRedEnvelope(kind, index);
};

function showLineup({ senderId, namePart, serverPart }: LinkedLine): void {
  if (senderId && namePart) GameGlobal.viewer.open('PERSONAL_NEW_VIEW', senderId, false, serverPart, 0.8, 7);
}

/**
 * The checks are joined by ??, so the first barrier found is the answer and the order decides
 * which reason the player gets. The feature barrier is asked for only in chapters above
 * PLAIN_TEAM_CHAPTERS. While there is no progress record, hasCome is false without a look at the
 * level's state, and the team counts as too early.
 */
function barrierToTeam(chapter: number, level: number): Barrier | undefined {
  const { inMapBattle, isInInvasion, mapInfo } = arena();
  const isHigh = chapter > CarbonConst.PLAIN_TEAM_CHAPTERS;
  const hasCome = carbon().progressRecord !== null && !carbon().teamLevelState({ chapter, level }).isLocked;
  return (
    unless(mapInfo?.mapId !== GameConst.REALM.PLANES, ON_PLANES) ??
    unless(!isInInvasion, IN_INVASION) ??
    unless(!inMapBattle, getText('NO_JOINING_IN_BATTLE')) ??
    (isHigh ? common().barrierTo(TEAM_FUBEN_UP) : undefined) ??
    unless(hasCome, TOO_EARLY) ??
    unless(!battles().barrierToBegin(), FIGHTING)
  );
}

/**
 * The barrier comes first, so a refused player keeps his series and the chat stays open. The
 * series is left before the request to join goes out.
 */
const joinTeam: Follow = (_, [chapter = 0, level = 0, room = 0]) => {
  if (!isFree(barrierToTeam(chapter, level))) return;
  battleCtrl().leaveSeries();
  carbonCtrl().joinTeam(chapter, level, CarbonConst.TEAM_JOIN.ROOM, room);
  GameGlobal.viewer.close('CHAT_WIN', true);
};

const WAYS: Partial<Record<number, Follow>> = {
  [UNION_CREATE]: applyToGuild,
  [RED_BAG]: grabEnvelope,
  [BUZHEN_INFO]: showLineup,
  [TEAM_FUEBN_JOIN]: joinTeam,
};

/**
 * A target that cannot be read, or a kind without an entry in WAYS, does nothing.
 */
export function followLink(target: string, line: LinkedLine): void {
  const link = readLink(target);
  if (link) WAYS[link.kind]?.(line, link.params);
}
