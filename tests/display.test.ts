import { expect, test } from 'vitest';
import { DisplayNode } from '../engine/display/DisplayNode.ts';
import { Group } from '../engine/display/Group.ts';
import { Stage } from '../engine/display/Stage.ts';

test('smoke', () => {
  const stage = new Stage(750, 1334);
  const group = new Group();
  const node = new DisplayNode();
  node.width = 100;
  node.height = 50;
  node.right = 10;
  node.top = -5;
  group.left = 0;
  group.right = 0;
  group.top = 0;
  group.bottom = 0;
  group.addChild(node);
  stage.addChild(group);
  expect([node.x, node.y, node.width]).toEqual([640, -5, 100]);
});
