/** What places still give today, for tasks that are done there and for things that are found there. */

import { arena, carbon, player, recruit, union } from '#core/features';
import { getText } from '#core/getText';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { COIN } from '#data/const/items';
import { JumpConst, type JumpType } from '#data/const/JumpConst';
import { type Barrier, unless } from '#game/model/common/Barrier';
import { bossHours } from '#game/model/fuben/bossHours';

/**
 * Maps some jumps to a question about what their place still offers today, answered with a Barrier
 * or undefined. Jumps without an entry have no such limit known here, so whoever looks one up has
 * to expect undefined.
 */
const { TYPE } = JumpConst;

export const unlessSpent = (isLeft: boolean, what: string): Barrier | undefined =>
  unless(isLeft, `今日${what}已用完，明日可继续`);

export const leftAtPlaces: Partial<Record<JumpType, () => Barrier | undefined>> = {
  [TYPE.RECRUIT]: () => recruit().barrierToDraw(),
  // The hours come before the attempts: while the event is closed the player reads when it opens,
  // even with no attempts left.
  [TYPE.WORLD_BOSS]: () =>
    unless(carbon().isBossEventActive(), `世界首领每日${bossHours()}降临`) ??
    unlessSpent(carbon().bossTimesLeft > 0, '首领挑战次数'),
  [TYPE.ARENA]: () => unlessSpent(arena().hasArenaChallenges(), '竞技场挑战次数'),
  [TYPE.ARENA_TOP]: () => unlessSpent(arena().hasSkyChallenges(), '天梯挑战次数'),
  [TYPE.FUBEN]: () => unless(player().resource1018 > 0, '体力不足，明日零点补满'),
  [TYPE.GUILD_BUILD]: () => {
    const { donationsLeft, plainDonation } = union();
    // Without a guild there is no barrier here, whatever the donations say; the jump's own `first`
    // leads to the guild.
    if (player().unionId <= 0) return undefined;
    const coins = ConfigUtil.getItem(COIN)?.name;
    return (
      unlessSpent(donationsLeft > 0, '仙盟捐献次数') ??
      unless(plainDonation >= 0, getText('SHOP_LESS', coins))
    );
  },
  [TYPE.DAILY]: () => unlessSpent(carbon().hasDailyRedDot(), `${getText('FUBEN_RCFB')}次数`),
};
