/** A post on a card: its seal while nobody holds it, else whoever does. */

import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { UIUtil } from '#core/utils/UIUtil';
import { ArtConst } from '#data/const/ArtConst';
import type { RowOf } from '#data/tables/Tables';
import type { Group, Image, Label } from '#engine';
import type { Reply } from '#game/model/Reply';
import { RoleStand, type StandPart } from '#game/view/common/parts/RoleStand';

/**
 * Binds one card of the skin to one post at a time. show keeps the slot and redraws the card from
 * it, and the tap handler set up in the constructor reads the kept slot, so one part can serve
 * many posts in turn. standOf decides for the stand and the seal alike whether a post is held: a
 * holder with id 0 counts as nobody.
 */
export type PostHolder = Reply<'SC_UNIVERSE_JOB_INFO'>['posts'][number];

export interface PostSlot {
  readonly row: RowOf<'UNIVERSE_JOB_FIG'>;
  /** Nobody holds it while there is none. */
  readonly holder: PostHolder | undefined;
}

type Card = Group & {
  readonly frameImg: Image;
  readonly rankImg: Image;
  readonly postImg: Image;
  readonly standGrp: StandPart;
  readonly postLbl: Label;
};

const MEDALS = 3;

export const postPicture = ({ mapId, postId }: PostSlot['row']): string =>
  `${ArtConst.POST}${mapId}_${postId}${ArtConst.IMAGE}`;

/** What a stand shows of somebody in office. */
export const standOf = (holder: PostHolder | undefined) =>
  holder && holder.holderId > 0
    ? {
        role: holder.holderId,
        server: holder.holderServerId,
        name: holder.holderName,
      }
    : null;

export class PostPart {
  private readonly card: Card;
  private readonly stand: RoleStand;
  private slot: PostSlot | undefined;

  constructor(card: Card) {
    this.card = card;
    this.stand = new RoleStand(card.standGrp, ['halo']);
    card.standGrp.emptyLbl.text = getText('VACANT');
    // The slot is read at the moment of the tap, so this one handler stays right after every later
    // show. With no slot a tap does nothing.
    UIUtil.onTap(card, () => {
      if (this.slot) GameGlobal.viewer.open('UNIVERSE_JOB_OPERATE_VIEW', this.slot.holder, this.slot.row);
    });
  }

  /** A row may have one post only. */
  show(slot: PostSlot | undefined): void {
    // Kept before the early return below, so that an emptied card also forgets its old post and
    // hides.
    this.slot = slot;
    this.card.visible = slot !== undefined;
    const stand = standOf(slot?.holder);
    this.stand.show(stand);
    if (!slot) return;
    const { postId } = slot.row;
    const { frameImg, postImg, postLbl, rankImg } = this.card;
    // Post 3 still gets the chosen panel and img_medal_3_png; post 4 gets the ink panel and no
    // medal.
    const isHigh = postId <= MEDALS;
    frameImg.source = isHigh ? 'panel_chosen_png' : 'panel_ink_png';
    postImg.source = postPicture(slot.row);
    // Seal and holder exclude each other, and since cards are reused this has to be set both ways
    // each time.
    postImg.visible = !stand;
    postLbl.text = slot.row.name;
    rankImg.visible = isHigh;
    if (isHigh) rankImg.source = `img_medal_${postId}_png`;
  }
}
