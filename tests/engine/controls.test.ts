/** Buttons, toggles, radios, bars, sliders and tabs under the player's finger and in the hands of code. */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import {
  Button,
  CheckBox,
  Component,
  clock,
  type DisplayNode,
  Group,
  type Image,
  type Label,
  ProgressBar,
  RadioButton,
  Scroller,
  Slider,
  Stage,
  TabBar,
  ToggleButton,
  ViewStack,
} from '#engine';
import type { SkinData } from '../../engine/skin/SkinData.ts';

let stage: Stage;
beforeEach(() => {
  vi.useFakeTimers();
  stage = new Stage(750, 1334);
});
afterEach(() => {
  clock.reset();
  vi.useRealTimers();
});

const middleOf = (node: DisplayNode) => {
  const { x, y } = node.toStage(node.width / 2, node.height / 2);
  return [x, y] as const;
};
const press = (node: DisplayNode) => stage.touches.begin(0, ...middleOf(node));
const lift = (node: DisplayNode) => stage.touches.end(0, ...middleOf(node));
const tap = (node: DisplayNode) => {
  press(node);
  lift(node);
};

const looks = (...stateNames: string[]): SkinData => ({ stateNames, props: { width: 100, height: 80 } });

/** Puts a component of 100 by 80 points on the stage and notes its events. */
function show<Node extends Component>(node: Node, skin: SkinData, heard: string[] = []): Node {
  node.wear(skin);
  for (const type of ['change', 'tap'] as const) node.on(type, () => heard.push(type));
  return stage.addChild(node);
}

// The six words expected are the normal, pressed and disabled looks, first unselected, then
// selected. With `up down` alone a selected toggle borrows `down`, also while pressed, but falls
// back to `up` when disabled.
test.each([
  [
    'up down disabled selected selectedDown selectedDisabled',
    'up down disabled selected selectedDown selectedDisabled',
  ],
  ['up down disabled selected', 'up down disabled selected selected selected'],
  ['up down', 'up down up down down up'],
  ['only', 'only only only only only only'],
])('a toggle whose skin has the states %s goes through the nearest ones', (states, expected) => {
  const toggle = show(new ToggleButton(), looks(...states.split(' ')));
  const seen: string[] = [];
  for (const selected of [false, true]) {
    toggle.selected = selected;
    seen.push(toggle.state);
    press(toggle);
    seen.push(toggle.state);
    // The press is cancelled, not lifted, since a tap counts as a choice by the player and could
    // flip the `selected` that the loop has just set.
    stage.touches.cancel(0);
    toggle.enabled = false;
    seen.push(toggle.state);
    toggle.enabled = true;
  }
  expect(seen.join(' ')).toBe(expected);
});

test('a state written by code holds until code gives it back', () => {
  const button = show(new Button(), looks('up', 'down', 'glow'));
  button.state = 'glow';
  press(button);
  expect(button.state).toBe('glow');
  // Null hands the state back to the button, which has followed the finger all along and is still
  // pressed.
  button.state = null;
  expect(button.state).toBe('down');
});

test('a button that leaves the stage under the finger is not pressed when it comes back', () => {
  const button = show(new Button(), looks('up', 'down'));
  press(button);
  // The finger is never lifted here. Leaving the stage must end the press by itself, or the button
  // would come back as `down`.
  button.removeFromParent();
  stage.addChild(button);
  expect(button.state).toBe('up');
});

test('a disabled button hears no tap, what holds it does', () => {
  const heard: string[] = [];
  const row = stage.addChild(new Group());
  row.on('tap', () => heard.push('row'));
  const button = show(new Button(), looks('up', 'disabled'), heard);
  row.addChild(button);
  button.enabled = false;
  tap(button);
  button.enabled = true;
  tap(button);
  expect(heard).toEqual(['row', 'tap', 'row']);
});

