/** Guilds are founded and left, and everybody may look at them. */
import { ChatConst } from '#data/const/ChatConst';
import { CommonConst } from '#data/const/CommonConst';
import { isLongerThan, LONGEST_GUILD_NAME } from '#data/const/nameLengths';
import { ServerConst } from '#data/const/ServerConst';
import { UnionConst } from '#data/const/UnionConst';
import { linkMarker } from '#rules/chat/links';
import { whyNotLeave } from '#rules/conditions/guild';
import { foundingPrice } from '#rules/prices/foundingPrice';
import { isForbidden } from '../account/words.ts';
import { say } from '../chat/chat.ts';
import { pay } from '../shop/bag.ts';
import type { Feature } from '../world/Feature.ts';
import { hidesLetters, lookOfName, soundsOfficial, tidyName } from '../world/people/PlayerNames.ts';
import { Refusal, refuseFor } from '../world/Refusal.ts';
import type { Role } from '../world/Role.ts';
import { readRow } from '../world/TableRows.ts';
import { enterGuild, leaveGuild, tellLeaving, tellResult } from './UnionMembers.ts';
import { addGuild, guildOf, guildsOn, memberRecord, membersOf, ownGuild, tellOwnGuild } from './Unions.ts';
import { checkMayAsk, seekMembers, tellGuilds } from './unionApplications.ts';
import { checkFlag, checkJoinLevel, checkNotice } from './unionOffices.ts';

/**
 * Answers a player's requests about guilds: his own one, its members, the list for his server,
 * founding and quitting. On entering he gets the first and the list unasked, and when he last left
 * one. Founding goes through checks that throw, then the payment, then addGuild, and enterGuild
 * makes the founder a member. The guilds are kept in the world's state, while membership is the
 * guild's name in the role's fame.
 */
const ID = ServerConst.MESSAGE_ID;
const { POSITION, RESULT } = UnionConst;

/**
 * Letters and digits of whatever script, and the middle dot. Spaces and angle brackets fail, which
 * matters because the founding call puts the name inside markup.
 */
const NAME = /^[\p{L}\p{N}·]+$/u;
const BAD_LENGTH = 4108;
const BAD_NAME = 4109;

/** As it is kept. */
function checkName({ world, state }: Role, typed: string): string {
  const name = tidyName(typed);
  if (name === '') throw new Refusal(RESULT.LANG_LEGION_NAME_EMPTY);
  if (isLongerThan(name, LONGEST_GUILD_NAME)) throw new Refusal(BAD_LENGTH);
  const look = lookOfName(name);
  const isPlain = look !== '' && NAME.test(name) && !hidesLetters(typed);
  if (!isPlain || isForbidden(name) || soundsOfficial(name)) throw new Refusal(BAD_NAME);
  // Compared by look, not by spelling. Two guilds of one name would share their members, since
  // membersOf and guildOf go by the name.
  if (guildsOn(world, state.server).some(guild => lookOfName(guild.name) === look))
    throw new Refusal(RESULT.LANG_LEGION_NAME_REPITITION);
  return name;
}

export const union = {
  beginner: { union: { leftAt: 0 } },

  enter(role) {
    tellOwnGuild(role);
    tellLeaving(role);
    // The leaderboard shows what is known.
    tellGuilds(role);
  },

  requests: {
    [ID.CS_REQUEST_UNION_INFO]: tellOwnGuild,
    [ID.CS_REQUEST_MEMBER_INFO](role) {
      const guild = guildOf(role);
      const isCandidate = guild?.election?.candidates.includes(role.state.id);
      role.send(ID.SC_RECEIVE_MEMBER_INFO, {
        electionEntries: isCandidate ? [role.state.id] : [],
        members: guild ? membersOf(role.world, guild).map(memberRecord) : [],
      });
    },
    [ID.CS_REQUEST_UNION_LIST]: tellGuilds,

    [ID.CS_REQUEST_CREATE_UNION](role, { name: typed, announcement, settings, ...request }) {
      // The checks of role, name and settings come before pay, so what they refuse costs nothing
      // and leaves no guild behind.
      checkMayAsk(role);
      const name = checkName(role, typed);
      const notice = checkNotice(announcement);
      const flag = checkFlag(request.flagModelId);
      const joinLevel = checkJoinLevel(request.limitParam);
      const price = foundingPrice(readRow, role.state.player.vipLevel);
      if (price) pay(role, [price], CommonConst.ITEM_SOURCE.SOURCE_SHOP_BUY);
      const guild = addGuild(role.world, role.state.server, name);
      guild.flag = flag;
      guild.joinLevel = joinLevel;
      guild.notice = notice;
      // 0 stands for open, as it does for joinMode in recordOf.
      guild.isOpen = settings === 0;
      // Comes after the fields are set, because it sends the guild's record to the founder. It
      // also takes him off the applicant lists of his server.
      enterGuild(role, guild, POSITION.LEGION_CAPTAIN);
      tellResult(role, RESULT.LANG_LEGION_CREATE_SUCCEED);
      const link = linkMarker(ChatConst.NOTICE_KIND.UNION_CREATE, '【申请加入】');
      const call = `我创建了仙盟「${name}」，诚邀各位道友同行！`;
      say(role, ChatConst.CHANNEL.CHANNEL_WORLD, `<font color="#f4d58a">${call}</font>${link}`);
      seekMembers(role.world, guild);
    },

    [ID.CS_QUIT_UNION](role) {
      const guild = ownGuild(role);
      const isCaptain = role.state.fame.position === POSITION.LEGION_CAPTAIN;
      const members = membersOf(role.world, guild).length;
      refuseFor(whyNotLeave(isCaptain, members));
      // Sets leftAt, from which checkMayAsk reckons the pause, and dissolves the guild when nobody
      // is left in it.
      leaveGuild(role);
      tellResult(role, RESULT.LANG_LEGION_QUIT_SUCCEED);
    },
  },
} satisfies Feature;
