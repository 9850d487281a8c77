/** A station on the map of the mine: who holds it, what it gives, and what waits there for the player. */

import { carbon, player } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { setShown } from '#core/utils/ui/setShown';
import { ON_DARK } from '#data/const/colours';
import { Component, stopTweens, tween } from '#engine';
import type { MineStation } from '#game/model/fuben/MineStation';
import { isPeaceful, stationPicture } from './stationPicture.ts';

/**
 * Draws one station of the mine and handles taps on it. The owner calls setStation with a station,
 * or with undefined for an empty slot, and this redraws texts, ownership and the income bubble.
 * Whether the station is the player's own and whether income waits is read from the shared state
 * each time. A tap opens waiting income first; otherwise it passes the station to the callback
 * given at construction.
 */
const [FREE, FULL, BONUS] = [ON_DARK.value, 0xe70f0f, 0xff7e00];
const HOUR = '/时';
/** Where the bubble bobs. */
const BUBBLE_TOP = 6;

export interface StoneItem extends Skin<'StoneItemSkin'> {}
export class StoneItem extends Component {
  station: MineStation | undefined;
  private readonly choose: (station: MineStation) => void;
  /**
   * What the bubble was last told to show, so that showIncome acts only on a change.
   */
  private showsIncome = false;

  constructor(choose: (station: MineStation) => void) {
    super();
    this.skinName = 'StoneItemSkin';
    this.choose = choose;
    this.ownLbl.text = player().roleName;
    UIUtil.onTap(this, this.onTap, this);
    // The bobbing loops without end, so it must be stopped when the item leaves the display, as
    // must the glow.
    this.on('removed', () => {
      stopTweens(this.incomeGrp);
      Util.stopEffect(this.ownLbl);
    });
  }

  setStation(station: MineStation | undefined): void {
    this.station = station;
    setShown(this, station);
    if (!station) return;
    const { guildName, isFull, name, occupantCount, outputNote, outputValue } = station;
    this.pictureImg.source = stationPicture(station);
    setShown(this.peacefulGrp, isPeaceful(station));
    this.nameLbl.text = name;
    // An empty guild name also falls back to the text for no guild, which is why this is not a
    // check for null alone.
    this.guildLbl.text = guildName || getText('CARBON_STONE_NO_ZHAN');
    const full = isFull ? getText('CARBON_STONE_BAO') : '';
    this.holdersLbl.text = `${getText('CARBON_STONE_ROLE_NUM')}${occupantCount}${full}`;
    this.holdersLbl.color = isFull ? FULL : FREE;
    // A negative percentage brings its own minus sign: 20 reads +20% and -5 reads -5%.
    this.outputLbl.elements = [
      { text: Util.formatDecimalUnits(outputValue) + HOUR },
      { text: ` ${outputNote < 0 ? '' : '+'}${outputNote}%`, style: { size: 22, textColor: BONUS } },
    ];
    this.showOwner();
    this.showIncome();
  }

  private get isOwn(): boolean {
    return this.station !== undefined && carbon().mineBusy === this.station.id;
  }

  private showOwner(): void {
    const { isOwn, ownLbl } = this;
    setShown(this.ownImg, isOwn);
    setShown(ownLbl, isOwn);
    if (isOwn) Util.glowEffect(ownLbl, true);
    else Util.stopEffect(ownLbl);
  }

  private get incomeWaits(): boolean {
    return this.isOwn && carbon().mineCollectList.length > 0;
  }

  private showIncome(): void {
    const { incomeGrp, incomeWaits: waits } = this;
    // Stations are set again on each redraw; without this return the bobbing would start over
    // every time.
    if (waits === this.showsIncome) return;
    this.showsIncome = waits;
    // A fade still under way would hide the bubble at its end, even if income has come in since.
    stopTweens(incomeGrp);
    if (waits) {
      incomeGrp.visible = true;
      // An earlier fade leaves the alpha at 0.2.
      incomeGrp.alpha = 1;
      incomeGrp.top = BUBBLE_TOP;
      tween(incomeGrp, { loop: true }).to({ top: 4 }, 250).to({ top: -4 }, 500).to({ top: 0 }, 250);
    } else {
      // Starts from the resting position, wherever the bobbing was stopped, then rises and fades
      // before it is hidden.
      incomeGrp.top = BUBBLE_TOP;
      tween(incomeGrp)
        .to({ top: 0, alpha: 0.2 }, 250)
        .call(() => {
          incomeGrp.visible = false;
        });
    }
  }

  private onTap(): void {
    // While income waits, a tap on the player's own station collects it and does not open the
    // station.
    if (this.incomeWaits) this.openIncome();
    else if (this.station) this.choose(this.station);
  }

  private openIncome(): void {
    // Turns the entries into pairs with the item first and the count second.
    const income = carbon().mineCollectList.map(({ count, itemId }) => [itemId, count] as const);
    GameGlobal.viewer.open('CARBON_STONE_REWARD', income);
  }
}
