/** The pet, what it wears, and what the places of its garden hold for the player today. */
import { BaseModel } from '#core/base/BaseModel';
import { common, items } from '#core/features';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { SystemConst } from '#data/const/SystemConst';
import type { AttrPair, ItemCount } from '#data/tables/Tables';
import { pieceLevelRow, pieceStarRow } from '#rules/gains/petGains';
import type { Reply } from './Reply.ts';

type Info = Reply<'SC_MAID_INFODATA'>;
export type PetPiece = Info['equipment'][number];
export type PetExchange = Info['exchanges'][number];

/** One day of a fountain's round. */
export interface FountainDay {
  readonly day: number;
  /** The fountain, 1 or 2. */
  readonly type: number;
  /** The day has come. */
  readonly isCost: boolean;
  /** It has been claimed. */
  readonly isGet: boolean;
  readonly reward: readonly ItemCount[];
}

const PIECES = 4;
const ROUND = [1, 2, 3, 4, 5];

const countOf = (
  table: 'MAID_LEVELUP_FIG' | 'MAID_STEPUP_FIG' | 'MAID_EQUIP_FIG' | 'MAID_EQUIPSTRENGTHEN_FIG',
) => Object.keys(ConfigUtil.getTable(table) ?? {}).length;

const canPay = (cost: readonly ItemCount[] | undefined): boolean => items().hasAllCosts(cost);

export class MaidModel extends BaseModel {
  level = 0;
  name = '';
  star = 0;
  /** By piece, from 1; those that the server has not told are missing. */
  equipment: PetPiece[] = [];
  /** The piece whose star is lowest, the first of several. */
  lowestStarSlot: number | undefined;
  /** The piece that the altar shows. */
  selectedSlot = 1;

  /** What the guardian's exchanges take, and how many more purchases of it there are today. */
  guardianPoints = 0;
  guardianBuysLeft = 0;
  guardianList: readonly PetExchange[] = [];
  treeTimesLeft = 0;

  /** Of each fountain: the days of its round that have come and been claimed, and for how many more it flows. */
  fountainDays1 = 0;
  fountainDays2 = 0;
  fountainCount1 = 0;
  fountainCount2 = 0;
  fountainClaimed1: readonly number[] = [];
  fountainClaimed2: readonly number[] = [];

  pickupsLeft = 0;
  /** What the last one has brought, by the rows of the finds. */
  pickupResults: Info['found'] = [];

  // Told by the server, though nothing reads them yet.
  pickupExtraCount = 0;
  spareCount = 0;
  spareValue = 0;
  spareState = 0;

  levelCap = 0;
  starCap = 0;
  equipLevelCap = 0;
  equipStarCap = 0;
  /** By number of the bonus, from 1: the first stands at 0. */
  starBonuses: readonly (readonly AttrPair[])[] = [];
  /** Of the hero page's tab. Nothing sets them yet. */
  tabRedDotFlags: boolean[] = [];

  override init(): void {
    this.levelCap = countOf('MAID_LEVELUP_FIG') - 1;
    this.starCap = countOf('MAID_STEPUP_FIG') - 1;
    this.equipLevelCap = countOf('MAID_EQUIPSTRENGTHEN_FIG') / PIECES - 1;
    this.equipStarCap = countOf('MAID_EQUIP_FIG') / PIECES - 1;
    this.starBonuses = ConfigUtil.getRow('MAID_STEPUP_FIG', this.starCap)?.bonuses ?? [];
  }

  // ---- what the server tells

  setInfo(info: Info): void {
    this.level = info.level;
    this.name = info.name;
    this.star = info.star;
    this.setGuardianPoints({ power: info.power, buysLeft: info.powerBuysLeft });
    this.setGuardianList(info);
    this.treeTimesLeft = info.treeTimes;
    this.setFountain({ type: 1, days: info.days1, count: info.count1, claimed: info.claimed1 });
    this.setFountain({ type: 2, days: info.days2, count: info.count2, claimed: info.claimed2 });
    this.pickupsLeft = info.pickups;
    this.pickupExtraCount = info.pickupsBought;
    this.pickupResults = info.found;
    this.spareCount = info.teaseCount;
    this.setEquipment(info);
  }

  setLevel({ level }: Reply<'SC_MAID_LEVELCHANGE'>): void {
    this.level = level;
  }
  setStar({ star }: Reply<'SC_MAID_STEPCHANGE'>): void {
    this.star = star;
  }
  setName({ name }: Reply<'SC_MAID_NAMECHANGE'>): void {
    this.name = name;
  }

