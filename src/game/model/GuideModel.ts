/** How far the tutorial has led the player. */
import { BaseModel } from '../../core/base/BaseModel.ts';

export class GuideModel extends BaseModel {}
