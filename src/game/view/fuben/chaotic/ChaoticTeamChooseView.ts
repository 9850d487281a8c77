/** The two teams for a chapter of the chaotic battle, made of heroes of the line-up. */

import { BaseView } from '#core/base/BaseView';
import { LocalDataConst } from '#core/const/LocalDataConst';
import { MessageConst } from '#core/const/MessageConst';
import { carbon, carbonCtrl, heroes } from '#core/features';
import { keepFresh } from '#core/fresh';
import { GameGlobal } from '#core/GameGlobal';
import { listen } from '#core/news';
import { LocalDataUtil } from '#core/utils/LocalDataUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { setShown } from '#core/utils/ui/setShown';
import { ON_DARK } from '#data/const/colours';
import type { ChaoticTeam } from '#game/ctrl/fuben/ChaoticMessages';
import { unless } from '#game/model/common/Barrier';
import type { ChaoticChapter } from '#game/model/fuben/ChaoticData';
import type { FightHeroData } from '#game/model/hero/FightHeroData';
import { beginsFight } from '#game/view/common/parts/beginsFight';
import { Formation, slotsOf } from '../../battle/Formation.ts';
import { type ChaoticHero, ChaoticHeroChooseItemRender } from './ChaoticHeroChooseItemRender.ts';
import { showTask } from './showTask.ts';

/**
 * Lets the player split the line-up into two teams, order each team's places and send both into
 * battle. The teams are the one state everything works on: the formations read heroes from them,
 * the list derives its marks from them, and the tab decides which of the two is being edited.
 * Changes alter the teams first and then redraw. Teams are read from local storage on opening and
 * written back when a fight is sent. After a victory the view gives way to the next chapter if
 * that is open.
 */
const { CHAOTIC_FORMATION } = LocalDataConst.ROLE;

/** Heroes by their places, from 1. */
type Team = (FightHeroData | undefined)[];

const MOST_HEROES = 3;
/**
 * Index 0 of a team stays unused, so that a place is also its index.
 */
const PLACES = [1, 2, 3, 4, 5, 6];
const NAMES = ['首队', '次队'];
const NEEDS_HEROES = '两队都需要有英雄出战';

export interface ChaoticTeamChooseView extends Skin<'ChaoticTeamSkin'> {}
export class ChaoticTeamChooseView extends BaseView {
  private teams: readonly [Team, Team] = [[], []];
  private readonly formations: readonly Formation[];
  private chapter = 1;

  constructor() {
    super();
    this.skinName = 'ChaoticTeamSkin';
    // Each formation is bound to its own team by index and asks for heroes when it draws, so it
    // also sees the arrays that replace the teams later.
    this.formations = [this.teamGrp1, this.teamGrp2].map((group, team) => {
      for (const [i, slot] of slotsOf(group).entries()) slot.freeLbl.text = String(i + 1);
      return new Formation(
        group,
        place => this.heroAt(team, place),
        (_, from, to) => this.swap(from, to),
      );
    });
    this.heroList.itemRenderer = ChaoticHeroChooseItemRender;
    this.tabBar.items = NAMES.map(name => ({ name }));
    UIUtil.onChange(this.tabBar, this.refreshTeam, this);
    UIUtil.onTap(this.fillBtn, this.fill, this);
    UIUtil.onTap(this.fightBtn, this.fight, this);
    beginsFight(this.fightBtn, () =>
      unless(
        this.teams.every(team => team.some(Boolean)),
        NEEDS_HEROES,
      ),
    );
    // New data redraws the tasks only; the teams the player is arranging stay as they are.
    keepFresh(this, this.refreshTasks);
    listen(this, {
      [MessageConst.CHAOTIC_HERO_CHOOSE]: this.onHeroChosen,
      [MessageConst.CHAOTIC_BATTLE_WIN]: this.onFought,
    });
  }

  /** After battles it comes back to their chapter. */
  override onOpen({ chapter }: Pick<ChaoticChapter, 'chapter'> = { chapter: carbon().chaoticChapter }): void {
    this.chapter = chapter;
    carbon().chaoticChapter = chapter;
    this.teams = keptTeams();
    // The tab comes before the refreshes, which read from it which team is shown.
    this.tabBar.selectedIndex = 0;
    this.refreshTeam();
    this.refreshHeroes();
  }

  override onExit(): void {
    for (const formation of this.formations) formation.release();
  }

  heroAt(team: number, place: number): FightHeroData | undefined {
    return this.teams[team]?.[place];
  }

  /** In the team that is shown. */
  hasRoom(): boolean {
    // Empty places are holes in the array, so its length would not give the number of heroes.
    return this.team.filter(Boolean).length < MOST_HEROES;
  }

  private get team(): Team {
    return this.teams[this.tabBar.selectedIndex] ?? [];
  }

  // ---- what is shown

  private refreshTeam(): void {
    this.teamGrp1.visible = this.tabBar.selectedIndex === 0;
    this.teamGrp2.visible = this.tabBar.selectedIndex === 1;
    this.refreshTasks();
    this.refreshCount();
  }

