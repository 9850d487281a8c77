/** A relic site, and who holds it. */
import { BaseClass } from '#core/base/BaseClass';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { ToolUtil } from '#core/utils/ToolUtil';
import { Util } from '#core/utils/Util';
import type { ItemCount, RowOf } from '#data/tables/Tables';
import type { Reply } from '../Reply.ts';

type SiteRecord = Reply<'SC_CARBON_RELIC_DATA'>['sites'][number];

/** Seconds that the screen waits longer than the server, so that the server is not asked too early. */
const GRACE = 3;

export class RelicData extends BaseClass {
  /** 0 is the player's own site. */
  readonly index: number;
  readonly playerId: number;
  readonly playerName: string;
  readonly guildName: string;
  readonly power: number;
  readonly sex: number;
  readonly level: number;
  readonly relicType: number;
  /** Seconds of the server's time. */
  readonly endTime: number;
  /** 0 for a site that can be robbed. */
  readonly siteState: number;
  /** Nothing for a kind that the game does not know. */
  readonly config: RowOf<'GOLD_MINE_FIG'> | undefined;
  readonly name: string;
  readonly rewards: readonly ItemCount[];

  constructor(site: SiteRecord) {
    super();
    this.index = site.index;
    this.playerId = site.playerId;
    this.playerName = ToolUtil.namePart(site.playerName);
    this.guildName = site.guildName;
    this.power = site.power;
    this.sex = site.sex;
    this.level = site.level;
    this.relicType = site.relicType;
    this.endTime = site.endTime + GRACE;
    this.siteState = site.siteState;
    this.config = ConfigUtil.getRow('GOLD_MINE_FIG', site.relicType);
    this.name = this.config?.name ?? '';
    this.rewards = this.config?.rewards ?? [];
  }

  remainingMs(): number {
    return Util.remainingMs(this.endTime);
  }
}
