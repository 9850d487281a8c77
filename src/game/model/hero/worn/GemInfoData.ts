/** A gem in one of the four sockets of a piece of equipment. */
import { BaseClass } from '#core/base/BaseClass';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { HeroConst } from '#data/const/HeroConst';
import type { RecordOf } from '#data/messages/Messages';
import type { item } from '#data/messages/Records';
import { type AttrValues, attrsOf } from '#rules/growth/attrValues';

export class GemInfoData extends BaseClass {
  /** The socket, 1 to 4. */
  pos = 0;
  /** The gem's level. */
  value = 0;
  attrs: AttrValues = [];

  override parseRecord({ pos, value }: RecordOf<typeof item>['equipInfo']['gems'][number]): void {
    this.pos = pos;
    this.value = value;
    const column = HeroConst.GEM_COLUMN[pos];
    this.attrs = attrsOf(column ? ConfigUtil.getRow('EQUIP_GEM_FIG', value)?.[column] : []);
  }
}
