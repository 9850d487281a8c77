/** The guides that players have written: how many like each of them, and whether the player does. */
import { BaseClass } from '#core/base/BaseClass';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import type { ServerConst } from '#data/const/ServerConst';
import type { Replies } from '#data/messages/Messages';
import type { StrategyRow } from '#data/tables/Tables';

export interface Strategy {
  cfg: StrategyRow;
  num: number;
  self: boolean;
}

export class StrategyData extends BaseClass {
  /** None until the server has told the likes. */
  entries: Strategy[] | null = null;
  /** The reward for reading about the next version was taken. */
  flag = false;

  update({ items }: Replies[typeof ServerConst.MESSAGE_ID.SC_STRATEGY_INFO]): void {
    this.entries ??= ConfigUtil.strategyRows().map(cfg => ({ cfg, num: 0, self: false }));
    for (const { id, num, self } of items) {
      const entry = this.entries.find(({ cfg }) => cfg.id === id);
      if (entry) {
        entry.num = num;
        entry.self = self === 1;
      }
    }
  }

  setFlag({ state }: Replies[typeof ServerConst.MESSAGE_ID.SC_VERSION_TRAILER]): void {
    this.flag = state === 1;
  }

  /** Those of the first kind, or all others. */
  listByKind(first: boolean): Strategy[] | undefined {
    return this.entries?.filter(({ cfg }) => (cfg.kind === 1) === first);
  }
}
