/** Who has done most in the invasion: players in three ways, and the centres. */
import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import { arena, arenaCtrl, heroes, login, player } from '#core/features';
import { listen } from '#core/news';
import { UIUtil } from '#core/utils/UIUtil';
import { ArenaConst } from '#data/const/ArenaConst';
import type { Reply } from '#game/model/Reply';
import { RankBoard } from '#game/view/common/parts/RankBoard';
import { type AlienRank, AlienRankRender } from './AlienRankRender.ts';
import { centreLines, centreName, centrePicture, landPicture, rankKinds } from './centres.ts';

/**
 * Shows the boards of the invasion on tabs, one for each rank kind. A tab change draws what the
 * cache holds and asks the server only when it holds nothing; the reply is cached and drawn if its
 * tab is still on show. One kind lists centres in four fixed places, the others list players on a
 * RankBoard with the player's own row beside them. The selected tab is the shared state: shownKind
 * derives the unit, the title and the layout from it.
 */
type Ranks = Reply<'SC_ALIEN_CROSS_RANK'>;

const { ALL_SCORE, PLANES } = ArenaConst.INVASION_RANK;
/** What the server does not tell of those who are far behind. */
const UNKNOWN = '—';

export interface AlienInvasionRankView extends Skin<'AlienInvasionRankSkin'> {}
export class AlienInvasionRankView extends BaseView {
  /**
   * Holds the last reply for each type for as long as the view lives; a type found here is not
   * requested again.
   */
  private readonly rankCache = new Map<number, Ranks>();
  private readonly players: RankBoard<AlienRank>;

  constructor() {
    super();
    this.skinName = 'AlienInvasionRankSkin';
    // The unit is read from the tab selected at the moment of drawing, so the tab must be set
    // before the board is filled.
    this.players = new RankBoard<AlienRank>(this.playerBoard, AlienRankRender, entry => ({
      role: entry.roleId,
      server: entry.serverId,
      name: `${entry.name}\n${centreName(entry.centreId)}`,
      value: `${this.shownKind.unit} ${entry.value}`,
    }));
    this.tabBar.items = rankKinds;
    UIUtil.onChange(this.tabBar, this.onTabChange, this);
    listen(this, { [MessageConst.ALIEN_RANK_UPDATE]: this.onRankArrived });
  }

  override onOpen(): void {
    this.tabBar.selectedIndex = 0;
    // Called directly, so the first tab is drawn even if it was already selected and nothing has
    // changed.
    this.onTabChange();
  }

  private get shownKind() {
    // An index that matches no tab, such as -1, falls back to the first kind.
    return rankKinds[this.tabBar.selectedIndex] ?? rankKinds[0];
  }

  private onTabChange(): void {
    const { name, type } = this.shownKind;
    const ranks = this.rankCache.get(type);
    this.playerBoard.visible = type !== PLANES;
    this.centreGrp.visible = type === PLANES;
    this.titleLbl.text = `${name}排行`;
    // On a first visit ranks is undefined. Drawing it anyway clears the rows of the tab before,
    // while the request is under way.
    this.showRanks(ranks);
    if (!ranks) arenaCtrl().requestAlienRank(type);
  }

  private onRankArrived(ranks: Ranks): void {
    this.rankCache.set(ranks.type, ranks);
    // A reply can arrive after the player has moved to another tab; then it is only kept for
    // later.
    if (ranks.type === this.shownKind.type) this.showRanks(ranks);
  }

  private showRanks(ranks: Ranks | undefined): void {
    if (this.shownKind.type === PLANES) {
      this.showCentres(ranks?.centres ?? []);
      return;
    }
    // The place comes from the order of the reply: the entry at index 0 gets rank 1.
    const places = (ranks?.players ?? []).map((entry, i): AlienRank => ({ ...entry, rank: i + 1 }));
    const own = places.find(({ roleId }) => roleId === player().roleId) ?? this.unranked();
    // The own row is a marked copy, so the same entry in the list stays unmarked.
    this.players.show(places, { ...own, isOwn: true });
  }

  private unranked(): AlienRank {
    const { figureClass, figureKind, roleId, roleName: name } = player();
    const { ownCentreId: centreId = 0, summaryNumber1 = 0 } = arena().invasionInfo ?? {};
    // Rank 0 cannot be mistaken for a listed place, since those start at 1. The value is known
    // here for ALL_SCORE alone; for another kind the dash is shown.
    return {
      roleId,
      name,
      centreId,
      figureClass,
      figureKind,
      serverId: login().getServerId() ?? 0,
      rank: 0,
      headId: heroes().faceModelId,
      headFrame: heroes().lookPartId,
      value: this.shownKind.type === ALL_SCORE ? summaryNumber1 : UNKNOWN,
    };
  }

  private showCentres(centres: Ranks['centres']): void {
    const { place1, place2, place3, place4 } = this.centreGrp;
    [place1, place2, place3, place4].forEach(({ centreImg, emptyLbl, landImg, nameLbl }, i) => {
      // A reply with fewer than four centres leaves the defaults: centre 0 shows the empty label
      // and no name lines.
      const { centreId = 0, value = 0 } = centres[i] ?? {};
      emptyLbl.visible = centreId === 0;
      centreImg.source = centrePicture(centreId);
      landImg.source = landPicture(centreId);
      nameLbl.elements = centreId ? centreLines(centreId, value) : [];
    });
  }
}
