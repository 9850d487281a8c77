/** The channels: who says what to whom, and what those read who come later. */

import { ChatConst } from '#data/const/ChatConst';
import { ServerConst } from '#data/const/ServerConst';
import { type FeatureId, SystemConst } from '#data/const/SystemConst';
import { HOUR, MINUTE, seconds } from '#data/const/time';
import type { RecordOf } from '#data/messages/Messages';
import type { chatLine } from '#data/messages/main/chat';
import { SPEAKING_LEVEL, whyNotSpeak } from '#rules/conditions/speech';
import { DEED } from '../../data/tables/activity/Deeds.ts';
import { isOpen } from '../account/openFeatures.ts';
import { countDeed } from '../activity/deeds.ts';
import { captainOf, guildOf } from '../union/Unions.ts';
import { oneOf } from '../world/Draws.ts';
import type { Feature } from '../world/Feature.ts';
import { type Channel, FOR_ALL, listeners, playersOn, tell } from '../world/people/Audience.ts';
import { comeBack, fullName, isOnJourney, looksOf } from '../world/people/People.ts';
import { NOT_OPEN, Refusal, refuseFor } from '../world/Refusal.ts';
import type { Role } from '../world/Role.ts';
import { readParameter } from '../world/TableRows.ts';
import { answerTo, remark } from './SmallTalk.ts';
import { checkPace, checkText } from './Speech.ts';

const ID = ServerConst.MESSAGE_ID;
const { FEATURE_ID } = SystemConst;
const { CHANNEL_SYSTEM, CHANNEL_WORLD, CHANNEL_UNION, CHANNEL_CROSS, CHANNEL_UNIVERSE } = ChatConst.CHANNEL;

type Line = RecordOf<typeof chatLine>;

declare module '../world/World.ts' {
  interface WorldState {
    /** What was said last, by room: a channel on a server, in a guild or for all. */
    talk?: Record<string, Line[]>;
  }
}

declare module '../world/time/Agenda.ts' {
  interface Dues {
    /** A resident answers what was said on a channel. */
    answerIsDue: { to: number; channel: Channel; content: string };
  }
}

/** Where players speak, and the feature that lets them. */
const OPEN_TO_PLAYERS: Partial<Record<number, FeatureId>> = {
  [CHANNEL_WORLD]: FEATURE_ID.CHAT,
  [CHANNEL_UNION]: FEATURE_ID.CHAT,
  [CHANNEL_CROSS]: FEATURE_ID.CHAT_CROSS,
  [CHANNEL_UNIVERSE]: FEATURE_ID.CHAT_UNIVERSE,
};

const NO_GUILD = 188;
const CAPTAIN = '盟主';

/** What was said before is forgotten: newer lines have taken its place. */
export const TRACE = 2 * HOUR;

/** What newcomers find was said over so many ms. */
const BEFORE = 40 * MINUTE;

function roomOf({ state }: Role, channel: number): string {
  if (FOR_ALL.includes(channel)) return `${channel}`;
  const room = `${channel}/${state.server}`;
  return channel === CHANNEL_UNION ? `${room}/${state.fame.guild}` : room;
}

/** Makes a line, and keeps it for those who come later. The content may hold markup and links. */
export function keepLine(role: Role, channel: number, content: string): Line {
  const { state } = role.world;
  const room = roomOf(role, channel);
  const line = lineOf(role, channel, content);
  state.talk ??= {};
  state.talk[room] = [...(state.talk[room] ?? []), line].slice(-ChatConst.CROSS_LINE_CAP);
  return line;
}

const lineOf = (role: Role, channel: number, content: string): Line => ({
  channel,
  senderId: role.state.id,
  name: fullName(role),
  time: seconds(role.world.clock.now),
  content,
  noticeKind: 0,
  unionId: guildOf(role)?.id ?? 0,
  titleIds: [],
  ...looksOf(role),
});

/** All who hear the channel get the line, unless they have blocked the role. */
export function say(role: Role, channel: Channel, content: string): void {
  catchUp(role, channel);
  if (role.isResident) comeBack(role);
  const line = keepLine(role, channel, content);
  const audience = listeners(role, channel).filter(
    ({ state }) => !state.friends.blocked.includes(role.state.id),
  );
  tell(audience, ID.SC_CHAT_ITEM_DATA, { line });
}

/** News about a role for all others on its server; they also run across the screen. Its own is about to show what has happened. */
export function announce(role: Role, content: string): void {
  const line = { ...lineOf(role, CHANNEL_SYSTEM, content), senderId: 0, name: '' };
  const others = playersOn(role.world, role.state.server).filter(other => other !== role);
  tell(others, ID.SC_CHAT_ITEM_DATA, { line });
}

