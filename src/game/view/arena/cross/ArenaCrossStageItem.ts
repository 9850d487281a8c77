/** A seat of the contest's first stage: who holds it, and how others get it. */
import { MessageConst } from '#core/const/MessageConst';
import { arena, arenaCtrl, battles, login, player } from '#core/features';
import { getText } from '#core/getText';
import { listen, tell } from '#core/news';
import { UIUtil } from '#core/utils/UIUtil';
import { fitWidth } from '#core/utils/ui/fitWidth';
import { type Button, clock, stopTweens, tween } from '#engine';
import type { CrossTestMatchData } from '#game/model/arena/records';
import { isFree, unless, warning } from '#game/model/common/Barrier';
import type { RoleCard } from '#game/model/PlayerModel';
import { openProfile } from '#game/view/common/parts/openProfile';
import { keepBarrier } from '#game/view/common/parts/showBarrier';
import { HeroAnim } from '../../hero/HeroAnim.ts';

/**
 * Draws one seat of the contest's first stage and handles the taps on it. parseRecord() stores the
 * holder's record, redraws the labels and, if the holder has changed, asks for that role's look
 * after a short pause; onRoleCard() puts the answer into the figure. A tap on a taken seat goes
 * out as news, and each seat that hears it decides in onSelect() whether it is the chosen one.
 * destroy() belongs to closing, as it stops a question that is still waiting.
 */
type SeatPart = Skins['ArenaCrossSkin']['seatsGrp']['seatGrp1'];

/** Between two questions for players' looks, in ms. */
const CARD_PAUSE = 10;
const POP_TIME = 100;
const NAME_WIDTH = 190;
/** Guards a free seat. */
const GUARD = '守擂傀儡';

const barrierToFight = () =>
  unless(arena().isCrossFirstStageOpen(), getText('ARENA_CROSS_PLAYER_DES5')) ??
  warning(battles().barrierToBegin());

export class ArenaCrossStageItem {
  private readonly part: SeatPart;
  private readonly seat: number;
  private readonly figure = new HeroAnim();
  private record: CrossTestMatchData | undefined;
  private isSelected = false;
  private cardTimer: number | null = null;

  constructor(part: SeatPart, seat: number) {
    this.part = part;
    this.seat = seat;
    part.figureGrp.addChild(this.figure);
    part.seatLbl.text = getText('ARENA_CROSS_PLAYER_DES4', seat);
    UIUtil.onTap(part, this.onTap, this);
    UIUtil.onTap(part.fightBtn, this.challenge, this);
    keepBarrier(part.fightBtn, barrierToFight);
    UIUtil.onTap(part.viewBtn, this.openProfile, this);
    listen(
      part,
      {
        [MessageConst.ARENA_CROSS_SELECT_POS]: this.onSelect,
        [MessageConst.PLAYER_SPECIA_UPDATE]: this.onRoleCard,
      },
      this,
    );
  }

  parseRecord(record: CrossTestMatchData | undefined): void {
    const { emptyLbl, groundImg, nameLbl } = this.part;
    // Compared before this.record is replaced; isOwn and isFree below read the new record and need
    // it set first.
    const isAnother = record?.roleId !== this.record?.roleId;
    if (isAnother) this.figure.release();
    this.record = record;
    groundImg.source = this.isOwn ? 'arena_stage_own_png' : 'arena_stage_png';
    emptyLbl.visible = this.isFree;
    emptyLbl.text = getText(
      arena().isCrossFirstStageOpen() ? 'ARENA_CROSS_PLAYER_DES2' : 'ARENA_CROSS_PLAYER_DES3',
    );
    nameLbl.text = record?.name || GUARD;
    fitWidth(nameLbl, NAME_WIDTH);
    // With the same holder the figure stays, and a question still waiting for its turn is not
    // cancelled.
    if (!isAnother) return;
    clock.cancel(this.cardTimer);
    if (record && !this.isFree) {
      const { roleId } = record;
      const ask = () => player().requestRoleCard(roleId, login().selectedServer);
      // Spreads the questions out: seat 1 asks after 10 ms, seat 8 after 80 ms.
      this.cardTimer = clock.after(CARD_PAUSE * this.seat, ask);
    }
  }

  destroy(): void {
    clock.cancel(this.cardTimer);
    this.figure.release();
    // The seats count from 1, so 0 matches none and hides the mark and both buttons.
    this.onSelect(0);
  }

  private get isFree(): boolean {
    return !this.record?.roleId;
  }

  private get isOwn(): boolean {
    return this.record?.roleId === player().roleId;
  }

  private onTap(): void {
    if (this.isFree) {
      if (arena().isCrossFirstStageOpen() && isFree(barrierToFight())) this.challenge();
      return;
    }
    // The player's own seat sends 0, which clears the choice instead of offering a fight against
    // oneself.
    tell(MessageConst.ARENA_CROSS_SELECT_POS, this.isOwn ? 0 : this.seat);
  }

  private onSelect(seat: number): void {
    const { fightBtn, selectImg, viewBtn } = this.part;
    // Read before it is overwritten, so that the buttons pop in when the seat becomes chosen and
    // not at a second tap on it.
    const wasSelected = this.isSelected;
    this.isSelected = seat === this.seat;
    selectImg.visible = this.isSelected;
    viewBtn.visible = this.isSelected;
    fightBtn.visible = this.isSelected && arena().isCrossFirstStageOpen();
    if (this.isSelected && !wasSelected) for (const button of [viewBtn, fightBtn]) popIn(button);
  }

  private challenge(): void {
    if (this.record) arenaCtrl().requestCrossStageSlot(this.seat, this.record.name || GUARD);
  }

  private openProfile(): void {
    if (this.record) openProfile(this.record.roleId, login().selectedServer);
  }

  /**
   * News about other roles arrives here too. A late answer about a former holder fails the
   * comparison and can't dress the new one.
   */
  private onRoleCard({ rid }: Partial<RoleCard>): void {
    if (rid && rid === this.record?.roleId) player().showRole(rid, { figure: this.figure });
  }
}

/**
 * Grows the button from 0 to 3 times its size and back to 1 within 200 ms. Older tweens are
 * stopped first, since they would fight over the same scale.
 */
function popIn(button: Button): void {
  stopTweens(button);
  button.scaleX = 0;
  button.scaleY = 0;
  tween(button).to({ scaleX: 3, scaleY: 3 }, POP_TIME).to({ scaleX: 1, scaleY: 1 }, POP_TIME);
}
