/** A place in the matches or in a bracket of the contest. */
import { player as self } from '#core/features';
import { ToolUtil } from '#core/utils/ToolUtil';
import type { CrossMatchData } from '#game/model/arena/records';
import { openProfile } from '#game/view/common/parts/openProfile';
import { levelTitle } from '#game/view/per/levelTitle';
import { RankRow } from '../../common/rows/RankRow.ts';
import { headOf, recordText } from './contestants.ts';

/** 1 for the matches. */
type Ranked = CrossMatchData & { readonly type: number };
/**
 * Rows of this type show victories and defeats and a plain number. Rows of other types show the
 * title of the level.
 */
const MATCHES = 1;

export class CrossRankItemRender extends RankRow<Ranked> {
  protected override describe(player: Ranked) {
    const { level, name, rank, roleId, type } = player;
    const value = type === MATCHES ? recordText(player) : levelTitle(level);
    // The row is marked as the player's own by roleId, not by name.
    return { rank, name, value, head: headOf(player), isOwn: roleId === self().roleId };
  }

  /** The matches have places, but no medals. */
  protected override onData(): void {
    // The base class has to fill the row first, since the two assignments below replace what it
    // has set for the medal and the rank. Other types keep the work of the base class untouched.
    super.onData();
    if (this.data.type !== MATCHES) return;
    this.medalImg.source = '';
    this.rankLbl.text = String(this.data.rank);
  }

  protected override choose({ name, roleId }: Ranked): void {
    // The server is not a field used here but is cut out of the name and turned into a number.
    openProfile(roleId, Number(ToolUtil.serverPart(name)));
  }
}
