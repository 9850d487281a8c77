/** A station of the mine: who holds it, what that brings, and the way there. */
import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import { carbon, carbonCtrl, player, union } from '#core/features';
import { getText } from '#core/getText';
import { ask } from '#core/network/ask';
import { listen } from '#core/news';
import { UIUtil } from '#core/utils/UIUtil';
import { setShown } from '#core/utils/ui/setShown';
import { comesWithAnswer } from '#core/viewer/reading';
import { ON_DARK } from '#data/const/colours';
import { ServerConst } from '#data/const/ServerConst';
import type { TextElement } from '#engine';
import type { MineStation } from '#game/model/fuben/MineStation';
import { CostItem2Renderer } from '../../common/cells/CostItem2Renderer.ts';
import { SmallItemRenderer } from '../../common/cells/SmallItemRenderer.ts';
import { showBarrier } from '../../common/parts/showBarrier.ts';
import { StoneStationItem } from './StoneStationItem.ts';
import { isPeaceful, stationPicture } from './stationPicture.ts';

/**
 * Shows one station of the mine with its guild, bonuses, output and holders, and lets the player
 * occupy it. The window keeps just the station's id and looks the station up in the model each
 * time, so a redraw uses current data. Opening draws what is known and asks the server for more;
 * the CARBON_STONE_STATION_OPEN message then draws again. Each holder goes to a StoneStationItem,
 * which handles raids by itself.
 */
const [HOLDS, HOLDS_NOT, GUILD] = [ON_DARK.value, 0xd9bf8f, 0xff7e00];

const PEACEFUL = '·祥和';

/** Points that the list leaves to the button below it. */
const ABOVE_BUTTON = 96;

export interface StoneStationUI extends Skin<'StoneStationSkin'> {}
export class StoneStationUI extends BaseView {
  private stationId = 0;
  /** The rows slide in once. */
  private animates = false;

  constructor() {
    super();
    this.skinName = 'StoneStationSkin';
    this.holderScroller.holderList.itemRenderer = StoneStationItem;
    this.outputList.itemRenderer = SmallItemRenderer;
    this.priceGrp.priceList.itemRenderer = CostItem2Renderer;
    UIUtil.onTap(this.occupyBtn, this.occupy, this);
    comesWithAnswer(this.pictureImg, this.titleLbl);
    listen(this, { [MessageConst.CARBON_STONE_STATION_OPEN]: this.showStation });
  }

  /**
   * The id and the animation flag must be set before the first drawing, which reads both. The
   * request follows, so known data appears without waiting for the server.
   */
  override onOpen(stationId: number): void {
    this.stationId = stationId;
    this.animates = true;
    this.showStation();
    carbonCtrl().requestMineStation(stationId);
  }

  private get station(): MineStation | undefined {
    return carbon().mineStations.get(this.stationId);
  }

  private showStation(): void {
    const { station } = this;
    const config = station?.config;
    // A station that the model doesn't hold yet, or one without a config, leaves the window
    // untouched until a later message.
    if (!station || !config) return;
    const { guildId, guildName, holders, isFull, name, occupantCount, outputNote, outputs } = station;
    this.titleLbl.text = name + (isPeaceful(station) ? PEACEFUL : '');
    this.pictureImg.source = stationPicture(station);
    this.guildLbl.elements = line('占领仙盟：', guildName || getText('CARBON_STONE_NO_ZHAN'), GUILD);
    const room = `${occupantCount}/${config.capacity}`;
    this.holdersLbl.elements = line(getText('CARBON_STONE_ROLE_NUM'), room);
    this.outputList.items = outputs;
    this.noteLbl.elements = line('每小时产出，当前加成 ', `${outputNote}%`);

    const isOwnGuild = guildId !== 0 && union().isOwnUnion(guildId);
    // The length test is needed because every() is true for an empty list, which would grant the
    // bonus to a station without holders. Membership is compared by guild name.
    const isWholeGuild =
      isOwnGuild && holders.length > 0 && holders.every(one => one.guildName === guildName);
    this.ownBonusLbl.elements = condition('本盟占领', config.ownGuildBonus, isOwnGuild);
    this.wholeBonusLbl.elements = condition('全员同盟', config.fullGuildBonus, isWholeGuild);
    // The config gives the penalty as a positive number, so 20 is turned into -20 and reads
    // "-20%".
    this.crowdLbl.elements = condition('灵脉占满', -config.crowdPenalty, isFull);

    const isThere = holders.some(({ roleId }) => roleId === player().roleId);
    setShown(this.occupyBtn, !isThere);
    showBarrier(this.occupyBtn, () => carbon().barrierToOccupy(station));
    setShown(this.priceGrp, !isThere);
    // Without the button the list may reach down to the edge; otherwise it ends 96 points above
    // it.
    this.holderScroller.bottom = isThere ? 0 : ABOVE_BUTTON;
    this.priceGrp.priceList.items = [[1025, station.occupyPrice]];
    this.priceGrp.needLbl.text = `需精力 ${config.requiredStoneA}`;
    // Each holder is copied before the id is added, so the model's own objects stay as they are.
    this.holderScroller.holderList.items = holders.map(holder => ({ ...holder, stationId: station.id }));
    setShown(this.emptyGrp, holders.length === 0);
    // The flag falls only after a drawing with rows. If the first drawing has none and the answer
    // brings three, those three still slide in; the next redraw leaves them in place.
    if (this.animates) UIUtil.slideIn(this.holderScroller.holderList, { isHazy: true });
    if (holders.length > 0) this.animates = false;
  }

  private occupy(): void {
    // Looked up again at the tap, so the request carries the id of a station that the model still
    // holds.
    const { station } = this;
    if (!station) return;
    ask(this, {
      send: () => carbonCtrl().occupyMineStation(station.id),
      answer: ServerConst.MESSAGE_ID.SC_CARBON_STONE_OWNER_CHANGE,
      button: this.occupyBtn,
    });
  }
}

const line = (caption: string, value: string, textColor: number = HOLDS): TextElement[] => [
  { text: caption },
  { text: value, style: { textColor } },
];

/**
 * Zero and negative numbers get no plus: 10 gives "+10%", 0 gives "0%" and -20 gives "-20%". The
 * colour tells whether the condition is met.
 */
const condition = (caption: string, percent: number, holds: boolean): TextElement[] =>
  line(`${caption} `, `${percent > 0 ? '+' : ''}${percent}%`, holds ? HOLDS : HOLDS_NOT);
