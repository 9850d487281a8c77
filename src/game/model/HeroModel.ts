/** The player's heroes: who stands in the line-up, what they wear, and what the player looks like. */
import type { Replies } from '#data/messages/Messages';
import type { RowOf } from '#data/tables/Tables';
import { BaseModel } from '../../core/base/BaseModel.ts';
import { MessageConst } from '../../core/const/MessageConst.ts';
import type { ServerConst } from '../../core/const/ServerConst.ts';
import { SystemConst } from '../../core/const/SystemConst.ts';
import { GameGlobal } from '../../core/GameGlobal.ts';
import { ConfigUtil } from '../../core/utils/ConfigUtil.ts';
import { UIUtil } from '../../core/utils/UIUtil.ts';
import type { ArtifactData } from './hero/ArtifactData.ts';
import type { DemonWeaponData } from './hero/DemonWeaponData.ts';
import { FightHeroData } from './hero/FightHeroData.ts';
import type { GodsData } from './hero/GodsData.ts';
import type { GuardMonsterData } from './hero/GuardMonsterData.ts';
import type { HeroEquipData } from './hero/HeroEquipData.ts';
import type { HeroFateStarData } from './hero/HeroFateStarData.ts';
import type { HeroXianHunData } from './hero/HeroXianHunData.ts';
import type { MountData } from './hero/MountData.ts';
import type { TalismanItemData } from './hero/TalismanItemData.ts';
import {
  canRaiseLevel,
  canRaiseStage,
  findTotem,
  type Totem,
  type TotemBond,
  totemState,
} from './hero/totems.ts';

type LineUp = Replies[typeof ServerConst.MESSAGE_ID.SC_HERO_FIGHT_LIST];
type LookState = Replies[typeof ServerConst.MESSAGE_ID.SC_HERO_DECORATE_UPDATE];
type Looks = LookState['figures'];
type Totems = Replies[typeof ServerConst.MESSAGE_ID.SC_HERO_STAGE_INFO_CHANGE];

const worn = (looks: Looks): number => looks.find(({ isuse }) => isuse === 1)?.id ?? 0;

export class HeroModel extends BaseModel {
  /** In the order of their places; the first is the player's own character. */
  lineupHeroMap: FightHeroData[] = [];

  // what the line-up wears
  wornEquipment: HeroEquipData[] = [];
  artifacts: ArtifactData[] = [];
  mounts: MountData[] = [];
  fateStars: HeroFateStarData[] = [];
  wornTalismans: TalismanItemData[] = [];
  xianHun: HeroXianHunData[] = [];
  readonly relicById: Record<number, DemonWeaponData> = {};
  gods: GodsData[] = [];
  guardMonsters: GuardMonsterData[] = [];

  lookState: LookState | null = null;
  /** Of figures, frames, titles and backdrops: the one that is worn; 0 for none. */
  faceModelId = 0;
  lookPartId = 0;
  chModelId = 0;
  bkModelId = 0;
  /** A new figure or frame was won and not seen yet. */
  lookRedDot = false;

  totemData: Totems = { totems: [], bonds: [], selected: 0, trainLevel: 0 };

  /** How the player wants to train heroes: with materials that raise the rate, and up to which rate; -1 for any. */
  heroFlag = false;
  heroSetting = 0;

  /** Material that a level-up lacks is bought without asking. */
  autoBuyLevelMaterial = false;

  // ---- the line-up

  setLineup({ heroes }: LineUp): void {
    this.lineupHeroMap = heroes
      .map(record => {
        const hero = new FightHeroData();
        hero.parseRecord(record);
        return hero;
      })
      .sort((a, b) => a.lineupPosition - b.lineupPosition);
    for (const hero of this.lineupHeroMap) hero.setBkModelId(this.bkModelId);
  }

  getLineupHeroes(): readonly FightHeroData[] {
    return this.lineupHeroMap;
  }

  /** `position` is the hero's place in the line-up, from 1. */
  getLineupHeroById(position: number): FightHeroData | undefined {
    return this.lineupHeroMap.find(({ lineupPosition }) => lineupPosition === position);
  }

  /** `position` is a place of the formation, 1 to 6. */
  getFormationHeroAt(position: number): FightHeroData | undefined {
    return this.lineupHeroMap.find(({ formationSlot }) => formationSlot === position);
  }

  onPlayerRenamed(name: string): void {
    const hero = this.getLineupHeroById(1);
    if (hero) hero.heroData.name = name;
  }

  // ---- looks

  getLookConfig(id: number): RowOf<'DECORATE_FIG'> | undefined {
    return ConfigUtil.getRow('DECORATE_FIG', id);
  }

  /** News of a figure or a frame only counts once the player has been told what there was before. */
  setLookState(state: LookState): void {
    const before = this.lookState;
    this.lookState = state;
    const player = GameGlobal.system.getModel(SystemConst.SYSTEM_ID.PLAYER);
    this.bkModelId = worn(state.backdrops);
    this.chModelId = worn(state.titles);
    this.lookPartId = worn(state.frames);
    this.faceModelId =
      worn(state.figures) || Number(UIUtil.roleModelId(player.figureKind, player.figureClass));
    player.roleCards[player.roleId] = {
      ...player.roleCards[player.roleId],
      ...{ bk_model_id: this.bkModelId, ch_model_id: this.chModelId, face_model_id: this.faceModelId },
    };
    for (const hero of this.lineupHeroMap) hero.setBkModelId(this.bkModelId);

    const { messager } = GameGlobal;
    messager.dispatch(MessageConst.DECORATE_INFO);
    const hasGrown = (kind: 'figures' | 'frames') => before && state[kind].length > before[kind].length;
    if (!hasGrown('figures') && !hasGrown('frames')) return;
    this.lookRedDot = true;
    messager.dispatch(MessageConst.HEAD_RED);
  }

  // ---- totems, kind 1, and the bonds between them, kind 2

  setTotems(state: Totems): void {
    this.totemData = state;
  }

  getTotemEntry(id: number, kind: number): Totem | TotemBond | 0 {
    const { totems, bonds } = this.totemData;
    return findTotem([totems, bonds], id, kind);
  }

  getTotemState(id: number, kind: number): 0 | 1 | 2 {
    const { totems, bonds, selected } = this.totemData;
    return totemState([totems, bonds], selected, id, kind);
  }

  /** Here, kind 1 asks for the totem's next stage and kind 2 for its next level. */
  canRaiseTotem(id: number, kind: number): 0 | 1 {
    const totem = this.totemData.totems.find(entry => entry.id === id);
    return totem && (kind === 1 ? canRaiseStage(totem) : canRaiseLevel(totem)) ? 1 : 0;
  }

  // ---- red dots

  hasHeroTabRedDot(): boolean {
    return false;
  }

  hasGodNotice(): boolean {
    return false;
  }
}
