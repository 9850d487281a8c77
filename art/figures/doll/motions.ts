/** How dolls move. They share steps and falls; how they stand goes with their temper, how they attack with what they hold. */
import { ArtConst } from '#data/const/ArtConst';
import type {
  AnimationData,
  ArmatureData,
  BoneKeys,
  Key,
  SlotKeys,
} from '../../../engine/motion/ArmatureData.ts';
import { type Attack, attackOf, EASY, poseOf, type Temper, tempers } from './builds.ts';
import type { Look } from './Look.ts';
import type { PieceName } from './parts.ts';
import { type BoneName, bonesOf, type SlotName, slotsOf } from './skeleton.ts';

/**
 * Narrows the engine's open-ended animation to the bones, slots and pieces a doll has, so a
 * misspelt joint fails to compile instead of quietly not moving. Times are in milliseconds; a key
 * is a time, a value and, where wanted, the name of an ease.
 */
interface Motion extends AnimationData {
  bones: Partial<Record<BoneName, BoneKeys>>;
  slots?: Partial<Record<SlotName, SlotKeys & { piece?: readonly (readonly [number, PieceName | null])[] }>>;
}

/** There and back: `value` at the middle of the time. */
const sway = (duration: number, value: number, from = 0): Key[] => [
  [0, from],
  [duration / 2, value],
  [duration, from],
];

/**
 * Starts and ends at the same extreme, so the loop closes without a jump. A walk gives the two
 * legs opposite signs, so one is fully forward while the other is fully back, and each arm goes
 * against the leg of its own side.
 */
const swing = (duration: number, value: number): Key[] => [
  [0, value],
  [duration / 2, -value],
  [duration, value],
];

/**
 * The eyes are swapped for closed ones for 130 ms. The moment has to lie more than that before the
 * end of the motion, or the eyes would not open again before the loop restarts: stand blinks at
 * 4300 of 5200.
 */
const blink = (time: number): Motion['slots'] => ({
  eyes: {
    piece: [
      [0, 'eyes'],
      [time, 'closedEyes'],
      [time + 130, 'eyes'],
    ],
  },
});

/** Two breaths, each up and down again; what hangs follows a little later. */
const breaths = (breath: number, value: number, late = 0): Key[] => [
  [0, 0],
  [breath / 2 + late, value],
  [breath + late, 0],
  [breath * 1.5 + late, value],
  [breath * 2, 0],
];

/**
 * Builds the waiting loop from the numbers of a temper. All values are offsets from the figure's
 * own stance, so it needs no fitting by fromStance. Body and head sway once while the chest
 * breathes twice, which keeps the loop from looking like a single short movement.
 */
function idle({ breath, rise, turn, arms, cloth }: (typeof tempers)[Temper]): Motion {
  const duration = breath * 2;
  // Shifts a breath so that it swings to both sides of rest: a value of 5 gives -5, 6, -5, 6, -5.
  // The delay moves just the inner keys of breaths, so it must stay below half a breath, or the
  // fourth key would fall behind the last. With a breath of 1000 and a delay of 180 the keys are
  // at 0, 680, 1180, 1680 and 2000.
  const wave = (value: number, late: number): Key[] =>
    breaths(breath, value * 2.2, late).map(([time, angle]) => [time, angle - value]);
  return {
    duration,
    bones: {
      body: { y: breaths(breath, rise), rotation: sway(duration, turn, -turn * 0.5) },
      chest: { scaleX: breaths(breath, 1).map(([time, share]) => [time, 1 + share * 0.012]) },
      head: { y: breaths(breath, rise * 0.5, 100), rotation: sway(duration, turn * 1.6, -0.8) },
      hair: { rotation: wave(cloth * 0.8, breath * 0.12) },
      back: { rotation: wave(cloth, breath * 0.18) },
      armFront: { rotation: breaths(breath, arms) },
      armBack: { rotation: breaths(breath, -arms) },
      skirt: { scaleX: breaths(breath, 1).map(([time, share]) => [time, 1 + share * 0.006 * cloth]) },
    },
    slots: blink(duration * 0.84),
  };
}

