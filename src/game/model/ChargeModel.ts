/** What can be bought for money, and what was. */
import { BaseModel } from '../../core/base/BaseModel.ts';

export class ChargeModel extends BaseModel {}
