/** Who of the run's heroes fights the next battle, and where they stand. */

import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import { carbon, carbonCtrl } from '#core/features';
import { keepFresh } from '#core/fresh';
import { GameGlobal } from '#core/GameGlobal';
import { listen, tell } from '#core/news';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { setShown } from '#core/utils/ui/setShown';
import { CarbonConst } from '#data/const/CarbonConst';
import { ON_PAPER } from '#data/const/colours';
import { unless } from '#game/model/common/Barrier';
import { Formation } from '#game/view/battle/Formation';
import type { Standing } from '#game/view/battle/FormationItem';
import { beginsFight } from '#game/view/common/parts/beginsFight';
import { MeatPigeonHeroSZItemRender } from '../heroes/MeatPigeonHeroSZItemRender.ts';
import { type ActiveBond, MeatPigeonJbActItemRender } from '../heroes/MeatPigeonJbActItemRender.ts';
import { MeatPigeonJbItemRender } from '../heroes/MeatPigeonJbItemRender.ts';
import {
  bondRows,
  bondsOf,
  byStrength,
  keepLineup,
  keptLineup,
  type Lineup,
  type RunHero,
  runHeroRow,
  standing,
  strongestLineup,
} from '../heroes/runHero.ts';

/**
 * Lets the player put up to six of the run's heroes in places and start the battle with them. All
 * methods share one array, the lineup, indexed by place from 1 to 6, so index 0 belongs to no
 * place. Opening loads the kept lineup; filling, picking and swapping change the array and then go
 * through keep, which stores it and redraws the places and bonds. The list of heroes is drawn
 * apart from these, by showHeroes. At the end fight turns the array into pairs of hero and place.
 */
const PLACES = [1, 2, 3, 4, 5, 6];
const COUNT = { textColor: ON_PAPER.enough };
const TWICE = '同名英雄只能上阵一名';
const NOBODY = '请先选择上阵英雄';
const OFFERED = '还有奇物没挑，开战后便不能再挑。确定开战吗？';

export interface MeatPigeonTeamBatttleView extends Skin<'RogueTeamSkin'> {}
export class MeatPigeonTeamBatttleView extends BaseView {
  /**
   * Hero ids by place; null or a gap means that nobody stands there. Code that reads it must allow
   * for both.
   */
  private lineup: Lineup = [];
  private readonly formation: Formation<Standing>;

  constructor() {
    super();
    this.skinName = 'RogueTeamSkin';
    this.formation = new Formation(
      this.teamGrp,
      place => this.heroAt(place),
      (_, from, to) => this.swap(from, to),
    );
    for (const list of this.bondLists) list.itemRenderer = MeatPigeonJbItemRender;
    this.bondScroller.bondList.itemRenderer = MeatPigeonJbActItemRender;
    this.heroScroller.heroList.itemRenderer = MeatPigeonHeroSZItemRender;
    UIUtil.onTap(this.fillBtn, this.fill, this);
    UIUtil.onTap(this.fightBtn, this.onFight, this);
    // The lineup is read inside the function, so the answer follows later changes to it.
    beginsFight(this.fightBtn, () => unless(standing(this.lineup).length > 0, NOBODY));
    keepFresh(this, this.showHeroes);
    listen(this, { [MessageConst.MEAT_BATTLE_HERO_CHOOSE]: this.onPicked });
  }

  private get bondLists() {
    const { bondList0, bondList1, bondList2, bondList3, bondList4, bondList5 } = this.signGrp;
    return [bondList0, bondList1, bondList2, bondList3, bondList4, bondList5];
  }

  /** The shop opens it without the battle. */
  override onOpen(canFight = false): void {
    // A kept hero who is no longer owned leaves an empty place, and the others keep theirs: [null,
    // 7, 9] with only 9 owned becomes [null, null, 9].
    this.lineup = keptLineup().map(id => (id && this.owned.includes(id) ? id : null));
    // Written back at once, so the stored lineup has no missing heroes even if the player changes
    // nothing.
    keepLineup(this.lineup);
    setShown(this.fightBtn, canFight);
    carbonCtrl().sendRogueChapterOp(CarbonConst.RUN_ACT.ASK, 0, carbon().rogueRun?.currentChapterId ?? 0);
    this.refresh();
    this.showHeroes();
  }

  override onExit(): void {
    this.formation.release();
  }

  private get owned(): number[] {
    return carbon().rogueHeroes.map(({ heroId }) => heroId);
  }

  hasFreeSlot(): boolean {
    return standing(this.lineup).length < PLACES.length;
  }

  /**
   * An empty place looks up id 0. Without a row for the run's hero or for the base hero, the place
   * gets undefined.
   */
  private heroAt(place: number): Standing | undefined {
    const row = runHeroRow(this.lineup[place] ?? 0);
    const hero = ConfigUtil.getRow('HERO', row?.hero ?? 0);
    if (!row || !hero) return undefined;
    const name = `${hero.name}${'★'.repeat(row.star)}`;
    return { heroData: { configId: row.hero, name, quality: row.quality, shownModelId: Number(hero.model) } };
  }