/** For windows that show the figure off: slow, with a turn of the weapon. */
const stand: Motion = {
  duration: 5200,
  bones: {
    body: {
      y: [
        [0, 0],
        [1300, 3],
        [2600, 0],
        [3900, 3],
        [5200, 0],
      ],
    },
    chest: {
      rotation: [
        [0, 0],
        [2000, -2],
        [3400, 2.5],
        [5200, 0],
      ],
    },
    head: {
      rotation: [
        [0, 0],
        [1800, 3],
        [3300, -3],
        [5200, 0],
      ],
      y: sway(5200, 1.5),
    },
    hair: {
      rotation: [
        [0, -2],
        [1300, 4],
        [2600, -2],
        [3900, 5],
        [5200, -2],
      ],
    },
    back: {
      rotation: [
        [0, -3],
        [1300, 4],
        [2600, -3],
        [3900, 4],
        [5200, -3],
      ],
    },
    armFront: {
      rotation: [
        [0, 0],
        [1900, -22],
        [3300, -26],
        [5200, 0],
      ],
    },
    hand: {
      rotation: [
        [0, 0],
        [1900, 10],
        [2600, 24],
        [3300, 14],
        [5200, 0],
      ],
    },
    armBack: {
      rotation: [
        [0, 0],
        [2000, 10],
        [3600, -6],
        [5200, 0],
      ],
    },
    skirt: {
      rotation: [
        [0, -0.8],
        [1300, 1],
        [2600, -0.8],
        [3900, 1],
        [5200, -0.8],
      ],
    },
  },
  slots: blink(4300),
};

/** Steps of a walk or run: the feet lift in turn while the body bobs twice. */
const steps = (duration: number, stride: number, lift: number, lean: number): Motion => ({
  duration,
  bones: {
    root: { rotation: [[0, lean]] },
    legFront: {
      rotation: swing(duration, -stride),
      y: [
        [0, 0],
        [duration * 0.75, -lift],
        [duration, 0],
      ],
    },
    legBack: {
      rotation: swing(duration, stride),
      y: [
        [0, 0],
        [duration * 0.25, -lift],
        [duration * 0.5, 0],
        [duration, 0],
      ],
    },
    body: {
      y: [
        [0, 1],
        [duration * 0.25, -lift * 0.6],
        [duration * 0.5, 1],
        [duration * 0.75, -lift * 0.6],
        [duration, 1],
      ],
    },
    armFront: { rotation: swing(duration, stride * 0.7) },
    armBack: { rotation: swing(duration, -stride) },
    hair: {
      rotation: [
        [0, lean],
        [duration / 2, lean * 2.2 + 3],
        [duration, lean],
      ],
    },
    back: {
      rotation: [
        [0, lean],
        [duration / 2, lean * 2 + 4],
        [duration, lean],
      ],
    },
    skirt: {
      rotation: [
        [0, lean * 0.4],
        [duration / 2, lean * 0.4 + 3],
        [duration, lean * 0.4],
      ],
    },
    head: { rotation: [[0, -lean * 0.7]] },
  },
});

/**
 * The blow runs through the figure from the root outwards: the root is thrown back by 70 ms, head
 * and arms by 90, the hair by 120. Every track is back at 0 at 360, so the figure ends in whatever
 * stance it had, and the eyes open a little earlier, at 320.
 */
const hurt: Motion = {
  duration: 360,
  times: 1,
  bones: {
    root: {
      rotation: [
        [0, 0],
        [70, -11, 'quadOut'],
        [360, 0],
      ],
      x: [
        [0, 0],
        [70, -7, 'quadOut'],
        [360, 0],
      ],
    },
    head: {
      rotation: [
        [0, 0],
        [90, -12, 'quadOut'],
        [360, 0],
      ],
    },
    armFront: {
      rotation: [
        [0, 0],
        [90, -34, 'quadOut'],
        [360, 0],
      ],
    },
    armBack: {
      rotation: [
        [0, 0],
        [90, 38, 'quadOut'],
        [360, 0],
      ],
    },
    hair: {
      rotation: [
        [0, 0],
        [120, -14, 'quadOut'],
        [360, 0],
      ],
    },
  },
  slots: {
    eyes: {
      piece: [
        [0, 'shutEyes'],
        [320, 'eyes'],
      ],
    },
  },
};

