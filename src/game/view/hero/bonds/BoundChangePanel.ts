/**
 * Turns a hero into another one. The player pays to find out into whom, and then keeps the new hero or the old one; until
 * then nobody else can be changed.
 */

import { MessageConst } from '#core/const/MessageConst';
import { heroCtrl, heroes } from '#core/features';
import { keepFresh } from '#core/fresh';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { ask } from '#core/network/ask';
import { listen } from '#core/news';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { ON_LIGHT } from '#data/const/colours';
import { PARAMETER } from '#data/const/parameters';
import { ServerConst } from '#data/const/ServerConst';
import type { Replies } from '#data/messages/Messages';
import type { ItemCount } from '#data/tables/Tables';
import { Component } from '#engine';
import { onlyTold } from '#game/model/common/Barrier';
import { barrierToSpend } from '#game/model/common/barrierToSpend';
import type { HeroData } from '#game/model/hero/HeroData';
import { ownedOfNeeded } from '#game/view/common/cells/amounts';
import { showBarrier } from '#game/view/common/parts/showBarrier';
import { previewOf } from '../info/heroInfo.ts';
import { BoundChangeItem, type ChangeEntry, type HeroPicked } from './BoundChangeItem.ts';
import { listenToName, showCard } from './bondCard.ts';

/**
 * Keeps the chosen hero in selectedId and the undecided outcome in pending, and draws both the
 * list and the details from these two fields. Ticks in the cells reach onPicked through the
 * messager and set the first; news from the server sets the second in onInfo, and onDone clears
 * both. The buttons for finding out, keeping and discarding only send requests, so neither field
 * changes until news arrives.
 */
type BondInfo = Replies[typeof ServerConst.MESSAGE_ID.SC_HERO_BOUND_INFO];

/** Types of bonds, as the server tells of them. */
const CHANGE = 2;
/**
 * News of other types is dropped in onInfo and onDone, although refresh asks for CHANGE alone.
 */
const BONDS = [CHANGE, 3];
const ACTION = { FIND_OUT: 4, KEEP: 5, DISCARD: 7 } as const;

const RULE = 198;

/** By camp; 0 stands for all. */
const CAMPS = [
  'IMAGE_TAB_QUANBU',
  'HERO_CAMP_REN',
  'HERO_CAMP_XIAN',
  'HERO_CAMP_MO',
  'HERO_CAMP_YAO',
] as const;

/**
 * When decide gets no id it passes undefined on, and the default turns that into 0. That is how
 * DISCARD goes out without naming a hero.
 */
const send = (action: number, id = 0) => heroCtrl().sendBondExchange(action, id);

export interface BoundChangePanel extends Skin<'BoundChangeSkin'> {}
export class BoundChangePanel extends Component {
  /** The instance id; 0 for none. */
  private selectedId = 0;
  /** Waits for the player's decision. */
  private pending: BondInfo | null = null;

  constructor() {
    super();
    this.skinName = 'BoundChangeSkin';
    const { changeBtn, discardBtn, helpBtn, keepBtn, resultGrp, sourceGrp } = this.detailGrp;
    this.heroList.itemRenderer = BoundChangeItem;
    for (const card of [sourceGrp, resultGrp]) listenToName(card);
    UIUtil.onChange(this.campBar, this.showList, this);
    UIUtil.onTap(changeBtn, this.findOut, this);
    UIUtil.onTap(keepBtn, () =>
      this.decide('确定保留新的英雄吗？原来的英雄将离开。', ACTION.KEEP, this.selectedId),
    );
    UIUtil.onTap(discardBtn, () => this.decide('确定放弃这次结果吗？花费的材料不会返还。', ACTION.DISCARD));
    UIUtil.onTap(helpBtn, () => Util.showRuleText(RULE, getText('BOND_CHANGE')));

    keepFresh(this, this.showAll);
    listen(this, {
      [MessageConst.HERO_JIEXIAN_INFO]: this.onInfo,
      [MessageConst.HERO_JIEXIAN_SUCCESS]: this.onDone,
      [MessageConst.JIEXIAN_CHANGE_HERO_SELECT]: this.onPicked,
    });
  }

