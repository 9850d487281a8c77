/** The stock of the shops and what the player has bought of it. */
import { BaseModel } from '#core/base/BaseModel';

export class ShopModel extends BaseModel {
  /** Shops 2, 10 and 15 have goods that the player has not seen. */
  newMarkTab2 = true;
  newMarkTab10 = true;
  newMarkTab15 = true;
}
