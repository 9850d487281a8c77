/** The leaderboards as they were told last. */
import { BaseModel } from '#core/base/BaseModel';

export class RankModel extends BaseModel {}
