/** Gold signs on ink: the activity buttons around the main screen, the tabs of its bottom bar, attributes, camps. */
import { fade, lighten } from '../draw/colour.ts';
import { type GlyphName, glyph } from '../draw/glyph.ts';
import { apart, circle, downward, outward, rounded, shadowed, shape } from '../draw/paint.ts';
import type { Brush, Picture, Pictures } from '../Picture.ts';
import { camps } from './ui/camps.ts';

/**
 * Turns names of signs into finished buttons, tabs and badges. The tables tie a key to a sign,
 * small functions build a Picture from one entry, and the map at the end runs over the tables to
 * make the file names from the keys. Activity buttons pass through a shared ring, whose ground is
 * chosen by looking the key up in two lists. Adding an entry to a table is therefore enough to get
 * its picture.
 */
const activities = {
  catalogue: 'secret-book',
  holy_box: 'locked-chest',
  holy_gift: 'paw-heart',
  limit_gift: 'rupee',
  looking: 'spyglass',
  new_server: 'sunrise',
  holiday: 'paper-lantern',
  carnival: 'firework-rocket',
  lucky_star: 'star-swirl',
  relic_search: 'ancient-ruins',
  pray_altar: 'star-altar',
  robber: 'robber',
  invest: 'profit',
  battle_pass: 'scroll-unfurled',
  daily_task: 'checklist',
  vip: 'crown',
  open_rank: 'trophy',
  recruit: 'rally-the-troops',
  bond: 'linked-rings',
  pool: 'scroll-unfurled',
  sign_day8: 'calendar',
  sign_in: 'calendar',
  seven_day: 'hourglass',
  share: 'paper-crane',
  online_reward: 'present',
  exploit_coin: 'crown-coin',
  pray_tree: 'lotus',
  celebration: 'party-popper',
  new_year: 'dragon-head',
  gallery: 'book-cover',
  friend: 'shaking-hands',
  horcrux: 'painted-pottery',
  task: 'tied-scroll',
  mail: 'envelope',
  personal: 'cowled',
  help: 'enlightenment',
  mini_boss: 'minotaur',
  first_charge: 'open-treasure-chest',
  level_fund: 'level-three-advanced',
  hero_gift: 'samurai-helmet',
  equip_gift: 'breastplate',
  support_gift: 'cornucopia',
  alien: 'star-gate',
  honours: 'rank-3',
  guess: 'ticket',
  homage: 'prayer',
  war_token: 'laurel-crown',
  devil_comes: 'daemon-skull',
  devil_palace: 'evil-tower',
  boss: 'spiked-dragon-head',
  wheel: 'cartwheel',
  egg: 'easter-egg',
  treasure: 'treasure-map',
  feast: 'bowl-of-rice',
  rebate: 'receive-money',
  archery: 'archery-target',
  brew: 'honey-jar',
  fishing: 'fishing-pole',
  rod: 'fishing-hook',
  bowl: 'fish-bucket',
  settings: 'cog',
  notice: 'trumpet-flag',
  rank: 'podium',
  lineup: 'swords-emblem',
  shop: 'shop',
  office: 'throne-king',
  pill: 'cauldron',
  log: 'scroll-quill',
  refresh: 'cycle',
  leave: 'exit-door',
  recharge: 'cut-diamond',
  showcase: 'open-chest',
  trial: 'crossed-sabres',
  reset: 'backward-time',
  plane: 'orbital',
} as const satisfies Record<string, GlyphName>;

/** From the middle outwards: what players do anyway, what is sold, and what is on for a while. */
const RING_GROUNDS = {
  jade: ['#47786d', '#1b3836', '#122524'],
  wine: ['#a34a3a', '#5a1e1a', '#351010'],
  night: ['#5a68a8', '#283062', '#181c3e'],
} as const;
/**
 * Tied to the keys of the table, so a ground without colours does not compile.
 */
type RingGround = keyof typeof RING_GROUNDS;

/**
 * These are plain texts that nothing checks against the activities: a misspelt name raises no
 * error, and its button stays jade.
 */
const SOLD =
  'limit_gift invest battle_pass vip first_charge level_fund hero_gift equip_gift support_gift new_year'.split(
    ' ',
  );
/**
 * The space at the end of the first part matters: without it celebration and alien would run
 * together into one name.
 */
const EVENTS = (
  'looking new_server holiday carnival lucky_star relic_search pray_altar open_rank exploit_coin pray_tree celebration ' +
  'alien devil_comes devil_palace boss'
).split(' ');
/**
 * What is sold is asked first, so a name in both lists would be wine. For example vip gives wine,
 * boss gives night, and mail, which is in neither, gives jade.
 */
