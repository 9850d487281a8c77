/** Turns many of one thing into some of another. It stays open, so that the player can go on exchanging. */
import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import { items } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { TextUtil } from '#core/utils/TextUtil';
import { UIUtil } from '#core/utils/UIUtil';
import type { ItemCount } from '#data/tables/Tables';
import { CostItem3Renderer } from '../cells/CostItem3Renderer.ts';
import { ItemIconRenderer } from '../cells/ItemIconRenderer.ts';
import { repeatWhileHeld } from '../parts/repeatWhileHeld.ts';

/** What is given away: heroes, of which only untrained ones count, or things. */
const KIND = { HERO: 1, PROP: 2 } as const;
type Kind = (typeof KIND)[keyof typeof KIND];

const MOST = 999;
/** Milliseconds between two steps while a button is held. */
const STEP_TIME = 180;

const TITLE = '兑换';

export interface CommonExchangeView extends Skin<'CommonExchangeSkin'> {}
export class CommonExchangeView extends BaseView {
  private gain: ItemCount = [0, 0];
  private cost: ItemCount = [0, 1];
  private kind: Kind = KIND.PROP;
  private onCancel: (() => void) | null = null;
  private onConfirm: ((count: number) => void) | null = null;

  private count = 0;

  constructor() {
    super();
    this.skinName = 'CommonExchangeSkin';
    this.iconList.itemRenderer = ItemIconRenderer;
    this.costList.itemRenderer = CostItem3Renderer;
    repeatWhileHeld(this.minusBtn, STEP_TIME, () => this.step(-1));
    repeatWhileHeld(this.plusBtn, STEP_TIME, () => this.step(1));
    UIUtil.onTap(this.zeroBtn, () => this.choose(0));
    UIUtil.onTap(this.maxBtn, () => this.choose(Math.min(MOST, this.affordable)));
    this.countInput.on('change', this.onTyped, this);
    UIUtil.onTap(this.yesBtn, this.confirm, this);
    UIUtil.onTap(this.noBtn, this.cancel, this);
    UIUtil.onTap(this.closeBtn, this.cancel, this);
  }

  override onEnter(): void {
    super.onEnter();
    GameGlobal.messager.addListener(MessageConst.PACKAGE_DATA_CHANGE, this.refresh, this);
  }

  /** `cost` is what each exchange takes. */
  override onOpen(
    gain: ItemCount,
    cost: ItemCount,
    kind: Kind,
    title = TITLE,
    onCancel: (() => void) | null = null,
    onConfirm: ((count: number) => void) | null = null,
  ): void {
    this.gain = gain;
    this.cost = cost;
    this.kind = kind;
    this.onCancel = onCancel;
    this.onConfirm = onConfirm;
    this.titleLbl.text = title;
    this.iconList.items = [gain];
    const item = ConfigUtil.getItem(gain[0]);
    this.nameLbl.text = item?.name ?? '';
    this.nameLbl.color = UIUtil.qualityValue3(item?.quality);
    this.descLbl.elements = TextUtil.parseRichText(item?.description);
    this.refresh();
  }

  private refresh(): void {
    this.ownedLbl.text = `已拥有：${items().getItemCount(this.gain[0])}`;
    this.choose(0);
  }

  /** How many exchanges the player can pay for. */
  private get affordable(): number {
    const [item, count] = this.cost;
    const owned = this.kind === KIND.HERO ? items().countPlainInBag(item) : items().getItemCount(item);
    return Math.floor(owned / count);
  }

  private choose(count: number): void {
    this.countInput.text = String(count);
    this.setCount(count);
  }

  private setCount(count: number): void {
    const [item, each] = this.cost;
    this.count = count;
    this.costList.items = [[item, each * count]];
  }

  private step(change: 1 | -1): void {
    const next = this.count + change;
    if (next > MOST) GameGlobal.tips.tip(`每次最多兑换${MOST}份`);
    else if (next >= 0 && (change < 0 || next <= this.affordable)) this.choose(next);
  }

  /** An empty field may be on its way to a number. */
  private onTyped(): void {
    const { text } = this.countInput;
    const typed = Number.parseInt(text, 10);
    if (text === '') this.setCount(0);
    else if (typed >= 0) this.choose(typed);
    else {
      GameGlobal.tips.tip('请输入数字');
      this.choose(0);
    }
  }

  /** A second tap must not exchange the same again. */
  private confirm(): void {
    const { count } = this;
    if (count > 0 && !GameGlobal.socket.canSend()) return;
    this.choose(0);
    if (count > 0) this.onConfirm?.(count);
    else GameGlobal.tips.tipLang('PLEASE_CHOOSE_EXCHANGE_NUM');
  }

  private cancel(): void {
    const { onCancel } = this;
    this.close();
    onCancel?.();
  }
}
