/** One official post: who holds it, what it brings, and the way to take it, to lay it down or to fight for it. */
import { BaseView } from '#core/base/BaseView';
import { arena, arenaCtrl, battles, game, player } from '#core/features';
import { keepFresh } from '#core/fresh';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { setShown } from '#core/utils/ui/setShown';
import { ArenaConst } from '#data/const/ArenaConst';
import { type Barrier, unless } from '#game/model/common/Barrier';
import { RoleStand } from '#game/view/common/parts/RoleStand';
import { StrengthNote } from '#game/view/common/parts/StrengthNote';
import { keepBarrier } from '#game/view/common/parts/showBarrier';
import { HeroAttrItemRenderer } from '#game/view/hero/info/HeroAttrItemRenderer';
import { toldAttrs } from '#rules/growth/wornAttrs';
import { tellOfficialPower } from '../officialPower.ts';
import { type PostHolder, type PostSlot, postPicture, standOf } from './PostPart.ts';
import { challengesText } from './UniverseJobView.ts';

/**
 * Shows one post and carries out the single act open to the player there. onOpen derives the mode
 * from the holder's id, and the label, seal, strength note, barrier and action all follow that
 * mode. Holder and row are kept as they were handed over, so the mode does not change while the
 * window is open. Only the count of challenges is drawn anew through keepFresh.
 */
const { RESIGN, TAKE } = ArenaConst.POST_ACT;
const { POST: FIGHT } = ArenaConst.MAP_ACT;
const LABELS: Record<number, string> = { [TAKE]: '就任', [RESIGN]: '卸任', [FIGHT]: '挑战' };
/** From this day of the server on, officials have power. */
const POWER_DAY = 35;

export interface UniverseJobOperateView extends Skin<'UniverseJobOperateSkin'> {}
export class UniverseJobOperateView extends BaseView {
  private mode: typeof TAKE | typeof RESIGN | typeof FIGHT = TAKE;
  private holder: PostHolder | undefined;
  private row: PostSlot['row'] | null = null;
  private readonly stand: RoleStand;
  private readonly strength: StrengthNote;

  constructor() {
    super();
    this.skinName = 'UniverseJobOperateSkin';
    this.stand = new RoleStand(this.standGrp, ['halo']);
    this.strength = new StrengthNote(this.strengthLbl);
    this.standGrp.emptyLbl.text = '';
    this.attrList.itemRenderer = HeroAttrItemRenderer;
    UIUtil.onTap(this.actionBtn, this.onAction, this);
    keepBarrier(this.actionBtn, () => this.barrier);
    // The row is read on the tap, because none is known yet when the constructor runs. Only the
    // first reward is told of.
    UIUtil.onTap(this.rewardGrp, () => Util.showItemInfo(this.row?.rewards[0]?.[0] ?? 0));
    UIUtil.onTap(this.officialGrp, tellOfficialPower);
    keepFresh(this, this.refreshCount);
  }

  override onOpen(holder: PostHolder | undefined, row: PostSlot['row']): void {
    this.holder = holder;
    this.row = row;
    const id = holder?.holderId ?? 0;
    // An id of 0 or less means a vacant post, to be taken. For player 7, a post held by 7 can be
    // laid down and one held by 8 can be fought for.
    this.mode = id <= 0 ? TAKE : id === player().roleId ? RESIGN : FIGHT;
    this.titleLbl.text = row.name;
    this.actionBtn.label = LABELS[this.mode] ?? '';
    this.sealImg.source = postPicture(row);
    this.sealImg.visible = this.mode === TAKE;
    this.stand.show(standOf(holder));
    setShown(this.strengthLbl, this.mode === FIGHT);
    // The note is filled only for a rival; in the other modes its label has been hidden just
    // above.
    if (holder && this.mode === FIGHT) this.strength.show(id, holder.holderServerId);
    this.showGains(row);
    this.refreshCount();
  }

  private showGains({ attributes, officialValue, rewards }: PostSlot['row']): void {
    // Only the first reward has a place in the skin. A post without rewards falls back to item 0
    // and a count of 0.
    const [item = 0, count = 0] = rewards[0] ?? [];
    this.rewardGrp.iconImg.source = UIUtil.iconById(item);
    this.rewardGrp.countLbl.elements = [{ text: `×${count}` }];
    // The comparison includes the day itself: hidden on day 34, shown on day 35.
    setShown(this.officialGrp, game().daysSinceOpen >= POWER_DAY);
    this.officialGrp.officialLbl.text = `×${officialValue}`;
    this.attrList.items = toldAttrs(attributes).map(([attr, value]) => [attr, value, 1] as const);
  }

  private refreshCount(): void {
    this.countLbl.elements = challengesText();
  }

  private get barrier(): Barrier | undefined {
    // Taking and laying down have no barrier here. For a fight the challenges left are tested
    // first, and only if some remain is the battle model asked whether one may begin.
    if (this.mode !== FIGHT) return undefined;
    return (
      unless((arena().mapInfo?.postChallengesLeft ?? 0) > 0, getText('ARENA_UNIVERSE_ERROR3')) ??
      battles().barrierToBegin()
    );
  }

  private onAction(): void {
    const { holder, mode, row } = this;
    // If nothing can be sent, this ends before the close below, so the window stays open for
    // another try.
    if (!row || !GameGlobal.socket.canSend()) return;
    if (mode === FIGHT) {
      if (!holder) return;
      // These windows come back after the fight, and the opponent's name goes along because the
      // battle is begun from here.
      const how = { back: ['UNIVERSE_WIN', 'UNIVERSE_JOB_VIEW'], opponent: holder.holderName } as const;
      // A refused fight leaves the window open. Taking or laying down closes it right after the
      // request, without waiting for an answer.
      if (!arenaCtrl().requestMapFight(FIGHT, holder.holderId, holder.holderServerId, how)) return;
    } else arenaCtrl().requestJobOperation(mode, row.postId);
    this.close();
  }
}
