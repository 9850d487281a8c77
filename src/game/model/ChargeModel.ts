/** Holds nothing: what is sold for money stands in the tables, and what was bought with the player. */
import { BaseModel } from '#core/base/BaseModel';

export class ChargeModel extends BaseModel {}
