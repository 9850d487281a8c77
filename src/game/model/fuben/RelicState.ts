/** The relic sites that players search, hold and rob. */
import { Family } from '#core/base/Family';
import { common, player } from '#core/features';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { Util } from '#core/utils/Util';
import { PARAMETER } from '#data/const/parameters';
import { SystemConst } from '#data/const/SystemConst';
import { whyNoSite } from '#rules/conditions/relicSites';
import { type Barrier, barredBy } from '../common/Barrier.ts';
import type { Reply } from '../Reply.ts';
import { RelicData } from './RelicData.ts';

export class RelicState extends Family {
  relicList: readonly RelicData[] = [];
  relicInfoRequested = false;
  /** What the player's own site has brought, and who came by. */
  relicReward: Reply<'SC_CARBON_RELIC_REWARD'> | null = null;
  relicOccupyBonus = 0;
  relicOccupyUsed = 0;
  relicAttacksUsed = 0;
  /** When all attacks are there again; seconds. */
  relicTimeStamp = 0;
  /** The kind of site that the last search has found; 0 for none. */
  relicSearchResult = 0;
  /** The player has not looked at the sites yet. */
  hubFlagA = true;
  /** Of the player's own site, in seconds; 0 without one. */
  private ownSiteEnd = 0;

  onRelicInfo({ sites }: Reply<'SC_CARBON_RELIC_DATA'>): void {
    this.relicList = sites.map(site => new RelicData(site));
    this.ownSiteEnd = this.getRelicSite(0)?.endTime ?? 0;
  }

  onRelicCounters(reply: Reply<'SC_CARBON_RELIC_DATA_UPDATE'>): void {
    this.relicOccupyUsed = reply.occupyUsed;
    this.relicOccupyBonus = reply.occupyBonus;
    this.relicAttacksUsed = reply.attacksUsed;
    this.ownSiteEnd = reply.endTime;
  }

  /** A site without a kind has vanished. */
  onRelicSite({ site }: Reply<'SC_CARBON_RELIC_DELETE'>): void {
    this.removeRelic(site.index);
    if (site.relicType > 0) this.relicList = [...this.relicList, new RelicData(site)];
    if (site.index === 0) this.ownSiteEnd = this.getRelicSite(0)?.endTime ?? 0;
  }

  /** 0 is the player's own. */
  getRelicSite(index: number): RelicData | undefined {
    return this.relicList.find(site => site.index === index);
  }

  removeRelic(index: number): void {
    this.relicList = this.relicList.filter(site => site.index !== index);
    if (index === 0) this.ownSiteEnd = 0;
  }

  relicAttacksLeft(): number {
    return ConfigUtil.getParam(PARAMETER.RELIC_ATTACKS, 0) - this.relicAttacksUsed;
  }

  relicOccupationsLeft(): number {
    return relicOccupationsADay() + this.relicOccupyBonus - this.relicOccupyUsed;
  }

  /** From the search, or from the choice of a kind. */
  barrierToRelic(): Barrier | undefined {
    return barredBy(whyNoSite(this.getRelicSite(0) !== undefined, this.relicOccupationsLeft()));
  }

  hasRelicRedDot(): boolean {
    if (!common().isSystemOpen(SystemConst.FEATURE_ID.ORE)) return false;
    if (this.ownSiteEnd > 0) return Util.isPast(this.ownSiteEnd);
    return this.hubFlagA || this.relicOccupationsLeft() > 0;
  }
}

/** Without further ones. */
export const relicOccupationsADay = (): number => player().allowance('relicOccupations');
