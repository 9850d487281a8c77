/** Red envelopes: somebody gives jade away, and those who are quick get a share. */
import { ChatConst } from '#data/const/ChatConst';
import { CommonConst } from '#data/const/CommonConst';
import { JADE } from '#data/const/items';
import { ServerConst } from '#data/const/ServerConst';
import { MINUTE, seconds } from '#data/const/time';
import { linkMarker } from '#rules/chat/links';
import { earn } from '../shop/bag.ts';
import type { Feature } from '../world/Feature.ts';
import { playersOn } from '../world/people/Audience.ts';
import { fullName } from '../world/people/People.ts';
import { Refusal } from '../world/Refusal.ts';
import type { Role } from '../world/Role.ts';
import type { World } from '../world/World.ts';
import { say } from './chat.ts';

/**
 * Envelopes sit in the world's state as lists of jade amounts, one amount for each taking.
 * `giveEnvelope` stores a new one, announces it in chat, refreshes the lists of those who may take
 * from it and puts a first resident's taking on the agenda. Each such taking schedules the next,
 * until the shares or the time run out. Players take by request from the same `shares`, so both
 * compete for what is left, and whoever takes the last one has the lists sent out again.
 */
const ID = ServerConst.MESSAGE_ID;
const { CHANNEL_UNION, CHANNEL_WORLD } = ChatConst.CHANNEL;

/** Kinds of envelopes, as requests name them. */
const [FOR_WORLD, FOR_GUILD] = [1, 2];
type Kind = typeof FOR_WORLD | typeof FOR_GUILD;

interface Envelope {
  index: number;
  kind: Kind;
  server: number;
  /** Empty for those of the world. */
  guild: string;
  sender: number;
  endsAt: number;
  /** What is left. */
  shares: number[];
  takenBy: number[];
}

declare module '../world/World.ts' {
  interface WorldState {
    envelopes?: { lastIndex: number; all: Envelope[] };
  }
}

declare module '../world/time/Agenda.ts' {
  interface Dues {
    /** A resident takes a share. */
    shareIsTaken: { index: number };
  }
}

const KEPT = 30 * MINUTE;
/**
 * `someShares` puts 5 to 29 jade in each, so a resident's envelope holds between 60 and 348.
 */
const SHARES = 12;
const [TAKEN, NOTHING_LEFT] = [1, 2];

const IS_TAKEN = 4165;
const IS_EMPTY = 4166;
const HAS_ENDED = 4167;

/**
 * Made on first use. Callers get the stored object itself, so a new `all` or a raised `lastIndex`
 * stays in the world's state.
 */
const allOf = ({ state }: World) => {
  state.envelopes ??= { lastIndex: 0, all: [] };
  return state.envelopes;
};

/**
 * The guild is compared as it is now: whoever changes guilds loses sight of the old guild's
 * envelopes and may take from those of the new one.
 */
const isFor = ({ state }: Role, { server, guild }: Envelope): boolean =>
  server === state.server && (guild === '' || guild === state.fame.guild);

/**
 * Having taken goes before emptiness, so whoever got the last share still reads as a taker. 0
 * means a share can be had; the end time plays no part here and travels separately as
 * `expireTime`.
 */
function stateFor(role: Role, { shares, takenBy }: Envelope): number {
  if (takenBy.includes(role.state.id)) return TAKEN;
  return shares.length > 0 ? 0 : NOTHING_LEFT;
}

function tellEnvelopes(role: Role, kind: number): void {
  const envelopes = allOf(role.world).all.filter(envelope => envelope.kind === kind && isFor(role, envelope));
  role.send(ID.SC_REDBAG_LIST, {
    kind,
    envelopes: envelopes.map(envelope => ({
      index: envelope.index,
      state: stateFor(role, envelope),
      expireTime: seconds(envelope.endsAt),
      senderName: fullName(role.world.findRole(envelope.sender)),
    })),
  });
}

/** All who may take a share, or might have. */
function tellAll(world: World, envelope: Envelope): void {
  for (const role of playersOn(world, envelope.server))
    if (isFor(role, envelope)) tellEnvelopes(role, envelope.kind);
}

