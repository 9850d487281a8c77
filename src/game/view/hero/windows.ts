/** Windows around the player's heroes. */
import type { ViewsOf, WindowClasses } from '#core/GameViewer';
import { BeastEquipInfoView } from './beasts/BeastEquipInfoView.ts';
import { BeastEquipSuitInfoView } from './beasts/BeastEquipSuitInfoView.ts';
import { BeastSkillInfoView } from './beasts/BeastSkillInfoView.ts';
import { HeroBeastGoIntoView } from './beasts/HeroBeastGoIntoView.ts';
import { HeroBeastInfoView } from './beasts/HeroBeastInfoView.ts';
import { HeroBeastView } from './beasts/HeroBeastView.ts';
import { HeroBoundUI } from './bonds/HeroBoundUI.ts';
import { FateStarDetail } from './charms/FateStarDetail.ts';
import { FateStarScroller } from './charms/FateStarScroller.ts';
import { HeroFateWin } from './charms/HeroFateWin.ts';
import { MagicDetail } from './charms/MagicDetail.ts';
import { MagicFusionSelectView } from './charms/MagicFusionSelectView.ts';
import { MagicSelectScroller } from './charms/MagicSelectScroller.ts';
import { ReplaceBeastIntoView } from './companions/ReplaceBeastIntoView.ts';
import { EquipFuMoItemSelectView } from './equip/EquipFuMoItemSelectView.ts';
import { EquipFuMoView } from './equip/EquipFuMoView.ts';
import { EquipInfoPop } from './equip/EquipInfoPop.ts';
import { EquipSelectScroller } from './equip/EquipSelectScroller.ts';
import { EquipTuoYinResultView } from './equip/EquipTuoYinResultView.ts';
import { EquipTuoYinView } from './equip/EquipTuoYinView.ts';
import { HeroEquipDSView } from './equip/HeroEquipDSView.ts';
import { HeroEquipWin } from './equip/HeroEquipWin.ts';
import { EquipExInfoPop } from './gear/EquipExInfoPop.ts';
import { HeroEquipExWin } from './gear/HeroEquipExWin.ts';
import { MountSelectScroll } from './gear/MountSelectScroll.ts';
import { MountTotalPro } from './gear/MountTotalPro.ts';
import { OneKeyTrainView } from './gear/OneKeyTrainView.ts';
import { ShenBingSelectScroll } from './gear/ShenBingSelectScroll.ts';
import { ShenBingTotalPop } from './gear/ShenBingTotalPop.ts';
import { HeroGodsCultivateView } from './gods/HeroGodsCultivateView.ts';
import { HeroGodsInfoView } from './gods/HeroGodsInfoView.ts';
import { HeroGodsLostImageView } from './gods/HeroGodsLostImageView.ts';
import { HeroGodsMainView } from './gods/HeroGodsMainView.ts';
import { HeroGodsReplaceView } from './gods/HeroGodsReplaceView.ts';
import { HeroGodsSkillPreviewView } from './gods/HeroGodsSkillPreviewView.ts';
import { HeroGodsStarSuccessView } from './gods/HeroGodsStarSuccessView.ts';
import { HeroGodsTempleView } from './gods/HeroGodsTempleView.ts';
import { HeroAwakingWin } from './HeroAwakingWin.ts';
import { HeroAwarkSuccessView } from './HeroAwarkSuccessView.ts';
import { HeroWin } from './HeroWin.ts';
import { HuaShenAttrView } from './huashen/HuaShenAttrView.ts';
import { HuaShenInfoView } from './huashen/HuaShenInfoView.ts';
import { HuaShenListView } from './huashen/HuaShenListView.ts';
import { HuaShenSuitView } from './huashen/HuaShenSuitView.ts';
import { HuaShenUpstarListView } from './huashen/HuaShenUpstarListView.ts';
import { AddAttrListView } from './info/AddAttrListView.ts';
import { HeroInfoDetailView } from './info/HeroInfoDetailView.ts';
import { HeroInfoView } from './info/HeroInfoView.ts';
import { SkillDetailView } from './info/SkillDetailView.ts';
import { HeroSelectScroller } from './picks/HeroSelectScroller.ts';
import { HeroUseItemPop } from './picks/HeroUseItemPop.ts';
import { prayerUI } from './prayerUI.ts';
import { ReturnDetailView } from './ReturnDetailView.ts';
import { DemonSkillDetailView } from './relics/DemonSkillDetailView.ts';
import { DemonWeaponPopView } from './relics/DemonWeaponPopView.ts';
import { HeroRelicsSelectView } from './relics/HeroRelicsSelectView.ts';
import { HeroRelicsUsePop } from './relics/HeroRelicsUsePop.ts';
import { HeroRelicsWin } from './relics/HeroRelicsWin.ts';
import { NewRelicsInfoView } from './relics/NewRelicsInfoView.ts';
import { RelicsReplaceUI } from './relics/RelicsReplaceUI.ts';
import { SetRateView } from './SetRateView.ts';
import { SpecialResetView } from './SpecialResetView.ts';
import { ShenGeInfoView } from './shenge/ShenGeInfoView.ts';
import { ShenGeTalentView } from './shenge/ShenGeTalentView.ts';
import { HeroWenWin } from './souls/HeroWenWin.ts';
import { SoulDevourView } from './souls/SoulDevourView.ts';
import { SoulIconInfoView } from './souls/SoulIconInfoView.ts';
import { SoulIconView } from './souls/SoulIconView.ts';
import { SoulInfoView } from './souls/SoulInfoView.ts';
import { SoulItemInfoView } from './souls/SoulItemInfoView.ts';
import { SoulRandInfoView } from './souls/SoulRandInfoView.ts';
import { SoulRefineView } from './souls/SoulRefineView.ts';
import { SoulSelectScroller } from './souls/SoulSelectScroller.ts';
import { WenInfoPop } from './souls/WenInfoPop.ts';
import { HeroTotemRestrainPop } from './totems/HeroTotemRestrainPop.ts';
import { HeroTotemTrainView } from './totems/HeroTotemTrainView.ts';
import { HeroTotemWin } from './totems/HeroTotemWin.ts';
import { UpgradeBuyView } from './UpgradeBuyView.ts';

