/**
 * The base of windows in which the player fills the places for fate stars, talismans or souls around a hero. One of them
 * is chosen: it stands large in the middle, and the pages are about it.
 */
import { heroes } from '#core/features';
import { UIUtil } from '#core/utils/UIUtil';
import type { FightHeroData } from '#game/model/hero/FightHeroData';
import type { WornCharm } from '#game/model/hero/WornCharm';
import { LineupView } from '#game/view/common/bases/LineupView';
import { HeroAnim } from '../HeroAnim.ts';
import type { SocketItem } from './SocketItem.ts';

type ChosenPart = Skin<'HeroFateSkin'>['chosenGrp'];

export abstract class SocketView<Charm extends WornCharm, Tab extends number> extends LineupView<
  FightHeroData,
  Tab
> {
  private readonly chosen: ChosenPart;
  /** Stands there while nothing is chosen. */
  private readonly figure = new HeroAnim();
  /** 0 while the hero wears nothing. It stays when another hero is chosen. */
  private selectedSlot = 0;

  constructor(skin: 'HeroFateSkin' | 'HeroWenSkin') {
    super(skin);
    const { chosenGrp, figureGrp } = this as unknown as Skin<'HeroFateSkin'>;
    this.chosen = chosenGrp;
    figureGrp.addChild(this.figure);
    const { replaceBtn, takeOffBtn } = this.chosen.buttonsGrp;
    UIUtil.onTap(replaceBtn, () => this.socket?.onReplace());
    UIUtil.onTap(takeOffBtn, () => this.socket?.onTakeOff());
  }

  /** Those that the window shows now, in their order. */
  protected abstract get sockets(): readonly SocketItem<Charm>[];

  /** When the window opens. */
  protected selectFirst(): void {
    this.selectedSlot = 0;
  }

  protected select(slot: number): void {
    this.selectedSlot = slot;
    if (this.hero) this.showHero(this.hero);
    this.refreshTabs();
  }

  private get socket(): SocketItem<Charm> | undefined {
    return this.sockets[this.selectedSlot - 1];
  }

  protected get charm(): Charm | undefined {
    return this.socket?.charm;
  }

  protected heroes(): readonly FightHeroData[] {
    return heroes().getLineupHeroes();
  }

  /** The choice stays on its slot while something is worn there; else it is the first that is filled. */
  protected showHero(hero: FightHeroData): void {
    for (const socket of this.sockets) socket.refresh(hero);
    if (!this.charm) this.selectedSlot = this.sockets.findIndex(({ charm }) => charm) + 1;
    for (const socket of this.sockets) socket.setSelected(socket === this.socket);
    this.markSlot(this.socket?.part ?? null);

    const { charm, chosen } = this;
    const { icon = '', name = hero.heroData.name, quality } = charm?.item ?? {};
    chosen.visible = charm !== undefined;
    this.figure.visible = !charm;
    if (!charm) this.figure.playFigure(hero.heroData.shownModelId, null, true);
    chosen.iconImg.source = icon;
    chosen.frameImg.source = UIUtil.qualityFrame(quality);
    const style = UIUtil.qualityStyle(quality ?? hero.heroData.quality);
    (this as unknown as Skin<'HeroFateSkin'>).nameLbl.elements = [{ text: name, style }];
  }

  /** Celebrates that the chosen one has grown. */
  protected shine(scale = 1): void {
    const { chosen } = this;
    UIUtil.playEffectClip(this, chosen, scale, true, chosen.width / 2, chosen.width / 2);
  }
}