test('label and icon of a button outlive its skin, and a skin keeps its own where code sets none', () => {
  const part = (kind: string, id: string, props: object) => ({ kind, id, props: { ...props } });
  const parts = {
    children: [part('label', 'textLbl', { text: '确定' }), part('image', 'iconImg', { source: 'ok_png' })],
  };
  const button = new Button();
  button.wear(parts);
  expect([button.label, button.icon]).toEqual(['确定', 'ok_png']);
  button.label = '购买';
  button.icon = 'buy_png';
  // Wearing an empty skin takes the label and icon parts away, so the button itself must keep what
  // code has written and let it win over `确定` and `ok_png` when new parts arrive.
  button.wear({});
  button.wear(parts);
  const [text, icon] = button.children as [Label, Image];
  expect([text.text, icon.source]).toEqual(['购买', 'buy_png']);
});

test('a check box has changed before the tap is heard, and changes by code are silent', () => {
  const heard: unknown[] = [];
  const box = show(new CheckBox(), looks('up', 'selected'));
  box.on('change', () => heard.push(['change', box.selected]));
  box.on('tap', () => heard.push(['tap', box.selected]));
  box.selected = true;
  expect(heard).toEqual([]);
  tap(box);
  expect(heard).toEqual([
    ['change', false],
    ['tap', false],
  ]);
});

test('one radio of a group is chosen in each window', () => {
  // Radios 0 to 2 stand in the first window, 3 to 5 in the second. Offsets of 100 points keep them
  // apart, so that a tap on a middle meets one radio.
  const radios = ['north', 'south'].flatMap((_, row) => {
    const window = stage.addChild(new Component());
    window.y = row * 100;
    return ['camp', 'camp', 'sex'].map((group, i) => {
      const radio = show(new RadioButton(), looks('up', 'selected'));
      // Inside a panel of its own, which is a component too.
      const panel = Object.assign(window.addChild(new Component()), { x: i * 100 });
      return Object.assign(panel.addChild(radio), { group });
    });
  });
  const heard: number[] = [];
  radios.forEach((radio, i) => {
    radio.on('change', () => heard.push(i));
    // Radios 3 and 4 share a group and a window, so the later write wins and 3 is off again; 2 is
    // in group `sex` and disturbs nobody.
    radio.selected = i !== 1;
  });
  const chosen = () => radios.flatMap((radio, i) => (radio.selected ? [i] : []));
  expect(chosen()).toEqual([0, 2, 4, 5]);
  // The second tap on 1 changes nothing, as a chosen radio stays chosen. Neither 0 nor 4, which
  // lose the choice to 1 and 3, reports a change.
  for (const i of [1, 1, 3]) tap(radios[i] as RadioButton);
  expect(chosen()).toEqual([1, 2, 3, 5]);
  expect(heard).toEqual([1, 3]);
});

const BAR: SkinData = {
  props: { width: 220, height: 30 },
  children: [
    {
      kind: 'group',
      props: { left: 10, right: 10 },
      children: [{ kind: 'group', id: 'fill', props: { height: 20 } }],
    },
    { kind: 'label', id: 'textLbl' },
  ],
};

// From 10 to 30 the value 15 is 5 of 20, a quarter of 200 points. Outside the range the fill stops
// at the ends of its track while the text shows the value as it is, and an empty range gives 0.
test.each([
  [0, 100, 25, 50, '25/100'],
  [0, 100, 130, 200, '130/100'],
  [0, 0, 0, 0, '0/0'],
  [10, 30, 15, 50, '15/30'],
  [10, 30, 5, 0, '5/30'],
])('a bar from %d to %d at %d is filled for %d of 200 points', (min, max, value, filled, text) => {
  const bar = show(new ProgressBar(), BAR);
  Object.assign(bar, { min, max, value });
  const { fill, textLbl } = bar as ProgressBar & { fill: Group; textLbl: Label };
  expect([fill.width, textLbl.text]).toEqual([filled, text]);
});

test('a bar keeps its share when it grows, words its value and moves there in its own time', () => {
  const bar = show(new ProgressBar(), BAR) as ProgressBar & { fill: Group; textLbl: Label };
  bar.labelFunction = (value, max) => `${Math.ceil((100 * value) / max)}%`;
  bar.value = 50;
  bar.width = 420;
  expect([bar.fill.width, bar.textLbl.text]).toEqual([200, '50%']);
  bar.moveTime = 300;
  bar.value = 100;
  // Half of the 300 milliseconds bring the fill halfway from 200 to 400. The frame is needed to
  // carry the passed time into the bar.
  vi.advanceTimersByTime(150);
  stage.runFrame();
  expect(bar.fill.width).toBe(300);
  vi.advanceTimersByTime(150);
  stage.runFrame();
  expect(bar.fill.width).toBe(400);
});

