/** A player and the place on a leaderboard. */
import type { RankEntry } from '#game/model/RankModel';
import { openProfile } from '#game/view/common/parts/openProfile';
import { type RankRecord, RankRow } from '../common/rows/RankRow.ts';

/**
 * Turns a ranked player into the record that RankRow draws, and opens the player's profile when
 * the row is chosen. RankUI makes the entries, with the value already written as text.
 */
export const NO_GUILD = '暂无仙盟';

/**
 * `valueText` is ready to show, because what a value means differs from board to board. `isOwn`
 * may be left out and then counts as false.
 */
export interface RankedPlayer
  extends Pick<RankEntry, 'rank' | 'roleId' | 'displayName' | 'guildName'>,
    Pick<RankEntry, 'headId' | 'headPart' | 'figureKind' | 'figureClass'> {
  readonly valueText: string;
  readonly isOwn?: boolean;
}

export class RankItemRender extends RankRow<RankedPlayer> {
  constructor() {
    super();
    this.nameLbl.underline = true;
  }

  /**
   * `||` rather than `??`, so that an empty guild name also shows as NO_GUILD.
   */
  protected describe(entry: RankedPlayer): RankRecord {
    const { rank, displayName: name, guildName, valueText: value, isOwn = false } = entry;
    const { headId: face, figureKind: kind, figureClass, headPart: frame } = entry;
    return {
      rank,
      name,
      note: guildName || NO_GUILD,
      value,
      isOwn,
      head: { face, kind, figureClass, frame },
    };
  }

  protected override choose({ roleId }: RankedPlayer): void {
    openProfile(roleId, 0);
  }
}
