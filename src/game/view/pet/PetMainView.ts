/** The garden of the pet: ways to the pet itself and to the places where it is cared for, and what lies in the grass. */

import { MessageConst } from '#core/const/MessageConst';
import { carbon, maid, maidCtrl } from '#core/features';
import { keepFresh } from '#core/fresh';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { ask } from '#core/network/ask';
import { listen } from '#core/news';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { ArtConst } from '#data/const/ArtConst';
import { ServerConst } from '#data/const/ServerConst';
import { FrameClip, type Group, tween } from '#engine';
import { DungeonView } from '#game/view/common/bases/DungeonView';
import { asReceived } from '#rules/gains/journeyGains';
import { PICKUPS } from '#rules/petRules';
import { HeroAnim } from '../hero/HeroAnim.ts';
import { bob, breathe } from './motion.ts';
import { PET_FIGURE } from './petTexts.ts';

/**
 * Taps on the places of this garden open other windows, while taps on the spots in the grass pick
 * things up. Spots are kept by the view itself: refreshSpots lays them out once, and afterwards
 * matchSpots brings them in line with the count from maid(). A pickup empties its spot before the
 * server answers, and `waiting` holds back the matching until the last answer is in. What was
 * found is told apart from that, by tellFound, when its message comes.
 */
const RULE = 166;
const TURN = 5000;
/** The clips of the spots begin one after the other, within so many ms each. */
const LATER = 100;
const LEFT = { textColor: 0xff7e00 };
/** Of a red dot, from the corner of a place. */
const DOT = [40, 30] as const;

/** The windows that the places of the garden lead to. */
type Place = `PET_${'INFO' | 'TREE' | 'FOUNTAIN' | 'ALTAR' | 'GUARDIAN'}_VIEW`;

interface Spot {
  /** A row of the things that can lie there. */
  readonly id: number;
  /** It was picked up. */
  hasGet: boolean;
}

/**
 * Each thing gets one random key before the sort, so comparisons stay consistent. The sort works
 * on a fresh array and leaves the given list as it was.
 */
const shuffled = <Thing>(things: readonly Thing[]): Thing[] =>
  things
    .map(thing => ({ thing, order: Math.random() }))
    .sort((a, b) => a.order - b.order)
    .map(({ thing }) => thing);

export interface PetMainView extends Skin<'PetGardenSkin'> {}
export class PetMainView extends DungeonView {
  private readonly figure = new HeroAnim();
  /**
   * Parts, clips and spots belong together by index: number 2 of each is the same place in the
   * grass.
   */
  private readonly spotParts: readonly Skin<'PetGardenSkin'>['placesGrp']['spot1'][];
  private readonly clips: readonly FrameClip[];
  /**
   * Empty until the first refreshSpots. From then on the same objects stay, with only `hasGet`
   * changing, so things don't change places at every refresh.
   */
  private spots: Spot[] = [];
  /** Things that were picked up, of which the server has not told yet. */
  private waiting = 0;

  constructor() {
    super('PetGardenSkin', RULE, getText('MAID_RULE'));
    // The five spots are taken out by name; the rest, `places`, still holds the groups that lead
    // to windows.
    const { spot1, spot2, spot3, spot4, spot5, ...places } = this.placesGrp;
    this.spotParts = [spot1, spot2, spot3, spot4, spot5];
    this.clips = this.spotParts.map(({ clipGrp }) => clipGrp.addChild(new FrameClip()));
    places.petGrp.figureGrp.addChild(this.figure);
    const lead = (place: Group, view: Place) => UIUtil.onTapScale(place, () => GameGlobal.viewer.open(view));
    lead(places.petGrp, 'PET_INFO_VIEW');
    lead(places.treeGrp, 'PET_TREE_VIEW');
    lead(places.fountainGrp, 'PET_FOUNTAIN_VIEW');
    lead(places.altarGrp, 'PET_ALTAR_VIEW');
    lead(places.guardianGrp, 'PET_GUARDIAN_VIEW');
    for (const [i, part] of this.spotParts.entries()) UIUtil.onTap(part, () => this.pickUp(i));
    keepFresh(this, this.refreshSpots, this.refreshPlaces);
    listen(this, { [MessageConst.MAID_INTERACTION_BACK]: this.tellFound });
  }

  override onEnter(): void {
    const { altarGrp, fountainGrp, guardianGrp, petGrp, treeGrp } = this.placesGrp;
    bob(treeGrp.floatGrp, 20, 1000);
    bob(guardianGrp.floatGrp, 15, 800);
    bob(fountainGrp.floatGrp, 20, 900);
    breathe(altarGrp.floatGrp);
    tween(petGrp.ringImg, { loop: true }).to({ rotation: -360 }, TURN);
    this.figure.playFigure(PET_FIGURE, null, true);
    // Clips load in their own time, so playing starts from the callback. The wait is random but
    // grows with the index: spot 0 starts without one, spot 4 after less than 400 ms.
    for (const [i, clip] of this.clips.entries()) {
      Util.loadMovieClip(this, clip, ArtConst.PET_FIND_CLIP, () =>
        tween(clip)
          .wait(Math.random() * i * LATER)
          .call(() => this.playSpot(i)),
      );
    }
  }

  override onOpen(): void {
    this.refreshSpots();
    this.refreshPlaces();
  }

  override onExit(): void {
    this.figure.release();
    // The clips go but `spots` stays, so a later onOpen of the same view draws the same layout.
    for (const clip of this.clips) Util.removeMovieClip(clip);
  }

