/** What moves in the painting of an activity: embers, unless its festival has something of its own. */
import { Air } from './Air.ts';

export class BannerAir extends Air {
  constructor() {
    super();
    this.of = 'banner';
  }
}
