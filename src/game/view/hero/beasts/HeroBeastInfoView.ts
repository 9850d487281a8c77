/** Tells all about a guardian beast. The one that guards a hero can be replaced, raised or taken off here. */
import { heroCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { TextUtil } from '#core/utils/TextUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { GuardMonsterData } from '#game/model/hero/companions/GuardMonsterData';
import { DetailView } from '#game/view/common/bases/DetailView';
import { mergeAll } from '#rules/gains/beastGains';
import { type BeastEquip, beastEquips } from './BeastEquip.ts';
import { rankTexts } from './beastTexts.ts';

/**
 * Gathers a beast's pieces, level text and attributes into one window, either as they are now or,
 * with atMax, at their highest. onOpen stores the beast and the flag, and the taps read them
 * later, so a piece opens at the same state that is shown here. The action buttons close this
 * window before they send or open anything.
 */
export interface HeroBeastInfoView extends Skin<'BeastInfoSkin'> {}
export class HeroBeastInfoView extends DetailView {
  /**
   * An empty beast stands in until onOpen brings one, so the tap handlers need no check for null.
   */
  private beast = new GuardMonsterData();
  private atMax = false;
  private readonly equips: readonly BeastEquip[];

  constructor() {
    super('BeastInfoSkin');
    this.equips = beastEquips(this.equipsGrp, slot =>
      GameGlobal.viewer.show('BEAST_EQUIP_INFO_VIEW', this.beast, slot, this.atMax),
    );
    const { growBtn, replaceBtn, takeOffBtn } = this.actionsGrp;
    // Place 0 takes the beast off whichever hero it guards.
    UIUtil.onTap(takeOffBtn, () => this.closeThen(() => heroCtrl().sendBeastDeploy(this.beast.id, 0)));
    UIUtil.onTap(replaceBtn, () =>
      this.closeThen(() => GameGlobal.viewer.show('HERO_BEAST_GOINT_VIEW', this.beast.position)),
    );
    UIUtil.onTap(growBtn, () =>
      this.closeThen(() => GameGlobal.viewer.show('HERO_BEAST_VIEW', this.beast.id)),
    );
  }

  /** `atMax` shows it at the end of all ways. */
  override onOpen(beast?: GuardMonsterData | null, canChange = false, atMax = false): void {
    if (!beast) return;
    this.beast = beast;
    this.atMax = atMax;
    for (const [slot, equip] of this.equips.entries()) equip.show(beast, slot, atMax);
    const { config, quality } = beast;
    // The level counts only for the rank and the description; the pieces, suits and fate stars
    // work out their own highest levels from atMax.
    const level = atMax ? beast.maxLevel() : beast.level;
    this.frameImg.source = UIUtil.qualityFrame(quality);
    this.iconImg.source = UIUtil.itemIconPath(config?.icon);
    this.nameLbl.text = config?.name ?? '';
    UIUtil.showQuality(this.nameLbl, quality);
    this.noteLbl.elements = [
      ...rankTexts(beast, level),
      { text: '\n' },
      ...TextUtil.parseRichText(beast.levelEntry(level)?.description),
    ];

    // A suit is held back by the weakest piece. At the maximum the highest level of slot 0 serves
    // for all six.
    const suitLevel = atMax ? beast.maxSlotLevel(0, GuardMonsterData.SlotKind.EQUIP) : beast.minEquipLevel();
    // With suits at 10, 20 and 30 and a level of 25, the first two remain: the title says 20, and
    // the gains of both are merged, because each suit's attrs hold only its own share.
    const suits = beast.suitList().filter(({ lv }) => lv <= suitLevel);
    this.showSections([
      {
        title: atMax ? getText('HIGHEST_ATTRIBUTES') : getText('TOTAL_ATTRIBUTES'),
        attrs: beast.totalAttrs(atMax) ?? [],
      },
      {
        title: '套装',
        grown: `${suits.at(-1)?.lv ?? 0}级`,
        attrs: mergeAll(suits.map(({ attrs }) => attrs)),
      },
      { title: '命宫', attrs: beast.fateBoosts(atMax) },
    ]);

    const { growBtn, replaceBtn, takeOffBtn } = this.actionsGrp;
    // Buttons are offered only to callers that ask for them with canChange; otherwise the window
    // just informs.
    this.showActions(...(canChange ? [takeOffBtn, replaceBtn, growBtn] : []));
    UIUtil.setRedDot(growBtn, beast.owned && beast.hasRedDot());
  }

  override onExit(): void {
    // Stops the shine timers of the pieces.
    for (const equip of this.equips) equip.destroy();
  }
}