/** Drawn milliseconds between the end of a life and the spark of the blow that has taken it: a battle plays half as fast again. */
const LAST_BREATH = 375;

/**
 * Puts a wait before a track. Each key moves back by LAST_BREATH with its ease kept, so [180, -14,
 * 'quadOut'] becomes [555, -14, 'quadOut']. The extra key at 0 and the shifted first key, which
 * callers give as [0, 0], hold the rest pose for the first 375 ms.
 */
const struck = (...keys: Key[]): Key[] => [
  [0, 0],
  ...keys.map(([time, ...key]): Key => [time + LAST_BREATH, ...key]),
];

/**
 * Unlike the other blows, this one does not return to 0: the figure tips to -84, bounces to -78
 * and stays lying at -82. The eyes hold pieces and not numbers, so they cannot go through struck
 * and add LAST_BREATH themselves; a new track must do one or the other to keep in time.
 */
const die: Motion = {
  duration: 900 + LAST_BREATH,
  times: 1,
  bones: {
    root: {
      rotation: struck([0, 0], [180, -14, 'quadOut'], [620, -84, 'quadIn'], [700, -78], [900, -82]),
      y: struck([0, 0], [180, -8], [620, -30, 'quadIn']),
    },
    head: {
      rotation: struck([0, 0], [200, -14], [620, 10], [900, 4]),
    },
    armFront: {
      rotation: struck([0, 0], [300, -70], [900, -50]),
    },
    armBack: {
      rotation: struck([0, 0], [300, 70], [900, 40]),
    },
    hair: {
      rotation: struck([0, 0], [300, -10], [700, 16], [900, 10]),
    },
    hand: {
      rotation: struck([0, 0], [400, 60], [900, 70]),
    },
  },
  slots: {
    eyes: {
      piece: [
        [0, 'eyes'],
        [LAST_BREATH, 'shutEyes'],
        [700 + LAST_BREATH, 'closedEyes'],
      ],
    },
  },
};

/** The ways to attack: arm, hand and what the body does, with the moment at which the blow lands. */
const attacks = {
  swing: {
    land: 270,
    arm: [-150, 14],
    hand: [78, 62],
    backArm: [30, -26],
    lean: [-9, 13],
  },
  thrust: {
    land: 260,
    arm: [6, -62],
    hand: [36, 102],
    backArm: [-10, 42],
    lean: [-8, 12],
  },
  cast: {
    land: 300,
    arm: [-66, -92],
    hand: [30, 64],
    backArm: [60, -64],
    lean: [-8, 6],
  },
  /** With both forepaws, wings or branches. */
  pounce: {
    land: 280,
    arm: [-80, -24],
    hand: [0, 0],
    backArm: [-72, -14],
    lean: [-20, 14],
  },
  shoot: {
    land: 320,
    arm: [-60, -62],
    hand: [40, 42],
    backArm: [-66, 30],
    lean: [-3, -6],
  },
} as const;

/**
 * Turns one entry of attacks into a full motion. Everything hangs on the moment the blow lands, so
 * a changed landing time moves wind-up, flash and recovery with it. A swing lands at 270: it is
 * drawn back by 178, held until 600 and over at 770.
 */
