/** What players do day by day. Tasks of activities count it, and lead to where it is done. */
import { ActivityConst } from '#data/const/ActivityConst';
import { JumpConst, type JumpType } from '#data/const/JumpConst';
import type { ValueOf } from '#data/const/ValueOf';

const { TYPE } = JumpConst;

export const { DEED } = ActivityConst;
export type Deed = ValueOf<typeof DEED>;

interface Doing {
  text: (times: number) => string;
  /** Without one it is done nowhere in particular. */
  jump?: JumpType;
  /** What the hand shows there, and in the windows that this opens. */
  parts?: readonly string[];
}

/** What the heroes have earned meanwhile lies in the chest, and so do quick journeys. */
export const CLAIM = ['idleBox', 'claimBtn'];
export const TRAVEL = ['idleBox', 'quickBtn'];

export const deeds: Readonly<Record<Deed, Doing>> = {
  [DEED.LOGIN]: { text: times => `累计登录${times}天` },
  [DEED.RECRUIT]: { text: times => `招募${times}次英雄`, jump: TYPE.RECRUIT },
  [DEED.WIN_BATTLE]: { text: times => `完成${times}场战斗`, jump: TYPE.BATTLE },
  [DEED.ARENA]: { text: times => `竞技场挑战${times}次`, jump: TYPE.ARENA },
  [DEED.TOWER]: { text: times => `挑战镇妖塔${times}次`, jump: TYPE.TOWER },
  [DEED.EARNINGS]: { text: times => `领取游历收益${times}次`, jump: TYPE.BATTLE, parts: CLAIM },
  [DEED.JOURNEY]: { text: times => `快速游历${times}次`, jump: TYPE.BATTLE, parts: TRAVEL },
  [DEED.SHOP]: { text: times => `在商店购买${times}次`, jump: TYPE.SHOP },
  [DEED.HERO_LEVEL]: { text: times => `提升英雄等级${times}次`, jump: TYPE.HERO_2 },
  [DEED.EQUIPMENT]: { text: times => `强化装备${times}次`, jump: TYPE.EQUIP_UPGRADE },
  [DEED.DONATE]: { text: times => `仙盟捐献${times}次`, jump: TYPE.GUILD_BUILD },
  [DEED.BOSS]: { text: times => `挑战世界首领${times}次`, jump: TYPE.WORLD_BOSS },
  [DEED.CLOUD]: { text: times => `探索迷雾仙境${times}次`, jump: TYPE.FUBEN },
  [DEED.BOAT]: { text: times => `护送云舟${times}次`, jump: TYPE.BOAT },
  [DEED.CHAT]: { text: times => `在频道中发言${times}次`, jump: TYPE.CHAT },
  [DEED.SPEND_JADE]: { text: times => `消费${times}仙玉`, jump: TYPE.SHOP },
  [DEED.DUNGEON]: { text: times => `通关日常副本${times}次`, jump: TYPE.DAILY },
  [DEED.SKY_ARENA]: { text: times => `天梯挑战${times}次`, jump: TYPE.ARENA_TOP },
  [DEED.RELIC]: { text: times => `占领遗迹${times}次`, jump: TYPE.RELIC, parts: ['searchBtn'] },
  [DEED.MINE]: { text: times => `占领灵脉${times}次`, jump: TYPE.WORLD_BATTLE },
  [DEED.INVASION]: {
    text: times => `挑战魔神降临${times}次`,
    jump: TYPE.GOLD_CHALLENGE,
    parts: ['challengeBtn'],
  },
  [DEED.BREW]: { text: times => `丹房炼制${times}次`, jump: TYPE.LIANJIN_MAKE },
  [DEED.STUDY]: { text: times => `工坊潜修${times}次`, jump: TYPE.WORKSHOP, parts: ['buyBtn'] },
  [DEED.DISMISS]: {
    text: times => `在背包中遣散${times}名英雄`,
    jump: TYPE.BAG,
    parts: ['nextDismissal'],
  },
  [DEED.RECHARGE]: { text: times => `累计充值${times}元`, jump: TYPE.RECHARGE },
};