  private refreshPlaces(): void {
    const pet = maid();
    const { altarGrp, fountainGrp, guardianGrp, petGrp, treeGrp } = this.placesGrp;
    // A place with two things to raise, such as the pet with level and star, gets its dot as soon
    // as either is possible.
    const waits: readonly (readonly [Group, boolean])[] = [
      [petGrp, pet.canLevelUp() || pet.canStarUp()],
      [treeGrp, pet.hasTreeTimes()],
      [fountainGrp, pet.hasDayRewardToClaim()],
      [altarGrp, pet.canEquipLevelUp() || pet.canEquipStarUp()],
      [guardianGrp, pet.hasGuardianPoints()],
    ];
    for (const [place, isWaiting] of waits) UIUtil.setRedDot(place, isWaiting, ...DOT);
    petGrp.nameLbl.elements = [{ text: `灵宠 ${pet.level}级` }];
  }

  // ---- what lies in the grass

  private refreshSpots(): void {
    const { pickupsLeft } = maid();
    this.placesGrp.pickupsLbl.elements = [
      { text: `${getText('MAID_INTER_TIP1')} ` },
      { text: `${pickupsLeft}/${PICKUPS}`, style: LEFT },
    ];
    // Runs once for the view. With 2 pickups left, the first two entries are full and the others
    // picked; the shuffle after that spreads them over the grass. Each id is drawn separately, so
    // the same thing can lie in several spots, and an empty table gives id 0.
    if (this.spots.length === 0) {
      const ids = Object.keys(ConfigUtil.getTable('MAID_INTERACT_FIG') ?? {}).map(Number);
      const spots = Array.from({ length: PICKUPS }, (_, i) => ({
        id: shuffled(ids)[0] ?? 0,
        hasGet: i >= pickupsLeft,
      }));
      this.spots = shuffled(spots);
    }
    // While an answer is due, the spots are ahead of the server's count. Matching then would put a
    // thing back that was just picked up.
    if (this.waiting === 0) this.matchSpots(pickupsLeft);
    for (const [i, spot] of this.spots.entries()) this.drawSpot(i, spot);
  }

  /** As many spots are full as there are things left, also after a refusal, and when a new day has brought more. */
  private matchSpots(left: number): void {
    // `full` is counted before anything changes. With 3 full and 2 left, slice(2) empties the
    // third one.
    const full = this.spots.filter(({ hasGet }) => !hasGet);
    for (const spot of full.slice(left)) spot.hasGet = true;
    const picked = this.spots.filter(({ hasGet }) => hasGet);
    // With 1 full and 3 left, the first two picked spots are filled again, not necessarily those
    // picked last. Math.max matters when there are too many full ones: a negative end for slice
    // would count from the back and refill spots.
    for (const spot of picked.slice(0, Math.max(0, left - full.length))) spot.hasGet = false;
  }

  private drawSpot(index: number, { hasGet, id }: Spot): void {
    const part = this.spotParts[index];
    // There may be more spots than parts on the skin; those without a part are not drawn.
    if (!part) return;
    part.thingImg.source = UIUtil.itemIconPath(ConfigUtil.getRow('MAID_INTERACT_FIG', id)?.icon);
    part.thingImg.visible = part.clipGrp.visible = !hasGet;
    UIUtil.setGray(part, hasGet);
    this.playSpot(index);
  }

  /**
   * Called both when a clip has loaded and whenever its spot is drawn, as either can come first.
   * Without data it does nothing and leaves the start to the load callback.
   */
  private playSpot(index: number): void {
    const clip = this.clips[index];
    if (!clip?.data) return;
    // A clip that already plays is left alone, so a refresh doesn't throw it back to its first
    // frame.
    if (this.spots[index]?.hasGet) clip.stop();
    else if (!clip.playing) clip.play(ArtConst.ACTION.PLAY, -1);
  }

  private pickUp(index: number): void {
    const spot = this.spots[index];
    if (!spot || spot.hasGet) return;
    // Set before the request goes out, so a second tap on the same spot finds it picked and sends
    // nothing.
    spot.hasGet = true;
    // Answers come in the order of the requests.
    let before = this.waiting++;
    // Serves success and failure alike. The count must drop before refreshSpots, or the last
    // answer would still find `waiting` above 0 and the spots would not be matched.
    const end = () => {
      this.waiting--;
      this.refreshSpots();
    };
    ask(this, {
      send: () => maidCtrl().sendPickup(spot.id),
      answer: ServerConst.MESSAGE_ID.SC_MAID_INTERACTIONINFO,
      // `before` is the number of pickups still unanswered at the tap, and each answer takes one
      // off. With two ahead, the first answer sees 2, the second 1, and the third sees 0 and is
      // the one for this request.
      fits: () => before-- === 0,
      done: end,
      failed: end,
    });
  }

  private tellFound(): void {
    // The newest result is the last of the list. With no result, or no row for it, `gains` is an
    // empty list.
    const found = maid().pickupResults.at(-1);
    const { tips } = GameGlobal;
    const stage = carbon().getCurrentStageId();
    const rewards = found && ConfigUtil.getRow('MAID_REWARD_FIG', found.id)?.rewards;
    const gains = rewards?.map(goods => asReceived(ConfigUtil.getRow, stage, goods)) ?? [];
    // Money has been told of as it came.
    tips.leaveGains(gains.map(([item]) => item));
    tips.showRewards(gains);
  }
}