const groundOf = (activity: string): RingGround =>
  SOLD.includes(activity) ? 'wine' : EVENTS.includes(activity) ? 'night' : 'jade';

/** A sign in a gold ring, 84 points across. */
export const ringed = (name: GlyphName, glow = 0, ground: RingGround = 'jade'): Picture =>
  inRing(brush => gilded(brush, name, 42, 41, 44), glow, ground);

/** A card with the moon on it: a card for a month. */
const monthCard = inRing(
  brush => {
    // The shift and the slight turn to the left are not taken back, which works because inRing
    // calls paint as its last step.
    brush.translate(42, 41);
    brush.rotate(-0.14);
    shadowed(brush, '#000000cc', 2, 1.5, () =>
      shape(brush, rounded(-16, -22, 32, 44, 5), downward(brush, -22, 22, '#fff3c8', '#f4d58a', '#d29a3c')),
    );
    // The inner line keeps 3.5 from the card's edge on all sides: 16 - 12.5 across and 22 - 18.5
    // down.
    shape(brush, rounded(-12.5, -18.5, 25, 37, 3), null, '#8a5a1c', 1.4);
    glyph(brush, 'moon', 0, 0, 21, '#17302e');
  },
  0,
  'wine',
);

/**
 * Has to stay a function declaration, since monthCard calls it while the module loads, before this
 * line is reached; a const would not be ready yet. The paint it is given works in the coordinates
 * of the whole 84 by 84 picture, with the ring's middle at 42, 41.
 */
function inRing(paint: (brush: Brush) => void, glow = 0, ground: RingGround = 'jade'): Picture {
  return {
    width: 84,
    height: 84,
    draw(brush) {
      // Each circle covers the middle of the one before, so only rims stay visible: 1 of dark
      // edge, 3.5 of gold between 36 and 32.5, then 1.5 of dark line around the ground at 31.
      shadowed(brush, '#00000099', 5, 3, () => shape(brush, circle(42, 41, 37), '#1d120b'));
      shape(brush, circle(42, 41, 36), downward(brush, 4, 78, '#fbe7a8', '#d9a441', '#8a5a1c'));
      shape(brush, circle(42, 41, 32.5), '#0c1a19');
      // The light starts at 34, above the middle at 41, so the ground looks lit from above.
      shape(brush, circle(42, 41, 31), outward(brush, 42, 34, 34, ...RING_GROUNDS[ground]));
      // The glow is the strength of the orange in the middle, from 0 to 1, and it fades out at the
      // ground's rim. It lies under the sign, so it does not tint it.
      if (glow > 0)
        shape(brush, circle(42, 41, 31), outward(brush, 42, 41, 31, fade('#ff9a3a', glow), '#ff9a3a00'));
      paint(brush);
    },
  };
}

/** A sign in gold, lit from above, with a dark edge that keeps it clear on any ground. */
function gilded(brush: Brush, name: GlyphName, x: number, y: number, size: number): void {
  // The gradient spans the glyph's own 512 units, whatever size the sign is shown at.
  shadowed(brush, '#000000cc', 2, 1.5, () =>
    glyph(brush, name, x, y, size, downward(brush, 0, 512, '#fff3c8', '#f4d58a', '#d29a3c')),
  );
}

const tabs = {
  battle: 'crossed-swords',
  hero: 'samurai-helmet',
  bag: 'knapsack',
  home: 'castle',
  dungeon: 'dungeon-gate',
  guild: 'knight-banner',
  welfare: 'present',
} as const satisfies Record<string, GlyphName>;

const tab = (name: GlyphName, colours: [string, string]): Picture => ({
  width: 72,
  height: 72,
  // The shadow of 2 falls downwards, and so the sign sits at 35, one above the middle of 36.
  draw: brush =>
    shadowed(brush, '#000000aa', 2, 2, () =>
      glyph(brush, name, 36, 35, 62, downward(brush, 0, 512, ...colours)),
    ),
});

