/** Which rewards along the campaign can be taken, and which were. */
import { BaseModel } from '../../core/base/BaseModel.ts';

export class TaskModel extends BaseModel {}