  // ---- what is shown

  private refresh(): void {
    this.formation.refresh();
    // The lists count from 0 and the places from 1, so list 0 shows the bonds of whoever stands in
    // place 1.
    for (const [i, list] of this.bondLists.entries()) {
      list.items = bondsOf(runHeroRow(this.lineup[i + 1] ?? 0));
    }
    this.countLbl.elements = [
      { text: '上阵　' },
      { text: String(standing(this.lineup).length), style: COUNT },
      { text: `/${PLACES.length}` },
    ];
    this.showBonds();
  }

  private showBonds(): void {
    const counts = carbon().rogueBondCounts(standing(this.lineup));
    const bonds = [...counts].map(([id, count]): ActiveBond => {
      const levels = bondRows(id);
      // With levels needing 2, 4 and 6 heroes and a count of 4, two are reached: actNum is 2 and
      // the quality is the second level's. Taking the last reached row as the best relies on
      // bondRows being in ascending order.
      const reached = levels.filter(({ needCount }) => needCount <= count);
      const { icon = '', name = '' } = levels[0] ?? {};
      return {
        id,
        count,
        icon,
        name,
        quality: reached.at(-1)?.quality ?? 0,
        numList: levels.map(({ needCount }) => needCount),
        actNum: reached.length,
      };
    });
    // A bond without rows has an empty name and is dropped. The best quality comes first, and
    // equal ones go by id.
    this.bondScroller.bondList.items = bonds
      .filter(({ name }) => name)
      .sort((a, b) => b.quality - a.quality || a.id - b.id);
  }

  private showHeroes(): void {
    // Heroes without a row are left out here because byStrength compares rows.
    const pool = carbon().rogueHeroes.flatMap(({ heroId }) => {
      const row = runHeroRow(heroId);
      return row ? { heroId, row } : [];
    });
    this.heroScroller.heroList.items = pool
      .sort((a, b) => byStrength(a.row, b.row))
      .map(({ heroId }) => ({ heroId, isChoose: this.lineup.includes(heroId) }));
  }

  // ---- what the player changes

  private fill(): void {
    // Replaces the whole lineup, including heroes the player has placed by hand; it does not
    // merely fill the gaps.
    this.lineup = strongestLineup(this.owned, PLACES.length);
    this.keep();
    tell(MessageConst.MEAT_PIGEON_HERO_UPDATE);
  }

  private onPicked(hero: number, chosen: boolean): void {
    // Different ids can stand for the same base hero, so the check for doubles compares the hero
    // of the rows and not the ids.
    const baseOf = (id: number): RunHero['hero'] | undefined => runHeroRow(id)?.hero;
    // Leaves null behind instead of closing the gap, so the others stay where they are.
    if (!chosen) this.lineup[this.lineup.indexOf(hero)] = null;
    else if (standing(this.lineup).some(id => baseOf(id) === baseOf(hero))) {
      // Returns before keep, so the stored lineup is untouched and no news is told.
      GameGlobal.tips.refuse(TWICE);
      return;
    } else {
      // Takes the lowest empty place. With all six taken, find gives undefined and the hero is not
      // added.
      const free = PLACES.find(place => !this.lineup[place]);
      if (free) this.lineup[free] = hero;
    }
    this.keep();
    tell(MessageConst.MEAT_PIGEON_HERO_UPDATE);
  }

  private swap(from: number, to: number): void {
    // Also moves a hero to an empty place: from 2 to an empty 5 leaves null at 2.
    [this.lineup[from], this.lineup[to]] = [this.lineup[to] ?? null, this.lineup[from] ?? null];
    // Only the places change and not who is chosen, so no news is told here, unlike in fill and
    // onPicked.
    this.keep();
  }

  private keep(): void {
    // Rebuilds the array as seven entries, a leading null and the six places, with gaps turned
    // into null.
    keepLineup([null, ...PLACES.map(place => this.lineup[place] ?? null)]);
    this.refresh();
  }

  // ---- the battle

  private onFight(): void {
    const { viewer } = GameGlobal;
    // Starting the battle discards the artifacts still on offer, hence the question first.
    if (carbon().rogueArtifactChoices.length > 0) viewer.open('ALERT_UI', OFFERED, () => this.fight());
    else this.fight();
  }

  private fight(): void {
    const { rogueRun } = carbon();
    if (!rogueRun) return;
    // Empty places are skipped but the numbers stay: [null, 12, null, 15] gives 12 at place 1 and
    // 15 at place 3.
    const heros = PLACES.flatMap(pos => {
      const id = this.lineup[pos];
      return id ? { id, pos } : [];
    });
    const { currentChapterId, passedLevels } = rogueRun;
    // The level to fight is the one after those passed, so 4 passed starts 5. If the start is
    // turned down, the window stays open and the offered artifacts are kept.
    if (!carbonCtrl().startRogueBattle(currentChapterId, passedLevels + 1, heros)) return;
    carbon().rogueArtifactChoices = [];
    this.close();
  }
}
