/** A member of the guild with what the player can do there, or somebody who wants to join. */

import { player, union, unionCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { codeText } from '#core/getText';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { Util } from '#core/utils/Util';
import { PARAMETER } from '#data/const/parameters';
import { UnionConst } from '#data/const/UnionConst';
import { type Barrier, unless } from '#game/model/common/Barrier';
import { barrierToLeaveByRow } from '#game/model/union/barriers';
import type { UnionMemberData } from '#game/model/union/UnionMemberData';
import { openProfile } from '#game/view/common/parts/openProfile';
import { type PersonAction, type PersonRecord, PersonRow } from '../../common/rows/PersonRow.ts';
import { levelTitle } from '../../per/levelTitle.ts';
import { quitGuild } from './quitGuild.ts';

const { MEMBER_ACTION, MEMBER_ACTION_TEXT, POSITION, RESULT } = UnionConst;
const { ALREADY_TO_ENTER, ENTER_TO_CAPTAIN, IMPEACH_CAPTAIN, MANAGE_MEMBER, QUIT_LEGION } = MEMBER_ACTION;
type Action = keyof typeof MEMBER_ACTION_TEXT;

const [AGREE, REFUSE] = ['同意', '拒绝'];

/**
 * One kind of row for two lists: `rowKind` tells members from applicants. For members, `actionFor`
 * picks at most one action, and the tables `BARRIERS` and `RUN` say what may stop it and what it
 * does. Applicants get the two answers instead.
 */
export class MemberItemRenderer extends PersonRow<UnionMemberData> {
  protected override describe(member: UnionMemberData): PersonRecord {
    const { figureClass, figureKind, frameId, headId, isOnline, level, name, position, power } = member;
    // Position and strength are noted only for members. For applicants the spread below gets
    // `false` and adds nothing.
    const isMember = member.rowKind === 'member';
    return {
      name,
      level: levelTitle(level),
      isOnline,
      head: { face: headId, kind: figureKind, figureClass, frame: frameId },
      ...(isMember && { note: `${Util.unionPositionName(position)}　战力${Util.formatDecimalUnits(power)}` }),
      presence: member.lastOnlineText.map(({ text }) => text).join(''),
      actions: isMember ? this.memberActions(member) : applicantActions(member),
    };
  }

  protected override choose({ id }: UnionMemberData): void {
    // An id of 0 has no profile to open.
    if (id !== 0) openProfile(id);
  }

  private memberActions(member: UnionMemberData): readonly PersonAction[] {
    const action = actionFor(member);
    if (!action) return [];
    // `RUN` and `BARRIERS` are constants declared further down. That works because they are read
    // only when a row is drawn or tapped, after the module has loaded.
    const run = () => RUN[action](member);
    const barrier = BARRIERS[action]?.(member);
    // Somebody who already stands for election still sees the button, but as done, and its entry
    // in `RUN` does nothing.
    return [{ label: MEMBER_ACTION_TEXT[action], run, isDone: action === ALREADY_TO_ENTER, barrier }];
  }
}

function applicantActions({ id }: UnionMemberData): readonly PersonAction[] {
  // The controller takes lists of ids, so a single applicant is wrapped in an array.
  return [
    { label: AGREE, redDot: union().hasApplicantRedDot(), run: () => unionCtrl().acceptApplicants([id]) },
    { label: REFUSE, run: () => unionCtrl().refuseApplicants([id]) },
  ];
}

/** Nothing for those with whom the player has nothing to do. */
function actionFor({ id, position }: UnionMemberData): Action | null {
  const { electionEntries, ownPosition, ownUnion } = union();
  const { LEGION_CAPTAIN, LEGION_CAPTAIN_ASSITANT } = POSITION;
  // Has to come before the test for the captain, or a captain would be offered his own impeachment
  // instead of leaving.
  if (id === player().roleId) return QUIT_LEGION;
  if (position === LEGION_CAPTAIN) {
    // With the flag at 0 no election runs and the captain can be impeached. Otherwise the row
    // offers to stand for election, or shows that this has been done once there are entries.
    if (ownUnion.electionFlag === 0) return IMPEACH_CAPTAIN;
    return electionEntries.length > 0 ? ALREADY_TO_ENTER : ENTER_TO_CAPTAIN;
  }
  // Larger numbers are lower positions, so everybody below `LEGION_CAPTAIN_ASSITANT` gets nothing
  // here. Two holders of that position can't manage each other either, which agrees with the
  // offers in `ManageMemAlert`.
  if (ownPosition > LEGION_CAPTAIN_ASSITANT) return null;
  return ownPosition === LEGION_CAPTAIN_ASSITANT && position === LEGION_CAPTAIN_ASSITANT
    ? null
    : MANAGE_MEMBER;
}

function barrierToImpeach({ isOnline, lastOnlineTime }: UnionMemberData): Barrier | undefined {
  // The server's clock is in milliseconds and `lastOnlineTime` in seconds. At 900000500 ms and a
  // last time of 899000 s, the absence is 1000 whole seconds. Somebody online has 0, which is too
  // little for any limit above 0.
  const absence = isOnline ? 0 : Math.floor(Util.serverNow() / 1000 - lastOnlineTime);
  return unless(
    absence >= ConfigUtil.getParam(PARAMETER.CAPTAIN_ABSENCE, 0),
    codeText(RESULT.LANG_LEGION_CANNOT_IMPEACH),
  );
}

/**
 * Actions without an entry have no barrier on the row.
 */
const BARRIERS: Partial<Record<Action, (member: UnionMemberData) => Barrier | undefined>> = {
  [QUIT_LEGION]: barrierToLeaveByRow,
  [IMPEACH_CAPTAIN]: barrierToImpeach,
};

/**
 * Unlike `BARRIERS` this record is complete, so the compiler asks for an entry when an action is
 * added.
 */
const RUN: Record<Action, (member: UnionMemberData) => void> = {
  [QUIT_LEGION]: () => quitGuild(true),
  [MANAGE_MEMBER]: member => GameGlobal.viewer.open('MANAGE_MEMBER_ALERT', member),
  [IMPEACH_CAPTAIN]: () => unionCtrl().impeachCaptain(),
  [ENTER_TO_CAPTAIN]: () => unionCtrl().runForCaptain(),
  [ALREADY_TO_ENTER]() {},
};