test('a slider follows the finger in its steps, even on a scroller', () => {
  const scroller = stage.addChild(new Scroller());
  Object.assign(scroller, { width: 300, height: 100, direction: 'horizontal' });
  const page = scroller.addChild(new Group());
  const slider = page.addChild(show(new Slider(), BAR));
  // This makes the page 1000 wide in a scroller of 300, so there is something to scroll and the
  // slider has to keep the finger for itself.
  page.addChild(Object.assign(new Group(), { x: 900, width: 100, height: 10 }));
  slider.step = 5;
  const heard: number[] = [];
  slider.on('change', () => heard.push(slider.value));
  slider.value = 10;
  stage.touches.begin(0, 60, 10);
  // The track starts at x 10, so 60 lies 50 of 200 points along, which gives 25. At 61 the value
  // 25.5 is rounded to the step and stays 25, and 500 is held at 100.
  for (const x of [61, 110, 500]) stage.touches.move(0, x, 10);
  stage.touches.end(0, 500, 10);
  expect(heard).toEqual([25, 50, 100]);
  expect(page.scrollX).toBe(0);
});

test('a strip of tabs scrolls until the chosen one shows, with some of its neighbour', () => {
  const strip = stage.addChild(new Scroller());
  Object.assign(strip, { direction: 'horizontal', width: 250, height: 80 });
  const tabs = strip.addChild(new TabBar<number>());
  tabs.itemSkin = looks('up', 'selected');
  tabs.items = [0, 1, 2, 3, 4, 5];
  // Six tabs of 100 fill 600 points, of which 250 show. Tab 2 ends at 300 and gets 40 points of
  // its neighbour: 340 - 250 = 90. Back at tab 1 it is 100 - 40 = 60. Tab 5 stops at 350, where
  // the content ends. Each scroll starts from the one before, so the order matters.
  const places = [1, 2, 1, 5, 0].map(index => {
    tabs.selectedIndex = index;
    return strip.scrollX;
  });
  expect(places).toEqual([0, 90, 60, 350, 0]);
});

test('tabs always have one chosen, and show its view', () => {
  const stack = stage.addChild(new ViewStack());
  const views = [0, 1, 2].map(() => stack.addChild(new Group()));
  const shown = () => views.map(view => view.visible);
  expect(shown()).toEqual([true, false, false]);

  const tabs = stage.addChild(new TabBar<string>());
  const heard: string[] = [];
  tabs.on('change', () => heard.push(`change ${tabs.selectedIndex}`));
  tabs.on('itemTap', ({ data }) => heard.push(`tap ${data.item}`));
  tabs.itemSkin = looks('up', 'selected');
  tabs.stack = stack;
  tabs.items = ['bag', 'hero', 'shop'];
  expect([tabs.selectedIndex, tabs.selectedItem]).toEqual([0, 'bag']);
  tap(tabs.childAt(2) as DisplayNode);
  // Tapping the chosen tab again tells `itemTap` but no `change`.
  tap(tabs.childAt(2) as DisplayNode);
  expect(heard).toEqual(['change 2', 'tap shop', 'tap shop']);
  expect(shown()).toEqual([false, false, true]);
  expect(tabs.children.map(tab => (tab as Component).state)).toEqual(['up', 'up', 'selected']);

  // Index 2 no longer exists, so the choice moves to the last tab, and later -1 becomes 0. Both
  // are changes by code, so the log stays at three entries.
  tabs.items = ['bag', 'hero'];
  expect(tabs.selectedIndex).toBe(1);
  tabs.selectedIndex = -1;
  expect([tabs.selectedIndex, shown()]).toEqual([0, [true, false, false]]);
  expect(heard).toHaveLength(3);
});
