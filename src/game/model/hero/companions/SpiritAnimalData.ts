/** A spirit animal of another player: what it has, and what could be done for it. */
import { BaseClass } from '#core/base/BaseClass';
import { heroes, items } from '#core/features';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { Util } from '#core/utils/Util';
import type { AttrPair, RowOf } from '#data/tables/Tables';
import type { TextElement } from '#engine';
import { type AttrValues, addAttrs } from '#rules/growth/attrValues';
import type { ProfileRecord } from '../../player/OtherPlayerData.ts';

type Record = ProfileRecord['spiritAnimals'][number];

/** What strengthens it, and the parameter with the level from which on it can. */
const BOOST_ITEM = 202_304;
const BOOST_LEVEL = 594;
/** An animal is better when its id is so much higher. */
const BETTER = 100;
const FRAME = 9_557_633;

export interface SpiritAnimalData extends Record {}
export class SpiritAnimalData extends BaseClass {
  config: RowOf<'SPIRIT_FIG'> | undefined;
  /** By attribute id, without those of its stars. */
  attrValues: AttrValues = [];
  nextLevelAttrs: AttrValues | null = null;
  starAttrText: TextElement[] = [];
  nextStarAttrText: TextElement[] = [];
  power = 0;

  canUpgrade = false;
  canUseBoostItem = false;
  canStarUp = false;
  canWear = false;

  override parseRecord(record: Record): void {
    Object.assign(this, record);
    this.recompute();
  }

  recompute(): void {
    const { boostItemUses, id, level, star } = this;
    this.config = ConfigUtil.getRow('SPIRIT_FIG', id);
    const { attrs = [], quality = 0 } = this.config ?? {};
    const now = ConfigUtil.getRow('SPIRIT_LEVELUP_FIG', `${quality}_${level}`);
    this.attrValues = [];
    addAttrs(this.attrValues, attrs);
    addAttrs(this.attrValues, now?.attrs);
    this.nextLevelAttrs = now ? this.attrsAt(quality, level + 1) : null;
    const [item = 0, count = 0] = now?.cost?.[0] ?? [];
    this.canUpgrade =
      now !== undefined && items().getItemCount(item) >= count && level < Util.maxLevelOfB(quality);
    this.canUseBoostItem =
      now !== undefined &&
      level >= ConfigUtil.getParam(BOOST_LEVEL, 0) &&
      boostItemUses < now.boostCap &&
      items().getItemCount(BOOST_ITEM) > 0;

    const boost = ConfigUtil.getItem(BOOST_ITEM)?.attrs;
    for (const values of [this.attrValues, this.nextLevelAttrs]) {
      if (values) addAttrs(values, boost, boostItemUses);
    }
    this.tellStars();
    this.canStarUp = items().listSubtype31OfQuality(quality).length > 0 && star < Util.maxLevelOfC(id);
    this.power = Util.powerOf(this.attrValues);
  }

  /** Its own attributes with those of a level, which stand in the same order. */
  private attrsAt(quality: number, level: number): AttrValues | null {
    const row = ConfigUtil.getRow('SPIRIT_LEVELUP_FIG', `${quality}_${level}`);
    if (!row) return null;
    const values: AttrValues = [];
    for (const [i, [attr, value]] of (row.attrs ?? []).entries()) {
      values[attr] = value + (this.config?.attrs[i]?.[1] ?? 0);
    }
    return values;
  }

  private tellStars(): void {
    const { id, star } = this;
    const rowAt = (at: number) => ConfigUtil.getRow('SPIRIT_EAT_FIG', `${id}_${at}`)?.attrs;
    const now = rowAt(star);
    const current = (this.config?.starAttrs ?? []).map(
      ([attr, value], i): AttrPair => [attr, (star === 0 ? value : 0) + (now?.[i]?.[1] ?? 0)],
    );
    this.starAttrText = textOf(star > 0 ? `当前${star}星：` : '当前：', current);
    this.nextStarAttrText = textOf(`${star + 1}星：`, rowAt(star + 1));
  }

  /** A hero of the line-up has none, or a lesser one; `strict` for one that is much less. */
  hasBetterSlot(strict: boolean): boolean {
    return Object.values(heroes().lineupHeroMap).some(({ spiritAnimalId: worn }) =>
      strict ? worn === 0 || worn < this.id - BETTER : worn < this.id,
    );
  }

  checkCanWear(): void {
    this.canWear = this.wornPosition === 0 && this.hasBetterSlot(true);
  }
}

const textOf = (label: string, attrs: readonly AttrPair[] = []): TextElement[] =>
  attrs.length > 0
    ? [{ text: label, style: { textColor: FRAME } }, ...ConfigUtil.attrPairText(attrs.flat())]
    : [];
