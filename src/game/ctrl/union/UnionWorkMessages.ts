/** What members do for the guild, and what it gives them: donations, skills, and fights against rebels. */
import { MessageFamily } from '#core/base/Family';
import { MessageConst } from '#core/const/MessageConst';
import { GameGlobal } from '#core/GameGlobal';
import { codeText } from '#core/getText';
import { ServerConst } from '#data/const/ServerConst';
import type { Reply } from '../../model/Reply.ts';
import type { UnionModel } from '../../model/UnionModel.ts';
import type { UnionCtr } from '../UnionCtr.ts';

const ID = ServerConst.MESSAGE_ID;
const { UNION_BUILD_INFO_CHANGE, UNION_CHECK_SHINE, UNION_REBEL_INFO_CHANGE } = MessageConst;
/** Codes of the texts after a donation. */
const [FAILED, DONE] = [211, 212];

export class UnionWorkMessages extends MessageFamily<UnionModel> {
  constructor(ctrl: UnionCtr) {
    super(ctrl);
    const { socket } = GameGlobal;
    this.keep(
      ID.SC_RECEIVE_DONATE_INFO,
      info => this.model.buildData.parse(info),
      UNION_BUILD_INFO_CHANGE,
      UNION_CHECK_SHINE,
    );
    socket.addListener(ID.SC_DONATE_RET, this.onDonated, this);
    this.keep(
      ID.SC_RECEIVE_SKILL_INFO,
      info => this.model.skillData.parse(info),
      MessageConst.UNION_SKILL_INFO_CHANGE,
    );
    this.keep(
      ID.SC_RECEIVE_REBEL_INFO,
      info => this.model.rebelData.parse(info),
      UNION_REBEL_INFO_CHANGE,
      UNION_CHECK_SHINE,
    );
    this.keep(
      ID.SC_UPDATE_REBEL_SWEEP_STATE,
      ({ sweepState }) => (this.model.rebelData.sweepState = sweepState),
      UNION_REBEL_INFO_CHANGE,
    );
  }

  requestDonateInfo(): void {
    GameGlobal.socket.send(ID.CS_REQUEST_DONATE_INFO, {});
  }

  /** `id` is the kind of donation, 1 to 3. */
  donate(id: number, num = 1): void {
    GameGlobal.socket.send(ID.CS_DONATE_TO_UNION, { id, num: num || 1 });
  }

  requestSkillInfo(): void {
    GameGlobal.socket.send(ID.CS_REQUEST_SKILL_INFO, {});
  }

  /** The next level of the skill; `id` is that of its present one. */
  learnSkill(id: number): void {
    GameGlobal.socket.send(ID.CS_LEARN_SKILL, { id });
  }

  requestRebelInfo(): void {
    GameGlobal.socket.send(ID.CS_REQUEST_REBEL_INFO, {});
  }

  onDonated({ result }: Reply<'SC_DONATE_RET'>): void {
    if (result === 0) GameGlobal.tips.warn(codeText(FAILED));
    else GameGlobal.tips.say(codeText(DONE));
    this.requestDonateInfo();
  }
}
