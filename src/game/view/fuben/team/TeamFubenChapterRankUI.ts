/** The first teams of the server to clear each chapter. */
import { BaseView } from '#core/base/BaseView';
import { carbon, carbonCtrl } from '#core/features';
import { keepFresh } from '#core/fresh';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { comesWithAnswer } from '#core/viewer/reading';
import { CarbonConst } from '#data/const/CarbonConst';
import { SmallItemRenderer } from '../../common/cells/SmallItemRenderer.ts';
import { TeamfubenRankChapterItemRender } from './TeamfubenRankChapterItemRender.ts';

/** Of the first page. */
const LAST = CarbonConst.PLAIN_TEAM_CHAPTERS;

/**
 * The number travels with the name, so the chosen chapter is read from the selected tab and does
 * not depend on its position.
 */
interface ChapterTab {
  readonly name: string;
  readonly chapeter: number;
}

export interface TeamFubenChapterRankUI extends Skin<'TeamFirstsSkin'> {}
export class TeamFubenChapterRankUI extends BaseView {
  constructor() {
    super();
    this.skinName = 'TeamFirstsSkin';
    this.rankList.itemRenderer = TeamfubenRankChapterItemRender;
    this.rewardList.itemRenderer = SmallItemRenderer;
    comesWithAnswer(this.rankList, this.rewardList);
    UIUtil.onChange(this.tabBar, this.ask, this);
    keepFresh(this, this.refresh);
  }

  /** `page` 1 has the first ten chapters, 2 the others. */
  override onOpen(page: number): void {
    // The comparison with LAST must equal the page test: page 1 keeps chapters up to LAST, any
    // other page those above it. Table keys are strings, hence Number().
    this.tabBar.items = Object.entries(ConfigUtil.getTable('TEAM_CHAPTER_FIG') ?? {})
      .map(([chapter, { name }]): ChapterTab => ({ name, chapeter: Number(chapter) }))
      .filter(({ chapeter }) => chapeter <= LAST === (page === 1));
    // Comes before ask(), which reads the chapter from the selected tab.
    this.tabBar.selectedIndex = 0;
    this.ask();
  }

  /**
   * 0 means that no tab is selected, and ask() then sends nothing.
   */
  private get chapter(): number {
    return (this.tabBar.selectedItem as ChapterTab | undefined)?.chapeter ?? 0;
  }

  private ask(): void {
    if (this.chapter === 0) return;
    this.bannerImg.source = this.chapter > LAST ? 'bg_lineup_tower_png' : 'bg_team_png';
    carbonCtrl().requestTeamList(CarbonConst.TEAM_RANK.CHAPTER, this.chapter);
  }

  refresh(): void {
    const rows = carbon().getTeamChapterRank(this.chapter);
    // Without rows in the model the lists keep what they show.
    if (!rows) return;
    this.rankList.items = rows;
    // The rewards are those of the first row; an empty ranking empties this list too.
    this.rewardList.items = rows[0]?.rewards ?? [];
  }
}