  private refreshTasks(): void {
    const entry = carbon().chaoticData?.findChapter(this.chapter);
    if (!entry) return;
    const { cfg, task1, task2 } = entry;
    // The tasks and the list of those done have to come from the same team; the done ones are
    // numbered from 1.
    const [tasks = [], done] =
      this.tabBar.selectedIndex === 0 ? [cfg.tasks[0], task1] : [cfg.tasks[1], task2];
    this.chapterLbl.text = `第${this.chapter}章　${cfg.name}`;
    [this.taskGrp1, this.taskGrp2, this.taskGrp3].forEach((group, i) => {
      setShown(group, tasks[i]);
      showTask(group, tasks[i] ?? 0, done.includes(i + 1));
    });
  }

  private refreshCount(): void {
    const count = this.team.filter(Boolean).length;
    this.countLbl.text = `${NAMES[this.tabBar.selectedIndex]}　${count}/${MOST_HEROES}人`;
    this.countLbl.color = count > 0 ? ON_DARK.enough : ON_DARK.short;
  }

  private refreshHeroes(): void {
    for (const formation of this.formations) formation.refresh();
    this.refreshCount();
    this.heroList.items = heroes()
      .getLineupHeroes()
      .map((hero): ChaoticHero => {
        // In no team gives -1 + 1 = 0, in the second 1 + 1 = 2. Heroes are compared as objects, so
        // the teams must hold the very ones of the line-up.
        const type = this.teams.findIndex(team => team.includes(hero)) + 1;
        return { hero, heroData: hero.heroData, isChoose: type > 0, type };
      });
  }

  // ---- what the player changes

  private fill(): void {
    this.teams = evenTeams();
    this.refreshHeroes();
  }

  private onHeroChosen(hero: FightHeroData, isAdded: boolean, type: number): void {
    if (isAdded) {
      // The lowest free place of the team on show: with 1 and 3 taken, that is 2.
      const place = PLACES.find(free => !this.team[free]);
      if (place) this.team[place] = hero;
    } else {
      // A hero leaves the team he is in, which need not be the one on show.
      const team = this.teams[type - 1];
      // The place is emptied, not cut out, so the others keep theirs.
      if (team) team[team.indexOf(hero)] = undefined;
    }
    this.refreshHeroes();
  }

  /** Heroes change places within their team. */
  private swap(from: number, to: number): void {
    const { team } = this;
    // One of the places may be empty; the hero then simply moves there.
    [team[from], team[to]] = [team[to], team[from]];
    this.formations[this.tabBar.selectedIndex]?.refresh();
  }

  // ---- the battles

  private fight(): void {
    const [first, second] = this.teams.map(requestOf) as [ChaoticTeam, ChaoticTeam];
    // The teams are stored only if the controller reports that it took the request.
    if (carbonCtrl().saveChaoticTeams(this.chapter, first, second)) keepTeams(this.teams);
  }

  /** On to the next chapter, once it is open. */
  private onFought(chapter: number, won: boolean): void {
    const next = chapter + 1;
    const data = carbon().chaoticData;
    const entry = data?.findChapter(next);
    // After a defeat, after the last chapter or before a locked one the view stays, with its tasks
    // brought up to date.
    if (!won || !entry || data?.isLocked(next)) {
      this.refreshTasks();
      return;
    }
    carbon().chaoticChapter = next;
    GameGlobal.viewer.show('CHAOTIC_BATTLE_INFO_VIEW', entry);
    this.close();
  }
}

/** The server knows heroes by their places in the line-up, from 1. */
const requestOf = (team: Team): ChaoticTeam =>
  team.flatMap((hero, pos) => {
    // Someone fifth in the line-up gets id 5. A hero no longer found there gives 0 and is dropped,
    // as empty places are, while pos keeps the place of those who remain.
    const id = hero ? heroes().getLineupHeroes().indexOf(hero) + 1 : 0;
    return id > 0 ? { id, pos } : [];
  });

/** Two teams of like strength, since both have to win. */
function evenTeams(): [Team, Team] {
  const best = heroes()
    .getLineupHeroes()
    .toSorted((a, b) => b.power - a.power);
  // The leading gap makes the places start at 1. Ranks that a short line-up does not have leave
  // their places empty.
  const teamOf = (...ranks: number[]): Team => [undefined, ...ranks.map(rank => best[rank])];
  // Ranks count from 0, the strongest: he is joined by the fourth and fifth, against the second,
  // third and sixth.
  return [teamOf(0, 3, 4), teamOf(1, 2, 5)];
}

/** Ids of heroes by team and place. Those who have left the line-up are left out. */
function keptTeams(): [Team, Team] {
  const kept = LocalDataUtil.getRoleValue<(number | null)[][]>(CHAOTIC_FORMATION, []);
  // Shared by both teams, so that an id stored twice counts only where it comes first.
  const known = new Set<number>();
  const teamOf = (ids: readonly (number | null)[] = []): Team =>
    ids.map(id => {
      // Empty places were stored as null. They still yield an entry, so that later heroes keep
      // their places.
      if (!id || known.has(id)) return undefined;
      known.add(id);
      return heroes().getLineupHeroById(id);
    });
  return [teamOf(kept[0]), teamOf(kept[1])];
}

function keepTeams(teams: readonly Team[]): void {
  // Place 0 is written too, which keeps index and place equal when read back: a lone hero at place
  // 2 gives null, null, his id and four more nulls.
  const ids = teams.map(team => [0, ...PLACES].map(place => team[place]?.id ?? null));
  LocalDataUtil.setRoleValue(CHAOTIC_FORMATION, ids);
}
