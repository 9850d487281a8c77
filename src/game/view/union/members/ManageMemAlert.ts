/** What an officer can do with a member: another position, or no place in the guild any more. */
import { BaseView } from '#core/base/BaseView';
import { union, unionCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { codeText } from '#core/getText';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { setShown } from '#core/utils/ui/setShown';
import { PARAMETER } from '#data/const/parameters';
import { UnionConst } from '#data/const/UnionConst';
import { type Barrier, unless } from '#game/model/common/Barrier';
import { barrierByBattle } from '#game/model/union/barriers';
import type { UnionMemberData } from '#game/model/union/UnionMemberData';
import { HeadCircleItem } from '../../common/parts/HeadCircleItem.ts';
import { strengthText } from '../../common/parts/StrengthNote.ts';
import { keepBarrier } from '../../common/parts/showBarrier.ts';

const { MANAGE_ACTION, MANAGE_ACTION_TEXT, POSITION, RESULT } = UnionConst;
const { MANAGE_ABDICATE, MANAGE_DEPUTY, MANAGE_ELILE, MANAGE_KICK, MANAGE_RELIEVE } = MANAGE_ACTION;
const { LEGION_CAPTAIN, LEGION_CAPTAIN_ASSITANT, LEGION_ELILE, LEGION_NORMAL } = POSITION;
type Action = keyof typeof MANAGE_ACTION_TEXT;

/** Position of whoever looks to that of the member to what is offered. */
const OFFERS: Partial<Record<number, Partial<Record<number, readonly Action[]>>>> = {
  [LEGION_CAPTAIN]: {
    [LEGION_CAPTAIN_ASSITANT]: [MANAGE_ABDICATE, MANAGE_ELILE, MANAGE_RELIEVE, MANAGE_KICK],
    [LEGION_ELILE]: [MANAGE_ABDICATE, MANAGE_DEPUTY, MANAGE_RELIEVE, MANAGE_KICK],
    [LEGION_NORMAL]: [MANAGE_ABDICATE, MANAGE_DEPUTY, MANAGE_ELILE, MANAGE_KICK],
  },
  [LEGION_CAPTAIN_ASSITANT]: {
    [LEGION_ELILE]: [MANAGE_RELIEVE, MANAGE_KICK],
    [LEGION_NORMAL]: [MANAGE_ELILE, MANAGE_KICK],
  },
};

/** The position to which it raises the member. */
const APPOINTMENTS: Partial<Record<Action, number>> = {
  [MANAGE_DEPUTY]: LEGION_CAPTAIN_ASSITANT,
  [MANAGE_ELILE]: LEGION_ELILE,
};
/**
 * First argument of `manageMember`. The first goes with every entry of `APPOINTMENTS`, also when a
 * captain moves a `LEGION_CAPTAIN_ASSITANT` to `LEGION_ELILE`; the second goes with the return to
 * `LEGION_NORMAL`.
 */
const [APPOINT, RELIEVE] = [1, 2] as const;
/** Letters of a label at its full size; longer ones are smaller. */
const SHORT = 4;
const [LABEL_SIZE, LONG_LABEL] = [28, 30];

export interface ManageMemAlert extends Skin<'ManageMemSkin'> {}
/**
 * Opening looks up which actions the player's own position allows on this member. The buttons know
 * only their index: label, barrier and tap each take the action at that index from `actions`, so
 * one set of buttons serves every pair of positions.
 */
export class ManageMemAlert extends BaseView {
  private member: UnionMemberData | null = null;
  private actions: readonly Action[] = [];
  private readonly head: HeadCircleItem;

  constructor() {
    super();
    this.skinName = 'ManageMemSkin';
    this.head = new HeadCircleItem(this.headGrp);
    for (const [i, button] of this.buttons.entries()) {
      // Read at the tap, since each opening puts other actions behind the same buttons.
      UIUtil.onTap(button, () => this.run(this.actions[i]));
      keepBarrier(button, () => barrierTo(this.actions[i]));
    }
  }

  private get buttons() {
    const { actionBtn1, actionBtn2, actionBtn3, actionBtn4 } = this.actionGrp;
    return [actionBtn1, actionBtn2, actionBtn3, actionBtn4];
  }

  override onOpen(member: UnionMemberData): void {
    this.member = member;
    const { figureClass, figureKind, frameId, headId, level, name, position, power } = member;
    this.head.setHeadFrom(headId, figureKind, figureClass, frameId);
    this.headGrp.levelLbl.text = `${level}`;
    this.nameLbl.text = name;
    this.positionLbl.text = Util.unionPositionName(position) ?? '';
    this.powerLbl.text = strengthText(power);
    this.presenceLbl.elements = member.lastOnlineText;
    // Pairs without an entry offer nothing. A `LEGION_CAPTAIN_ASSITANT` gets two actions on a
    // `LEGION_NORMAL` but none on another of his own position or on the captain.
    this.actions = OFFERS[union().ownPosition]?.[position] ?? [];
    this.showActions();
  }

  private showActions(): void {
    for (const [i, button] of this.buttons.entries()) {
      const action = this.actions[i];
      // An index past the end gives no action and hides the button. With two actions, the third
      // and fourth disappear.
      setShown(button, action);
      if (!action) continue;
      const label = MANAGE_ACTION_TEXT[action];
      button.label = label;
      // A label of 4 letters keeps size 28, one of 5 gets 30 - 5 = 25, and one of 6 gets 24. The
      // size is set in both cases, because the button may still have that of an earlier label.
      if (button.textLbl) button.textLbl.size = label.length > SHORT ? LONG_LABEL - label.length : LABEL_SIZE;
    }
  }

  private run(action: Action | undefined): void {
    if (!action || !this.member) return;
    // Taken out before anything is sent. The question about the captain's place is answered later,
    // and by then `this.member` may be somebody else.
    const { id, name } = this.member;
    const ctrl = unionCtrl();
    const position = APPOINTMENTS[action];
    this.sendAndClose(() => {
      // Appointments come first, then the two actions with requests of their own. What remains is
      // handing over the captain's place, the only one that asks first. A new action without its
      // own branch would end up in that question.
      if (position) ctrl.manageMember(APPOINT, id, position);
      else if (action === MANAGE_RELIEVE) ctrl.manageMember(RELIEVE, id, LEGION_NORMAL);
      else if (action === MANAGE_KICK) ctrl.kickMember(id);
      else
        GameGlobal.viewer.open('ALERT_UI', `确定将盟主之位让给「${name}」吗？`, () =>
          ctrl.transferCaptain(id),
        );
    });
  }
}

function barrierTo(action: Action | undefined): Barrier | undefined {
  // Removing a member depends on the battle, an appointment on a vacant place. Relieving and
  // handing over the captaincy have no barrier here.
  if (action === MANAGE_KICK) return barrierByBattle();
  const position = action && APPOINTMENTS[action];
  return position ? unless(!isFull(position), codeText(RESULT.LANG_LEGION_OFFICIAL_FULL)) : undefined;
}

/**
 * The parameter lists the limits from `LEGION_CAPTAIN_ASSITANT` on, so that position reads index 0
 * and the next one index 1. With a limit of 2, a second holder makes it full. A position without a
 * limit counts as full, because 0 is assumed.
 */
const isFull = (position: number): boolean =>
  union().countAtPosition(position) >=
  (ConfigUtil.getParam(PARAMETER.GUILD_OFFICERS)[position - LEGION_CAPTAIN_ASSITANT] ?? 0);
