/**
 * Everything that somebody can do to somebody else, and how the other one reads of it: who it was, and what it has changed.
 * `tidings.ts` tells it. Whoever lets a role do something new to others adds a row, and a case to its test.
 */
import { sumCosts } from '#rules/growth/growthCosts';
import type { ItemCount } from '../../data/tables/Tables.ts';
import { readRow } from '../world/TableRows.ts';

/** What a deed has changed; each row says which of it its deed needs. */
export interface Change {
  /** The place, office, guild or thing that it is about. */
  what?: string;
  /** Ranks before and after it. */
  from?: number;
  to?: number;
  /** What it has taken or given. */
  goods?: readonly ItemCount[];
  /** What the role has now that lies in no bag, such as points. */
  credit?: string;
}

/** How it is told, apart from the words. */
export interface Manner {
  /** Of a letter of its own, also for those who are there: what lasts is to be read again. */
  title?: string;
  /** The client has words of its own for whoever is there; then only the letter says who it was. */
  worded?: true;
  /** It comes with the goods. */
  brings?: true;
}

interface Row<Needs extends keyof Change> extends Manner {
  text: (who: string, change: Required<Pick<Change, Needs>>) => string;
}

const deed = <Needs extends keyof Change = never>(row: Row<Needs>): Row<Needs> => row;

const namesOf = (goods: readonly ItemCount[]): string =>
  sumCosts(goods)
    .map(([item, count]) => `${readRow('ITEM', item)?.name ?? ''}×${count}`)
    .join('、');
const losing = (goods: readonly ItemCount[]): string => (goods.length > 0 ? `，损失${namesOf(goods)}` : '');

const GUILD = '仙盟任命';

export const deeds = {
  // contests
  arenaPlace: deed<'from' | 'to'>({
    text: (who, { from, to }) => `${who}在竞技场胜过您，您的名次由第${from}名降至第${to}名`,
  }),
  seat: deed<'what'>({
    title: '擂台失守',
    text: (who, { what }) => `${who}夺去了您在跨服争霸海选中的${what}号擂台，海选结束前仍可夺回`,
  }),
  matchWon: deed<'what'>({ text: (who, { what }) => `您在跨服争霸${what}中胜过了${who}` }),
  matchLost: deed<'what'>({ text: (who, { what }) => `${who}在跨服争霸${what}中胜过了您` }),
  towerFloor: deed<'what'>({
    title: '塔主易位',
    text: (who, { what }) => `${who}夺去了您镇守的镇妖塔第${what}层`,
  }),

  // the worlds above
  post: deed<'what'>({
    title: '官职易主',
    text: (who, { what }) => `${who}接替了您的${what}一职`,
  }),
  expulsion: deed<'what'>({
    text: (who, { what }) => `${who}将您逐出了${what}，30分钟内神界与妖界不再放行`,
  }),
  mapRobbery: deed<'what'>({
    text: (who, { what }) => `${who}在${what}劫掠了您，对方已染红名，人人可逐`,
  }),
  lesson: deed<'what'>({
    text: (who, { what }) => `${who}在${what}与您论剑，胜了您一场`,
  }),
  talk: deed<'goods'>({
    text: (who, { goods }) => `${who}与您论道，您获得${namesOf(goods)}`,
  }),
  ascentHelp: deed({
    title: '飞升相助',
    text: who => `${who}已答应助您飞升，登天路上的守关者不再那么难缠了`,
  }),
  helpRefusal: deed({ text: who => `${who}眼下无法助您飞升，可另请他人` }),
  helpTaken: deed<'goods'>({
    text: (who, { goods }) => `${who}接受了您的飞升相助，谢礼是${namesOf(goods)}`,
  }),
  wound: deed<'what'>({
    text: (who, { what }) => `异界入侵中，${who}在${what}击伤了您`,
  }),
  palaceFall: deed({ text: who => `${who}在寂灭宫击败了您` }),
  boxRobbery: deed({ text: who => `${who}在寂灭宫击败了您，夺走了一只宝匣` }),

  // what came of it that the role has held out
  repulse: deed<'what' | 'credit'>({
    text: (who, { credit, what }) => `${who}在${what}向您出手，被您击退${credit && `，${credit}`}`,
  }),

  // what is left alone for a while
  boatFire: deed<'goods'>({
    text: (who, { goods }) => `${who}劫了您的云舟${losing(goods)}`,
  }),
  siteRobbery: deed<'goods'>({
    text: (who, { goods }) => `${who}劫了您的遗迹${losing(goods)}`,
  }),
  stationRaid: deed<'what' | 'credit'>({
    text: (who, { credit, what }) => `${who}袭扰了您驻守的${what}，${credit}`,
  }),
  station: deed<'what' | 'goods'>({
    title: '灵脉失守',
    brings: true,
    text: (who, { what, goods }) =>
      `您在${what}不敌${who}，耗尽精力，只得撤离${goods.length > 0 ? '。驻守所得随信奉上，请查收' : ''}`,
  }),

  // company
  teamRemoval: deed({ text: who => `队长${who}将您请离了队伍` }),
  friendship: deed({ text: who => `${who}通过了您的好友申请` }),
  friendRefusal: deed({ text: who => `${who}婉拒了您的好友申请` }),
  like: deed({ text: who => `${who}为您点了赞` }),

  // the guild
  admission: deed<'what'>({
    title: '入盟',
    worded: true,
    text: (who, { what }) => `${who}同意了您的申请，您已加入仙盟「${what}」`,
  }),
  rejection: deed<'what'>({ text: (who, { what }) => `${who}婉拒了您加入仙盟「${what}」的申请` }),
  removal: deed<'what'>({
    title: '请离仙盟',
    worded: true,
    text: (who, { what }) => `${who}将您请离了仙盟「${what}」，您可另择仙盟`,
  }),
  appointment: deed<'what'>({ title: GUILD, text: (who, { what }) => `${who}任命您为仙盟${what}` }),
  dismissal: deed<'what'>({ title: GUILD, text: (who, { what }) => `${who}解除了您的仙盟${what}一职` }),
  succession: deed<'what'>({
    title: GUILD,
    text: (who, { what }) => `${who}已将盟主之位传给您，仙盟「${what}」由您执掌`,
  }),
  election: deed<'what'>({
    title: GUILD,
    text: (who, { what }) => `${who}久未归来，仙盟「${what}」的成员推举您接任盟主`,
  }),
  deposition: deed<'what'>({
    title: '盟主易位',
    text: (who, { what }) => `您多日未归，仙盟「${what}」的成员已推举${who}接任盟主`,
  }),
  lostElection: deed<'what'>({ text: (who, { what }) => `仙盟「${what}」的成员推举${who}接任盟主` }),
  captainReturn: deed<'what'>({
    text: (who, { what }) => `盟主${who}已经归来，仙盟「${what}」不再改选盟主`,
  }),
  guildDefeat: deed({ text: who => `${who}在仙盟争霸中击败了您，您需休整片刻` }),
};

export type Deed = keyof typeof deeds;
export type ChangeBy<Kind extends Deed> = Parameters<(typeof deeds)[Kind]['text']>[1];