function attack(kind: Attack): Motion {
  const { land, arm, hand, backArm, lean } = attacks[kind];
  const ready = land * 0.66;
  // The weapon stays where it has struck until the victim flinches.
  const held = land + 330;
  const end = held + 170;
  // Draws back, strikes, holds and returns. The zeros at both ends matter beyond this method:
  // fromStance reads them as the figure's own rest pose, so the blow starts from and ends in its
  // own stance.
  const stroke = ([back, forth]: readonly [number, number]): Key[] => [
    [0, 0],
    [ready, back, 'quadOut'],
    [land, forth, 'quadIn'],
    [held, forth],
    [end, 0],
  ];
  // The flash starts to show 50 ms before the landing, is at its brightest on it and has faded 150
  // ms later. Hair and back arrive 60 ms after the weapon, as loose things lag behind.
  return {
    duration: end,
    times: 1,
    bones: {
      root: {
        rotation: stroke(lean),
        x: [
          [0, 0],
          [ready, -6],
          [land, 10, 'quadIn'],
          [held, 10],
          [end, 0],
        ],
      },
      armFront: { rotation: stroke(arm) },
      hand: { rotation: stroke(hand) },
      armBack: { rotation: stroke(backArm) },
      head: { rotation: stroke([5, -6]) },
      hair: {
        rotation: [
          [0, 0],
          [ready, -6],
          [land + 60, 18, 'quadOut'],
          [end, 0],
        ],
      },
      back: {
        rotation: [
          [0, 0],
          [ready, -5],
          [land + 60, 16, 'quadOut'],
          [end, 0],
        ],
      },
      legFront: { rotation: stroke([8, 18]) },
      legBack: { rotation: stroke([-8, -16]) },
      flash: {
        scaleX: [
          [land - 50, 0.6],
          [land + 90, 1.15, 'quadOut'],
        ],
        scaleY: [
          [land - 50, 0.6],
          [land + 90, 1.15, 'quadOut'],
        ],
      },
    },
    slots: {
      flash: {
        alpha: [
          [land - 50, 0],
          [land, 1, 'quadOut'],
          [land + 150, 0],
        ],
      },
    },
  };
}

/** A leap with the weapon held high, then a blow twice as bright. */
function skill(kind: Attack): Motion {
  // The landing time of the kind is left out on purpose of the shape below: a skill lands at 270
  // for every weapon, and all its tracks are written around that moment.
  const { arm, hand, backArm, lean } = attacks[kind];
  // Goes beyond the plain attack at both extremes, then settles on its angle. The arm of a swing
  // passes -75, -162, 15.4 and 14 before it returns to 0.
  const stroke = ([back, forth]: readonly [number, number]): Key[] => [
    [0, 0],
    [120, back * 0.5, 'quadOut'],
    [215, back * 1.08],
    [270, forth * 1.1, 'quadIn'],
    [600, forth],
    [790, 0],
  ];
  // The leap and the blow are tied together: the root is at its highest from 180 to 215, while the
  // weapon reaches its furthest point back, and touches the ground at 270 as the blow lands. Move
  // one of these times and the others have to follow.
  return {
    duration: 790,
    times: 1,
    bones: {
      root: {
        y: [
          [0, 0],
          [60, 5],
          [180, -46, 'quadOut'],
          [215, -46],
          [270, 0, 'quadIn'],
        ],
        rotation: stroke(lean),
        x: [
          [0, 0],
          [215, 6],
          [270, 20, 'quadIn'],
          [600, 20],
          [790, 0],
        ],
      },
      armFront: { rotation: stroke(arm) },
      hand: { rotation: stroke(hand) },
      armBack: { rotation: stroke(backArm) },
      hair: {
        rotation: [
          [0, 0],
          [170, -16],
          [215, -10],
          [360, 24, 'quadOut'],
          [790, 0],
        ],
      },
      back: {
        rotation: [
          [0, 0],
          [170, -12],
          [360, 20, 'quadOut'],
          [790, 0],
        ],
      },
      skirt: {
        scaleX: [
          [0, 1],
          [180, 1.1],
          [270, 0.98],
          [440, 1],
        ],
      },
      legFront: {
        rotation: [
          [0, 0],
          [170, 26],
          [270, 10],
          [790, 0],
        ],
      },
      legBack: {
        rotation: [
          [0, 0],
          [170, -26],
          [270, -18],
          [790, 0],
        ],
      },
      flash: {
        scaleX: [
          [225, 0.8],
          [430, 1.7, 'quadOut'],
        ],
        scaleY: [
          [225, 0.8],
          [430, 1.7, 'quadOut'],
        ],
      },
    },
    slots: {
      flash: {
        alpha: [
          [225, 0],
          [285, 1, 'quadOut'],
          [600, 0],
        ],
      },
    },
  };
}

