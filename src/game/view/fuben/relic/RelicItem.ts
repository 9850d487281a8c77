/** A relic site on its place: the player's own, or one that can be robbed. */
import { MessageConst } from '#core/const/MessageConst';
import { carbon, carbonCtrl, player } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { listen } from '#core/news';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { countDown, stopCountdown } from '#core/utils/ui/countDown';
import { setShown } from '#core/utils/ui/setShown';
import { Component, stopTweens, tween } from '#engine';
import { isFree } from '#game/model/common/Barrier';
import type { RelicData } from '#game/model/fuben/RelicData';
import { levelQuality, levelTitle } from '#game/view/per/levelTitle';
import { barrierToAttack, relicPicture } from './relicTexts.ts';

/**
 * Draws the relic site of one slot and keeps its state in step with time. The model's messages and
 * being added to the stage lead to refresh, which fetches the site again; tick then handles what
 * changes as time runs out. Slot 0 is the player's own site, with a countdown and a notice to the
 * server at its end. The other slots can be tapped to open the attack window.
 */
const OWN_NAME = 0x42ff4f;
const OTHER_NAME = 0xffffff;
/** So shortly before its end, nobody gets there in time. */
const LAST_MOMENT = 11_000;

export interface RelicItem extends Skin<'RelicSiteSkin'> {}
export class RelicItem extends Component {
  private readonly slot: number;
  private site: RelicData | undefined;
  /** The end of its time was told. */
  private told: RelicData | undefined;

  constructor(slot: number) {
    super();
    this.skinName = 'RelicSiteSkin';
    this.slot = slot;
    listen(this, {
      [MessageConst.CARBON_RELIC_DATA_UPDATE]: this.refresh,
      [MessageConst.CARBON_RELIC_DELETE]: this.refresh,
      [MessageConst.CARBON_RELIC_OWNER_UPDATE]: this.refresh,
    });
    UIUtil.onTap(this, this.onTap, this);
    this.on('added', this.refresh, this);
    // The fade would otherwise go on for an item that is no longer displayed.
    this.on('removed', () => stopTweens(this.ownImg));
  }

  refresh(): void {
    const site = carbon().getRelicSite(this.slot);
    this.site = site;
    setShown(this, site);
    if (!site) {
      // An empty slot has no end time, so a countdown left from the former site must not run on.
      stopCountdown(this.timeGrp.timeLbl);
      return;
    }
    const isOwn = this.slot === 0;
    this.kindImg.source = relicPicture(site.relicType);
    this.kindLbl.text = site.name;
    this.realmLbl.text = levelTitle(site.level);
    this.realmLbl.color = UIUtil.qualityInkOnDark(levelQuality(site.level));
    this.nameLbl.text = isOwn ? player().roleName : site.playerName;
    this.nameLbl.color = isOwn ? OWN_NAME : OTHER_NAME;
    // For others a siteState of 0 means open. This also undoes a closing by tick if the site is
    // still open, so tick has to follow.
    this.state = isOwn ? 'own' : site.siteState === 0 ? 'open' : 'closed';
    if (isOwn) this.showOwn(site);
    else this.tick();
  }

  private showOwn(site: RelicData): void {
    this.ownImg.alpha = 0;
    // An older fade is stopped before a new one starts, as refresh may come again while it runs.
    // The image then waits 300 ms and appears within 100 ms.
    stopTweens(this.ownImg);
    tween(this.ownImg).wait(300).to({ alpha: 1 }, 100);
    const { timeLbl } = this.timeGrp;
    // Calling tick at the end tells the server without waiting for the view's next round.
    countDown(timeLbl, site.endTime, { text: Util.formatCountdown, done: () => this.tick() });
  }

  /** Every second. */
  tick(): void {
    const { site, slot } = this;
    if (!site) return;
    const left = site.remainingMs();
    if (slot > 0) {
      // With 10,999 ms left the site closes, with 11,000 it is still open.
      if (this.state === 'open' && left < LAST_MOMENT) this.state = 'closed';
    } else if (left === 0 && this.told !== site) {
      // Remembers the site object itself, so further ticks send no second notice, while a new site
      // object gets its own.
      this.told = site;
      carbonCtrl().notifyRelicExpired();
    }
  }

  private onTap(): void {
    // The player's own site and an empty slot ignore taps.
    if (this.slot === 0 || !this.site) return;
    if (isFree(barrierToAttack())) GameGlobal.viewer.open('CARBON_RELIC_ATTACK', this.site);
  }
}
