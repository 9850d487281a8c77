/** The heroes of the garrison, one at a time: they grow as those of the line-up do, wear gear, and can be relieved. */

import { BaseView } from '#core/base/BaseView';
import { house, houseCtrl } from '#core/features';
import { keepFresh } from '#core/fresh';
import { GameGlobal } from '#core/GameGlobal';
import { codeText } from '#core/getText';
import { ask } from '#core/network/ask';
import { UIUtil } from '#core/utils/UIUtil';
import { CommonConst } from '#data/const/CommonConst';
import { ServerConst } from '#data/const/ServerConst';
import type { Button } from '#engine';
import type { ZhanZhenHeroData } from '#game/model/build/ZhanZhenHeroData';
import { unless } from '#game/model/common/Barrier';
import type { FightHeroData } from '#game/model/hero/FightHeroData';
import type { GrowthField } from '#game/model/hero/HeroData';
import { keepBarrier } from '#game/view/common/parts/showBarrier';
import { GEAR_KIND } from '#rules/growth/itemGrowth';
import { awakeningResetPrice } from '../../hero/awakeningReset.ts';
import { HeroEquipExItem } from '../../hero/gear/HeroEquipExItem.ts';
import { HeroAnim } from '../../hero/HeroAnim.ts';
import type { GrowthHost } from '../../hero/heroWin/GrowthHost.ts';
import { GrowthPages } from '../../hero/heroWin/GrowthPages.ts';
import { HeroItemRenderer } from '../../hero/picks/HeroItemRenderer.ts';
import type { PickEntry } from '../../hero/picks/HeroPickCell.ts';
import { standBetweenBars } from '../../main/barInsets.ts';
import { showBreaks } from '../../per/showStars.ts';
import { NOBODY_TO_STAY } from './ShangZhenItem.ts';

/**
 * Shows one garrison hero at a time and sends the requests that raise, replace or remove him. The
 * shared state is `place`, a post number: `record` and `selectedHero` are worked out from it and
 * the house model on each reading, so they follow whatever the model holds now. Opening or
 * choosing sets `place` first and then calls `refresh`, which redraws the list, the figure with
 * its gear, and the page bar. `keepFresh` is given the same `refresh`.
 */
const { SC_ZHANZHEN_HEROLIST_DATA } = ServerConst.MESSAGE_ID;

/** Numbers of the steps in the request. */
const STEPS: Record<GrowthField, number> = { star: 1, breakLevel: 2, level: 3, awakeningStage: 5 };
const BEGIN_ANEW = 6;

const EFFECT_SCALE = 2.5;
const WAIST = -200;

export interface ShangZhenHeroView extends Skin<'ShangZhenHeroSkin'> {}
export class ShangZhenHeroView extends BaseView implements GrowthHost {
  override hasMask = false;
  readonly buysOnly = true;

  /** Of the chosen hero. Nobody is there for a moment when another one takes over. */
  private place = 0;
  /**
   * Belongs to this view: added to the skin once in the constructor, released in `onExit`.
   */
  private readonly figure = new HeroAnim();
  private readonly pages: GrowthPages;
  private readonly gear: readonly HeroEquipExItem[];

  constructor() {
    super();
    this.skinName = 'ShangZhenHeroSkin';
    this.heroList.itemRenderer = HeroItemRenderer;
    this.heroGrp.figureGrp.addChild(this.figure);
    this.pages = new GrowthPages(this);
    const { artifactSlot, infoBtn, mountSlot, removeBtn, replaceBtn, shareBtn } = this.heroGrp;
    const { ZHANZHENG } = CommonConst.MODE;
    this.gear = [
      new HeroEquipExItem(artifactSlot, GEAR_KIND.ARTIFACT, ZHANZHENG),
      new HeroEquipExItem(mountSlot, GEAR_KIND.MOUNT, ZHANZHENG),
    ];
    for (const slot of this.gear) slot.setHighlight(true);
    const { viewer } = GameGlobal;
    UIUtil.onChange(this.heroList, this.onHeroSelected, this);
    // An arrow function, so the hero is read at the tap and not when the view is built.
    UIUtil.onTap(shareBtn, () => viewer.open('SHANG_ZHEN_HERO_ATTRS_VIEW', this.selectedHero));
    UIUtil.onTap(infoBtn, () => viewer.open('HERO_INFO_DETAIL_VIEW', this.selectedHero));
    UIUtil.onTap(replaceBtn, this.onReplaceTap, this);
    // Rests on the same candidate list that `onReplaceTap` offers in its picker.
    keepBarrier(replaceBtn, () => unless(house().garrisonCandidates().length > 0, codeText(NOBODY_TO_STAY)));
    UIUtil.onTap(removeBtn, this.onRemoveTap, this);
    keepFresh(this, this.refresh);
  }

  override applySafeArea(): void {
    standBetweenBars(this);
  }

