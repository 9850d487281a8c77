/** The player's guild, and the guilds around it. */
import { BaseModel } from '#core/base/BaseModel';
import { items, player } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { JADE } from '#data/const/items';
import { PARAMETER } from '#data/const/parameters';
import { UnionConst } from '#data/const/UnionConst';
import type { ItemCount } from '#data/tables/Tables';
import type { Reply } from './Reply.ts';
import { UnionBaseData } from './union/UnionBaseData.ts';
import { UnionBattleData } from './union/UnionBattleData.ts';
import { UnionBuildData } from './union/UnionBuildData.ts';
import { UnionMemberData } from './union/UnionMemberData.ts';
import { type Rebel, UnionRebelData } from './union/UnionRebelData.ts';
import { type SkillInfo, UnionSkillData } from './union/UnionSkillData.ts';

const { POSITION } = UnionConst;

export type BestUnion = Reply<'SC_UNION_TOP_INFO_RECEIVE'>;
type MemberRecord = Reply<'SC_UPDATE_MEMBER_INFO'>['member'];

function memberOf(record: MemberRecord): UnionMemberData {
  const member = new UnionMemberData();
  member.parse(record);
  return member;
}

export class UnionModel extends BaseModel {
  /** Its id is 0 while the player is in none. */
  ownUnion = new UnionBaseData();
  readonly buildData = new UnionBuildData();
  readonly skillData = new UnionSkillData();
  readonly rebelData = new UnionRebelData();
  readonly battleData = new UnionBattleData();
  /** Of `UnionConst.POSITION`. */
  ownPosition: number = POSITION.LEGION_NORMAL;
  /** Item 1006. */
  personalUnionCurrency = 0;

  members: UnionMemberData[] = [];
  /** Not empty while the player stands for election. */
  electionEntries: readonly number[] = [];
  applicants: UnionMemberData[] = [];
  unionList: UnionBaseData[] = [];
  /** The server has told which guilds there are. */
  isListKnown = false;
  /** Guilds that the player has asked to join. */
  appliedUnionIds: readonly number[] = [];
  /** When the player has left the last guild, in seconds. */
  lastQuitTime: number | null = null;

  /** The last field of the guild battle whose window was open; it comes back after a fight. */
  lastFieldId = 0;
  /** The one whose window is open. */
  challengeFieldId: number | null = null;
  /** The guild that has won the last battle; without a name there is none. */
  bestUnion: BestUnion = { name: '', days: 0, serverId: 0, flagImageId: 0, members: [] };

  // ---- what the server tells

  setUnionInfo({ ownPosition, personalUnionCurrency, union }: Reply<'SC_RECEIVE_UNION_INFO'>): void {
    this.ownPosition = ownPosition;
    this.personalUnionCurrency = personalUnionCurrency;
    this.ownUnion.parse(union);
  }

  setMembers({ electionEntries, members }: Reply<'SC_RECEIVE_MEMBER_INFO'>): void {
    this.electionEntries = electionEntries;
    this.members = members.map(memberOf);
  }

  setApplicants({ applicants }: Reply<'SC_RECEIVE_ASK_INFO'>): void {
    this.applicants = applicants.map(memberOf);
  }

  setUnionList({ appliedUnionIds, unions }: Reply<'SC_RECEIVE_UNION_LIST'>): void {
    this.isListKnown = true;
    this.appliedUnionIds = appliedUnionIds;
    this.unionList = unions.map(record => {
      const union = new UnionBaseData();
      union.parse(record);
      return union;
    });
  }

  updateMember({ member }: Reply<'SC_UPDATE_MEMBER_INFO'>): void {
    this.members.find(({ id }) => id === member.id)?.parse(member);
  }

  setUnionId({ id }: Reply<'SC_UNION_ID_CHANGE'>): void {
    player().unionId = id;
  }

  /** The list of guilds takes the place of its members and of its hall, which may be the page of the bottom bar. */
  quitUnion(): void {
    const { viewer } = GameGlobal;
    const bar = viewer.getView('MAIN_BOTTOM_UI');
    viewer.close('UNION_BASEINFO_VIEW', true);
    if (bar?.currentMain === 'UNION_NEW_VIEW') bar.showMainWindow('UNION_WIN');
    else {
      viewer.close('UNION_NEW_VIEW', true);
      viewer.open('UNION_WIN');
    }
  }

