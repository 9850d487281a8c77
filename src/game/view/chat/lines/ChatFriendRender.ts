/** What friends have said to each other: the player's own lines stand at the right. */
import { arena, chat, heroes, login, player } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { setShown } from '#core/utils/ui/setShown';
import { ItemRenderer } from '#engine';
import type { PlayerRecord, PrivateLine } from '#game/model/ChatModel';
import { openProfile } from '#game/view/common/parts/openProfile';
import { ownHead } from '../../common/rows/people.ts';
import { followLink } from './followLink.ts';
import { SpeechBubble, type Spoken } from './SpeechBubble.ts';

/** Of a line; other directions are the friend's. */
const OWN = 0;

/**
 * The line itself gives only a direction, so the friend's id goes along to find who spoke.
 */
export interface FriendLine extends PrivateLine {
  readonly friend: number;
}

type Speaker = Pick<Spoken, 'name' | 'level' | 'head' | 'lookId' | 'postBadge'> & {
  readonly id: number;
  readonly serverId: number;
};

/**
 * Put together anew at each call, so old lines too show the player's present name, level and look.
 */
function ownSpeaker(): Speaker {
  const { level, roleId, roleName } = player();
  const { mapInfo, ownMapUnit } = arena();
  // Map and post share one number: map 3 and post 2 give 302. Without a map or a unit of his own
  // there it is 0.
  const postBadge = mapInfo && ownMapUnit ? 100 * mapInfo.mapId + ownMapUnit.post : 0;
  return {
    id: roleId,
    serverId: login().getServerId() ?? 0,
    name: roleName,
    level,
    head: ownHead(),
    lookId: heroes().chModelId,
    postBadge,
  };
}

/**
 * What is left over in look describes the head, whose fields have other names in a bubble than in
 * the record.
 */
const speakerOf = ({ id, serverId, name, level, lookId, postBadge, ...look }: PlayerRecord): Speaker => ({
  id,
  serverId,
  name,
  level,
  lookId,
  postBadge,
  head: { face: look.head, kind: look.figureKind, figureClass: look.figureClass, frame: look.headFrame },
});

export interface ChatFriendRender extends Skin<'ChatFriendLineSkin'> {}
export class ChatFriendRender extends ItemRenderer<FriendLine> {
  private readonly own: SpeechBubble;
  private readonly theirs: SpeechBubble;

  constructor() {
    super();
    this.skinName = 'ChatFriendLineSkin';
    // Both bubbles can share these, because the handlers look up the speaker at the tap, from the
    // data that the row holds then.
    const handlers = {
      onHead: () => this.onHeadTap(),
      onLink: (target: string) => this.onLinkTap(target),
    };
    this.own = new SpeechBubble(this.ownGrp, handlers);
    this.theirs = new SpeechBubble(this.theirsGrp, handlers);
  }

  protected override onData(): void {
    const isOwn = this.data.direction === OWN;
    setShown(this.ownGrp, isOwn);
    setShown(this.theirsGrp, !isOwn);
    const { speaker } = this;
    // The speaker is spread last, so his fields win over any of the same name in the line.
    if (speaker) (isOwn ? this.own : this.theirs).show({ ...this.data, ...speaker });
  }

  /**
   * Null when the model has no record of the friend. A tap on the head then opens no profile, and
   * a link is not followed.
   */
  private get speaker(): Speaker | null {
    const { direction, friend } = this.data;
    if (direction === OWN) return ownSpeaker();
    const record = chat().getFriend(friend);
    return record && speakerOf(record);
  }

  private onHeadTap(): void {
    const { speaker } = this;
    GameGlobal.sound.playEffect();
    if (speaker) openProfile(speaker.id, speaker.serverId);
  }

  private onLinkTap(target: string): void {
    const { speaker } = this;
    if (speaker) followLink(target, { senderId: speaker.id, namePart: speaker.name });
  }
}
