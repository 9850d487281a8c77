/** The stock of the shops and what the player has bought of it. */
import { BaseModel } from '../../core/base/BaseModel.ts';

export class ShopModel extends BaseModel {}
