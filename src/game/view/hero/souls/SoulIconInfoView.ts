/** Tells about a kind of souls, as it is found. */
import { WenInfoPop } from './WenInfoPop.ts';

export class SoulIconInfoView extends WenInfoPop {}
