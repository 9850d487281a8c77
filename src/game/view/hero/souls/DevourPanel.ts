/** Feeds a worn soul: the player picks the food and sees how far it will take the soul. */

import { MessageConst } from '#core/const/MessageConst';
import { heroCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { ask } from '#core/network/ask';
import { listen } from '#core/news';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { ON_PAPER } from '#data/const/colours';
import { ServerConst } from '#data/const/ServerConst';
import type { Component } from '#engine';
import { type Barrier, unless } from '#game/model/common/Barrier';
import type { HeroXianHunData } from '#game/model/hero/worn/HeroXianHunData';
import { Process } from '#game/view/common/parts/Process';
import { showBarrier } from '#game/view/common/parts/showBarrier';
import { PRECIOUS_SOUL, raiseSoul, soulLevelRow } from '#rules/growth/soulGrowth';
import { SoulBoxItemRender } from './SoulBoxItemRender.ts';
import {
  clearPicks,
  fodder,
  food,
  forgetGone,
  otherSouls,
  pick,
  picked,
  pickedExp,
  pickFor,
  unpick,
} from './soulPicks.ts';
import { attrText, soulAttrs } from './soulTexts.ts';

/**
 * Drives the feeding part of a window: it lists the food, previews the result and sends the picks.
 * The picks live in `soulPicks`, not in the panel, so taps on boxes arrive as messages, change
 * that shared store and lead to a redraw. `show` must be called first, as drawing, picking and
 * feeding do nothing without a soul. Feeding runs from `devour` through a possible warning to
 * `feed`, whose answer clears the picks and redraws.
 */
type DevourPart = Skin<'HeroWenSkin'>['pagesGrp']['devourGrp'];

const { SC_HERO_XIAN_HUN_EQUIP_UPDATE } = ServerConst.MESSAGE_ID;
const HIGHEST = { textColor: ON_PAPER.enough };
const ON_ITS_WAY = { textColor: 0x7d4b30 };

const losesRefined = (count: number): string =>
  `以下${count}个仙魂经过洗练，吞噬后洗练所得的属性不会保留，确定继续吗？`;

/** Above all experience, so that both make one number. */
const LEVEL = 1e9;

/** Windows about one soul alone feed it more, and tell more of it. */
interface Feeding {
  /** Souls of this quality or better are only picked by hand. */
  readonly precious: number;
  /** Tells what the picks would make of the soul; else what its next level brings. */
  readonly foresees: boolean;
}

/**
 * The default for a panel that is given no `feeding`: it previews just the next level.
 */
const AMONG_OTHERS: Feeding = { precious: PRECIOUS_SOUL, foresees: false };

export class DevourPanel {
  private readonly host: Component;
  private readonly part: DevourPart;
  private readonly bar: Process;
  private readonly risen: () => void;
  private readonly feeding: Feeding;
  private soul: HeroXianHunData | undefined;

  /** `risen` celebrates a new level. */
  constructor(host: Component, part: DevourPart, risen: () => void, feeding = AMONG_OTHERS) {
    this.host = host;
    this.part = part;
    this.risen = risen;
    this.feeding = feeding;
    this.bar = new Process(part.expBar);
    part.foodList.itemRenderer = SoulBoxItemRender;
    part.soulList.itemRenderer = SoulBoxItemRender;
    const { autoBtn, devourBtn } = part.buttonsGrp;
    UIUtil.onTap(autoBtn, this.autoPick, this);
    UIUtil.onTap(devourBtn, this.devour, this);
    // The boxes only announce a tap. The store is changed before the redraw, because `draw` counts
    // experience from the store.
    listen(host, {
      [MessageConst.SOUL_BOXITEM_SELECT]: (key, subtype) => {
        pick(key, subtype);
        this.draw();
      },
      [MessageConst.SOUL_BOXITEM_NOT_SELECT]: (key, subtype) => {
        unpick(key, subtype);
        this.draw();
      },
    });
  }

  /** For another soul, and after every change of the bag. */
  show(soul: HeroXianHunData): void {
    this.soul = soul;
    // Picks that are gone must leave the store before the lists and the preview are built from it.
    forgetGone();
    this.fillLists();
    this.draw();
  }

  private fillLists(): void {
    const { emptyLbl, foodList, soulList } = this.part;
    foodList.items = food();
    soulList.items = otherSouls();
    emptyLbl.visible = foodList.items.length + soulList.items.length === 0;
  }

  /** What the picks would make of the soul. */
  private draw(): void {
    const { part, soul } = this;
    if (!soul) return;
    const { foresees } = this.feeding;
    const { equipInfo, itemId } = soul.item;
    const { level } = equipInfo;
    const exp = pickedExp();
    // Computes where the picked experience would take the soul; with nothing picked it tells the
    // present state.
    const next = raiseSoul(ConfigUtil.getRow, itemId, equipInfo, exp);
    const isHighest = next.level >= soul.maxLevel;
    const told = foresees && next.level > level ? `${level}级 → ${next.level}级` : `${next.level}级`;
    part.levelLbl.elements = [{ text: told, style: isHighest ? HIGHEST : ON_ITS_WAY }];
    // Read for the foreseen level, not the present one, so that it matches `next.exp` in the bar.
    const needed = soulLevelRow(ConfigUtil.getRow, itemId, next.level)?.exp ?? 0;
    // At the highest level the bar is set to 1 of 1, which shows it full whatever the experience
    // is.
    this.bar.max = isHighest ? 1 : needed;
    this.bar.value = isHighest ? 1 : next.exp;
    part.expBar.textLbl.text = isHighest ? getText('AT_HIGHEST') : `${next.exp}/${needed}`;
    // False when there is no second line to show. Without foresight, a soul at level 3 shows lines
    // for 3 and 4, and one at its maximum shows its own line alone.
    const ahead = foresees ? exp > 0 && next.level : level < soul.maxLevel && level + 1;
    part.gainLbl.text = [level, ...(ahead ? [ahead] : [])]
      .map(at => `${at}级　${soulAttrs(itemId, at).map(attrText).join('　')}`)
      .join('\n');
    const { autoBtn, devourBtn } = part.buttonsGrp;
    // The label follows the same test as `autoPick`: with anything picked, the next tap clears.
    autoBtn.label = exp > 0 ? getText('CHOOSE_NONE') : getText('CHOOSE_ALL');
    UIUtil.setRedDot(autoBtn, exp === 0 && soul.canRise());
    UIUtil.setRedDot(devourBtn, exp > 0);
    showBarrier(devourBtn, () => barrierToDevour(soul));
  }

  /** Enough for the next level; a second tap lets go of everything. */
  private autoPick(): void {
    const { soul } = this;
    if (!soul) return;
    const { exp, level } = soul.item.equipInfo;
    const needed = soulLevelRow(ConfigUtil.getRow, soul.item.itemId, level)?.exp ?? 0;
    // Experience already gained counts: if the level needs 500 and the soul has 120, food for 380
    // is sought. At the highest level nothing is sought and the picks are just cleared.
    if (pickedExp() > 0 || level >= soul.maxLevel) clearPicks();
    else pickFor(needed - exp, this.feeding.precious);
    this.fillLists();
    this.draw();
  }

  private devour(): void {
    const { soul } = this;
    if (!soul) return;
    // Only souls with training above 0 call for the warning; a pick without data is passed over.
    const refined = picked().filter(({ data }) => data && data.equipInfo.train > 0);
    if (refined.length === 0) this.feed(soul);
    else {
      const souls = refined.map(({ sysId }) => [sysId, 1] as const);
      // `feed` is the window's callback, so nothing is sent from here before it is called. The
      // picks stay in the store meanwhile.
      GameGlobal.viewer.open('COMMON_REWARD_ALERT', losesRefined(refined.length), souls, [], () =>
        this.feed(soul),
      );
    }
  }

  private feed({ item }: HeroXianHunData): void {
    // Kept from before the request, since `item` is read again afterwards to see whether the level
    // rose.
    const { level } = item.equipInfo;
    ask(this.host, {
      send: () => heroCtrl().sendSoulDevour(item.uid, fodder()),
      answer: SC_HERO_XIAN_HUN_EQUIP_UPDATE,
      // Experience can fall when a level is gained, so the level weighs more: level 3 with 900
      // gives 3000000900, and level 4 with 50 gives 4000000050, which is still growth.
      grows: () => item.equipInfo.level * LEVEL + item.equipInfo.exp,
      button: this.part.buttonsGrp.devourBtn,
      done: () => {
        // Cleared before the lists and the preview are drawn again, or the eaten souls would still
        // count as picked.
        clearPicks();
        this.fillLists();
        for (const list of [this.part.foodList, this.part.soulList]) UIUtil.scrollToIndex(list, 0);
        this.draw();
        if (item.equipInfo.level > level) this.risen();
      },
    });
  }
}

/**
 * The first reason found wins, so a soul at its highest level is told so even when nothing is
 * picked.
 */
const barrierToDevour = ({ item, maxLevel }: HeroXianHunData): Barrier | undefined =>
  unless(item.equipInfo.level < maxLevel, getText('SOUL_DEVOUR_MAX')) ??
  unless(fodder().length > 0, getText('SOUL_DEVOUR'));
