/** The place for the divine weapon or the mount of a hero in the garrison. A tap puts something on, or takes it off. */
import { SystemConst } from '#core/const/SystemConst';
import { common, houseCtrl, items } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { UIUtil } from '#core/utils/UIUtil';
import { fitWidth } from '#core/utils/ui/fitWidth';
import type { ZhanZhenHeroData } from '#game/model/build/ZhanZhenHeroData';
import type { BagPropItemData } from '#game/model/package/BagPropItemData';
import { nameWith } from '../hero/nameWith.ts';

/**
 * Runs one gear place of a garrison hero, with the differences between the two kinds kept in a
 * table. `refresh` stores the record and draws from it; a later tap works on that stored record.
 * The tap either asks before taking the worn piece off or opens a picker, and both ways end in
 * `send`, which picks the controller method by kind.
 */
const { RIDES, SHENGBING } = SystemConst.FEATURE_ID;

/**
 * The keys double as property names of the record, so `record[kind]` finds the worn piece. `inBag`
 * is a function so that the bag is read at the moment of asking.
 */
const KINDS = {
  artifact: {
    feature: SHENGBING,
    name: '神兵',
    place: 'icon_halberd_png',
    picker: 'SHENBING_SELECT_SCROLL',
    inBag: () => items().listExtEquipA(),
    send: 'equipArtifact',
  },
  mount: {
    feature: RIDES,
    name: '坐骑',
    place: 'icon_saddle_png',
    picker: 'MOUNT_SELECT_SCROLL',
    inBag: () => items().listExtEquipB(),
    send: 'equipMount',
  },
} as const;

const WEAR = 1;
const TAKE_OFF = 6;

export class GarrisonGear {
  private readonly part: Skin<'ShangZhenHeroSkin'>['heroGrp']['artifactSlot'];
  private readonly kind: keyof typeof KINDS;
  private record: ZhanZhenHeroData | undefined;

  constructor(part: GarrisonGear['part'], kind: GarrisonGear['kind']) {
    this.part = part;
    this.kind = kind;
    part.placeImg.source = KINDS[kind].place;
    UIUtil.onTap(part, this.onItemTap, this);
  }

  refresh(record: ZhanZhenHeroData | undefined): void {
    this.record = record;
    const { frameImg, iconImg, lockImg, nameLbl, placeImg } = this.part;
    const isOpen = common().isSystemOpen(KINDS[this.kind].feature);
    // With no record or nothing worn the four values are undefined, and the lines below fall back
    // to an empty frame and the name of the kind.
    const { equipInfo, icon, name, quality } = record?.[this.kind]?.propInfo ?? {};
    placeImg.visible = isOpen;
    lockImg.visible = !isOpen;
    frameImg.source = name ? UIUtil.qualityFrame(quality) : '';
    iconImg.source = icon ?? '';
    // A level of 0 or none adds no suffix; level 3 adds `+3`.
    nameLbl.elements = nameWith(name ?? KINDS[this.kind].name, equipInfo?.level ? `+${equipInfo.level}` : '');
    fitWidth(nameLbl, this.part.width);
    // The dot needs an open feature, an empty place and at least one piece in the bag.
    UIUtil.setRedDot(this.part, isOpen && !name && KINDS[this.kind].inBag().length > 0);
  }

  private onItemTap(): void {
    const { feature, inBag, name, picker } = KINDS[this.kind];
    const { tips, viewer } = GameGlobal;
    if (!this.record || !common().isSystemOpen(feature, true)) return;
    const worn = this.record[this.kind]?.propInfo;
    if (worn) viewer.open('ALERT_UI', `确定卸下${worn.name}吗？`, () => this.send(worn.uid, TAKE_OFF));
    else if (inBag().length === 0) tips.tipAlt(`背包中没有${name}`);
    else {
      // A pick without a piece sends nothing.
      const wear = (piece: BagPropItemData | undefined) => piece && this.send(piece.uid, WEAR);
      viewer.open(picker, null, inBag(), WEAR, wear, this);
    }
  }

  private send(uid: number, operation: number): void {
    const { record } = this;
    if (record) houseCtrl()[KINDS[this.kind].send](record.id, record.pos, uid, 0, operation);
  }
}
