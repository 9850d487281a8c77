/** The best three of the last contest, whom players can like. It comes by itself once a day after the final. */

import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import { arena, arenaCtrl, player, playerCtrl } from '#core/features';
import { keepFresh } from '#core/fresh';
import { listen } from '#core/news';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { LocalDataUtil } from '#core/utils/LocalDataUtil';
import { ToolUtil } from '#core/utils/ToolUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { ON_PAPER } from '#data/const/colours';
import { PARAMETER } from '#data/const/parameters';
import { addDays, dateOf, weekdayOf } from '#data/const/time';
import { tween } from '#engine';
import type { CrossMatchData } from '#game/model/arena/records';
import { unless } from '#game/model/common/Barrier';
import type { RoleCard } from '#game/model/PlayerModel';
import type { Reply } from '#game/model/Reply';
import { keepBarrier } from '#game/view/common/parts/showBarrier';
import { RoleStand } from '../../common/parts/RoleStand.ts';

/**
 * Shows three winners with their stands, like buttons and counts of likes, together with the
 * contest's date and the likes left today. showPodium() picks the winners from the match players
 * into podium, and the other methods find a winner there by index or by role. A tap sends a
 * request through like(); the new count comes back as news to onLiked(), which writes it and plays
 * the thumb's animation. A role card brings the likes of its winner through onRoleCard().
 */
const NO_LIKES_LEFT = '今日点赞次数已用完';
const BRACKET = 1;
const COLOR = { DATE: 0x65ff7e, LEFT: 0xa34a0e, NONE: ON_PAPER.short, LIKED: 0xfffb8e, PLAIN: 0xffffff };
/** Points by which the number grows. */
const LARGER = 10;

/**
 * Merges with the class of the same name, so that the parts of the skin are typed as members of
 * the view.
 */
export interface ArenaCrossTopThreeView extends Skin<'ArenaCrossTopThreeSkin'> {}
export class ArenaCrossTopThreeView extends BaseView {
  private readonly stands: readonly RoleStand[];
  /** By place, from 0. */
  private podium: readonly (CrossMatchData | undefined)[] = [];
  /**
   * True while the thumb moves after a reply; like() ignores taps until the animation has ended.
   */
  private likeBusy = false;

  constructor() {
    super();
    this.skinName = 'ArenaCrossTopThreeSkin';
    this.stands = this.places.map(({ standGrp }) => new RoleStand(standGrp));
    for (const [i, { likeBtn }] of this.places.entries()) {
      UIUtil.onTap(likeBtn, () => this.like(i));
      keepBarrier(likeBtn, () => unless(player().likeTimes > 0, NO_LIKES_LEFT));
    }
    UIUtil.onChange(this.hideBox, this.onHideChange, this);
    keepFresh(this, this.showDate, this.showPodium, this.showLikesLeft);
    listen(this, {
      [MessageConst.PLAYER_SPECIA_UPDATE]: this.onRoleCard,
      [MessageConst.PLAYER_LIKE_UPDATE]: this.onLiked,
    });
  }

  /**
   * In order of place. The index is shared with stands and podium, so the winner is at 0 in all
   * three.
   */
  private get places() {
    return [this.placeGrp1, this.placeGrp2, this.placeGrp3];
  }

  override onOpen(): void {
    arenaCtrl().requestCrossTopThree();
    this.showDate();
    this.showPodium();
    this.showLikesLeft();
  }

  /** Of the Sunday on which the last contest was decided. */
  private showDate(): void {
    const now = Util.serverNow();
    // Goes back to the latest Sunday: weekday 3 takes off three days, while 7 becomes 0 and leaves
    // a Sunday as it is.
    const [year, month, day] = dateOf(addDays(now, -(weekdayOf(now) % 7)));
    const date = `${year}年${month}月${day}日`;
    this.dateLbl.elements = [{ text: '本届争霸　' }, { text: date, style: { textColor: COLOR.DATE } }];
  }

  private showLikesLeft(): void {
    const { likeTimes } = player();
    this.timesLbl.elements = [
      { text: '今日剩余点赞　' },
      { text: String(likeTimes), style: { textColor: likeTimes > 0 ? COLOR.LEFT : COLOR.NONE } },
      { text: `/${ConfigUtil.getParam(PARAMETER.LIKES_A_DAY, 0)}`, style: { textColor: COLOR.LEFT } },
    ];
  }

  private showPodium(): void {
    const players = arena().crossMatchPlayers.filter(({ group }) => group === BRACKET);
    // A rank that nobody holds stays in the list as undefined, so that the later ones keep their
    // index.
    this.podium = [1, 2, 3].map(place => players.find(({ rank }) => rank === place));
    for (const [i, { likeBtn, likesGrp }] of this.places.entries()) {
      const winner = this.podium[i];
      likeBtn.visible = likesGrp.visible = winner !== undefined;
      const server = Number(ToolUtil.serverPart(winner?.name));
      this.stands[i]?.show(winner && { role: winner.roleId, server, name: winner.name });
    }
  }

  /**
   * Gives −1 for a role that is not on the podium. The callers use it as an index into places, get
   * undefined and so touch no part.
   */
  private placeOfRole(role: number): number {
    return this.podium.findIndex(winner => winner?.roleId === role);
  }

  private onRoleCard({ rid = 0 }: Partial<RoleCard>): void {
    player().showRole(rid, { likes: this.places[this.placeOfRole(rid)]?.likesGrp.likesLbl });
  }

  private like(index: number): void {
    const winner = this.podium[index];
    // Without a winner at this place there is nobody to send the like to.
    if (this.likeBusy || !winner) return;
    playerCtrl().likeRole(winner.roleId, Number(ToolUtil.serverPart(winner.name)));
  }

  private onLiked({ like_count, rid }: Reply<'SC_UPVOTE_BACK'>): void {
    const part = this.places[this.placeOfRole(rid)];
    if (!part) return;
    const { likesLbl, thumbGrp } = part.likesGrp;
    likesLbl.text = Util.formatDecimalUnits(like_count);
    this.likeBusy = true;
    // Kept before the number grows, as the end of the animation restores it: a size of 20 becomes
    // 30 and then 20 again.
    const { size } = likesLbl;
    likesLbl.color = COLOR.LIKED;
    likesLbl.size = size + LARGER;
    // Grows, tilts one way and then the other for 400 ms in all. The last step takes no time and
    // puts scale and rotation back before the taps are let in again.
    tween(thumbGrp)
      .to({ scaleX: 2, scaleY: 2 }, 100)
      .to({ rotation: 20 }, 100)
      .to({ rotation: -20 }, 200)
      .to({ scaleX: 1, scaleY: 1, rotation: 0 }, 0)
      .call(() => {
        this.likeBusy = false;
        likesLbl.color = COLOR.PLAIN;
        likesLbl.size = size;
      });
  }

  /**
   * A tick stores the key of the contest's day for this role; taking it away overwrites that key.
   */
  private onHideChange(): void {
    LocalDataUtil.setRoleValue('ARENA_CROSS_ZAN_TIME', this.hideBox.selected ? arena().crossDayKey() : '');
  }
}