  /**
   * Runs whenever HeroBoundUI shows the tab, and again from onDone. It asks the server for the
   * state, returns to the first camp tab and draws at once with what is known; the answer arrives
   * later through onInfo.
   */
  refresh(): void {
    heroCtrl().sendBondInfo(CHANGE);
    // The position in CAMPS doubles as the camp type, and showList passes the selected index on as
    // its filter, so the order of the names must not change: index 1 is HERO_CAMP_REN.
    this.campBar.items = CAMPS.map((name, type) => ({ name: getText(name), type }));
    this.campBar.selectedIndex = 0;
    this.showAll();
  }

  private showAll(): void {
    this.showList();
    this.showDetail();
  }

  private showList(): void {
    // Copied into each entry, so that a cell can refuse a tick without asking the panel. Entries
    // are snapshots: a change of either field reaches the cells only when this list is built
    // again.
    const isPending = this.pending !== null;
    const entries = heroes()
      .getBondChangeHeroes(this.campBar.selectedIndex)
      .map((hero): ChangeEntry => ({ hero, isPending, isSelect: hero.instanceId === this.selectedId }));
    this.heroList.items = entries;
    this.emptyGrp.visible = entries.length === 0;
  }

  /** The one who is chosen; else the one who waits for a decision. */
  private get shownHero(): HeroData | null {
    // If this finds nobody while an outcome is pending, a preview made from pending.heroId stands
    // in, so the details can be drawn without a tick in the list. With neither, null hides the
    // details and shows the hint.
    const chosen = heroes().getBondChangeHero(this.selectedId);
    return chosen ?? (this.pending ? previewOf(this.pending.heroId).heroData : null);
  }

  private showDetail(): void {
    const { pending, shownHero } = this;
    const { changeBtn, discardBtn, keepBtn, priceLbl, resultGrp, sourceGrp } = this.detailGrp;
    this.detailGrp.visible = shownHero !== null;
    this.hintGrp.visible = shownHero === null;
    if (!shownHero) return;
    const { config, configId, level } = shownHero;
    showCard(sourceGrp, { sysId: configId, level });
    // Until the outcome is known, sysId is 0 and showCard falls back on `type`, so the unknown
    // card already bears the camp of the source hero.
    showCard(resultGrp, { sysId: pending?.resultId ?? 0, level: 1, type: config?.camp });
    keepBtn.visible = discardBtn.visible = pending !== null;
    showBarrier(changeBtn, () => onlyTold(barrierToSpend(price())));
    const [item, count] = price();
    const { name = '', quality } = ConfigUtil.getItem(item) ?? {};
    priceLbl.elements = [
      { text: `${name}　`, style: UIUtil.qualityStyle(quality) },
      ...ownedOfNeeded(item, count, ON_LIGHT),
    ];
  }

  // ---- what the player does

  private findOut(): void {
    ask(this, {
      send: () => send(ACTION.FIND_OUT, this.selectedId),
      answer: ServerConst.MESSAGE_ID.SC_HERO_BOUND_INFO,
      button: this.detailGrp.changeBtn,
    });
  }

  /**
   * Action and id are fixed at the tap, so a selection that changes while the question is open
   * does not alter what is sent.
   */
  private decide(question: string, action: number, id?: number): void {
    GameGlobal.viewer.open('ALERT_UI', question, () => send(action, id));
  }

  private onPicked({ id, isSelect }: HeroPicked): void {
    // A new tick replaces the former choice, so at most one hero is chosen; letting go sets 0. The
    // redraw that follows unticks the rest, as their ids no longer match.
    this.selectedId = isSelect ? id : 0;
    this.showAll();
  }

  // ---- what the server tells

  private onInfo(info: BondInfo): void {
    // A heroId of 0 means that nothing waits for a decision, and pending returns to null.
    if (BONDS.includes(info.type)) this.pending = info.heroId > 0 ? info : null;
  }

  private onDone(type: number): void {
    if (!BONDS.includes(type)) return;
    // Both fields are cleared before refresh, because it draws immediately and would otherwise
    // show the settled change until the server answers.
    this.selectedId = 0;
    this.pending = null;
    this.refresh();
  }
}

/**
 * Numbers missing from the parameter become 0, so the pair keeps both places: a list of [5] gives
 * [5, 0].
 */
function price(): ItemCount {
  const [item = 0, count = 0] = ConfigUtil.getParam(PARAMETER.HERO_CHANGE_PRICE);
  return [item, count];
}
