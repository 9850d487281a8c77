/** Tells about a soul that somebody else wears. */
import { WenInfoPop } from './WenInfoPop.ts';

export class SoulItemInfoView extends WenInfoPop {}
