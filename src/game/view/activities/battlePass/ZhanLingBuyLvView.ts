/** Sells levels of a battle pass. */
import { BaseView } from '#core/base/BaseView';
import { activities, chargeCtrl } from '#core/features';
import { keepFresh } from '#core/fresh';
import { getText } from '#core/getText';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { ActivityConst } from '#data/const/ActivityConst';
import type { RowOf } from '#data/tables/Tables';
import { type Barrier, unless } from '#game/model/common/Barrier';
import { moneyPrice } from '#game/model/common/realMoney';
import { levelPoints, MOST_PACKAGES, PASS_POINTS } from '#rules/prices/passLevels';
import { type OfferRecord, OfferRow } from '../../common/rows/OfferRow.ts';

/**
 * Offers the packages of levels that are configured for one activity and sends the chosen one to
 * payment. refresh joins the charge table, the level rows of the pass and its purchase counts into
 * LevelPackage records. LevelPackageRow turns each record into an offer and names what bars it, if
 * anything does. onOpen stores the activity before refresh, since both the pass and the packages
 * are looked up by it.
 */
const LEVEL = { textColor: 0xff7e00 };

interface LevelPackage {
  product: RowOf<'RECHARGE_FIG'>;
  /** What it is worth in points of the pass. */
  points: number;
  bought: number;
  /** Levels that can still be reached. */
  left: number;
}

class LevelPackageRow extends OfferRow<LevelPackage> {
  /**
   * Each refresh builds new records, so a row is known by its product's id and not by the object.
   */
  static override keyOf({ product }: LevelPackage): unknown {
    return product.id;
  }

  protected describe({ bought, points, product }: LevelPackage): OfferRecord {
    return {
      title: product.name,
      note: `已购 ${bought}/${MOST_PACKAGES}`,
      goods: [[PASS_POINTS[ActivityConst.PERIOD.DAILY], points]],
      price: moneyPrice(product),
    };
  }

  /** Nobody pays for levels beyond the highest. */
  protected override barrierTo({ bought, left, product }: LevelPackage): Barrier | undefined {
    // The first barrier found is the one that is told. With 3 levels left, an amount of 5 and
    // purchases still open, the first two let it pass and the third names the 3.
    return (
      unless(left > 0, getText('AT_HIGHEST_LEVEL')) ??
      unless(bought < MOST_PACKAGES, '购买次数已达上限') ??
      unless(left >= (product.amount ?? 0), `距满级仅${left}级`)
    );
  }

  protected buy({ product }: LevelPackage): void {
    chargeCtrl().pay(product);
  }
}

export interface ZhanLingBuyLvView extends Skin<'ZhanLingBuyLvSkin'> {}
export class ZhanLingBuyLvView extends BaseView {
  private activity = 0;

  constructor() {
    super();
    this.skinName = 'ZhanLingBuyLvSkin';
    this.packageList.itemRenderer = LevelPackageRow;
    keepFresh(this, this.refresh);
  }

  override onOpen(activity: number): void {
    this.activity = activity;
    this.refresh();
  }

  private refresh(): void {
    const pass = activities().getBattlePass(this.activity);
    const products = ConfigUtil.getField('TASK_ACT_FIG', this.activity, 'packages', []);
    const rows = pass?.getLevelRows() ?? [];
    // There is one row for each level, so 50 rows at level 48 leave 2. Without a pass it is 0,
    // which bars every package.
    const left = rows.length - (pass?.level ?? 0);
    this.levelLbl.elements = [{ text: '当前等级 ' }, { text: `${pass?.level ?? 0}`, style: LEVEL }];
    // The place in the configured list is also the index into boughtCounts. It is taken before
    // unknown products drop out, so if the second of three is missing, the third still reads
    // boughtCounts[2].
    this.packageList.items = products.flatMap((id, place) => {
      const product = ConfigUtil.getChargeTable()?.[id];
      if (!product) return [];
      const points = levelPoints(rows, product.amount ?? 0);
      const bought = pass?.boughtCounts[place] ?? 0;
      return [{ product, points, bought, left }];
    });
  }
}