/**
 * Gathers the windows of the heroes under the names by which they are opened, as in
 * GameGlobal.viewer.open('HERO_TOTEM_TRAIN_VIEW'). The names are a contract with the callers and
 * need not resemble the class: HERO_WEN leads to HeroWenWin, and HERO_EQUIP_EX and
 * HERO_EQUIP_EX_TOP both lead to HeroEquipExWin. satisfies checks each entry against WindowClasses
 * but keeps the exact keys and classes in the type. The declaration at the end builds on that
 * type, so a new entry here needs no second one there. An annotation in its place would lose the
 * single names.
 */
export const windows = {
  HREO_WIN: HeroWin,
  HERO_SELECT_SCROLLER: HeroSelectScroller,
  ADD_ATTR_LIST: AddAttrListView,
  EQUIP_FM_ITEM_SELECT_VIEW: EquipFuMoItemSelectView,
  EQUIP_FUMO_VIEW: EquipFuMoView,
  EQUIP_INFO_POP: EquipInfoPop,
  EQUIP_SELECT_SCROLLER: EquipSelectScroller,
  EQUIP_TUOYIN_RESULT_VIEW: EquipTuoYinResultView,
  EQUIP_TUOYIN_VIEW: EquipTuoYinView,
  HERO_EQUIP: HeroEquipWin,
  HERO_EQUIP_DS: HeroEquipDSView,
  HERO_AWAKING: HeroAwakingWin,
  HERO_AWARK_SUCCESS: HeroAwarkSuccessView,
  HERO_BOUND_UI: HeroBoundUI,
  HERO_INFO_DETAIL_VIEW: HeroInfoDetailView,
  HERO_INFO_VIEW: HeroInfoView,
  HERO_SPECIAL_RESET: SpecialResetView,
  HERO_UPGRADE_BUY: UpgradeBuyView,
  HERO_USE_ITEM_POP: HeroUseItemPop,
  PRAYER_UI: prayerUI,
  RETURN_DETAIL: ReturnDetailView,
  SET_RATE: SetRateView,
  SHENGE_INFO_VIEW: ShenGeInfoView,
  SHENGE_TALENT_VIEW: ShenGeTalentView,
  SKILL_DETAIL_VIEW: SkillDetailView,
  // Divine weapons and mounts.
  HERO_EQUIP_EX: HeroEquipExWin,
  HERO_EQUIP_EX_TOP: HeroEquipExWin,
  EQUIPEX_INFO: EquipExInfoPop,
  SHENBING_SELECT_SCROLL: ShenBingSelectScroll,
  SHENBING_TOTAL_POP: ShenBingTotalPop,
  MOUNT_SELECT_SCROLL: MountSelectScroll,
  MOUNT_TOTAL_PRO: MountTotalPro,
  ONEKEY_TRAIN_VIEW: OneKeyTrainView,
  // Fate stars and talismans.
  HERO_FATE: HeroFateWin,
  FATE_STAR_DETAIL: FateStarDetail,
  FATE_STAR_SCROLLER: FateStarScroller,
  MAGIC_DETAIL: MagicDetail,
  MAGIC_SELECT_SCROLLER: MagicSelectScroller,
  MAGIC_FUSION_SELECT_VIEW: MagicFusionSelectView,
  // Souls.
  HERO_WEN: HeroWenWin,
  SOUL_DEVOUR_VIEW: SoulDevourView,
  SOUL_ICON_INFO_VIEW: SoulIconInfoView,
  SOUL_ICON_VIEW: SoulIconView,
  SOUL_INFO_VIEW: SoulInfoView,
  SOUL_ITEM_INFO_VIEW: SoulItemInfoView,
  SOUL_RAND_INFO_VIEW: SoulRandInfoView,
  SOUL_REFINE_VIEW: SoulRefineView,
  SOUL_SELECTSCROLLER: SoulSelectScroller,
  WEN_INFO: WenInfoPop,
  REPLACE_BEAST_INFO_VIEW: ReplaceBeastIntoView,
  // Gods.
  HERO_GODS_CULTIVATE_VIEW: HeroGodsCultivateView,
  HERO_GODS_INFO_VIEW: HeroGodsInfoView,
  HERO_GODS_LOST_IMAGE_VIEW: HeroGodsLostImageView,
  HERO_GODS_MAIN_VIEW: HeroGodsMainView,
  HERO_GODS_REPLACE_VIEW: HeroGodsReplaceView,
  HERO_GODS_SKILL_PREVIEW_VIEW: HeroGodsSkillPreviewView,
  HERO_GODS_STAR_SUCCESS_VIEW: HeroGodsStarSuccessView,
  HERO_GODS_TEMPLE_VIEW: HeroGodsTempleView,
  // Totems.
  HERO_TOTEM: HeroTotemWin,
  HERO_TOTEM_RESTRAIN: HeroTotemRestrainPop,
  HERO_TOTEM_TRAIN_VIEW: HeroTotemTrainView,
  // Shapes of other heroes.
  HUASHEN_ATTR_VIEW: HuaShenAttrView,
  HUASHEN_INFO_VIEW: HuaShenInfoView,
  HUASHEN_LIST_VIEW: HuaShenListView,
  HUASHEN_SUIT_VIEW: HuaShenSuitView,
  HUASHEN_UPSTAR_LIST_VIEW: HuaShenUpstarListView,
  // Relics.
  HERO_RELICS: HeroRelicsWin,
  HERO_RELICS_SELECT: HeroRelicsSelectView,
  HERO_RELICS_USE: HeroRelicsUsePop,
  DEMON_SKILL_DETAIL: DemonSkillDetailView,
  DEMON_WEAPON_POP_VIEW: DemonWeaponPopView,
  NEW_RELICS_INFO_VIEW: NewRelicsInfoView,
  RELICS_REPLACE_UI: RelicsReplaceUI,
  // Guardian beasts.
  HERO_BEAST_VIEW: HeroBeastView,
  HERO_BEAST_INFO_VIEW: HeroBeastInfoView,
  HERO_BEAST_GOINT_VIEW: HeroBeastGoIntoView,
  BEAST_EQUIP_INFO_VIEW: BeastEquipInfoView,
  BEAST_EQUIP_SUIT_VIEW: BeastEquipSuitInfoView,
  BEAST_SKILL_INFO_VIEW: BeastSkillInfoView,
} satisfies WindowClasses;

/**
 * Merges the names above into the Views interface of GameViewer, so that the types there know each
 * window of this table. It exists for the compiler only and does nothing at run time. The body is
 * empty because all members come from ViewsOf, which works on the type of the table; removing or
 * renaming an entry therefore changes Views as well, and code typed by the old name no longer
 * compiles. An interface can only extend a type whose members are known, which is one more reason
 * for the table to keep its exact keys. Other modules can add to Views in the same way, as
 * declarations of one interface merge.
 */
declare module '#core/GameViewer' {
  interface Views extends ViewsOf<typeof windows> {}
}
