/** The same choice at dawn, with the schools on banners. */
import { CreateRole4UI } from './CreateRole4UI.ts';

export class CreateRole5UI extends CreateRole4UI {
  constructor() {
    super('CreateRole5Skin');
  }
}
