/** Those whom many fight together: the world boss, the generals in the field, holy beasts and invaders. */
import { figuresOf } from './doll/figure.ts';
import type { Look } from './doll/Look.ts';

/** In armour and with a weapon of their own, as the old songs have them. */
const general = (look: Partial<Look> & Pick<Look, 'robe' | 'trim' | 'sash' | 'weapon'>): Look => ({
  ...{ build: 'tall', stance: 'ready', cut: 'armour', mood: 'fierce', face: 'square' },
  ...{ hair: '#241a1c', hairBack: 'short', hairFront: 'none', headdress: 'helmet' },
  ...look,
});

/**
 * The defaults come first, so whatever the look names wins: 63003 turns the being into a bird but
 * keeps the mane, the glowing gaze and the claws. The type demands the five colours that have no
 * default here, so a beast without a skin or a sash does not compile. No weapon is asked for,
 * unlike with a general, and all the beasts below fight with claws; some only give them another
 * colour.
 */
const beast = (look: Partial<Look> & Pick<Look, 'skin' | 'hair' | 'robe' | 'trim' | 'sash'>): Look => ({
  ...{
    being: 'beast',
    hairBack: 'mane',
    hairFront: 'none',
    headdress: 'none',
    gaze: 'glow',
    weapon: 'claws',
  },
  ...look,
});

/**
 * The key is the number of the figure. The small spreads inside an entry only group its fields and
 * are merged in order, so a field that stood in two groups would take the later value. What an
 * entry leaves out comes from general or beast: 62007 changes stance, cut and mood, yet keeps the
 * tall build and the dark hair of a general. The helper is chosen by the look and not by the
 * number, as 62001 is a beast among generals, and the invaders are generals even with a snout. One
 * call builds all of them, and pictures and skeletons come out together.
 */
