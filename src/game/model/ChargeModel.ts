/** What can be bought for money, and what was. */
import { BaseModel } from '#core/base/BaseModel';

export class ChargeModel extends BaseModel {}
