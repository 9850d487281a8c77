/** Fills one line of the chat: who speaks and when, and the words or the sticker. */

import { heroes } from '#core/features';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { Util } from '#core/utils/Util';
import { setShown } from '#core/utils/ui/setShown';
import { ArtConst } from '#data/const/ArtConst';
import type { Image } from '#engine';
import { segmentsOf } from '#game/model/ChatLine';
import type { LinkSource } from '#rules/chat/links';
import { readSticker, stickerSize } from '#rules/chat/stickers';
import { HeadCircleItem } from '../../common/parts/HeadCircleItem.ts';
import { type HeadLook, showHead } from '../../common/rows/people.ts';

/**
 * Fills the chat line's speech part from a plain record, so that a renderer only has to describe
 * its line and pass handlers for taps. The constructor binds the head and the link event once;
 * after that show() can run for one line after another on the same part. It sets the head, name,
 * time, badge and titles itself, then leaves the choice between words and sticker to showContent.
 * Absent pictures are cleared and hidden, so nothing of the previous line remains.
 */
type Part = Skin<'ChatLineSkin'>['speechGrp'];

export interface Spoken {
  readonly name: string;
  readonly level: number;
  readonly head: HeadLook;
  /** The title that the speaker wears; 0 for none. */
  readonly lookId: number;
  /** 100 × a map + the post there; 0 for none. */
  readonly postBadge: number;
  /** A second title, as a picture. */
  readonly title?: string;
  readonly content: string;
  /** Seconds. */
  readonly time: number;
  readonly source?: LinkSource;
}

/** Of the size that a title has beside a figure. */
const TITLE_SCALE = 0.8;

export interface SpeechHandlers {
  readonly onHead: () => void;
  readonly onLink: (target: string) => void;
}

export class SpeechBubble {
  private readonly part: Part;
  private readonly head: HeadCircleItem;

  constructor(part: Part, { onHead, onLink }: SpeechHandlers) {
    this.part = part;
    this.head = new HeadCircleItem(part.headGrp, onHead);
    part.bubbleGrp.textGrp.contentLbl.on('link', ({ data }) => onLink(data));
  }

  show({ name, level, head, lookId, postBadge, title = '', content, time, source }: Spoken): void {
    const { part } = this;
    showHead(this.head, head);
    part.headGrp.levelLbl.text = `${level}`;
    part.nameLbl.text = name;
    part.timeLbl.text = Util.formatMoment(time);

    // A badge of 305 gives map 3 and post 5. With 300 the post is 0, so the picture is cleared and
    // hidden just as for 0.
    const [map, post] = [Math.floor(postBadge / 100), postBadge % 100];
    part.postImg.source = post ? `${ArtConst.POST}${map}_${post}${ArtConst.IMAGE}` : '';
    setShown(part.postImg, post);

    // An id without a configured look gives undefined for image and scale; the defaults of
    // showTitle then hide the title.
    const look = heroes().getLookConfig(lookId);
    showTitle(part.lookImgGrp, part.lookImgGrp.lookImg, look?.image, look?.scale);
    showTitle(part.titleImgGrp, part.titleImgGrp.titleImg, title);
    this.showContent(content, source);
  }

  /**
   * Content counts as a sticker only if it reads as one and its id has a row in EMOTICON; an
   * unknown id falls back to being shown as text. The side that is not used is emptied as well as
   * hidden.
   */
  private showContent(content: string, source?: LinkSource): void {
    const { stickerImg, textGrp } = this.part.bubbleGrp;
    const id = readSticker(content);
    const sticker = id === undefined ? undefined : ConfigUtil.getRow('EMOTICON', id);
    textGrp.contentLbl.elements = sticker ? [] : segmentsOf(content, source);
    stickerImg.source = sticker ? ArtConst.STICKER + id + ArtConst.IMAGE : '';
    if (sticker) Object.assign(stickerImg, stickerSize(sticker.type));
    setShown(textGrp, !sticker);
    setShown(stickerImg, sticker);
  }
}

/**
 * The defaults stand in for undefined values, and an empty source hides the holder. A look with
 * scale 1.5 is drawn at 0.8 × 1.5 = 1.2.
 */
function showTitle(holder: Part['lookImgGrp'] | Part['titleImgGrp'], image: Image, source = '', scale = 1) {
  image.source = source;
  image.scaleX = image.scaleY = TITLE_SCALE * scale;
  setShown(holder, source);
}
