/** What has happened to a boat. */
import { GameGlobal } from '#core/GameGlobal';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { ItemRenderer, type TextElement } from '#engine';
import type { Reply } from '#game/model/Reply';

type Line = Reply<'SC_BOAT_LOG'>['own'][number];

const [ARRIVED, ROBBED, UNDER_WAY] = [1, 2, 3];
/** Of things and of players, on parchment. */
const [THING, PERSON] = [0xb3261a, 0x0f6a63];
const two = (value: number) => `${value}`.padStart(2, '0');

export interface BoatLogItemRenderer extends Skin<'BoatLogItemSkin'>, ItemRenderer<Line> {}
export class BoatLogItemRenderer extends ItemRenderer<Line> {
  constructor() {
    super();
    this.skinName = 'BoatLogItemSkin';
  }

  protected override onData(): void {
    const at = new Date(1000 * this.data.time);
    this.timeLbl.text = `${two(at.getMonth() + 1)}月${two(at.getDate())}日 ${two(at.getHours())}:${two(at.getMinutes())}`;
    this.textLbl.elements = this.sentence();
  }

  private sentence(): TextElement[] {
    const { boatId, items, playerName, resultFlag, type } = this.data;
    const { language } = GameGlobal;
    const thing = (text: string): TextElement => ({ text, style: { textColor: THING } });
    const player: TextElement = { text: playerName, style: { textColor: PERSON } };
    const boat = thing(ConfigUtil.getField('BOAT_FIG', boatId, 'name', ''));
    const cargo = thing(
      items.map(({ count, itemId }) => `${ConfigUtil.getItem(itemId)?.name ?? ''}×${count}`).join('、'),
    );
    const yours = { text: language.getText('CARBON_BOAT_LOG_YOURS') };
    if (resultFlag && type === ARRIVED)
      return [yours, boat, { text: language.getText('CARBON_BOAT_LOG_BUILD_SUCCESS') }, cargo];
    if (resultFlag && type === ROBBED) {
      const meets = { text: language.getText('CARBON_BOAT_LOG_ENCOUNTER') };
      return [yours, boat, meets, player, { text: language.getText('CARBON_BOAT_LOG_ATTACK_LOST') }, cargo];
    }
    if (resultFlag || type !== UNDER_WAY) return [];
    const of = { text: language.getText('CARBON_BOAT_LOG_DE') };
    return [player, of, boat, { text: language.getText('CARBON_BOAT_LOG_IS_BUILDING') }];
  }
}
