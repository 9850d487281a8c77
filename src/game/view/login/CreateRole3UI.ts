/** The same classes; the schools have painted name boards. */
import { CreateRoleUI } from './CreateRoleUI.ts';

export class CreateRole3UI extends CreateRoleUI {
  protected override schoolPicture(school: number): string {
    return `img_school_plate_${school}_png`;
  }
}
