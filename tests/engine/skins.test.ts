/** Components wear skins: parts, members, states, records. */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { onHandlerError } from '../../engine/display/Emitter.ts';
import type { Group } from '../../engine/display/Group.ts';
import { Stage } from '../../engine/display/Stage.ts';
import { registerClass, themes } from '../../engine/skin/registry.ts';
import type { SkinData } from '../../engine/skin/SkinData.ts';
import type { Button } from '../../engine/ui/Button.ts';
import { Component } from '../../engine/ui/Component.ts';
import { Image } from '../../engine/ui/Image.ts';
import { ItemRenderer } from '../../engine/ui/ItemRenderer.ts';
import type { Label } from '../../engine/ui/Label.ts';

/**
 * Errors reported while a test runs land here. afterEach demands an empty list, so a test that
 * expects errors takes them out with splice(0).
 */
const errors: string[] = [];
beforeEach(() => {
  errors.length = 0;
  onHandlerError(error => errors.push((error as Error).message));
});
afterEach(() => {
  onHandlerError(null);
  expect(errors).toEqual([]);
});

/** A window as game code writes it: its class knows the parts by name. */
function wear<Parts>(skin: SkinData): Component & Parts {
  // Every call registers under the same name and replaces the skin before it.
  themes.add({ Worn: skin });
  // The cast is a promise by the caller: the members come into being when the skin builds parts
  // with these ids, and the compiler cannot check them against the data.
  const component = new Component() as Component & Parts;
  component.skinName = 'Worn';
  return component;
}

const namesOf = (group: Group) => group.children.map(child => child.name);

test('a skin builds its parts at once, members of the nearest owner', () => {
  const win = wear<{
    buyNum: Group & { countLbl: Label };
    otherNum: Group & { countLbl: Label };
    titleLbl: Label;
  }>({
    props: { width: 600, layout: { kind: 'column', gap: 10 } },
    children: [
      { kind: 'group', children: [{ kind: 'label', id: 'titleLbl', props: { text: '商店', size: 30 } }] },
      { kind: 'group', id: 'buyNum', children: [{ kind: 'label', id: 'countLbl', props: { text: '1' } }] },
      { kind: 'group', id: 'otherNum', children: [{ kind: 'label', id: 'countLbl', props: { text: '2' } }] },
    ],
  });
  expect(win.titleLbl.text).toBe('商店');
  // Both labels have the id countLbl without clashing, because each becomes a member of its own
  // named group. The group around titleLbl has no id, so that label goes to the window.
  expect([win.buyNum.countLbl.text, win.otherNum.countLbl.text]).toEqual(['1', '2']);
  expect(win.find('otherNum')).toBe(win.otherNum);
  // Third in the column, the group lies below two others and two gaps of 10.
  expect(win.otherNum.y).toBe(win.titleLbl.height + win.buyNum.height + 20);
  expect(win.width).toBe(600);
});

test('another skin takes the parts of the last one along, members included', () => {
  const win = wear<{ oldLbl?: Label; newLbl?: Label }>({ children: [{ kind: 'label', id: 'oldLbl' }] });
  const own = win.addChild(new Component());
  themes.add({ Other: { children: [{ kind: 'label', id: 'newLbl' }] } });
  win.skinName = 'Other';
  expect(win.oldLbl).toBeUndefined();
  // The child that code has added survives the change and now stands before the new part.
  expect(win.children).toEqual([own, win.newLbl]);
});

test('another skin takes back what the last one changed in the wearer, but nothing that code has written', () => {
  const win = wear<object>({
    stateNames: ['idle'],
    props: { height: 100, alpha: 0.5, layout: { kind: 'row' } },
    states: { idle: { minWidth: 500 } },
  });
  // The skin had set alpha to 0.5. Writing over it makes the value the code's own, so it outlives
  // the skin.
  win.alpha = 0.8;
  themes.add({ Plain: {} });
  win.skinName = 'Plain';
  // height, minWidth and layout fall back to their defaults. minWidth came from the state idle,
  // which is in force from the start as the first one named.
  expect([win.height, win.minWidth, win.alpha, win.layout]).toEqual([0, 0, 0.8, { kind: 'free' }]);
});

