/** The official posts of a world map: the highest at the top, the others by twos. */
import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import { arena, arenaCtrl } from '#core/features';
import { keepFresh } from '#core/fresh';
import { listen } from '#core/news';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { ArenaConst } from '#data/const/ArenaConst';
import { ON_PAPER } from '#data/const/colours';
import { type TextElement, tween } from '#engine';
import { PostPart, type PostSlot } from './PostPart.ts';
import { type PostRow, UniverseJobItem } from './UniverseJobItem.ts';

/**
 * Lays out the posts of the current map, joining each row of the tables with its holder from the
 * model. The first row goes to the large card at the top and the rest go to the list in pairs.
 * News of the posts redraws them, while the count of challenges is refreshed separately through
 * keepFresh. The text of that count is exported, so the window of a single post shows the same
 * one.
 */
const TURN_TIME = 2000;

/** How often the player may still challenge somebody in office. */
export function challengesText(color = ON_PAPER.enough): TextElement[] {
  // Without map info none are left, and without the settings row the maximum is 0, so the text
  // reads 0/0 rather than failing.
  const left = arena().mapInfo?.postChallengesLeft ?? 0;
  const most = ConfigUtil.getField('UNIVERSE_OPERATE_FIG', 1, 'postChallengeMax', 0);
  return [{ text: '今日挑战次数 ' }, { text: `${left}/${most}`, style: { textColor: color, bold: true } }];
}

export interface UniverseJobView extends Skin<'UniverseJobSkin'> {}
export class UniverseJobView extends BaseView {
  private readonly highest: PostPart;

  constructor() {
    super();
    this.skinName = 'UniverseJobSkin';
    this.highest = new PostPart(this.topGrp);
    // PostPart changes the source of this frame but not its visibility, so hiding it once is
    // enough.
    this.topGrp.frameImg.visible = false;
    this.postList.itemRenderer = UniverseJobItem;
    keepFresh(this, this.refreshTitle);
    listen(this, { [MessageConst.UNIVERSE_JOB_UPDATE]: this.onJobList });
  }

  override onOpen(): void {
    this.refreshPosts();
    this.refreshTitle();
    tween(this.topImg, { loop: true }).to({ alpha: 0.5 }, TURN_TIME).to({ alpha: 1 }, TURN_TIME);
  }

  private onJobList(): void {
    // Asks for the map's units as well, then redraws at once from the posts the model already
    // holds.
    arenaCtrl().requestMapRefresh(ArenaConst.MAP_UNITS.OTHERS);
    this.refreshPosts();
  }

  refreshPosts(): void {
    const rows = ConfigUtil.universeRowsOf(arena().mapInfo?.mapId ?? 0);
    // The order of the rows decides which post is at the top. With no rows the first is undefined,
    // and its card hides.
    const [first, ...others] = rows.map((row): PostSlot => ({ row, holder: arena().jobById(row.postId) }));
    this.highest.show(first);
    // Each even index starts a row and takes its neighbour along; odd ones add nothing. Three
    // others A, B and C become [A, B] and [C, undefined].
    this.postList.items = others.flatMap((slot, i): PostRow[] => (i % 2 ? [] : [[slot, others[i + 1]]]));
  }

  refreshTitle(): void {
    this.countLbl.elements = challengesText();
  }
}
