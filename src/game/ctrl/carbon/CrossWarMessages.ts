/** The war across the servers. */
import { MessageFamily } from '#core/base/Family';
import { MessageConst } from '#core/const/MessageConst';
import { ServerConst } from '#core/const/ServerConst';
import { GameGlobal } from '#core/GameGlobal';
import { tell } from '#core/news';
import type { CarbonModel } from '../../model/CarbonModel.ts';
import type { Reply } from '../../model/Reply.ts';
import type { CarbonCtrl } from '../CarbonCtrl.ts';

/**
 * Asks the server for the state of the war, a match or more attempts, and takes in the replies as
 * they come. Requests return nothing; their effect shows once a listener has updated the shared
 * model and sent the matching news. That order matters, since the news carries no data and its
 * hearers have to read the model.
 */
const ID = ServerConst.MESSAGE_ID;

export class CrossWarMessages extends MessageFamily<CarbonModel> {
  constructor(ctrl: CarbonCtrl) {
    super(ctrl);
    const { socket } = GameGlobal;
    socket.addListener(ID.SC_CARBON_ANCIENTBATTLE_INFO, this.onCrossWarInfo, this);
    socket.addListener(ID.SC_CARBON_ANCIENTBATTLE_RANKLIST, this.onCrossWarList, this);
    socket.addListener(ID.SC_CARBON_ANCIENTBATTLE_MATCHPLAYER, this.onCrossWarMatch, this);
  }

  requestCrossWarInfo(): void {
    GameGlobal.socket.send(ID.CS_CARBON_ANCIENTBATTLE_SENDPLAYER, {});
  }

  startCrossWarMatch(): void {
    GameGlobal.socket.send(ID.CS_CARBON_ANCIENTBATTLE_MATCH, {});
  }

  buyCrossWarTimes(times: number): void {
    GameGlobal.socket.send(ID.CS_CARBON_ANCIENTBATTLE_BUYTIMES, { times });
  }

  onCrossWarInfo(info: Reply<'SC_CARBON_ANCIENTBATTLE_INFO'>): void {
    this.model.onCrossWarInfo(info);
    tell(MessageConst.ANCIENTBATTLE_INFO);
  }

  /**
   * The list is taken over as it comes and replaces the former one whole, whereas the other two
   * replies are worked in by methods of the model.
   */
  onCrossWarList({ players }: Reply<'SC_CARBON_ANCIENTBATTLE_RANKLIST'>): void {
    this.model.crossWarTopList = players;
    tell(MessageConst.ANCIENTBATTLE_RANKLIST);
  }

  onCrossWarMatch(match: Reply<'SC_CARBON_ANCIENTBATTLE_MATCHPLAYER'>): void {
    this.model.onCrossWarMatch(match);
    tell(MessageConst.ANCIENTBATTLE_MATCHPLAYER);
  }
}