/** A crouch, then gone: the game sets the figure beside its enemy meanwhile. */
const dash: Motion = {
  duration: 420,
  times: 1,
  bones: {
    root: {
      rotation: [
        [0, 0],
        [200, 16],
        [420, 34, 'quadIn'],
      ],
      x: [
        [0, 0],
        [200, -12],
        [420, 110, 'quadIn'],
      ],
      y: [
        [0, 0],
        [200, 4],
      ],
    },
    body: {
      y: [
        [0, 0],
        [200, 9],
      ],
    },
    armBack: {
      rotation: [
        [0, 0],
        [200, 46],
        [420, 70],
      ],
    },
    armFront: {
      rotation: [
        [0, 0],
        [200, 60],
        [420, 76],
      ],
    },
    hair: {
      rotation: [
        [0, 0],
        [200, 10],
        [420, 50, 'quadIn'],
      ],
    },
    back: {
      rotation: [
        [0, 0],
        [200, 10],
        [420, 44, 'quadIn'],
      ],
    },
    legFront: {
      rotation: [
        [0, 0],
        [200, -26],
        [420, 34],
      ],
    },
    legBack: {
      rotation: [
        [0, 0],
        [200, 22],
        [420, -40],
      ],
    },
  },
};

/** Three cuts where the enemy stands; the last one calls the figure back. */
const strike: Motion = {
  duration: 1100,
  times: 1,
  bones: {
    root: {
      rotation: [
        [0, 8],
        [140, -8],
        [220, 14, 'quadIn'],
        [420, -10],
        [500, 14, 'quadIn'],
        [720, -14],
        [810, 18, 'quadIn'],
        [1100, 0],
      ],
      y: [
        [0, 0],
        [520, 0],
        [700, -34, 'quadOut'],
        [810, 0, 'quadIn'],
      ],
    },
    armFront: {
      rotation: [
        [0, 40],
        [140, -140],
        [220, 20, 'quadIn'],
        [420, -110],
        [500, 20, 'quadIn'],
        [720, -165],
        [810, 22, 'quadIn'],
        [1000, 10],
        [1100, 0],
      ],
    },
    hand: {
      rotation: [
        [0, 40],
        [140, 78],
        [220, 66, 'quadIn'],
        [420, 60],
        [500, 66, 'quadIn'],
        [720, 80],
        [810, 66, 'quadIn'],
        [1000, 40],
        [1100, 0],
      ],
    },
    armBack: {
      rotation: [
        [0, 20],
        [220, -30],
        [420, 30],
        [500, -30],
        [720, 46],
        [810, -36],
        [1100, 0],
      ],
    },
    hair: {
      rotation: [
        [0, 20],
        [300, -10],
        [560, 24],
        [760, -16],
        [880, 26],
        [1100, 0],
      ],
    },
    back: {
      rotation: [
        [0, 16],
        [300, -8],
        [560, 20],
        [760, -14],
        [880, 22],
        [1100, 0],
      ],
    },
    legFront: {
      rotation: [
        [0, 10],
        [500, 20],
        [700, 30],
        [810, 14],
        [1100, 0],
      ],
    },
    legBack: {
      rotation: [
        [0, -10],
        [500, -20],
        [700, -30],
        [810, -20],
        [1100, 0],
      ],
    },
    flash: {
      scaleX: [
        [170, 0.7],
        [330, 1.2],
        [450, 0.7],
        [610, 1.2],
        [760, 0.9],
        [960, 1.8, 'quadOut'],
      ],
      scaleY: [
        [170, 0.7],
        [330, 1.2],
        [450, -0.7],
        [610, -1.2],
        [760, 0.9],
        [960, 1.8, 'quadOut'],
      ],
    },
  },
  slots: {
    flash: {
      alpha: [
        [170, 0],
        [220, 1],
        [340, 0],
        [450, 0],
        [500, 1],
        [620, 0],
        [760, 0],
        [820, 1],
        [980, 0],
      ],
    },
  },
  events: [[900, ArtConst.MOMENT.RETURN]],
};

