/**
 * The base of windows in which the player fills the places for fate stars, talismans or souls around a hero. One of them
 * is chosen: it stands large in the middle, and the pages are about it.
 */
import { heroes } from '#core/features';
import { UIUtil } from '#core/utils/UIUtil';
import type { DisplayNode } from '#engine';
import type { FightHeroData } from '#game/model/hero/FightHeroData';
import type { WornCharm } from '#game/model/hero/worn/WornCharm';
import { LineupView } from '#game/view/common/bases/LineupView';
import { HeroAnim } from '../HeroAnim.ts';
import type { SocketItem } from './SocketItem.ts';

type ChosenPart = Skin<'HeroFateSkin'>['chosenGrp'];

export abstract class SocketView<Charm extends WornCharm, Tab extends number> extends LineupView<
  FightHeroData,
  Tab
> {
  private readonly middle: ChosenPart;
  /** Stands there while nothing is chosen. */
  private readonly figure = new HeroAnim();
  /** 0 while the hero wears nothing. It stays when another hero is chosen. */
  private selectedSlot = 0;

  constructor(skin: 'HeroFateSkin' | 'HeroWenSkin') {
    super(skin);
    const { chosenGrp, figureGrp } = this as unknown as Skin<'HeroFateSkin'>;
    this.middle = chosenGrp;
    figureGrp.addChild(this.figure);
    const { replaceBtn, takeOffBtn } = this.middle.buttonsGrp;
    UIUtil.onTap(replaceBtn, () => this.socket?.onReplace());
    UIUtil.onTap(takeOffBtn, () => this.socket?.onTakeOff());
  }

  /** Those that the window shows now, in their order. */
  protected abstract get sockets(): readonly SocketItem<Charm>[];

  /**
   * A free place that can be filled, of the chosen hero or of another one; else whatever the page offers. Who has nothing for it
   * yet learns there where it is found.
   */
  override findHandPart(): DisplayNode | null | undefined {
    const freeOf = (hero: FightHeroData) => this.sockets.find(socket => socket.canFill(hero));
    const free = this.chosen && freeOf(this.chosen);
    const part = free ? free.part : (this.cellOf(freeOf) ?? super.findHandPart());
    if (part !== undefined || this.sockets.some(({ charm }) => charm)) return part;
    return this.sockets.find(({ isLocked }) => !isLocked)?.part;
  }

  /** When the window opens. */
  protected selectFirst(): void {
    this.selectedSlot = 0;
  }

  protected select(slot: number): void {
    this.selectedSlot = slot;
    if (this.chosen) this.showChosen(this.chosen);
    this.refreshTabs();
  }

  private get socket(): SocketItem<Charm> | undefined {
    return this.sockets[this.selectedSlot - 1];
  }

  protected get charm(): Charm | undefined {
    return this.socket?.charm;
  }

  protected entries(): readonly FightHeroData[] {
    return heroes().getLineupHeroes();
  }

  /** The choice stays on its slot while something is worn there; else it is the first that is filled. */
  protected showChosen(hero: FightHeroData): void {
    for (const socket of this.sockets) socket.refresh(hero);
    if (!this.charm) this.selectedSlot = this.sockets.findIndex(({ charm }) => charm) + 1;
    for (const socket of this.sockets) socket.setSelected(socket === this.socket);
    this.markSlot(this.socket?.part ?? null);

    const { charm, middle } = this;
    const { icon = '', name = '', quality } = charm?.item ?? {};
    middle.visible = charm !== undefined;
    this.figure.visible = !charm;
    if (!charm) this.figure.playFigure(hero.heroData.shownModelId, null, true);
    middle.iconImg.source = icon;
    const { nameLbl } = this as unknown as Skin<'HeroFateSkin'>;
    nameLbl.elements = [{ text: name, style: UIUtil.qualityStyle(quality) }];
  }

  /** Celebrates that the chosen one has grown. */
  protected shine(scale = 1): void {
    UIUtil.celebrate(this.middle, scale);
  }
}
