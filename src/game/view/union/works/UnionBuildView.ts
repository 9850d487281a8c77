/** Where members give to their guild: three kinds of gifts, so many a day. */
import { BaseView } from '#core/base/BaseView';
import { union } from '#core/features';
import { keepFresh } from '#core/fresh';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import type { ItemCount } from '#data/tables/Tables';
import type { DisplayNode } from '#engine';
import { standBetweenBars } from '../../main/barInsets.ts';
import { UnionBuildItemRenderer } from './UnionBuildItemRenderer.ts';

/**
 * Shows the guild's level and experience, the player's merit and remaining donations, and a list
 * of gifts. donationKinds turns the table's rows into these objects, which then travel on: the
 * cell draws one and hands it to the alert window, which prices it and sends its id. refresh runs
 * on entering and through keepFresh, and builds the list anew each time.
 */
export interface DonationKind {
  /** From 1, as in the table. */
  readonly id: number;
  readonly name: string;
  readonly color: number;
  /** Of one donation. */
  readonly cost: ItemCount;
  readonly exp: number;
  readonly merit: number;
}

/**
 * Taken by place in the table; a fourth row would get an empty name.
 */
const NAMES = ['薄礼', '厚礼', '重礼'];
/**
 * The first gift's ink; each further one goes a quality higher, so three gifts have 2, 3 and 4.
 */
const LOWEST_QUALITY = 2;

export interface UnionBuildView extends Skin<'UnionBuildSkin'> {}
export class UnionBuildView extends BaseView {
  override hasMask = false;

  constructor() {
    super();
    this.skinName = 'UnionBuildSkin';
    this.giftList.itemRenderer = UnionBuildItemRenderer;
    keepFresh(this, this.refresh);
  }

  /** Its sheet lies where the chat's button would be. */
  override get isFramed(): boolean {
    return true;
  }

  override applySafeArea(): void {
    standBetweenBars(this);
  }

  override onEnter(): void {
    this.refresh();
  }

  override findHandPart(): DisplayNode | null {
    const cell = this.giftList.cellAt(union().plainDonation);
    // The check gives null where no such cell stands, and narrows the type so that donateBtn can
    // be reached.
    return cell instanceof UnionBuildItemRenderer ? cell.donateBtn : null;
  }

  private refresh(): void {
    const { donationsADay, donationsLeft, ownUnion, personalUnionCurrency } = union();
    const { exp, expToNextLevel, level } = ownUnion;
    this.levelLbl.text = `仙盟等级 ${level}`;
    this.leftLbl.text = `剩余捐献 ${donationsLeft}/${donationsADay}`;
    this.meritLbl.text = `我的盟贡 ${Util.formatDecimalUnits(personalUnionCurrency)}`;
    // Holds the numbers of this refresh, so it is replaced together with max and value.
    this.expBar.labelFunction = () => `${exp}/${expToNextLevel}`;
    this.expBar.max = expToNextLevel;
    this.expBar.value = exp;
    this.giftList.items = donationKinds();
  }
}

/**
 * Object.entries gives whole-number keys in ascending order, so names and inks follow the ids:
 * keys 1, 2 and 3 become 薄礼, 厚礼 and 重礼. The keys arrive as strings, hence Number. Of exp and merit
 * the second element is the amount shown. Without the table the list is empty.
 */
const donationKinds = (): DonationKind[] =>
  Object.entries(ConfigUtil.getTable('CORPS_DONATION_FIG') ?? {}).map(([key, { cost, exp, merit }], i) => ({
    id: Number(key),
    name: NAMES[i] ?? '',
    color: UIUtil.qualityInk(LOWEST_QUALITY + i),
    cost,
    exp: exp[1],
    merit: merit[1],
  }));
