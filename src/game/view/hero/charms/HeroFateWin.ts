/**
 * The player goes along the line-up and fills each hero's places for fate stars, or those for talismans, and raises
 * what is there.
 */

import { heroCtrl, player } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ask } from '#core/network/ask';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { setShown } from '#core/utils/ui/setShown';
import { HeroConst } from '#data/const/HeroConst';
import { ServerConst } from '#data/const/ServerConst';
import type { ValueOf } from '#data/const/ValueOf';
import type { Button } from '#engine';
import { unless } from '#game/model/common/Barrier';
import type { FightHeroData } from '#game/model/hero/FightHeroData';
import { HeroFateStarData } from '#game/model/hero/worn/HeroFateStarData';
import { TalismanItemData } from '#game/model/hero/worn/TalismanItemData';
import type { PageTab } from '#game/view/common/bases/LineupView';
import { GrowthPanel } from '#game/view/common/parts/GrowthPanel';
import { charmAttrs } from './charmTexts.ts';
import { FusionPage } from './FusionPage.ts';
import { HeroFateItem } from './HeroFateItem.ts';
import { HeroMagicItem } from './HeroMagicItem.ts';
import type { SocketItem } from './SocketItem.ts';
import { SocketView } from './SocketView.ts';
import { showSkillLadder, skillText } from './talismanSkills.ts';

const { SC_HERO_FATE_STAR_UPDATE, SC_HERO_TALISMAN_UPDATE } = ServerConst.MESSAGE_ID;

const Tab = { FATE: 1, MAGIC: 2 } as const;
type TabType = ValueOf<typeof Tab>;

const Page = { LEVEL: 1, FUSION: 2 } as const;
type PageType = ValueOf<typeof Page>;
const LEVEL_PAGE: PageTab<PageType> = { type: Page.LEVEL, name: '升级' };
const FUSION_PAGE: PageTab<PageType> = { type: Page.FUSION, name: '融合' };

/**
 * Keyed by tab, so that one lookup dresses the window. `state` picks the state of the skin; `rule`
 * is what the help button tells, except while the fusion page is visible, when FUSION_RULE takes
 * its place under the same title.
 */
const LOOKS = {
  [Tab.FATE]: { state: 'fate', title: '命星', ground: 'bg_star_map_png', rule: 89 },
  [Tab.MAGIC]: { state: 'magic', title: '法宝', ground: 'bg_altar_png', rule: 100 },
} as const;
const FUSION_RULE = 246;

/** Type of the requests that raise levels. */
const LEVELS = 1;
const OUTGROWN = '不能超过角色等级';

type Charm = HeroFateStarData | TalismanItemData;

export interface HeroFateWin extends Skin<'HeroFateSkin'> {}
/**
 * One window serves both kinds of charm: onOpen stores the kind, and the sockets, red dots, tabs
 * and rules follow it. A tap on a slot goes through select to SocketView, which refreshes the
 * slots and settles which charm is chosen; that charm then decides the tabs and fills either the
 * level panel or the fusion page.
 */
export class HeroFateWin extends SocketView<Charm, PageType> {
  static readonly Tab = Tab;

  protected override readonly keepsTab = false;
  private kind: TabType = Tab.FATE;
  private readonly fateItems: readonly HeroFateItem[];
  private readonly talismanItems: readonly HeroMagicItem[];

  /**
   * Both fields are set up after the base constructor returns and before the rest of this one
   * runs, so the parts of the skin must exist by then.
   */
  private readonly panel = new GrowthPanel(this.pagesGrp.levelGrp, (_, button) => this.onLevelUpTap(button));
  private readonly fusion = new FusionPage(this, this.pagesGrp.fusionGrp, () => this.shine());

  constructor() {
    super('HeroFateSkin');
    const select = (slot: number) => () => this.select(slot);
    const { slot1, slot2, slot3, slot4, slot5, slot6 } = this;
    // Slots are numbered from 1 because SocketView keeps 0 for "nothing chosen" and looks up
    // `sockets[selectedSlot - 1]`: the third part gets slot 3 and is found at index 2.
    this.fateItems = [slot1, slot2, slot3, slot4, slot5, slot6].map(
      (part, i) => new HeroFateItem(part, i + 1, select(i + 1)),
    );
    this.talismanItems = [this.magicSlot1, this.magicSlot2, this.magicSlot3, this.magicSlot4].map(
      (part, i) => new HeroMagicItem(part, i + 1, select(i + 1)),
    );
    UIUtil.onTap(this.helpBtn, this.showRules, this);
    UIUtil.onTap(this.skillBtn, this.showTalismanSkills, this);
  }

  override onOpen(hero?: FightHeroData | null, tab: TabType = Tab.FATE): void {
    const { ground, state, title } = LOOKS[tab];
    // Must come before start: sockets, entryWaits and tabsOf all go by the kind, and would answer
    // for the one shown before.
    this.kind = tab;
    this.state = state;
    this.titleLbl.text = title;
    this.setGround(ground);
    // Puts the slot back to 0, so that showChosen looks for the first filled place instead of
    // keeping the slot of an earlier visit.
    this.selectFirst();
    this.start(hero);
  }

  override onExit(): void {
    // Both sets, not just the one on show, because the constructor builds both whichever kind is
    // opened.
    for (const item of [...this.fateItems, ...this.talismanItems]) item.destroy();
  }

  // ---- the hero and what it wears

