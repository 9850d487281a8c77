/** What works on a fighter: an icon above its head, and a word as it comes. */

import { MessageConst } from '#core/const/MessageConst';
import { battleCtrl } from '#core/features';
import { tell } from '#core/news';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { filled } from '#core/utils/filled';
import { ArtConst } from '#data/const/ArtConst';
import { BattleConst } from '#data/const/BattleConst';
import { HeroConst } from '#data/const/HeroConst';
import { assets, ease, tween } from '#engine';
import type { FrameEvent } from '#rules/battle/BattleFrame';
import { SHIELDS } from '#rules/battle/effectCodes';
import { effectOf } from '#rules/battle/effects';
import type { BattleHeroUI } from '../BattleHeroUI.ts';
import { buffIcon } from '../buffs/buffLook.ts';
import { AT_REST, momentaryImage } from './momentaryImage.ts';
import type { AttrChanges } from './updating.ts';

/**
 * Keeps the icons and stack counts of a fighter's buffs in two maps by buff id, which gain and
 * lose their entries together. An arrival may show a word and a flash, and then either raises a
 * known count or pins a new icon. A loss takes icons away by id or by code, and with them the
 * effect around the fighter unless a shield is concerned. Several ids can share one code, so
 * whatever belongs to a code has to look at all ids. Icons are borrowed from the battle controller
 * and go back to it when unpinned.
 */
const { BUFF, EVENT } = BattleConst;
const { ATT_P, DEF_P, CRIT_RATE } = HeroConst.ATTR;

type Arrival = Extract<FrameEvent, { type: typeof EVENT.ADD_BUFF }>;

/** Told only when the attribute is another now. */
const attributes: readonly number[] = [ATT_P, DEF_P, CRIT_RATE];
/** They have done their work when they come. Their icons stay for so many milliseconds. */
const brief: readonly number[] = [BUFF.DISPERSE, BUFF.NO_DEAD];
const BRIEF = 1000;
const FREEZING = 1000;

const rowOf = (buffId: number) => ConfigUtil.getRow('BUFF_FIG', buffId);
/**
 * An id without a row or parameter counts as code 0.
 */
const codeOf = (buffId: number) => Number(rowOf(buffId)?.param[0]?.[0] ?? 0);

export const buffs = {
  addBuff(this: BattleHeroUI, { id = 0, buff: code, flag }: Arrival, changes: AttrChanges): void {
    const row = rowOf(id);
    const most = row?.maxStack ?? 0;
    // With a `maxStack` of 0, a buff whose icon is already there is ignored altogether, word and
    // flash included.
    if (!row || (this.buffItems.has(id) && most === 0)) return;
    // Attributes need a change other than zero, confusion needs flag 1, and other codes are told
    // at each arrival.
    const isTold = attributes.includes(code)
      ? Boolean(changes?.[code])
      : code !== BUFF.CONFUSION || flag === 1;
    if (isTold) this.showBuffText(code);
    if (code === BUFF.FROZEN) this.hitFlash(3, FREEZING);

    const known = this.buffStacks.get(id);
    // With a `maxStack` of 3 the count goes 1, 2, 3 and then stays at 3, though listeners are
    // still told. A buff without an icon enters neither map, so it never stacks.
    if (known !== undefined) this.stackBuff(id, Math.min(known + 1, most));
    else if (buffIcon(row)) this.pinBuff(id, code);
  },

  stackBuff(this: BattleHeroUI, id: number, count: number): void {
    this.buffStacks.set(id, count);
    this.buffItems.get(id)?.setCount(count);
    tell(MessageConst.BATTLE_ADD_HERO_BUFF, id, count, this.record, this.isEnemy);
  },

  pinBuff(this: BattleHeroUI, id: number, code: number): void {
    const item = battleCtrl().acquireHeadBuffItem();
    item.setBuff(id, this.record, this.isEnemy);
    this.buffRow.addChild(item);
    this.buffItems.set(id, item);
    this.buffStacks.set(id, 1);
    tell(MessageConst.BATTLE_ADD_HERO_BUFF, id, 1, this.record, this.isEnemy);
    // Removal goes by code, so icons of other ids with the same code leave too.
    if (brief.includes(code)) this.after(BRIEF, () => this.removeBuffsByCode(code));
  },

  showBuffText(this: BattleHeroUI, code: number): void {
    const picture = `word_${effectOf(code)?.look.word}${ArtConst.IMAGE}`;
    const info = assets.pictureInfo(picture);
    // Left before an image is taken, so a code without a picture adds nothing to the group.
    if (!info) return;
    // Asked for its own width, the image would have the whole battle measured.
    const word = filled(momentaryImage(this, picture), { x: -info.width / 2, y: -190, alpha: 0.2 });
    // Shrinking it at the end is what lets `momentaryImage` find this image and use it again.
    tween(word)
      .to({ alpha: 1 }, 300 / this.playerSpeed, ease.quadOut)
      .wait(400)
      .to({ alpha: 0 }, 700 / this.playerSpeed)
      .set(AT_REST);
  },

  // ---- the end

  /** The shield around a fighter goes with the last of its shields, which it hears of by itself. */
  loseBuffs(this: BattleHeroUI, code: number): void {
    this.removeBuffsByCode(code);
    if (!SHIELDS.includes(code)) this.removeEffect(code);
  },

  loseBuff(this: BattleHeroUI, id: number): void {
    this.removeBuffById(id);
    const code = codeOf(id);
    // Asked after the removal, so the lost id doesn't count. Of two ids with one code, the first
    // loss keeps the effect and the second ends it.
    const isLast = ![...this.buffItems.keys()].some(other => codeOf(other) === code);
    if (isLast && !SHIELDS.includes(code)) this.removeEffect(code);
  },

  removeBuffsByCode(this: BattleHeroUI, code: number): void {
    for (const id of [...this.buffItems.keys()]) if (codeOf(id) === code) this.removeBuffById(id);
  },

  removeBuffById(this: BattleHeroUI, id: number): void {
    if (!this.buffItems.has(id)) return;
    this.unpinBuff(id);
    tell(MessageConst.BATTLE_REMOVE_HERO_BUFF, id, this.record, this.isEnemy);
  },

  // The silent half of a removal, shared with `clearBuffs`. The icon leaves its parent before it
  // is given back for others to use.
  unpinBuff(this: BattleHeroUI, id: number): void {
    const item = this.buffItems.get(id);
    this.buffItems.delete(id);
    this.buffStacks.delete(id);
    if (!item) return;
    item.removeFromParent();
    battleCtrl().releaseHeadBuffItem(item);
  },

  /** Nobody hears of it: the fighter itself is gone. */
  clearBuffs(this: BattleHeroUI): void {
    for (const id of [...this.buffItems.keys()]) this.unpinBuff(id);
    this.removeAllEffects();
  },
};
