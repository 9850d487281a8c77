/** A place on a board and who has it. Below the board the same row tells the player's own place. */
import { getText } from '#core/getText';
import { UIUtil } from '#core/utils/UIUtil';
import { fitWidth } from '#core/utils/ui/fitWidth';
import { setShown } from '#core/utils/ui/setShown';
import { ItemRenderer } from '#engine';
import { medalImage, showRank } from '../cells/rankText.ts';
import { HeadCircleItem } from '../parts/HeadCircleItem.ts';
import { type HeadLook, showHead } from './people.ts';

export interface RankRecord {
  /** 0 for nobody's place: not on the board. */
  readonly rank: number;
  /** How a rank without a medal is written; mostly its number alone. */
  readonly place?: string;
  readonly name: string;
  /** The guild, the server, the level. */
  readonly note?: string;
  readonly value: string | number;
  readonly head?: HeadLook;
  /** A guild's picture in place of a head. */
  readonly flag?: string;
  readonly isOwn?: boolean;
}

const VALUE_WIDTH = 160;

export interface RankRow<Data> extends Skin<'RankRowSkin'>, ItemRenderer<Data> {}
export abstract class RankRow<Data> extends ItemRenderer<Data> {
  private readonly head: HeadCircleItem;

  /** Skins that hold more have its parts among theirs: `PlaceParts`. */
  constructor(skin = 'RankRowSkin') {
    super();
    this.skinName = skin;
    this.head = new HeadCircleItem(this.headBox.headGrp);
    UIUtil.onTap(this, () => this.choose?.(this.data));
  }

  protected abstract describe(record: Data): RankRecord;
  /** Mostly opens the profile. */
  protected choose?(record: Data): void;

  protected override onData(): void {
    const {
      rank,
      place = String(rank),
      name,
      note = '',
      value,
      head,
      flag = '',
      isOwn,
    } = this.describe(this.data);
    this.ownImg.visible = Boolean(isOwn);
    const written = medalImage(rank) ? String(rank) : place;
    showRank(this, rank > 0 ? written : getText('RANK_NO_INRANK'));
    fitWidth(this.rankLbl, 84);
    setShown(this.headBox, head || flag);
    this.headBox.headGrp.visible = head !== undefined;
    this.headBox.flagImg.source = flag;
    if (head) showHead(this.head, head);
    this.nameLbl.text = name;
    this.noteLbl.text = note;
    setShown(this.noteLbl, note);
    this.valueLbl.text = String(value);
    fitWidth(this.valueLbl, VALUE_WIDTH);
  }
}
