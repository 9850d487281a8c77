/** A piece of equipment that a hero wears, in one of four slots. */
import { PackageConst } from '../../../core/const/PackageConst.ts';
import { WornGear } from './WornGear.ts';

export class HeroEquipData extends WornGear {
  protected override readonly bagKind = PackageConst.BAG_KIND.TYPE_EQUIP;
}
