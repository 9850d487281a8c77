/** The draw of the lucky numbers that come with each chase: whom it has favoured last, and the player's own. */
import { BaseView } from '#core/base/BaseView';
import { activities, activityCtrl } from '#core/features';
import { ask } from '#core/network/ask';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { Util } from '#core/utils/Util';
import { setShown } from '#core/utils/ui/setShown';
import { ServerConst } from '#data/const/ServerConst';
import type { Reply } from '#game/model/Reply';
import { type LuckyDraw, PrayAltarLogItemRenderer } from './PrayAltarLogItemRenderer.ts';

/**
 * Asks for the log at each opening and turns the reply into at most two draws, the last one and
 * the next. Both take their dates from nextTime and share the same jade amounts, which come from
 * the parameters. The player's own numbers fill a separate list, with a label in its place when
 * there are none.
 */
type Luck = Reply<'SC_PRAY_ALTAR_GET_LOG'>;

const JADE_OF_WINNERS = [1925, 1929] as const;
const DAY = 86_400;

/** The altar has none any more once it is over. */
const dateOf = (seconds: number): string => (seconds <= 0 ? '' : Util.formatDay(seconds));
const named = (winners: Luck['winners']): LuckyDraw['list'] =>
  winners.map(({ luckId, name, serverId }) => ({ luckId, name: `${serverId}服 ${name}` }));

export interface PrayAltarLogView extends Skin<'PrayAltarLogSkin'> {}
export class PrayAltarLogView extends BaseView {
  constructor() {
    super();
    this.skinName = 'PrayAltarLogSkin';
    this.drawList.itemRenderer = PrayAltarLogItemRenderer;
  }

  override onOpen(): void {
    ask(this, {
      send: () => activityCtrl().requestPrayAltarLog(),
      answer: ServerConst.MESSAGE_ID.SC_PRAY_ALTAR_GET_LOG,
      done: luck => this.showLuck(luck),
    });
  }

  private showLuck({ extraWinners, nextTime, own, winners }: Luck): void {
    const rewards = JADE_OF_WINNERS.map(parameter => ConfigUtil.getParam(parameter, 0));
    const draws: LuckyDraw[] = [];
    // One name in either list is enough for the last draw to appear. Draws lie a day apart here,
    // so with nextTime on the 10th at midnight this one is dated the 9th.
    if (winners.length + extraWinners.length > 0) {
      const [list, extra] = [named(winners), named(extraWinners)];
      draws.push({ title: '上次揭晓', time: dateOf(nextTime - DAY), rewards, list, extra });
    }
    // The next draw is announced only if it falls before the altar ends. Without an altar the end
    // counts as 0, which no positive nextTime lies below.
    if (nextTime > 0 && nextTime < (activities().getPrayAltar()?.endTime ?? 0))
      draws.push({ title: '即将揭晓', time: dateOf(nextTime), rewards, list: [], extra: [] });
    this.drawList.items = draws;
    this.noteLbl.text = nextTime > 0 ? `下次揭晓　${dateOf(nextTime)} 零点` : '';
    this.ownList.items = own;
    setShown(this.noneLbl, own.length === 0);
  }
}