test('an unknown skin is reported once and leaves the component empty', () => {
  for (const component of [new Component(), new Component()]) {
    component.skinName = 'NoSuchSkin';
    expect(component.numChildren).toBe(0);
  }
  // Two components asked for the skin, but the name is reported a single time.
  expect(errors.splice(0)).toEqual(['No theme has a skin named "NoSuchSkin"']);
});

test('what a skin cannot have is reported, and the rest is built', () => {
  const win = wear<{ lastLbl: Label }>({
    children: [
      { kind: 'label', id: 'width' },
      { kind: 'custom', is: 'NoSuchClass', id: 'missing' },
      { kind: 'label', id: 'lastLbl' },
    ],
  });
  expect(win.lastLbl.name).toBe('lastLbl');
  expect(errors.splice(0)).toEqual([
    expect.stringContaining('"width"'),
    expect.stringContaining('"NoSuchClass"'),
  ]);
});

test('a custom part is of the game class that bears the name', () => {
  class HeadCircleItem extends Component {
    constructor() {
      super();
      // The class dresses itself in its constructor, so headImg already belongs to the head when
      // the window's skin places it.
      this.wear({ children: [{ kind: 'image', id: 'headImg' }] });
    }
  }
  // Must come before wear, which looks the class up by name while it builds.
  registerClass('HeadCircleItem', HeadCircleItem);
  const win = wear<{ head: HeadCircleItem & { headImg: Image }; headImg?: Image }>({
    children: [{ kind: 'custom', is: 'HeadCircleItem', id: 'head', props: { width: 80 } }],
  });
  expect(win.head).toBeInstanceOf(HeadCircleItem);
  expect(win.head.headImg).toBeInstanceOf(Image);
  expect(win.headImg).toBeUndefined();
  expect(win.head.width).toBe(80);
});

test('a state overrides properties of parts and of the wearer, and gives them back', () => {
  const win = wear<{ barGrp: Group }>({
    stateNames: ['idle', 'battle', 'guild'],
    states: { battle: { height: 300 } },
    props: { height: 100 },
    children: [
      {
        kind: 'group',
        id: 'barGrp',
        props: { bottom: 10 },
        states: { battle: { bottom: 50, alpha: 0.5 }, guild: { alpha: 0.2 } },
      },
    ],
  });
  const look = () => [win.height, win.barGrp.bottom, win.barGrp.alpha];
  expect([win.state, look()]).toEqual(['idle', [100, 10, 1]]);
  win.state = 'battle';
  expect(look()).toEqual([300, 50, 0.5]);
  // Goes from one state straight to another: bottom, which guild does not mention, must return
  // from 50 to 10 while alpha changes from 0.5 to 0.2.
  win.state = 'guild';
  expect(look()).toEqual([100, 10, 0.2]);
  win.state = 'idle';
  expect(look()).toEqual([100, 10, 1]);
});

test('what code writes while a state holds the property stays after the state', () => {
  const win = wear<{ textLbl: Label }>({
    stateNames: ['up', 'down'],
    children: [{ kind: 'label', id: 'textLbl', props: { text: '领取' }, states: { down: { text: '…' } } }],
  });
  win.state = 'down';
  // Writes while down holds the text. Leaving the state must then not bring back the original
  // '领取'.
  win.textLbl.text = '已领取';
  win.state = 'up';
  expect(win.textLbl.text).toBe('已领取');
});

