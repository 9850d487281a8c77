/** A row of the arena's ladder: up to three stages, each with a player to challenge. On one of all stands the own one. */

import { MessageConst } from '#core/const/MessageConst';
import { arena, arenaCtrl, battles, heroes, login, player } from '#core/features';
import { keepFresh } from '#core/fresh';
import { GameGlobal } from '#core/GameGlobal';
import { codeText, getText } from '#core/getText';
import { listen } from '#core/news';
import { UIUtil } from '#core/utils/UIUtil';
import { setShown } from '#core/utils/ui/setShown';
import { ArenaConst } from '#data/const/ArenaConst';
import { type DisplayNode, ItemRenderer } from '#engine';
import type { LadderEntry } from '#game/model/arena/ClassicArenaState';
import type { RoleCard } from '#game/model/PlayerModel';
import { openProfile } from '#game/view/common/parts/openProfile';
import { keepBarrier } from '#game/view/common/parts/showBarrier';
import { isRobot } from '#game/view/common/rows/people';
import { showRank } from '../../common/cells/rankText.ts';
import { strengthText } from '../../common/parts/StrengthNote.ts';
import { HeroAnim } from '../../hero/HeroAnim.ts';
import { buyArenaChallenges } from './buyArenaChallenges.ts';
import type { LadderRow } from './ladderRows.ts';

type Slot = Skins['CarbonArenaPlayerSkin']['slotGrp0'];

const COLOR = { OTHER: 0xa14622, OWN: 0x155610 };
/** Of a name on its plate, in points. */
const NAME_WIDTH = 232;
/** The first three have only to do with those up to this rank. */
const LAST_BESIDE_TOP = 100;
const TOP = 3;
/** Points above an edge within which stages fade, and how high above their heads they begin. */
const [FADE, OVERHEAD] = [130, 20];
/** Code of the text. */
const NONE_LEFT = 100;
const ROBOT = '这是守擂傀儡，没有资料可看';

export interface CarbonArenaPlayerRender extends Skin<'CarbonArenaPlayerSkin'>, ItemRenderer<LadderRow> {}
export class CarbonArenaPlayerRender extends ItemRenderer<LadderRow> {
  private readonly slots: readonly Slot[];
  private readonly figures = [new HeroAnim(), new HeroAnim(), new HeroAnim()];

  constructor() {
    super();
    this.skinName = 'CarbonArenaPlayerSkin';
    // The row reaches over its neighbours.
    this.touchable = false;
    this.slots = [this.slotGrp0, this.slotGrp1, this.slotGrp2];
    for (const [i, slot] of this.slots.entries()) {
      slot.figureGrp.addChild(this.figures[i] as HeroAnim);
      UIUtil.onTap(slot.fightBtn, () => this.challenge(this.data[i]));
      // Whoever has none left is offered more, also during another fight.
      keepBarrier(slot.fightBtn, () =>
        arena().arenaChallengesLeft > 0 ? battles().barrierToBegin() : undefined,
      );
      UIUtil.onTap(slot.profileGrp, () => this.openProfile(this.data[i]));
    }
    keepFresh(this, this.refreshSelf);
    listen(this, { [MessageConst.PLAYER_SPECIA_UPDATE]: this.onRoleCard });
  }

  /** `edge` is so many points below the top of this row. What can't be seen any more can't be tapped. */
  fadeAbove(edge: number): void {
    for (const slot of this.slots) {
      slot.alpha = Math.min(1, Math.max(0, 1 - (edge - slot.y - OVERHEAD) / FADE));
      slot.childrenTouchable = slot.alpha > 0;
    }
  }

  protected override onExit(): void {
    for (const figure of this.figures) figure.release();
  }

  protected override onData(): void {
    for (const [i, slot] of this.slots.entries()) {
      const entry = this.data[i];
      setShown(slot, entry !== undefined);
      if (entry) this.showOther(slot, entry);
      else if (entry === null) this.showSelf(slot);
      this.showFigure(i, entry);
    }
  }

  /** The buttons by which they are challenged. */
  get rivals(): readonly DisplayNode[] {
    return this.slots.map(({ fightBtn }) => fightBtn).filter(button => button.isShown);
  }

  private showOther(slot: Slot, { rank, name, level, power }: LadderEntry): void {
    const { arenaRank } = arena();
    slot.groundImg.source = 'arena_stage_png';
    setShown(slot.fightBtn, rank > TOP || arenaRank <= LAST_BESIDE_TOP);
    slot.fightBtn.label = getText(isLastBelow(rank) ? 'CARBON_ARENA_SECOND_KILL' : 'CARBON_ARENA_ITEM');
    showName(slot, name, level, COLOR.OTHER);
    slot.strengthLbl.text = strengthText(power);
    showPlace(slot, rank);
  }

  private refreshSelf(): void {
    for (const [i, slot] of this.slots.entries()) if (this.data?.[i] === null) this.showSelf(slot);
  }

  private showSelf(slot: Slot): void {
    slot.groundImg.source = 'arena_stage_own_png';
    setShown(slot.fightBtn, false);
    showName(slot, player().roleName, player().level, COLOR.OWN);
    slot.strengthLbl.text = strengthText(player().profileValue);
    showPlace(slot, arena().arenaRank);
  }

  /** Others get theirs with their card. */
  private showFigure(index: number, entry: LadderEntry | null | undefined): void {
    const figure = this.figures[index];
    if (entry === undefined) figure?.release();
    else if (entry === null) figure?.playFigure(heroes().shownFigure);
    else {
      const card = player().roleCards[entry.roleId];
      if (card) figure?.playFigure(card.face_model_id ?? 0);
      else if (isRobot(entry.roleId))
        figure?.playFigure(UIUtil.roleModelId(entry.figureKind, entry.figureClass));
      else figure?.release();
    }
  }

  private onRoleCard({ rid }: Partial<RoleCard>): void {
    const index = this.data.findIndex(entry => entry?.roleId === rid);
    if (index >= 0) this.showFigure(index, this.data[index]);
  }

  private challenge(entry: LadderEntry | null | undefined): void {
    if (!entry) return;
    if (arena().arenaChallengesLeft <= 0) {
      buyArenaChallenges(codeText(NONE_LEFT));
      return;
    }
    const { name, rank, roleId } = entry;
    arenaCtrl().requestArenaChallenge(roleId, rank, isLastBelow(rank) ? ArenaConst.CRUSH : 0, name);
  }

  private openProfile(entry: LadderEntry | null | undefined): void {
    if (!entry) return;
    if (isRobot(entry.roleId)) GameGlobal.tips.refuse(ROBOT);
    else openProfile(entry.roleId, login().selectedServer);
  }
}

/** The ladder ends with somebody whom the player has passed. */
function isLastBelow(rank: number): boolean {
  const { arenaLastTierRank, arenaRank } = arena();
  return arenaRank > 0 && rank > arenaRank && rank === arenaLastTierRank;
}

function showName({ nameLbl }: Slot, name: string, level: number, color: number): void {
  nameLbl.elements = [
    { text: name, style: { textColor: color } },
    { text: ` ${level}级`, style: { textColor: color, size: 20 } },
  ];
  const share = Math.min(1, NAME_WIDTH / nameLbl.width);
  nameLbl.scaleX = share;
  nameLbl.scaleY = share;
}

function showPlace({ medalImg, rankGrp }: Slot, rank: number): void {
  showRank({ medalImg, rankLbl: rankGrp.rankLbl }, rank > 0 ? String(rank) : getText('RANK_NO_INRANK'));
  setShown(rankGrp, rankGrp.rankLbl.text);
}
