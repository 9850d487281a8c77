/** A post of the garrison: locked, free for a hero, or with the one who stands there. */
import { house, houseCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { codeText, getText } from '#core/getText';
import { UIUtil } from '#core/utils/UIUtil';
import type { ZhanZhenHeroData } from '#game/model/build/ZhanZhenHeroData';
import type { PickEntry } from '../../hero/picks/HeroPickCell.ts';
import { levelTitle } from '../../per/levelTitle.ts';

/** The code for an empty list. */
export const NOBODY_TO_STAY = 4193;

/**
 * Two fields carry the state of a post, `isOpen` and `record`. `refresh` sets both from the level
 * and the house model, and a tap decides by them: a record opens the hero's view, an open post
 * without one starts the pick, and a locked post does nothing.
 */
export class ShangZhenItem {
  readonly part: Skin<'ShangZhenSkin'>['groundScroller']['postGrp']['post1'];
  /** From 1. */
  private readonly pos: number;
  /**
   * Stays false until the first `refresh`, so an earlier tap has no effect.
   */
  private isOpen = false;
  private record: ZhanZhenHeroData | undefined;

  constructor(part: ShangZhenItem['part'], pos: number) {
    this.part = part;
    this.pos = pos;
    UIUtil.onTap(part, this.onHeadTap, this);
  }

  get isFree(): boolean {
    return this.isOpen && !this.record;
  }

  /** As many posts are open as the garrison has levels. */
  refresh(level: number): void {
    const { addImg, headGrp, lockImg, ringImg, textLbl } = this.part;
    // At level 2, posts 1 and 2 are open; post 3 shows the lock and names level 3.
    this.isOpen = this.pos <= level;
    // A locked post drops its record, which also keeps a tap from opening the hero view.
    this.record = this.isOpen ? house().heroes.find(({ pos }) => pos === this.pos) : undefined;
    const hero = this.record?.hero?.heroData;
    lockImg.visible = !this.isOpen;
    // Reads `isOpen` and `record` through `isFree`, so it has to come after both are set.
    addImg.visible = this.isFree;
    headGrp.visible = ringImg.visible = hero !== undefined;
    textLbl.text = this.isOpen
      ? hero
        ? `${hero.name} ${levelTitle(hero.level)}`
        : ''
      : getText('OPEN_LEVEL', this.pos);
    headGrp.headImg.source = hero ? UIUtil.itemIconPath(hero.iconPath) : '';
    ringImg.source = hero ? `post_ring_${hero.quality}_png` : '';
    UIUtil.setRedDot(this.part, this.isFree && house().garrisonCandidates().length > 0, 6, 14);
  }

  private onHeadTap(): void {
    if (this.record) GameGlobal.viewer.open('SHANG_ZHEN_HERO_VIEW', this.pos);
    else if (this.isOpen) this.onPickHero();
  }

  private onPickHero(): void {
    const candidates = house().garrisonCandidates();
    // Warns instead of opening an empty picker.
    if (candidates.length === 0) {
      GameGlobal.tips.warn(codeText(NOBODY_TO_STAY));
      return;
    }
    const options = { pos: this.pos, showAttr: true };
    GameGlobal.viewer.open('HERO_SELECT_SCROLLER', candidates, this.onHeroPicked, this, options);
  }

  private onHeroPicked({ data }: PickEntry): void {
    // Sends the request and leaves the part alone; the new hero appears with the next `refresh`.
    houseCtrl().placeGarrisonHero(data.instanceId, this.pos);
  }
}