  // ---- questions

  isOwnUnion(id: number): boolean {
    return this.ownUnion.id === id;
  }

  /** -1 for guilds that the player has not asked. */
  appliedIndex(id: number): number {
    return this.appliedUnionIds.indexOf(id);
  }

  countAtPosition(position: number): number {
    return this.members.filter(member => member.position === position).length;
  }

  /** By their ranks: the highest first, then the largest, then the fullest. */
  sortedUnionList(): UnionBaseData[] {
    this.unionList.sort(
      (a, b) => b.level - a.level || b.maxMembers - a.maxMembers || b.memberCount - a.memberCount,
    );
    for (const [i, union] of this.unionList.entries()) union.rank = i + 1;
    return [...this.unionList];
  }

  /** Those who are there first, and among them the highest. */
  sortedMembers(): UnionMemberData[] {
    this.members.sort((a, b) => Number(b.isOnline) - Number(a.isOnline) || a.position - b.position);
    return [...this.members];
  }

  skillInfos(): SkillInfo[] {
    return this.skillData.infos();
  }

  /** Name of a fighter in the guild battle, with its server. */
  battleMemberLabel(roleId: number): string {
    const fighters = this.battleData.fieldMembers.flatMap(({ infos }) => infos);
    return fighters.find(({ playerId }) => playerId === roleId)?.playerName ?? '';
  }

  // ---- red dots

  hasRedDot(): boolean {
    return (
      player().unionId > 0 &&
      (this.hasApplicantRedDot() ||
        this.battleData.battleActive ||
        this.hasBuildRedDot() ||
        this.hasRebelRedDot() ||
        this.hasSkillRedDot())
    );
  }

  hasApplicantRedDot(): boolean {
    return this.applicants.length > 0 && this.ownPosition <= POSITION.LEGION_CAPTAIN_ASSITANT;
  }

  hasBuildRedDot(): boolean {
    return this.donationsLeft > 0;
  }

  /** Nobody is led to give jade away. */
  callsToDonate([item, count]: ItemCount): boolean {
    return item !== JADE && this.donationsLeft > 0 && items().hasEnough(item, count);
  }

  /** The place of the first gift that calls, below 0 without any. */
  get plainDonation(): number {
    const kinds = Object.values(ConfigUtil.getTable('CORPS_DONATION_FIG') ?? {});
    return kinds.findIndex(({ cost }) => this.callsToDonate(cost));
  }

  hasRebelRedDot(): boolean {
    return this.rebelFightsLeft > 0;
  }

  canFightRebel(rebel: Rebel): boolean {
    return this.rebelFightsLeft > 0 && UnionRebelData.waitOf(rebel) <= 0;
  }

  hasSkillRedDot(): boolean {
    return this.skill1RedDot() || this.skill2RedDot() || this.skill3RedDot() || this.skill4RedDot();
  }

  skill1RedDot(): boolean {
    return this.canLearnSkill(0);
  }
  skill2RedDot(): boolean {
    return this.canLearnSkill(1);
  }
  skill3RedDot(): boolean {
    return this.canLearnSkill(2);
  }
  skill4RedDot(): boolean {
    return this.canLearnSkill(3);
  }

  private canLearnSkill(place: number): boolean {
    const skill = this.skillInfos()[place];
    return (
      skill !== undefined &&
      this.ownUnion.skillLevelCap > skill.level &&
      this.personalUnionCurrency > skill.cost[1]
    );
  }

  get donationsADay(): number {
    return ConfigUtil.getParam(PARAMETER.DONATIONS_A_DAY, 0);
  }

  get donationsLeft(): number {
    return Math.max(0, this.donationsADay - this.buildData.donationsToday);
  }

  get rebelFightsLeft(): number {
    return Math.max(0, this.rebelFightsADay - this.rebelData.challengesUsed);
  }

  get rebelFightsADay(): number {
    return player().allowance('rebelTimes');
  }
}
