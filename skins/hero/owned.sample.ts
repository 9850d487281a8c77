/*
 * Picks sample arguments for windows out of the player's own data. Most entries are functions, so
 * they read the data when called and not when the module loads. Optional chaining lets a missing
 * hero, beast or relic yield `undefined` as the argument instead of throwing.
 */
import type { WindowArguments } from '#core/GameViewer';

/** Of what the player owns, the first that has something to tell. */
export const args = {
  BEAST_EQUIP_INFO_VIEW: ({ HERO }) => [HERO.guardMonsters[0], 1],
  BEAST_EQUIP_SUIT_VIEW: ({ HERO }) => [HERO.guardMonsters[0]],
  BEAST_SKILL_INFO_VIEW: ({ HERO }) => [HERO.guardMonsters[0]?.skillList()[0]],
  // `Object.values` lists integer keys in ascending order, so with numeric ids this is the relic
  // with the lowest one.
  DEMON_SKILL_DETAIL: ({ HERO }) => [Object.values(HERO.relicById)[0]?.skillLevelEntries()],
  EQUIP_FUMO_VIEW: ({ HERO }) => [
    HERO.lineupHeroMap[1]?.equipSlots[1]?.propInfo,
    HERO.lineupHeroMap[1]?.equipSlots,
  ],
  EQUIP_REFINE_CHAIN_WIN: [1],
  EQUIP_TUOYIN_VIEW: ({ HERO }) => [HERO.lineupHeroMap[1]?.equipSlots[1]?.propInfo],
  HERO_AWAKING: ({ HERO }) => [HERO.lineupHeroMap[2]],
  HERO_BEAST_INFO_VIEW: ({ HERO }) => [HERO.guardMonsters[0]],
  HERO_GODS_INFO_VIEW: ({ HERO }) => [HERO.gods[0]],
  HERO_GODS_SKILL_PREVIEW_VIEW: ({ HERO }) => [HERO.gods[0]],
  HERO_GODS_STAR_SUCCESS_VIEW: ({ HERO }) => [HERO.gods[0]],
  HERO_INFO_DETAIL_VIEW: ({ HERO }) => [HERO.lineupHeroMap[2]],
  NEW_RELICS_INFO_VIEW: ({ HERO }) => [Object.values(HERO.relicById)[0]],
  // Without a second hero the key falls back to 0, so `getArtifactAt` still receives a number.
  ONEKEY_TRAIN_VIEW: ({ HERO }) => [1, 0, HERO.getArtifactAt(HERO.lineupHeroMap[2]?.gearKey ?? 0)],
  RELICS_INFO_VIEW: ({ HERO }) => [Object.values(HERO.relicById)[0]],
  REPLACE_BEAST_INFO_VIEW: ({ HERO }) => [HERO.lineupHeroMap[2]],
  SHENGE_INFO_VIEW: ({ HERO }) => [HERO.lineupHeroMap[2]],
  HERO_SPECIAL_RESET: ({ HERO }) => [HERO.lineupHeroMap[2]],
  // Wraps each spare hero as an entry; no spare heroes give an empty list.
  HERO_SELECT_SCROLLER: ({ HERO }) => [HERO.spareHeroes.map(data => ({ data, icon: '' }))],
  HORCRUX_INFO_VIEW: ({ HORCRUX }) => [HORCRUX.getSuitList()[0]?.list[0]],
} satisfies WindowArguments;