/** The sender has paid for it. `shares` are the amounts of jade in it. */
export function giveEnvelope(sender: Role, kind: Kind, shares: readonly number[]): void {
  const { world, state } = sender;
  const envelopes = allOf(world);
  const { now } = world.clock;
  const endsAt = now + KEPT;
  // Indexes are never used twice, so a chat link or an agenda entry for an envelope already
  // dropped can't hit a later one.
  const index = ++envelopes.lastIndex;
  const guild = kind === FOR_GUILD ? state.fame.guild : '';
  // An ended envelope stays listed for another 30 minutes: given at 0:00, it ends at 0:30 and goes
  // with the first giving from 1:00 on. Nothing else clears the list.
  envelopes.all = envelopes.all.filter(envelope => envelope.endsAt + KEPT > now);
  const envelope: Envelope = {
    index,
    kind,
    server: state.server,
    guild,
    sender: state.id,
    endsAt,
    shares: [...shares],
    takenBy: [],
  };
  envelopes.all.push(envelope);
  const link = linkMarker(ChatConst.NOTICE_KIND.RED_BAG, '【点击抢红包】', index, seconds(endsAt));
  const channel = kind === FOR_GUILD ? CHANNEL_UNION : CHANNEL_WORLD;
  say(sender, channel, `<font color="#f4d58a">我发了一个大红包，手快有手慢无！</font>${link}`);
  tellAll(world, envelope);
  // Only here does the chain of residents' takings begin, so an envelope has at most one entry
  // waiting on the agenda.
  waitForNext(world, index);
}

/** As much as a resident gives. */
const someShares = (): number[] => Array.from({ length: SHARES }, () => 5 + Math.floor(25 * Math.random()));

/**
 * The wait is 30 to 90 seconds, a minute on average; twelve shares last about twelve minutes if no
 * player takes any.
 */
function waitForNext(world: World, index: number): void {
  world.agenda.add('shareIsTaken', world.clock.now + MINUTE * (0.5 + Math.random()), { index });
}

/**
 * Removes one share at random and gives its amount: with three left and a draw of 0.5, the second
 * one goes. An empty envelope gives 0.
 */
function takeShare({ shares }: Envelope): number {
  return shares.splice(Math.floor(shares.length * Math.random()), 1)[0] ?? 0;
}

export const envelopes = {
  enter(role) {
    const { world, state } = role;
    // Ended envelopes still in the list count too. The gift comes before the lists are sent, so
    // the one who enters already sees it.
    const isFirst = !allOf(world).all.some(({ server }) => server === state.server);
    const [resident] = world.residentsOn(state.server);
    if (isFirst && resident) giveEnvelope(resident, FOR_WORLD, someShares());
    for (const kind of [FOR_WORLD, FOR_GUILD]) tellEnvelopes(role, kind);
  },
  guildChanged: role => tellEnvelopes(role, FOR_GUILD),
  habits: [
    { timesADay: 1, act: resident => giveEnvelope(resident, FOR_WORLD, someShares()) },
    {
      timesADay: 0.5,
      // Residents without a guild give nothing here, since `isFor` opens an envelope without a
      // guild to the whole server.
      act: resident => resident.state.fame.guild && giveEnvelope(resident, FOR_GUILD, someShares()),
    },
  ],
  due: {
    shareIsTaken(world, { index }) {
      const envelope = allOf(world).all.find(one => one.index === index);
      // Returning without a new entry ends the chain. If players have emptied the envelope
      // meanwhile, `takeShare` changes nothing and the chain ends below.
      if (!envelope || envelope.endsAt <= world.clock.now) return;
      takeShare(envelope);
      if (envelope.shares.length > 0) waitForNext(world, index);
      else tellAll(world, envelope);
    },
  },
  requests: {
    [ID.CS_REQ_REDBAG_INFO]: (role, { channel }) => tellEnvelopes(role, channel),

    // All refusals come before the first change, so a refused request leaves envelope and bag as
    // they were. An envelope of another guild or server is refused like one that has ended.
    [ID.CS_SNATCH_REDBAG](role, { channel, index }) {
      const { world, state } = role;
      const envelope = allOf(world).all.find(
        one => one.index === index && one.kind === channel && isFor(role, one),
      );
      if (!envelope || envelope.endsAt <= world.clock.now) throw new Refusal(HAS_ENDED);
      if (envelope.takenBy.includes(state.id)) throw new Refusal(IS_TAKEN);
      if (envelope.shares.length === 0) throw new Refusal(IS_EMPTY);
      // Noted before any list goes out, so that `stateFor` already shows this role as a taker.
      // Nothing awaits between the checks and the taking, so two requests can't get the same
      // share.
      envelope.takenBy.push(state.id);
      const amount = takeShare(envelope);
      earn(role, [[JADE, amount]], CommonConst.ITEM_SOURCE.SOURCE_RED_BAG);
      // Whoever comes too late sees it before the tap.
      if (envelope.shares.length === 0) tellAll(world, envelope);
      else tellEnvelopes(role, channel);
      role.send(ID.SC_RED_SNATCH_REDBAG, { senderName: fullName(world.findRole(envelope.sender)), amount });
    },
  },
} satisfies Feature;
