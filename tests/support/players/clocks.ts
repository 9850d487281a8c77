/** Texts that tell how long something lasts, and so go on by the second. */
import { type DisplayNode, Label } from '#engine';
import { seenBelow } from './below.ts';

/** Such as 05:12:34 and 12 秒. */
const LEFT = /\d+:\d\d:\d\d|(?<![\d.])\d+ ?秒/;
/** It is over or full, that is how long something takes, or it is the time of day. */
const STANDS = /00:00:00|12:00:00|用时|每日|经验|\d-\d\d /;

/** Asked a second or more later, the answer tells which of them stand still. */
export function watchClocks(view: DisplayNode): () => string[] {
  const clocks = seenBelow(view).flatMap(node =>
    node instanceof Label && LEFT.test(node.text) && !STANDS.test(node.text)
      ? [[node, node.text] as const]
      : [],
  );
  return () =>
    clocks.flatMap(([label, text]) =>
      label.isShown && label.text === text ? `${label.name} stands still: ${text}` : [],
    );
}
