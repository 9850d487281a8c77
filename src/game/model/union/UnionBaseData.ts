/** What everybody knows of a guild. */
import { BaseClass } from '#core/base/BaseClass';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import type { RecordOf } from '#data/messages/Messages';
import type { unionRecord } from '#data/messages/union/union';

export class UnionBaseData extends BaseClass implements RecordOf<typeof unionRecord> {
  /** 0 for none. */
  id = 0;
  name = '';
  captainId = 0;
  captainName = '';
  /** With escaped signs, as players typed it. */
  announcement = '';
  level = 1;
  /** On the way to the next level. */
  exp = 0;
  /** On the list of guilds, from 1. */
  rank = 0;
  memberCount = 0;
  /** Not 0 while the members vote about their captain. */
  electionFlag = 0;
  /** Of the captain: 2 for women. */
  figureKind = 1;
  /** 1 to 4; 0 for the flag that all guilds begin with. */
  flagImageId = 0;
  /** Of the player; 0 for any. */
  joinLevel = 0;
  /** 1 while an officer decides who may join, 0 while everybody may. */
  joinMode = 0;

  parse(source: RecordOf<typeof unionRecord>): void {
    Object.assign(this, source, { figureKind: source.figureKind || 1 });
  }

  get maxMembers(): number {
    return ConfigUtil.getField('CORPS_FIG', this.level, 'maxMembers', 0);
  }

  get expToNextLevel(): number {
    return ConfigUtil.getField('CORPS_FIG', this.level, 'exp', 0);
  }

  /** Up to which members can learn the guild's skills. */
  get skillLevelCap(): number {
    return ConfigUtil.getField('CORPS_FIG', this.level, 'skillLevel', 0);
  }
}
