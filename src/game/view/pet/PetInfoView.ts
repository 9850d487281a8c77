/** The pet itself: its level, its star, and the bonuses that stars bring. */
import { BaseView } from '#core/base/BaseView';
import { maid, maidCtrl } from '#core/features';
import { keepFresh } from '#core/fresh';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { ask } from '#core/network/ask';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { ServerConst } from '#data/const/ServerConst';
import type { AttrPair } from '#data/tables/Tables';
import { type Button, type Image, stopTweens, type TextElement, tween } from '#engine';
import { toldAttrs } from '#rules/growth/wornAttrs';
import { TabBarItemRender } from '../common/cells/TabBarItemRender.ts';
import { markCells } from '../common/parts/choices.ts';
import { type Growth, GrowthPanel } from '../common/parts/GrowthPanel.ts';
import { HeroAnim } from '../hero/HeroAnim.ts';
import { bob } from './motion.ts';
import { PET_FIGURE } from './petTexts.ts';

/**
 * Two tabs, level and star, share one window, and each fills a GrowthPanel of its own. A change of
 * tab runs showPage, which moves the two signs and then refresh, where maid() is read anew and
 * growthOf turns table rows into what the panel shows. The button of a panel leads to grow, which
 * asks the server for the step of the chosen tab. The chosen tab is kept nowhere but in
 * tabBar.selectedIndex, so onOpen must set that before it draws.
 */
const ID = ServerConst.MESSAGE_ID;

/**
 * Positions in TABS and so values of tabBar.selectedIndex; `waits` in refresh is in the same
 * order, so all three must change together.
 */
const [LEVEL, STAR] = [0, 1];
const TABS = [{ name: '等级' }, { name: '星级' }];

/** How the sign of the page lies behind the pet, and that of the other one beside it. */
const SIGN = { centre: { centerX: 0, scaleX: 1, scaleY: 1 }, aside: 140, small: 0.5 };
const MOVE = 200;
const BOB = { points: 20, time: 1000, pause: 200 };

/**
 * Only the first pair of the list is told. An empty list falls back to attribute 0 with value 0,
 * so the destructuring doesn't fail.
 */
const bonusText = ([[attr, value] = [0, 0]]: readonly AttrPair[]): string => Util.attrLine(attr, value);

export interface PetInfoView extends Skin<'PetInfoSkin'> {}
export class PetInfoView extends BaseView {
  private readonly figure = new HeroAnim();
  private readonly levelPanel: GrowthPanel;
  private readonly starPanel: GrowthPanel;

  constructor() {
    super();
    this.skinName = 'PetInfoSkin';
    const { levelGrp, starGrp } = this.pagesGrp;
    this.levelPanel = new GrowthPanel(levelGrp, (steps, button) => this.grow(button, steps));
    // The star panel's step count is dropped on purpose of the call: grow then takes its default
    // of 1, and sendStarUp has no count to give it to.
    this.starPanel = new GrowthPanel(starGrp, (_, button) => this.grow(button));
    this.sceneGrp.figureGrp.addChild(this.figure);
    this.tabBar.itemRenderer = TabBarItemRender;
    this.tabBar.items = TABS;
    UIUtil.onChange(this.tabBar, this.showPage, this);
    UIUtil.onTap(this.sceneGrp.bonusBtn, this.listBonuses, this);
    keepFresh(this, this.refresh);
  }

  override onEnter(): void {
    this.figure.playFigure(PET_FIGURE, null, true);
    // A light moves in proportion to its own scale: at scaleX 0.5 it rises 10 points, not 20. The
    // random part makes each pause 200 to just under 400 ms, so that lights drift out of step with
    // each other.
    for (const light of this.sceneGrp.lightsGrp.children) {
      const { pause, points, time } = BOB;
      bob(light, points * light.scaleX, time, pause * (1 + Math.random()));
    }
  }

  override onOpen(): void {
    this.tabBar.selectedIndex = LEVEL;
    // Drawn by an explicit call, so the page is right even if the tab bar stood on this tab before
    // and has no change to report.
    this.showPage();
  }

  override onExit(): void {
    this.figure.release();
  }

  private showPage(): void {
    this.placeSigns(this.tabBar.selectedIndex);
    this.refresh();
  }

  private refresh(): void {
    const pet = maid();
    const page = this.tabBar.selectedIndex;
    const { levelGrp, starGrp } = this.pagesGrp;
    levelGrp.visible = page === LEVEL;
    starGrp.visible = page === STAR;
    // The page that shows says so with its button.
    const waits = [page !== LEVEL && pet.canLevelUp(), page !== STAR && pet.canStarUp()];
    // Tabs are found by identity, so the tab bar has to hold the very objects of TABS; a copy
    // would give index -1 and no mark.
    markCells(this.tabBar, tab => waits[TABS.indexOf(tab as (typeof TABS)[number])]);
    // One list serves twice: it is the note under the star panel, and when it is empty the bonus
    // button hides. The level page has an empty one and so never shows the button.
    const bonus = page === STAR ? this.announcedBonus() : [];
    this.sceneGrp.bonusBtn.visible = bonus.length > 0;
    // Only the panel in sight is filled. The hidden one may hold old values, which does no harm
    // because showPage refreshes before it is seen again.
    if (page === LEVEL)
      this.levelPanel.show(
        growthOf({ table: 'MAID_LEVELUP_FIG', from: pet.level, cap: pet.levelCap, unit: '级' }),
      );
    else
      this.starPanel.show(
        growthOf({ table: 'MAID_STEPUP_FIG', from: pet.star, cap: pet.starCap, unit: '星', note: bonus }),
      );
  }

