/** What everybody knows of a guild. */
export interface UnionBaseData {
  readonly id: number;
  readonly name: string;
  readonly level: number;
  readonly exp: number;
  readonly memberCount: number;
  readonly maxMembers: number;
  /** 0 for the flag that all guilds begin with. */
  readonly flagImageId: number;
  /** The member whose figure stands for the guild. */
  readonly figureRoleId: number;
}