test('parts of some states keep their place between the others, whatever the game has added', () => {
  const win = wear<{ b: Group }>({
    stateNames: ['plain', 'full'],
    children: ['a', 'b', 'c', 'd'].map(id => ({
      kind: 'group',
      id,
      ...('bd'.includes(id) && { only: ['full'] }),
    })),
  });
  const stage = new Stage(750, 1334);
  stage.addChild(win);
  const mask = new Component();
  mask.name = 'mask';
  // Pushes every part one place back, so b cannot be put at an index remembered from the skin; it
  // has to find its place between a and c.
  win.addChild(mask, 0);
  expect(namesOf(win)).toEqual(['mask', 'a', 'c']);
  // The member exists while its part is out of the tree, so code can reach b in any state.
  expect(win.b.stage).toBeNull();
  win.state = 'full';
  expect(namesOf(win)).toEqual(['mask', 'a', 'b', 'c', 'd']);
  expect(win.b.stage).toBe(stage);
  win.state = 'plain';
  expect(namesOf(win)).toEqual(['mask', 'a', 'c']);
});

test('code can change what the second state of a button sets, also while it is pressed', () => {
  const skin: SkinData = {
    stateNames: ['up', 'down'],
    children: [{ kind: 'image', props: { source: 'go_png' }, states: { down: { source: 'go_down_png' } } }],
  };
  const button = wear<object>({ children: [{ kind: 'button', id: 'go', skin }] }).childAt(0) as Button;
  const face = button.childAt(0) as Image;
  // Changes the picture in both places: the live property, and the value that the state down would
  // set. With the first alone, the next press would bring back go_down_png.
  const setImage = (name: string) => {
    face.source = name;
    // The optional call would skip a missing property silently; the presses below would then show
    // the old picture.
    button.propertiesIn(button.stateNames[1] ?? '')[0]?.setValue('down', name);
  };
  const press = (pressed: boolean) => {
    button.state = pressed ? 'down' : 'up';
    return face.source;
  };
  setImage('stop_png');
  expect([press(true), press(false)]).toEqual(['stop_png', 'stop_png']);
  press(true);
  setImage('wait_png');
  // The change happens while the button is down. Releasing it must show wait_png too, and not the
  // stop_png from before the press.
  expect([face.source, press(false), press(true)]).toEqual(['wait_png', 'wait_png', 'wait_png']);
});

test('a part added on the stage is whole when it hears of it', () => {
  const heard: unknown[] = [];
  class Figure extends Component {
    heroId = 0;
    constructor() {
      super();
      // Notes what the part looks like at the moment of the event. If it were attached before its
      // data was applied, this would record 0 and no children.
      this.on('added', () => heard.push([this.heroId, this.numChildren]));
    }
  }
  registerClass('Figure', Figure);
  themes.add({
    Late: {
      children: [{ kind: 'custom', is: 'Figure', props: { heroId: 7 }, children: [{ kind: 'label' }] }],
    },
  });
  // The window has to be on the stage before it gets the skin, so that the new part is added to a
  // live tree.
  const win = new Stage(750, 1334).addChild(new Component());
  win.skinName = 'Late';
  expect(heard).toEqual([[7, 1]]);
});

test('cells without a class show the fields of their record, in each state its own', () => {
  const cell = new ItemRenderer<object>();
  // wear takes the skin data directly, without a name in the themes.
  cell.wear({
    stateNames: ['up', 'selected'],
    children: [
      {
        kind: 'image',
        props: { source: { $data: 'img' } },
        states: { selected: { source: { $data: 'selectImg' } } },
      },
      { kind: 'label', props: { text: { $data: 'name' } } },
    ],
  });
  const [face, title] = cell.children as [Image, Label];
  const look = () => [face.source, title.text];
  cell.data = { img: 'a_png', selectImg: 'a_on_png', name: '攻略' };
  expect(look()).toEqual(['a_png', '攻略']);
  // Selecting the cell switches it to the state selected, and the picture is then read from
  // selectImg of the same record.
  cell.selected = true;
  expect(look()).toEqual(['a_on_png', '攻略']);
  // The record arrives while the cell is selected, so selectImg applies at once. It has no name,
  // and the label must turn empty instead of keeping the title of the record before.
  cell.data = { img: 'b_png', selectImg: 'b_on_png' };
  expect(look()).toEqual(['b_on_png', '']);
  // Leaving the state must read img from the current record, b_png, and not return to the a_png
  // that was shown before the selection.
  cell.selected = false;
  expect(look()).toEqual(['b_png', '']);
});
