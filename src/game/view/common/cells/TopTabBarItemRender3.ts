/** The same tab under the name that the windows of the contests know. */
import { TopTabBarItemRender2 } from './TopTabBarItemRender2.ts';

export class TopTabBarItemRender3 extends TopTabBarItemRender2 {}