const { ACTION } = ArtConst;

/** Bones that each stance holds in its own way. */
const HELD = ['armFront', 'armBack', 'hand'] as const;

/**
 * Blows and steps are made for the easy stance. From another one, limbs first go there: keys that stand on 0 are the
 * rest pose, all others are moved.
 */
function fromStance(motion: Motion, look: Look): Motion {
  // Beasts and birds play the motion exactly as written, with no stance taken into account.
  if (look.being === 'beast' || look.being === 'bird') return motion;
  const from = poseOf(look);
  // Keys are added to the rest angle of a bone, so the difference between the stances brings the
  // limb to where the easy one would have it. If the easy arm rests at 10 and this one at 30, the
  // arm gets -20: a key of -150 becomes -170, and 30 - 170 equals 10 - 150. The hand hangs on the
  // front arm, so its own angle is that of the weapon less that of the arm, and these are what get
  // compared.
  const away = {
    armFront: EASY.armFront - from.armFront,
    armBack: EASY.armBack - from.armBack,
    hand: EASY.weapon - EASY.armFront - (from.weapon - from.armFront),
  };
  const moved = HELD.map(name => {
    const keys = motion.bones[name];
    // A 0 is falsy and passes through unmoved, which keeps the figure's own pose at the start and
    // end of a blow. It also means that an angle of exactly 0 in mid-blow would count as rest.
    // Eases are carried along.
    const rotation = keys?.rotation?.map(
      ([time, angle, ...ease]): Key => [time, angle && angle + away[name], ...ease],
    );
    return [name, rotation ? { ...keys, rotation } : keys] as const;
  });
  // Copies are made at both levels, because dash and strike are constants shared by all swift
  // figures; changing them in place would add the offset again for each doll. Bones without keys
  // are dropped so that no undefined entry gets in: a walk has none for the hand.
  return { ...motion, bones: { ...motion.bones, ...Object.fromEntries(moved.filter(([, keys]) => keys)) } };
}

/** The skeleton of a figure: its joints, and what it can do. */
export function skeletonOf(look: Look): ArmatureData {
  const kind = attackOf[look.weapon];
  const held = (motion: Motion) => fromStance(motion, look);
  // Only motions written for the easy stance go through held; idle, stand, hurt and die play
  // around the figure's own pose. Dash and strike exist just for swift looks, since spreading a
  // falsy value adds nothing, so a caller cannot count on finding them. In strike the call to
  // return comes at 900, after the last cut at 810 and before the end at 1100.
  const animations: Record<string, Motion> = {
    [ACTION.IDLE]: idle(tempers[poseOf(look).temper]),
    [ACTION.STAND]: stand,
    [ACTION.WALK]: held(steps(760, 20, 4, 3)),
    [ACTION.RUN]: held(steps(460, 36, 9, 12)),
    [ACTION.ATTACK]: held(attack(kind)),
    [ACTION.SKILL]: held(skill(kind)),
    [ACTION.HURT]: hurt,
    [ACTION.DIE]: die,
    ...(look.swift && { [ACTION.DASH]: held(dash), [ACTION.STRIKE]: held(strike) }),
  };
  // Bones and slots are worked out from the same look as the motions, so the rest angles that
  // fromStance allowed for belong to this figure. A skeleton must not be reused for a look with
  // another stance or weapon.
  return { bones: bonesOf(look), slots: slotsOf(look), animations };
}