/** What was said there before. */
export function linesFor(role: Role, channel: number): Line[] {
  const { blocked } = role.state.friends;
  const lines = role.world.state.talk?.[roomOf(role, channel)] ?? [];
  return lines.filter(({ senderId }) => !blocked.includes(senderId));
}

/** Tells what was said there before; also for whoever comes to a channel later, such as that of a new guild. */
function joinChannel(role: Role, channel: Channel): void {
  catchUp(role, channel);
  role.send(ID.SC_CHAT_DATA, { lines: linesFor(role, channel) });
}

function joinGuildChannel(role: Role): void {
  if (role.state.fame.guild) joinChannel(role, CHANNEL_UNION);
}

/** What a resident says there of its own accord. */
export const remarkFor = (resident: Role, channel: number): string =>
  remark(
    resident,
    (resident.world.state.talk?.[roomOf(resident, channel)] ?? []).map(({ content }) => content),
  );

const chatter = (resident: Role, channel: Channel): void =>
  say(resident, channel, remarkFor(resident, channel));

/** Residents who hear the channel, other than the role. */
function neighboursOf({ state: { fame, server }, world }: Role, channel: number): Role[] {
  const residents = world.residentsOn(server);
  return channel === CHANNEL_UNION
    ? residents.filter(({ state }) => state.fame.guild === fame.guild)
    : residents;
}

/** A server or a guild where nobody has listened yet has talked all the same. */
export function catchUp(role: Role, channel: number): void {
  const { world } = role;
  if (world.state.talk?.[roomOf(role, channel)]) return;
  const residents = neighboursOf(role, channel);
  const count = Math.min(8, residents.length);
  for (let i = 0; i < count; i++) {
    const speaker = residents[Math.floor(((i + Math.random()) * residents.length) / count)] as Role;
    world.clock.at(world.clock.now - BEFORE * (1 - i / count), () =>
      keepLine(speaker, channel, remarkFor(speaker, channel)),
    );
  }
}

function checkSpeaker(role: Role, channel: number): void {
  const { state } = role;
  const feature = OPEN_TO_PLAYERS[channel];
  const [level = 0] = readParameter(SPEAKING_LEVEL);
  refuseFor(whyNotSpeak(state.player.level, level));
  if (feature === undefined || !isOpen(role, feature)) throw new Refusal(NOT_OPEN);
  if (channel === CHANNEL_UNION && !state.fame.guild) throw new Refusal(NO_GUILD);
}

export const chat = {
  enter(role) {
    for (const channel of [CHANNEL_CROSS, CHANNEL_UNIVERSE]) catchUp(role, channel);
    joinChannel(role, CHANNEL_WORLD);
    joinGuildChannel(role);
  },
  guildChanged: joinGuildChannel,
  habits: [
    { timesADay: 12, trace: TRACE, act: resident => chatter(resident, CHANNEL_WORLD) },
    { timesADay: 5, trace: TRACE, act: resident => chatter(resident, CHANNEL_CROSS) },
    { timesADay: 4, trace: TRACE, act: resident => chatter(resident, CHANNEL_UNIVERSE) },
    {
      timesADay: 8,
      trace: TRACE,
      act: resident => resident.state.fame.guild && chatter(resident, CHANNEL_UNION),
    },
  ],
  due: {
    answerIsDue(world, { to, channel, content }) {
      const role = world.findRole(to);
      const others = neighboursOf(role, channel).filter(other => !isOnJourney(other));
      const guild = guildOf(role);
      // Who asks for the captain gets no answer from others.
      const asksCaptain = channel === CHANNEL_UNION && guild && content.includes(CAPTAIN);
      const captain = asksCaptain && captainOf(world, guild);
      const speaker = asksCaptain ? others.find(other => other === captain) : oneOf(others);
      if (speaker) say(speaker, channel, answerTo(speaker, content));
    },
  },
  requests: {
    [ID.CS_CHAT](role, { channel, content }) {
      checkSpeaker(role, channel);
      checkText(content);
      checkPace(role);
      say(role, channel as Channel, content);
      countDeed(role, DEED.CHAT);
      const at = role.world.clock.now + 3000 + 7000 * Math.random();
      role.world.agenda.add('answerIsDue', at, { to: role.state.id, channel: channel as Channel, content });
    },
    [ID.CS_REQUEST_CROSS_CHAT]: role =>
      role.send(ID.SC_RECEIVE_CROSS_CHAT, { lines: linesFor(role, CHANNEL_CROSS) }),
    [ID.CS_REQUEST_UNIVERSE_CHAT]: role =>
      role.send(ID.SC_RECEIVE_UNIVERSE_CHAT, { lines: linesFor(role, CHANNEL_UNIVERSE) }),
  },
} satisfies Feature;
