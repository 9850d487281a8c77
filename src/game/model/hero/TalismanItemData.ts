/** A talisman that a hero wears, in one of four slots. */
import { PackageConst } from '../../../core/const/PackageConst.ts';
import { WornCharm } from './WornCharm.ts';

export class TalismanItemData extends WornCharm {
  protected readonly bagKind = PackageConst.BAG_KIND.TYPE_TALISMAN;
}