/** Attribute ids with their sign and colour; ids that share a meaning share a picture's name. */
const attributes: Record<number, [GlyphName, string]> = {
  1: ['crossed-swords', '#ffb067'],
  3: ['shield', '#7fc4f0'],
  4: ['magic-shield', '#b79bf0'],
  5: ['hearts', '#ff8f8f'],
  11: ['bullseye', '#ffd27a'],
  12: ['dodging', '#8fe0c0'],
  13: ['sword-wound', '#ff8f6a'],
  14: ['bordered-shield', '#a8d08a'],
  15: ['sword-clash', '#ff9a5a'],
  16: ['armor-upgrade', '#8fc0e8'],
  17: ['spell-book', '#d0a0f5'],
  18: ['electric', '#ffe27a'],
  19: ['energise', '#ffe27a'],
  21: ['battery-pack', '#ffe27a'],
  22: ['shield-reflect', '#c0a8f0'],
  33: ['punch-blast', '#ffb067'],
  34: ['fire-ring', '#ff9a5a'],
  36: ['health-increase', '#9be08a'],
  37: ['heart-drop', '#ff8f8f'],
  38: ['breaking-chain', '#e8d8b0'],
  39: ['handcuffs', '#c8b8e8'],
  40: ['run', '#8fe0d8'],
  42: ['sprint', '#8fe0d8'],
  51: ['star-swirl', '#ffe27a'],
  52: ['lightning-frequency', '#ffe27a'],
  53: ['snowflake-2', '#a8e2f5'],
  54: ['silenced', '#c8b8e8'],
  55: ['shouting', '#ff9a7a'],
  56: ['cross-mark', '#f0c0a0'],
  58: ['bleeding-heart', '#ff7a7a'],
  59: ['healing', '#9be08a'],
  60: ['spiked-shield', '#e8a878'],
  61: ['sword-break', '#c8d8e0'],
  62: ['vortex', '#8fc0e8'],
  64: ['poison-bottle', '#a0e07a'],
  65: ['small-fire', '#ff9a4a'],
  66: ['unlocking', '#e8d8b0'],
  68: ['life-tap', '#ff8f8f'],
  69: ['drop', '#ff6a6a'],
  70: ['armor-downgrade', '#ffb067'],
};

/** Small enough to stand before a line of text. */
const attribute = ([name, colour]: [GlyphName, string]): Picture => ({
  width: 36,
  height: 36,
  draw(brush) {
    shape(brush, circle(18, 18, 17), '#1d120b');
    shape(brush, circle(18, 18, 15.5), outward(brush, 18, 14, 18, '#3d655d', '#172f2e'));
    // The sign's colour starts half lightened at the top and reaches its full tone at the bottom.
    glyph(brush, name, 18, 18, 23, downward(brush, 0, 512, lighten(colour, 0.5), colour));
  },
});

const camp = ([name, colour]: (typeof camps)[number]): Picture => ({
  width: 48,
  height: 48,
  draw(brush) {
    // The quarter turn that sets the square on its corner must not reach the sign, which is
    // painted afterwards and stands upright.
    apart(brush, () => {
      brush.translate(24, 24);
      brush.rotate(Math.PI / 4);
      // The same square twice: first with a thick dark stroke, then with a thin light one, so the
      // dark remains as an outer edge.
      shape(brush, 'M-15 -15 H15 V15 H-15 Z', '#1d120b', '#1d120b', 5);
      shape(brush, 'M-15 -15 H15 V15 H-15 Z', '#d9a441', '#f4d58a', 2);
      shape(brush, 'M-12 -12 H12 V12 H-12 Z', outward(brush, -4, -4, 20, lighten(colour, 0.3), colour));
    });
    shadowed(brush, '#00000099', 2, 1, () => glyph(brush, name, 24, 24, 25, '#fff6dd'));
  },
});

/**
 * Keys arrive as text even where the table has numbers, so attribute 11 becomes icon_attr_11_png.
 * The table itself is left as it is.
 */
const each = <T>(entries: Record<string, T>, name: (key: string) => string, draw: (value: T) => Picture) =>
  Object.fromEntries(Object.entries(entries).map(([key, value]) => [name(key), draw(value)]));

/**
 * The guild battle has three pictures that differ only in their glow: 0, 0.45 and 0.9. The tabs
 * are run through twice, for the resting and the chosen look, and the two must keep different
 * names or the later would replace the earlier.
 */
export const pictures: Pictures = {
  ...Object.fromEntries(
    Object.entries(activities).map(([name, sign]) => [`act_${name}_png`, ringed(sign, 0, groundOf(name))]),
  ),
  act_month_card_png: monthCard,
  act_guild_battle_1_png: ringed('knight-banner', 0, 'night'),
  act_guild_battle_2_png: ringed('knight-banner', 0.45, 'night'),
  act_guild_battle_3_png: ringed('knight-banner', 0.9, 'night'),
  ...each(
    tabs,
    name => `nav_${name}_png`,
    sign => tab(sign, ['#e0c48c', '#b08a4e']),
  ),
  ...each(
    tabs,
    name => `nav_${name}_on_png`,
    sign => tab(sign, ['#fffbe6', '#f7d584']),
  ),
  ...each(attributes, id => `icon_attr_${id}_png`, attribute),
  ...each(camps, number => `icon_camp_${number}_png`, camp),
};