  /**
   * Posts count from 1, so the default of 0 matches none of them and `record` falls back to the
   * first hero.
   */
  override onOpen(slot = 0): void {
    this.place = slot;
    this.refresh();
  }

  override onExit(): void {
    this.figure.release();
  }

  private get records(): readonly ZhanZhenHeroData[] {
    // Copied before sorting, because `sort` works in place and would reorder the model's own
    // array.
    return [...house().heroes].sort((a, b) => a.pos - b.pos);
  }

  /** An empty place leaves the choice to the first one. */
  private get record(): ZhanZhenHeroData | undefined {
    const { records } = this;
    return records.find(({ pos }) => pos === this.place) ?? records[0];
  }

  get selectedHero(): FightHeroData | undefined {
    return this.record?.hero;
  }

  private onHeroSelected(): void {
    // `record` compares this with `pos`, so the hero's position has to be the number of his post.
    this.place = (this.heroList.selectedItem as FightHeroData | undefined)?.lineupPosition ?? 0;
    this.refresh();
  }

  private refresh(): void {
    const { records, selectedHero } = this;
    // Records without a hero drop out, so an index in this list need not be an index in `records`.
    const all = records.flatMap(({ hero }) => hero ?? []);
    this.heroList.items = all;
    // Looked up by hero, not by post: with posts 1, 2 and 4 taken, post 4 has index 2. The same
    // objects must be in the list, as `indexOf` compares identity.
    this.heroList.selectedIndex = selectedHero ? all.indexOf(selectedHero) : 0;
    this.heroGrp.visible = all.length > 0;
    this.refreshFigure();
    this.pages.refreshPageBar();
  }

  private refreshFigure(): void {
    const hero = this.selectedHero?.heroData;
    // With nobody chosen the old figure stays as it is; when the garrison is empty, `refresh` has
    // already hidden its group.
    if (!hero) return;
    const { nameLbl, starGrp, typeImg } = this.heroGrp;
    this.figure.playFigure(hero.modelId, null, true);
    nameLbl.elements = [
      { text: hero.name, style: UIUtil.qualityStyle(hero.quality) },
      { text: ` ${hero.level}级` },
    ];
    typeImg.source = hero.config ? `hero_type_${hero.config.category}_png` : '';
    showBreaks(starGrp, hero.breakLevel);
    for (const slot of this.gear) slot.refresh(this.selectedHero);
  }

  // ---- growing

  grow(hero: FightHeroData, field: GrowthField, button: Button, used = 0): void {
    // Taken from the hero before sending, so a change of selection does not redirect the request.
    const { id, lineupPosition } = hero;
    ask(this, {
      send: () => houseCtrl().garrisonHeroAction(id, lineupPosition, used, STEPS[field]),
      answer: SC_ZHANZHEN_HEROLIST_DATA,
      // Looks the hero up by id again, so the value is the model's current one. For `level`, step
      // 3 is sent and the hero's level is watched.
      grows: () => house().garrisonHeroById(id)?.hero?.heroData[field],
      button,
      done: () => {
        // The answer may come after another hero was chosen; the effect would then play on the
        // wrong figure.
        if (id === this.selectedHero?.id)
          UIUtil.celebrateIn(this.heroGrp.figureGrp, { scale: EFFECT_SCALE, y: WAIST });
      },
    });
  }

  resetAwakening({ awakeningLayers, id, lineupPosition }: FightHeroData): void {
    // Priced by the first number of the first awakening layer; without layers or a price, 0 is
    // shown. The request waits for the player's consent in the dialog.
    const price = awakeningResetPrice(awakeningLayers[0]?.[0]) ?? 0;
    GameGlobal.viewer.open('ALERT_UI', `花费${price}仙玉重置觉醒，材料全部返还，确定吗？`, () =>
      houseCtrl().garrisonHeroAction(id, lineupPosition, null, BEGIN_ANEW),
    );
  }

  // ---- coming and going

  private onRemoveTap(): void {
    const { record } = this;
    if (!record) return;
    // Once the model has lost this record, `place` points at an empty post, and the next refresh
    // shows the first hero left.
    ask(this, {
      send: () => houseCtrl().removeGarrisonHero(record.id, record.pos),
      answer: SC_ZHANZHEN_HEROLIST_DATA,
      button: this.heroGrp.removeBtn,
    });
  }

  private onReplaceTap(): void {
    const { record } = this;
    if (!record) return;
    const candidates = house().garrisonCandidates();
    const options = { pos: record.pos, showAttr: true };
    // Uses the record captured at the tap, so both requests concern the post for which the picker
    // was opened, whatever is selected by then.
    const replace = ({ data }: PickEntry) => {
      // Sent first to free the post; the new hero is then placed at the same position.
      houseCtrl().removeGarrisonHero(record.id, record.pos);
      houseCtrl().placeGarrisonHero(data.instanceId, record.pos);
    };
    GameGlobal.viewer.open('HERO_SELECT_SCROLLER', candidates, replace, this, options);
  }
}
