/** Somebody who holds a station of the mine. Whoever holds it too may drive others away. */

import { battles, carbon, carbonCtrl, player, union } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { ask } from '#core/network/ask';
import { ToolUtil } from '#core/utils/ToolUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { setShown } from '#core/utils/ui/setShown';
import { ServerConst } from '#data/const/ServerConst';
import { ItemRenderer } from '#engine';
import { unless } from '#game/model/common/Barrier';
import type { MineHolder } from '#game/model/fuben/MineStation';
import { openProfile } from '#game/view/common/parts/openProfile';
import { showBarrier } from '#game/view/common/parts/showBarrier';
import { MANY_RAIDS } from '#rules/conditions/mine';
import { HeadCircleItem } from '../../common/parts/HeadCircleItem.ts';
import { StrengthNote } from '../../common/parts/StrengthNote.ts';
import { showVigour } from './showVigour.ts';
import { isPeaceful } from './stationPicture.ts';

/**
 * Draws one holder of a mine station as a row and lets the player raid that holder, once or
 * MANY_RAIDS times. Filling the row decides whether the fight buttons appear at all and hangs a
 * barrier on each. A tap sends the raid and waits for the log message that answers it. The tap
 * handlers read the row's data when tapped, so they act on the holder shown at that moment.
 */
const ONCE = 1;

const WAIT_FOR_RESULT = '请先关闭战斗结果';

/**
 * MineHolder lacks the station's id, which the barrier and the raid both need, so StoneStationUI
 * adds it to each holder.
 */
type Holder = MineHolder & { stationId: number };

export interface StoneStationItem extends Skin<'StoneStationItemSkin'>, ItemRenderer<Holder> {}
export class StoneStationItem extends ItemRenderer<Holder> {
  private readonly head: HeadCircleItem;
  private readonly strength: StrengthNote;

  constructor() {
    super();
    this.skinName = 'StoneStationItemSkin';
    this.head = new HeadCircleItem(this.headGrp, () => this.openProfile());
    this.strength = new StrengthNote(this.strengthLbl);
    UIUtil.onTap(this.nameLbl, this.openProfile, this);
    UIUtil.onTap(this.onceBtn, () => this.challenge(ONCE));
    UIUtil.onTap(this.fiveBtn, () => this.challenge(MANY_RAIDS));
  }

  protected override onData(): void {
    const { figureClass, figureKind, frame, guildId, guildName, head, name, roleId, stationId, stoneA } =
      this.data;
    const isQuiet = isPeaceful({ id: stationId });
    // A guildId of 0 means no guild; without this test two players without one could pass for
    // mates.
    const isMate = guildId !== 0 && union().isOwnUnion(guildId);
    // A mate, the player himself and the peaceful station each rule out a fight, and the whole
    // group with both buttons is hidden.
    const canFight = !isMate && roleId !== player().roleId && !isQuiet;
    setShown(this.mateLbl, isMate && !isQuiet);
    setShown(this.fightGrp, canFight);
    // The first barrier found wins, since ?? stops there: vigour for this count, then an open
    // battle result, then whether a battle may begin, then the raid itself.
    const barrierTo = (count: number) =>
      carbon().barrierByVigour(count) ??
      unless(!GameGlobal.campaignResultOpen, WAIT_FOR_RESULT) ??
      battles().barrierToBegin() ??
      carbon().barrierToRaid(stationId, count);
    showBarrier(this.onceBtn, () => barrierTo(ONCE));
    showBarrier(this.fiveBtn, () => barrierTo(MANY_RAIDS));
    this.head.setHeadFrom(head, figureKind, figureClass, frame);
    this.nameLbl.text = name;
    this.strength.show(roleId);
    // An empty name counts as missing here, because || also passes over an empty string.
    this.guildLbl.text = guildName || getText('NO_GUILD_YET');
    showVigour(this, stoneA, '精力 ');
  }

  private get onceBtn() {
    return this.fightGrp.onceBtn;
  }

  private get fiveBtn() {
    return this.fightGrp.fiveBtn;
  }

  private challenge(count: number): void {
    const { roleId, stationId } = this.data;
    ask(this, {
      // The count decides both what is sent and which button is tied to the request.
      send: () => carbonCtrl().raidMineStation(roleId, stationId, count),
      answer: ServerConst.MESSAGE_ID.SC_CARBON_STONE_LOG,
      button: count === ONCE ? this.onceBtn : this.fiveBtn,
    });
  }

  /**
   * Inside this method the bare name openProfile is the imported function, not the method itself.
   * A roleId of 0 opens nothing.
   */
  private openProfile(): void {
    const { name, roleId } = this.data;
    if (roleId) openProfile(roleId, ToolUtil.serverPart(name));
  }
}