export const { pictures, skeletons } = figuresOf({
  // 混沌巨兽, from before heaven and earth were parted
  62001: beast({
    ...{ build: 'giant', snout: 'tusks', skin: '#5a2f4a', hair: '#2a1430', headdress: 'bullHorns' },
    ...{
      eyes: '#ffb03a',
      mood: 'fierce',
      mark: '#ff7a3a',
      robe: '#3a1c3a',
      trim: '#e0603a',
      sash: '#8f2430',
    },
    ...{ back: 'batWings', weaponColour: '#ff8a4a' },
  }),

  // 玄甲虎将
  62002: general({
    ...{ build: 'broad', snout: 'tiger', skin: '#d89a4a', robe: '#23262e', trim: '#d9a441', sash: '#a8322a' },
    ...{ weapon: 'axe', weaponColour: '#c0cfe0', back: 'cape' },
  }),
  // 赤焰刀王
  62003: general({
    ...{ build: 'broad', beard: 'full', hair: '#a8321f', hairBack: 'wild', headdress: 'flame' },
    ...{ robe: '#8f2418', trim: '#ffb04a', sash: '#2a1418', weapon: 'blade', weaponColour: '#ff8a3a' },
  }),
  // 沧浪枪神
  62004: general({
    ...{ build: 'slender', stance: 'planted', headdress: 'plumes', hairBack: 'tail', robe: '#1f5a8a' },
    ...{ trim: '#dff0ff', sash: '#3aa0b8', weapon: 'spear', weaponColour: '#8fe0ff', back: 'banners' },
  }),
  // 碧落箭圣
  62005: general({
    ...{ woman: true, build: 'slender', stance: 'crouch', face: 'sharp', hairBack: 'braid' },
    ...{
      headdress: 'crown',
      robe: '#2f7a5a',
      trim: '#f0ecc8',
      sash: '#c98a2e',
      weapon: 'bow',
      back: 'quiver',
    },
  }),
  // 金刚力士
  62006: general({
    ...{
      build: 'giant',
      stance: 'heft',
      skin: '#c98a3a',
      hairBack: 'none',
      headdress: 'beads',
      beard: 'full',
    },
    ...{ robe: '#a8641c', trim: '#ffe27a', sash: '#8a2419', cut: 'bare', weapon: 'club', back: 'sun' },
  }),
  // 幽影刺客
  62007: general({
    ...{ stance: 'low', face: 'sharp', gaze: 'narrow', mood: 'sly', headdress: 'hood', hairBack: 'none' },
    ...{
      robe: '#1c1c2a',
      trim: '#7a5ac0',
      sash: '#4a2a6a',
      cut: 'tunic',
      weapon: 'claws',
      weaponColour: '#b08aff',
    },
  }),
  // 雷霆战尊
  62008: general({
    ...{
      build: 'giant',
      stance: 'raised',
      hair: '#e8e6f2',
      hairBack: 'wild',
      headdress: 'crest',
      gaze: 'glow',
    },
    ...{
      eyes: '#ffe27a',
      robe: '#34347a',
      trim: '#f0ecd8',
      sash: '#f0c052',
      weapon: 'hammer',
      back: 'drums',
    },
  }),
  // 九幽魔将
  62009: general({
    ...{
      build: 'giant',
      stance: 'proud',
      skin: '#8a9ab0',
      eyes: '#5affb0',
      gaze: 'glow',
      headdress: 'horns',
    },
    ...{ robe: '#14201f', trim: '#3affa0', sash: '#4a1f3a', weapon: 'glaive', weaponColour: '#5affb0' },
    back: 'greatWings',
  }),

  // the four holy beasts: 青龙, 白虎, 朱雀, 玄武
  63001: beast({
    ...{
      snout: 'deer',
      skin: '#3a9a8a',
      hair: '#1f6a5a',
      headdress: 'antlers',
      eyes: '#ffe27a',
      mood: 'calm',
    },
    ...{ robe: '#2f8a7a', trim: '#ffe9a8', sash: '#1f5a6a', back: 'silkRing', weaponColour: '#8fffe0' },
  }),
  63002: beast({
    ...{ snout: 'tiger', skin: '#f0ece4', hair: '#d8d4cc', headdress: 'roundEars', eyes: '#3aa0ff' },
    ...{
      mood: 'fierce',
      robe: '#e4e0d8',
      trim: '#2a2a34',
      sash: '#7a8aa8',
      back: 'tails',
      weaponColour: '#dff0ff',
    },
  }),
  63003: beast({
    ...{
      being: 'bird',
      snout: 'beak',
      skin: '#e0502a',
      hair: '#ff9a3a',
      headdress: 'phoenix',
      eyes: '#ffe27a',
    },
    ...{ mood: 'calm', robe: '#d8421f', trim: '#ffd24a', sash: '#a8241a', back: 'greatWings' },
  }),
  63004: beast({
    ...{ build: 'stout', snout: 'ox', skin: '#4a5a6a', hair: '#2a3a4a', headdress: 'crest', eyes: '#8fe0ff' },
    ...{ mood: 'gentle', robe: '#3a4a5a', trim: '#c9a45a', sash: '#22303a', back: 'shell' },
  }),

  // invaders: 裂天魔君, 噬魂魔姬, 焚世魔尊
  64001: general({
    ...{ build: 'giant', stance: 'heft', snout: 'ox', skin: '#7a2f2a', headdress: 'bullHorns', gaze: 'glow' },
    ...{ eyes: '#ffd23a', robe: '#2a1a1c', trim: '#c9502e', sash: '#5a1418', weapon: 'axe', back: 'cape' },
  }),
  64002: general({
    ...{ woman: true, build: 'slender', stance: 'floating', face: 'sharp', skin: '#e0d0e8', mood: 'sly' },
    ...{
      hair: '#5a1f6a',
      hairBack: 'long',
      hairFront: 'swept',
      headdress: 'horns',
      eyes: '#ff4ab0',
      cut: 'gown',
    },
    ...{
      robe: '#3a1450',
      trim: '#ff8ad8',
      sash: '#8a1f6a',
      weapon: 'orb',
      weaponColour: '#ff6ad0',
      back: 'batWings',
    },
  }),
  64003: general({
    ...{
      build: 'giant',
      stance: 'raised',
      snout: 'tusks',
      skin: '#3a2428',
      headdress: 'flame',
      gaze: 'glow',
    },
    ...{
      eyes: '#ff7a2a',
      hair: '#ff6a2a',
      hairBack: 'wild',
      robe: '#1c1214',
      trim: '#ff8a3a',
      sash: '#a8241a',
    },
    ...{ weapon: 'blade', weaponColour: '#ff7a2a', back: 'greatWings' },
  }),
});