  /** Whatever is looked at, its levels come first. */
  protected override select(slot: number): void {
    // Cleared before the base method, which ends by refreshing the tabs and would still find the
    // page of the previous charm there.
    this.tab = undefined;
    super.select(slot);
  }

  protected get sockets(): readonly SocketItem<Charm>[] {
    return this.kind === Tab.FATE ? this.fateItems : this.talismanItems;
  }

  protected entryWaits(hero: FightHeroData): boolean {
    return this.kind === Tab.FATE ? hero.fateStarRedDot() : hero.talismanRedDot();
  }

  /** A talisman with pages of its own is named on its place alone. */
  protected override showChosen(hero: FightHeroData): void {
    super.showChosen(hero);
    const { parent: plate } = this.nameLbl;
    // Read after the base method, since that may move the choice to another slot and the number of
    // tabs depends on the chosen charm. With two tabs the plate is hidden.
    if (plate) setShown(plate, this.tabsOf().length === 1);
  }

  // ---- the pages

  protected tabsOf(): readonly PageTab<PageType>[] {
    // Fusion takes a talisman above quality 6. With a fate star, a lesser talisman or nothing
    // chosen, the level page is the only one.
    const canFuse = this.kind === Tab.MAGIC && this.charm?.item.isAboveQuality6();
    return canFuse ? [LEVEL_PAGE, FUSION_PAGE] : [LEVEL_PAGE];
  }

  protected override tabWaits(page: PageType): boolean {
    const { charm } = this;
    // A fate star has no fusion page, so `page` need not be looked at.
    if (charm instanceof HeroFateStarData) return charm.canUpgrade();
    return charm ? (page === Page.LEVEL ? charm.canLevelUp() : charm.canFuse()) : false;
  }

  protected showPage(page: PageType): boolean {
    const { charm } = this;
    const { fusionGrp, levelGrp } = this.pagesGrp;
    this.showBeside(charm instanceof TalismanItemData, this.skillBtn);
    levelGrp.visible = page === Page.LEVEL;
    if (page === Page.LEVEL) this.fusion.forget();
    fusionGrp.visible = page === Page.FUSION;
    // The groups are switched before this check, so they match the page even when nothing is worn.
    if (!charm) return false;
    if (page === Page.LEVEL) this.showLevels(charm);
    else if (charm instanceof TalismanItemData) this.fusion.show(charm);
    return true;
  }

  private showLevels(charm: Charm): void {
    const { item } = charm;
    const { level } = item.equipInfo;
    // Works for a level not reached yet: charmAttrs puts `at` in place of the charm's own level in
    // a copy, and the item stays as it is.
    const step = (at: number) => ({ name: `${at}级`, attrs: charmAttrs(item, at) });
    this.panel.show({
      told: {
        at: step,
        note: charm instanceof TalismanItemData ? [{ text: skillText(item.talismanSkills) }] : [],
      },
      // Also of levels that the player is too young for.
      price: { from: level, costOf: charm.costsFor(Number.POSITIVE_INFINITY) },
      // Levels stay below the player's own: for a player of level 50 the condition holds at 49 and
      // fails at 50, where OUTGROWN is the reason told.
      barrier: at => unless(at < player().level, OUTGROWN),
    });
  }

  private onLevelUpTap(button: Button): void {
    const { charm } = this;
    if (!charm) return;
    const { FIND_KIND, GEAR_OP } = HeroConst;
    const isStar = charm instanceof HeroFateStarData;
    // Any other button of the panel opens the view for raising many levels and sends nothing from
    // here; goBtn alone goes on to the request below.
    if (button !== this.pagesGrp.levelGrp.buttonsGrp.goBtn) {
      const target = isStar ? FIND_KIND.MD : FIND_KIND.SP;
      GameGlobal.viewer.show('ONEKEY_TRAIN_VIEW', GEAR_OP.UPGRADE, target, charm);
      return;
    }
    const { uid } = charm.item;
    ask(this, {
      send: () => {
        if (isStar) heroCtrl().sendFateWindowItemAction([uid], LEVELS, 1);
        else heroCtrl().sendFateWindowItemAction2([uid], LEVELS, 1);
      },
      answer: isStar ? SC_HERO_FATE_STAR_UPDATE : SC_HERO_TALISMAN_UPDATE,
      // Reads the level anew at each call, and from the charm that was tapped, so choosing another
      // slot while the answer is pending does not change what is compared.
      grows: () => charm.item.equipInfo.level,
      button,
      done: () => this.shine(),
    });
  }

  /** What the list of talismans to fuse hands back. */
  setFusionMaterial(id: number): void {
    this.fusion.pick(id);
  }

  // ---- explanations

  private showRules(): void {
    const isFusing = this.pagesGrp.fusionGrp.visible;
    Util.showRuleText(isFusing ? FUSION_RULE : LOOKS[this.kind].rule, LOOKS[this.kind].title);
  }

  private showTalismanSkills(): void {
    const { charm, fusion, pagesGrp } = this;
    if (!charm) return;
    const { equipInfo, itemId } = charm.item;
    // On the fusion page the talisman shown there comes first, and the worn one stands in when
    // there is none. The level is the worn one's in both cases, because a fused talisman counts by
    // the level of its holder.
    showSkillLadder((pagesGrp.fusionGrp.visible && fusion.shown) || itemId, equipInfo.level);
  }
}
