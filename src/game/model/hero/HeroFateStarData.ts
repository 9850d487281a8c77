/** A fate star that a hero wears, in one of six slots. */
import { PackageConst } from '../../../core/const/PackageConst.ts';
import { WornCharm } from './WornCharm.ts';

export class HeroFateStarData extends WornCharm {
  protected readonly bagKind = PackageConst.BAG_KIND.TYPE_FATE_STAR;
}
