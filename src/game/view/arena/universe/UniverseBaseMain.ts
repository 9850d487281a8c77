/** The sky of the universe and the islands in it, which the player's hub and that of an invader share. */
import { BaseView } from '#core/base/BaseView';
import { player } from '#core/features';
import { keepFresh } from '#core/fresh';
import { GameGlobal } from '#core/GameGlobal';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { Util } from '#core/utils/Util';
import { setShown } from '#core/utils/ui/setShown';
import { ArtConst } from '#data/const/ArtConst';
import { type DisplayNode, FrameClip, stopTweens, tween } from '#engine';
import { moveBetweenBars } from '#game/view/main/barInsets';
import { centreName, centrePicture } from '../invasion/centres.ts';
import { realms } from './realms.ts';

/**
 * A coordinate that is left out is not moved by that leg. The time is in milliseconds.
 */
type Leg = readonly [place: { readonly x?: number; readonly y?: number }, time: number];

/** Of the four lights of the sky. */
const CLIP_SCALES = [1.6, 1.74, 1.74, 2];
const ENOUGH = 0xffe5b4;
const SHORT = 0xff4e4e;

export interface UniverseBaseMain extends Skin<'UniverseMainSkin'> {}
export class UniverseBaseMain extends BaseView {
  override hasMask = false;

  /**
   * Filled by `lightSky` and emptied by `onExit`; it stays empty in simple mode.
   */
  protected backgroundClips: FrameClip[] = [];

  constructor() {
    super();
    this.skinName = 'UniverseMainSkin';
    this.blinkMarker.visible = false;
    keepFresh(this, this.showNeeds);
  }

  /** Tells an invader where he is. */
  protected get blinkMarker() {
    return this.blinkImg;
  }

  /** The ways to the maps, in their order. */
  protected get islands() {
    // The order has to match that of `realms`: `showNeeds` here and the buttons of UniverseMainWin
    // pair the two by index alone.
    return [this.pieceGrp3, this.pieceGrp2, this.pieceGrp10];
  }

  /** What must be owned to be let in. */
  protected showNeeds(): void {
    for (const [i, { mapId }] of realms.entries()) {
      const island = this.islands[i];
      // A map without a row or without such a demand gets item 0 and count 0: its label stays
      // empty, and the colour is ENOUGH, as 0 >= 0.
      const [item, count] = ConfigUtil.getRow('UNIVERSE_CONDITION_FIG', mapId)?.holding ?? [0, 0];
      // `realms` may be longer than the list of islands; what has no island is passed over.
      if (!island) continue;
      const owned = item ? player().getResourceAmount(item) : 0;
      const name = ConfigUtil.getItem(item)?.name ?? '';
      island.needLbl.text = item
        ? `${name} ${Util.formatDecimalUnits(owned)}/${Util.formatUnitsB(count)}`
        : '';
      // Owning exactly the count is enough: with 5 needed, 5 gives ENOUGH and 4 gives SHORT.
      island.needLbl.color = owned >= count ? ENOUGH : SHORT;
    }
  }

  protected showCentre(centre: number): void {
    const { centreGrp } = this.topGrp;
    // The name itself serves as the condition for showing the group, so there is no separate check
    // whether the centre is known.
    setShown(centreGrp, centreName(centre));
    centreGrp.nameLbl.text = centreName(centre);
    centreGrp.iconImg.source = centrePicture(centre);
  }

  override applySafeArea(): void {
    moveBetweenBars([this.topGrp], [this.bottomGrp]);
  }

  override onEnter(): void {
    this.fitStage();
    this.startBackground();
  }

  override onExit(): void {
    // The clips are made anew on each entry, and `lightSky` replaces the list without looking at
    // the old one, so they have to be taken away here or they would pile up in their holders.
    for (const clip of this.backgroundClips) Util.removeMovieClip(clip);
    this.backgroundClips = [];
  }

  private startBackground(): void {
    // Simple mode does without the light clips only; the pieces float all the same.
    if (!GameGlobal.settings.simpleMode) this.lightSky();
    for (const [piece, legs] of this.floatLoops()) {
      // `onExit` leaves these tweens alone, so those of an earlier entry are stopped first.
      // Otherwise two loops would pull at the same piece.
      stopTweens(piece);
      const float = tween(piece, { loop: true });
      // Each call adds a leg to the same tween, so the legs run one after another before the loop
      // begins again.
      for (const [place, time] of legs) float.to(place, time);
    }
  }

  private lightSky(): void {
    const holders = [this.clipGrp1, this.clipGrp2, this.clipGrp3, this.clipGrp4];
    this.backgroundClips = holders.map((holder, i) => {
      const clip = holder.addChild(new FrameClip());
      clip.scaleX = clip.scaleY = CLIP_SCALES[i] ?? 1;
      // The clip is in its holder at once but can play only when its data has come, hence the
      // callback. The names end in 1 to 4, while the index runs from 0 to 3.
      Util.loadMovieClip(this, clip, `${ArtConst.UNIVERSE_CLIP}${i + 1}`, () =>
        clip.play(ArtConst.ACTION.PLAY, -1),
      );
      return clip;
    });
  }

  /** Each of them drifts a little, in its own time. */
  private floatLoops(): readonly (readonly [piece: DisplayNode, legs: readonly Leg[]])[] {
    // The values are absolute places in the skin, so moving a piece there means changing its legs
    // here too. pieceGrp2 swings 10 to each side of 661: its middle leg covers 20 in 4200 ms, the
    // last one 10 in 2100 ms, which keeps the pace even.
    return [
      [this.pieceImg1, drift({ y: 122 }, { y: 132 }, 1500)],
      [this.pieceGrp3, drift({ y: 339 }, { y: 344 }, 2000)],
      [
        this.pieceGrp2,
        [
          [{ y: 651 }, 2100],
          [{ y: 671 }, 4200],
          [{ y: 661 }, 2100],
        ],
      ],
      [this.pieceImg4, drift({ x: 96, y: 1129 }, { x: 86, y: 1139 }, 1500)],
      [this.pieceImg5, drift({ x: 65, y: 349 }, { x: 58, y: 342 }, 1500)],
      [this.pieceImg6, drift({ x: 592 }, { x: 602 }, 1200)],
      [this.pieceImg7, drift({ x: 572, y: 618 }, { x: 580, y: 610 }, 1800)],
      [this.pieceImg8, drift({ y: 1050 }, { y: 1040 }, 1800)],
      [this.pieceGrp9, drift({ y: 918 }, { y: 912 }, 1300)],
      [this.pieceGrp10, drift({ y: 579 }, { y: 584 }, 1300)],
    ];
  }
}

/**
 * There and back in equal times, so a time of 1500 makes a round of 3000 ms. Though it stands
 * below the class, it is ready in time, because `floatLoops` runs only when a view is entered.
 */
const drift = (to: Leg[0], back: Leg[0], time: number): readonly Leg[] => [
  [to, time],
  [back, time],
];
