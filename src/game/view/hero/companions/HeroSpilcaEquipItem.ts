/**
 * The place beside a hero for a guardian beast or a god, on a part of a skin that is made of the piece `GatedSlot`. Its
 * window hears the taps and knows what waits there.
 */
import { BaseClass } from '#core/base/BaseClass';
import { common } from '#core/features';
import { UIUtil } from '#core/utils/UIUtil';
import { fitWidth } from '#core/utils/ui/fitWidth';
import { SystemConst } from '#data/const/SystemConst';
import type { ValueOf } from '#data/const/ValueOf';
import type { GodsData } from '#game/model/hero/companions/GodsData';
import type { GuardMonsterData } from '#game/model/hero/companions/GuardMonsterData';

const { MODEL_SHENLING, MODEL_SHOUHU } = SystemConst.FEATURE_ID;

export const COMPANION = { BEAST: 1, GOD: 2 } as const;
type Companion = ValueOf<typeof COMPANION>;

const KINDS = {
  [COMPANION.BEAST]: { feature: MODEL_SHOUHU, name: '神兽', place: 'icon_tiger_soul_png' },
  [COMPANION.GOD]: { feature: MODEL_SHENLING, name: '神灵', place: 'icon_light_essence_png' },
} as const;

export class HeroSpilcaEquipItem extends BaseClass {
  private readonly part: Skin<'HeroWinSkin'>['beastSlot'];
  private readonly kind: (typeof KINDS)[Companion];

  constructor(part: HeroSpilcaEquipItem['part'], kind: Companion) {
    super();
    this.part = part;
    this.kind = KINDS[kind];
    part.placeImg.source = this.kind.place;
  }

  override parseRecord(companion: GuardMonsterData | GodsData | undefined): void {
    const { frameImg, iconImg, lockImg, nameLbl } = this.part;
    const { name = this.kind.name, quality, icon } = companion?.config ?? {};
    lockImg.visible = !common().isSystemOpen(this.kind.feature);
    frameImg.source = companion ? UIUtil.qualityFrame(quality) : '';
    iconImg.source = UIUtil.itemIconPath(icon);
    nameLbl.text = name;
    fitWidth(nameLbl, this.part.width);
  }
}
