/** Things that spring out of something on the map, lie there for a moment, and go into the bag. */
import { MessageConst } from '#core/const/MessageConst';
import { tell } from '#core/news';
import { UIUtil } from '#core/utils/UIUtil';
import { Image, type MapObject, type ObjectLayer, tween } from '#engine';

const SCALE = 0.4;
const FLIGHT = 150;
const REST = 1000;

interface Drop {
  readonly itemId: number;
  readonly count: number;
}

/**
 * Each drop has its own icon and tween, and its message is sent only when the icon goes, 1300 ms
 * after the start.
 */
export function dropItems(layer: ObjectLayer, from: MapObject, drops: readonly Drop[]): void {
  for (const { count, itemId } of drops) {
    const icon = layer.addChild(new Image(UIUtil.iconById(itemId)));
    icon.touchable = false;
    icon.scaleX = icon.scaleY = SCALE;
    icon.pivotX = icon.width / 2;
    icon.pivotY = icon.height;
    icon.x = from.x + from.width / 2;
    icon.y = from.y - 20;
    const side = Math.random() > 0.5 ? 1 : -1;
    // Lands 20 to 70 points to one side of the middle.
    const x = icon.x + side * (20 + 50 * Math.random());
    const y = from.y + 20 * Math.random() - 10;
    // Two legs make an arc: from a thing at y 500 the icon starts at 480, rises to 450 and lands
    // between 490 and 510.
    tween(icon)
      .to({ x: (icon.x + x) / 2, y: icon.y - 30 }, FLIGHT)
      .to({ x, y }, FLIGHT)
      .wait(REST)
      .call(() => {
        icon.removeFromParent();
        tell(MessageConst.SHOW_GET_TIPS, itemId, count);
      });
  }
}
