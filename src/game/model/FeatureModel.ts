/** Which rewards for opened features were taken. */
import { BaseModel } from '../../core/base/BaseModel.ts';

export class FeatureModel extends BaseModel {}
