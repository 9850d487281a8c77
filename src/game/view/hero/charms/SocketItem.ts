/**
 * One of the places for fate stars, talismans or souls beside a hero, on a part of a skin that is made of the piece
 * `SocketSlot`. An empty one offers what the bag has for it; a filled one is chosen, and tells more at the next tap.
 */

import { BaseClass } from '#core/base/BaseClass';
import { common, items } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { codeText, getText } from '#core/getText';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { fitWidth } from '#core/utils/ui/fitWidth';
import type { FeatureId } from '#data/const/SystemConst';
import type { FightHeroData } from '#game/model/hero/FightHeroData';
import type { WornCharm } from '#game/model/hero/worn/WornCharm';
import { wornAt } from '#game/model/hero/worn/wornPlace';
import type { Choice } from '#game/model/package/ChoiceState';
import { Shine } from '../Shine.ts';

type SocketPart = Skin<'HeroFateSkin'>['slot1'];

/** What the bag has for a slot. `position` is 100 × the place of a hero who wears it + slot. */
export interface SocketChoice extends Choice {
  readonly isUsed?: boolean;
  readonly position?: number;
}

export interface SocketKind {
  /** A picture of what belongs there. */
  readonly place: string;
  readonly picker: 'FATE_STAR_SCROLLER' | 'MAGIC_SELECT_SCROLLER' | 'SOUL_SELECTSCROLLER';
  /** Code of the text for an empty list. */
  readonly nothing: number;
  /** Opens all of them at once. */
  readonly feature?: FeatureId;
  /** Of the items that belong there. */
  readonly type: number;
  readonly subType?: number;
}

export abstract class SocketItem<Charm extends WornCharm = WornCharm> extends BaseClass {
  readonly part: SocketPart;
  readonly slot: number;
  protected hero: FightHeroData | undefined;
  private readonly onSelect: () => void;
  private readonly shine: Shine;
  private isSelected = false;

  constructor(part: SocketPart, slot: number, onSelect: () => void) {
    super();
    this.part = part;
    this.slot = slot;
    this.onSelect = onSelect;
    this.shine = new Shine(part.effectGrp);
    UIUtil.onTap(part, this.onIconTap, this);
  }

  destroy(): void {
    this.shine.stop();
  }

  // ---- what each kind says

  protected abstract readonly kind: SocketKind;
  protected abstract wornBy(hero: FightHeroData): Charm | undefined;
  /** What the slot waits for; empty once it is open. */
  protected lockText(_hero: FightHeroData): string {
    const { feature } = this.kind;
    return feature === undefined || common().isSystemOpen(feature) ? '' : getText('UN_LOCK');
  }
  protected tellLock(_hero: FightHeroData): void {
    if (this.kind.feature !== undefined) common().isSystemOpen(this.kind.feature, true);
  }
  /** `replaced` makes room for others of its type. */
  protected abstract candidates(hero: FightHeroData, replaced?: Charm): readonly SocketChoice[];
  protected abstract canImprove(charm: Charm, hero: FightHeroData): boolean;
  protected abstract wear(uid: number, key: number): void;
  protected abstract takeOff(uid: number, key: number): void;
  protected move(_from: number, _to: number): void {}
  protected showDetails(_charm: Charm): void {}
  protected fusedIn(_charm: Charm): number {
    return 0;
  }
  protected get emptyText(): string {
    return '空';
  }
  /** The bag has nothing for it. */
  protected tellNothing(): void {
    GameGlobal.tips.warn(codeText(this.kind.nothing));
  }

  // ---- what it shows

  get charm(): Charm | undefined {
    return this.hero && this.wornBy(this.hero);
  }

  get isLocked(): boolean {
    return this.hero !== undefined && this.lockText(this.hero) !== '';
  }

  /** The hero has room there, and the bag has something for it. */
  canFill(hero: FightHeroData): boolean {
    return !this.wornBy(hero) && !this.lockText(hero) && this.candidates(hero).length > 0;
  }

  refresh(hero: FightHeroData): void {
    this.hero = hero;
    const { charm, part } = this;
    const { frameImg, fusedImg, iconImg, lockImg, nameLbl, placeImg } = part;
    const lock = this.lockText(hero);
    const { icon = '', name = '', quality = 0 } = charm?.item ?? {};
    frameImg.source = charm ? UIUtil.qualityFrame(quality) : '';
    iconImg.source = icon;
    placeImg.source = this.kind.place;
    placeImg.visible = !charm && !lock;
    lockImg.visible = lock !== '';
    nameLbl.elements = [{ text: lock || (charm ? name : this.emptyText) }];
    fitWidth(nameLbl, part.width);

    const fused = charm ? this.fusedIn(charm) : 0;
    fusedImg.source = fused ? UIUtil.itemIconPath(ConfigUtil.getItem(fused)?.icon) : '';
    if (charm?.item.isAboveQuality6()) this.shine.start();
    else this.shine.stop();
    const waits = !lock && (charm ? this.canImprove(charm, hero) : this.candidates(hero).length > 0);
    UIUtil.setRedDot(part, waits);
  }

  setSelected(on: boolean): void {
    this.isSelected = on;
  }

  // ---- taps

  private onIconTap(): void {
    const { charm, hero } = this;
    if (!hero) return;
    if (charm) {
      if (this.isSelected) this.showDetails(charm);
      else this.onSelect();
    } else if (this.lockText(hero)) this.tellLock(hero);
    else this.offer(hero);
  }

  private offer(hero: FightHeroData, replaced?: Charm): void {
    const { picker, subType, type } = this.kind;
    const choices = this.candidates(hero, replaced);
    if (choices.length === 0) {
      this.tellNothing();
      if (!replaced) items().showKindSource(type, subType);
    } else GameGlobal.viewer.open(picker, choices, this.slot, this.onPicked, this);
  }

  /** For the button below what is chosen. */
  onReplace(): void {
    const { charm, hero } = this;
    if (charm && hero) this.offer(hero, charm);
  }

  onTakeOff(): void {
    const { charm } = this;
    if (charm) this.takeOff(charm.item.uid, charm.lineupPosition);
  }

  onPicked({ data, isUsed, position = 0 }: SocketChoice, slot: number): void {
    if (!this.hero) return;
    const key = wornAt(this.hero.lineupPosition, slot);
    if (isUsed) this.move(position, key);
    else this.wear(data.uid, key);
  }
}

/** Without one of a type, of which the hero may wear a second one then. */
export function without(types: readonly number[], type: number | undefined): number[] {
  const i = types.indexOf(type ?? -1);
  return types.filter((_, at) => at !== i);
}