  private placeSigns(page: number): void {
    const { levelImg, starImg } = this.sceneGrp;
    const { aside, centre, small } = SIGN;
    const beside = (centerX: number) => ({ centerX, scaleX: small, scaleY: small });
    const move = (image: Image, to: typeof centre) => {
      // A quick second change of tab would otherwise leave two tweens pulling the same sign to
      // different places.
      stopTweens(image);
      tween(image).to(to, MOVE);
    };
    // The chosen sign goes to the centre at full size. The other shrinks to half and stands on its
    // own side: level at -140, star at 140.
    move(levelImg, page === LEVEL ? centre : beside(-aside));
    move(starImg, page === STAR ? centre : beside(aside));
  }

  /** The next one, or the last that was reached. */
  private announcedBonus(): TextElement[] {
    const { star, starBonuses } = maid();
    const rowAt = (at: number) => ConfigUtil.getRow('MAID_STEPUP_FIG', at);
    // `nextBonus` is itself a star, the one at which the next bonus comes; a missing row or field
    // counts as 0, which means that none is ahead.
    let at = rowAt(star)?.nextBonus ?? 0;
    // With no bonus ahead, it walks down from the present star to the nearest row that has one. At
    // star 7 with bonuses at 3 and 5 it tries 7, 6 and stops at 5; with none at all it ends at 0.
    if (at <= 0) for (at = star; at > 0 && !rowAt(at)?.bonus; ) at--;
    const row = rowAt(at);
    // Bonus numbers count from 1 and the list from 0, so number 2 reads starBonuses[1]. A row
    // without a number is taken as number 1, and star 0 gives nothing.
    const bonus = at > 0 && starBonuses[(row?.bonus || 1) - 1];
    if (!row || !bonus) return [];
    return [{ text: `${at}星加成　` }, { text: bonusText(bonus), style: UIUtil.qualityStyle(row.quality) }];
  }

  private listBonuses(): void {
    const { star: own, starBonuses, starCap } = maid();
    const lines: string[] = [];
    // Both ends are included. A star without a bonus has number 0, reads index -1, finds undefined
    // and is skipped, so only stars that bring something get a line.
    for (let star = 0; star <= starCap; star++) {
      const number = ConfigUtil.getRow('MAID_STEPUP_FIG', star)?.bonus ?? 0;
      const bonus = starBonuses[number - 1];
      if (!bonus) continue;
      const line = `${star}星　第${number}重加成　${bonusText(bonus)}`;
      // The flag tells colorMarkup whether the player's pet has reached this star.
      lines.push(UIUtil.colorMarkup(line, star <= own));
    }
    GameGlobal.viewer.open('RULE_UI', lines.join('|'), getText('MAID_TIANFU'), '');
  }

  private grow(button: Button, steps = 1): void {
    // Kept from the moment of the tap, since the player may change tabs before the answer.
    // Request, awaited message and effect all go by this value.
    const isLevel = this.tabBar.selectedIndex === LEVEL;
    const effect = () => {
      // Another page has nothing to celebrate.
      if (isLevel !== (this.tabBar.selectedIndex === LEVEL)) return;
      UIUtil.celebrateIn(this.sceneGrp.effectGrp);
    };
    ask(this, {
      send: () => (isLevel ? maidCtrl().sendLevelUp(steps) : maidCtrl().sendStarUp()),
      answer: isLevel ? ID.SC_MAID_LEVELCHANGE : ID.SC_MAID_STEPCHANGE,
      button,
      done: effect,
    });
  }
}

/**
 * What differs between the two pages. `from` is the step the pet is on, and `cap` the step at
 * which there is nothing more to buy.
 */
interface Way {
  readonly table: 'MAID_LEVELUP_FIG' | 'MAID_STEPUP_FIG';
  readonly from: number;
  readonly cap: number;
  readonly unit: string;
  readonly note?: readonly TextElement[];
}

/**
 * Both functions it returns read the tables only when called, so the panel can ask for steps
 * beyond `from`. A missing row gives toldAttrs undefined.
 */
function growthOf({ cap, from, note = [], table, unit }: Way): Growth {
  const step = (at: number) => ({
    name: `${at}${unit}`,
    attrs: toldAttrs(ConfigUtil.getRow(table, at)?.attrs),
  });
  // Steps below the cap have a price, the cap itself has none: with a cap of 10, costOf(9) reads
  // row 9 and costOf(10) is undefined, even if the table has a row 10.
  return {
    told: { at: step, note },
    price: { from, costOf: at => (at < cap ? ConfigUtil.getRow(table, at)?.cost : undefined) },
  };
}
