/** The leaderboards as they were told last. */
import { BaseModel } from '../../core/base/BaseModel.ts';

export class RankModel extends BaseModel {}