  setEquipment({ equipment }: Reply<'SC_MAID_EQUIPCHANGE'>): void {
    this.equipment = [];
    for (const piece of equipment) this.equipment[piece.pos] = piece;
    if (equipment.length === 0) return;
    const lowest = Math.min(...equipment.map(({ star }) => star));
    this.lowestStarSlot = this.equipment.findIndex(piece => piece?.star === lowest);
  }

  setGuardianList({ exchanges }: Reply<'SC_MAID_TASKCHANGE'>): void {
    this.guardianList = exchanges;
  }
  setGuardianPoints({ buysLeft, power }: Reply<'SC_MAID_POWERCHANGE'>): void {
    this.guardianPoints = power;
    this.guardianBuysLeft = buysLeft;
  }
  setTreeTimes({ count }: Reply<'SC_MAID_GIVECHANGE'>): void {
    this.treeTimesLeft = count;
  }

  setFountain({ claimed, count, days, type }: Reply<'SC_MAID_REBATEINFO'>): void {
    if (type === 1) {
      this.fountainDays1 = days;
      this.fountainCount1 = count;
      this.fountainClaimed1 = claimed;
    } else {
      this.fountainDays2 = days;
      this.fountainCount2 = count;
      this.fountainClaimed2 = claimed;
    }
  }

  setPickupResult({ count, found }: Reply<'SC_MAID_INTERACTIONINFO'>): void {
    this.pickupsLeft = count;
    this.pickupResults = found;
  }
  setPickupsLeft({ bought, count }: Reply<'SC_MAID_INTERACTIONCOUNT'>): void {
    this.pickupsLeft = count;
    this.pickupExtraCount = bought;
  }
  setSpareCount({ count, value }: Reply<'SC_MAID_TEASECHANGE'>): void {
    this.spareValue = value;
    this.spareCount = count;
  }
  setSpareState({ state }: Reply<'SC_MAID_TEASEINFO'>): void {
    this.spareState = state;
  }

  // ---- what can be done

  canLevelUp(): boolean {
    return this.level < this.levelCap && canPay(ConfigUtil.getRow('MAID_LEVELUP_FIG', this.level)?.cost);
  }
  canStarUp(): boolean {
    return this.star < this.starCap && canPay(ConfigUtil.getRow('MAID_STEPUP_FIG', this.star)?.cost);
  }

  /** Without a piece, any of them. */
  canEquipLevelUp(slot = 0): boolean {
    return this.piecesAt(slot).some(
      ({ level, pos }) =>
        level < this.equipLevelCap && canPay(pieceLevelRow(ConfigUtil.getRow, level, pos)?.cost),
    );
  }
  canEquipStarUp(slot = 0): boolean {
    return this.piecesAt(slot).some(
      ({ pos, star }) => star < this.equipStarCap && canPay(pieceStarRow(ConfigUtil.getRow, star, pos)?.cost),
    );
  }
  private piecesAt(slot: number): PetPiece[] {
    return this.equipment.filter(({ pos }) => slot <= 0 || pos === slot);
  }

  hasTreeTimes(): boolean {
    return this.treeTimesLeft > 0;
  }
  hasGuardianPoints(): boolean {
    return this.guardianPoints > 0;
  }
  hasPickups(): boolean {
    return this.pickupsLeft > 0;
  }
  hasDayRewardToClaim(): boolean {
    return [1, 2].some(kind => this.getDayRewards(kind).some(({ isCost, isGet }) => isCost && !isGet));
  }

  /** What has been claimed comes last. */
  getDayRewards(kind: number): FountainDay[] {
    const [reached, claimed] =
      kind === 1 ? [this.fountainDays1, this.fountainClaimed1] : [this.fountainDays2, this.fountainClaimed2];
    const days = ROUND.map(
      (day): FountainDay => ({
        day,
        type: kind,
        isCost: day <= reached,
        isGet: claimed.includes(day),
        reward: ConfigUtil.getRow('MAID_GIFT_FIG', `${kind}_${day}`)?.rewards ?? [],
      }),
    );
    return days.sort((a, b) => Number(a.isGet) - Number(b.isGet));
  }

  hasRedDot(): boolean {
    return (
      common().isSystemOpen(SystemConst.FEATURE_ID.PET) &&
      (this.canLevelUp() ||
        this.canStarUp() ||
        this.hasTreeTimes() ||
        this.hasGuardianPoints() ||
        this.hasDayRewardToClaim() ||
        this.canEquipLevelUp() ||
        this.canEquipStarUp() ||
        this.hasPickups())
    );
  }
}
