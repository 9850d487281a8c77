/** The pet and the place where it lives. */
import { BaseModel } from '#core/base/BaseModel';

export class MaidModel extends BaseModel {}
