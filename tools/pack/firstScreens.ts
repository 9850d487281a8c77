/**
 * Pictures of the first screens lie together, whoever has drawn them: else each of these screens would wait for the
 * atlases of all features from which it takes a picture. `npm run bench -- download` says what players wait for.
 */
import sharp from 'sharp';
import type { ClipData, Pieces } from '#engine';
import type { ArtFile, ArtIndex, Atlas, Package } from '../../art/ArtIndex.ts';
import * as Drawn from '../../art/Drawn.ts';
import { shelve } from '../../art/shelves.ts';
import { encodedOnce } from '../../art/store.ts';

/** Name of the atlas, and what it holds. */
const SCREENS: readonly (readonly [name: string, part: Package, pictures: string])[] = [
  [
    'loginScreen',
    'start',
    'btn_start check check_on input btn_dice img_create_mark img_create_mark_on img_dl_xuanfu',
  ],
  [
    'mainScreen',
    'game',
    `act_first_charge act_mail act_mini_boss act_notice act_online_reward act_recruit act_seven_day act_sign_day8 act_vip
    nav_bag nav_battle nav_battle_on nav_dungeon nav_guild nav_hero nav_home
    tab_main_board tab_main_groove tab_main_on head_ground icon_52011 img_head_frame_0
    band_ink bar_thin_gold bar_thin_track btn_add btn_fold btn_jade_small btn_quiet_small dot_growth more_below panel_pill
    shade_side icon_chest_gold icon_coin icon_coins icon_diamond icon_head icon_hero_exp icon_jade_coin icon_recruit_token
    icon_red_packet icon_scroll img_alert img_battle_begins img_dusk img_feature_medallion img_lamp img_shadow img_site_power
    img_sparkle`,
  ],
  // The main screen of those who have played for a while.
  [
    'activities',
    'game',
    `act_alien act_battle_pass act_boss act_carnival act_celebration act_daily_task act_devil_comes act_devil_palace
    act_equip_gift act_exploit_coin act_friend act_gallery act_guild_battle_1 act_help act_hero_gift act_holiday
    act_horcrux act_invest act_level_fund act_limit_gift act_looking act_lucky_star act_month_card act_new_server
    act_new_year act_open_rank act_personal act_pray_altar act_pray_tree act_relic_search act_share act_sign_in
    act_support_gift act_task`,
  ],
  // What the first levels show beyond that, out of sheets that hold all there is of a kind.
  [
    'firstLevels',
    'game',
    `act_bond act_pool nav_bag_on nav_dungeon_on nav_guild_on nav_hero_on nav_home_on
    icon_attr_1 icon_attr_2 icon_attr_3 icon_attr_4 icon_attr_5
    icon_boots icon_cauldron icon_pendant icon_rise_token icon_robe icon_fate_rings icon_sword icon_water
    icon_skill_bleed icon_skill_bless icon_skill_flame icon_skill_flying_sword icon_skill_ice_cage icon_skill_quake
    icon_skill_rage icon_skill_shield icon_skill_slash icon_skill_sun_flare icon_skill_sword_wave icon_skill_talisman
    icon_53005 icon_54010
    icon_halberd icon_saddle base_grade_1 build_hammer build_haste build_plus
    icon_53004 icon_54017 icon_skill_rock_wall icon_skill_stun
    img_boss_ground img_boss_mark img_box img_soul img_victory missile_dark missile_light missile_pierce`,
  ],
  ['firstNews', 'game', 'img_feature_band img_feature_open img_result_band img_reward_band'],
  // The first recruiting and the first fights need little of theirs.
  [
    'firstRecruits',
    'game',
    'recruit_card_4 recruit_card_5 recruit_light recruit_word_1 recruit_word_2 recruit_word_3 recruit_word_4',
  ],
  [
    'fightWords',
    'game',
    'word_1 word_3 word_13 word_53 word_54 word_55 word_56 word_61 word_64 word_66 word_74',
  ],
  // What shares a sheet with pictures of the first minutes, and is seen much later.
  ['later', 'game', 'img_true_form_band joystick joystick_thumb'],
];

/** Players meet these one by one: out of a small sheet, one brings few others along. The side of the sheets is in pixels. */
const SINGLE: readonly (readonly [name: string, part: Package, pictures: RegExp, side: number])[] = [
  ['icons', 'game', /^icon_(?!(attr|camp)_)/, 300],
  ['missiles', 'game', /^missile_/, 256],
  // What players wear and send in the chat.
  ['worn', 'game', /^(img_head_frame|title)_\d+_/, 512],
  ['sent', 'game', /^sticker_/, 512],
];

/** Light, mist and ghosts, which look alike at half the size, and scenery that no showcase enlarges. */
const SOFT =
  /^(buff_6\d|clip_(ambush|brawl|burst|guide|heaven_gate|ready|road_(fireflies|mist|ripples)|weather_1_\d)|death_\d+|figure_\d+_aura_parts|hit_[a-z]+|img_reward_rays|recruit_gate_parts|treasure_light)_/;
const HALF = 0.5;

/** These few are worth the time that the smallest files take. */
const DRAWING = { ...Drawn.DRAWING, effort: 6 };
/** The form of light lies in its transparency: nobody sees what its colours lose. */
const LIGHT = { ...Drawn.MOVING, quality: 44, alphaQuality: 72, effort: 6 };
/** Where it stands still, one would see the steps in which it fades. */
const STILL_LIGHT = { ...LIGHT, alphaQuality: 100 };

const SIDE = 1024;
/** Pixels: half of the room between two pictures holds their repeated edges, as in the atlases that they come from. */
const GAP = 4;
const RIM = GAP / 2;
const CHANNELS = 4;

interface Pixels {
  readonly data: Buffer;
  readonly width: number;
  readonly height: number;
}

type Read = (file: string) => Buffer;

/** The same art in other atlases, and the files of the new ones. */
export async function gatherFirstScreens(
  art: ArtIndex,
  read: Read,
): Promise<[ArtIndex, Map<string, Buffer>]> {
  const files = new Map<string, Buffer>();
  let { atlases } = art;
  for (const [name, part, wanted, side] of sheetsOf(art)) {
    const from = atlases.filter(
      atlas => atlas.package === part && Object.keys(atlas.pictures).some(picture => wanted.has(picture)),
    );
    const made = await cut(`${name}-${part}`, from, wanted, side, read);
    for (const [{ file }, content] of made) {
      if (art.atlases.some(atlas => atlas.file === file)) throw new Error(`${file} is another sheet already`);
      files.set(file, content);
    }
    const left = atlases.map(atlas => (from.includes(atlas) ? without(atlas, wanted) : atlas));
    atlases = [
      ...made.map(([atlas]) => atlas),
      ...left.filter(atlas => Object.keys(atlas.pictures).length > 0),
    ];
  }
  return [
    {
      atlases: await Promise.all(atlases.map(atlas => clear(atlas, art, read, files))),
      files: await Promise.all(art.files.map(file => soften(file, read, files))),
    },
    files,
  ];
}

type Sheet = readonly [name: string, part: Package, pictures: ReadonlySet<string>, side: number];

/** What stands in an earlier one is not in the later ones. */
function sheetsOf({ atlases }: ArtIndex): readonly Sheet[] {
  const first = SCREENS.map(
    ([name, part, pictures]): Sheet => [
      name,
      part,
      new Set(pictures.split(/\s+/).map(picture => `${picture}_png`)),
      SIDE,
    ],
  );
  const left = atlases
    .flatMap(({ pictures }) => Object.keys(pictures))
    .filter(picture => !first.some(([, , pictures]) => pictures.has(picture)));
  return [
    ...first,
    ...SINGLE.map(
      ([name, part, pattern, side]): Sheet => [
        name,
        part,
        new Set(left.filter(picture => pattern.test(picture))),
        side,
      ],
    ),
  ];
}

/** What has been taken out of an atlas would still come over the line with it. */
async function clear(
  atlas: Atlas,
  { atlases }: ArtIndex,
  read: Read,
  made: Map<string, Buffer>,
): Promise<Atlas> {
  const before = atlases.find(({ file }) => file === atlas.file);
  const gone = Object.entries(before?.pictures ?? {}).filter(([picture]) => !atlas.pictures[picture]);
  if (gone.length === 0) return atlas;
  const pixels = await pixelsOf(read(atlas.file));
  const nothing = { ...pixels, data: Buffer.alloc(pixels.data.length) };
  for (const [, frame] of gone) copy(nothing, frame, pixels, frame.x, frame.y);
  const file = `left-${atlas.file}`;
  made.set(file, await encode(pixels));
  return { ...atlas, file };
}

/** Clips and armatures say where their pieces lie in their pictures. */
async function soften(file: ArtFile, read: Read, made: Map<string, Buffer>): Promise<ArtFile> {
  if (!SOFT.test(file.name)) return file;
  const name = `half-${file.file}`;
  if (file.type === 'json') {
    const data: ClipData | Pieces = JSON.parse(read(file.file).toString());
    const smaller = isClip(data) ? { ...data, pieces: halved(data.pieces) } : halved(data);
    made.set(name, Buffer.from(JSON.stringify(smaller)));
    return { ...file, file: name };
  }
  const { data, width, height } = await pixelsOf(read(file.file));
  const light = file.name.startsWith('img_') ? STILL_LIGHT : LIGHT;
  const settings = JSON.stringify([width, height, HALF, light, sharp.versions]);
  const content = await encodedOnce(data, settings, () =>
    sharp(data, { raw: { width, height, channels: CHANNELS } })
      .resize(Math.ceil(width * HALF), Math.ceil(height * HALF), { fit: 'fill' })
      .webp(light)
      .toBuffer(),
  );
  made.set(name, content);
  return { ...file, file: name, scale: (file.scale ?? 1) * HALF };
}

const isClip = (data: ClipData | Pieces): data is ClipData => 'pieces' in data && 'frames' in data;

const halved = (pieces: Pieces): Pieces =>
  Object.fromEntries(
    Object.entries(pieces).map(([name, { height, originX, originY, width, x, y }]) => [
      name,
      {
        x: x * HALF,
        y: y * HALF,
        width: width * HALF,
        height: height * HALF,
        originX: originX * HALF,
        originY: originY * HALF,
      },
    ]),
  );

const without = (atlas: Atlas, wanted: ReadonlySet<string>): Atlas => ({
  ...atlas,
  pictures: Object.fromEntries(Object.entries(atlas.pictures).filter(([picture]) => !wanted.has(picture))),
});

async function cut(
  name: string,
  from: readonly Atlas[],
  wanted: ReadonlySet<string>,
  side: number,
  read: Read,
): Promise<[Atlas, Buffer][]> {
  const [first] = from;
  if (!first) return [];
  const sources = await Promise.all(
    from.map(async atlas => ({ atlas, pixels: await pixelsOf(read(atlas.file)) })),
  );
  const found = new Map(
    sources.flatMap(({ atlas, pixels }) =>
      Object.entries(atlas.pictures)
        .filter(([picture]) => wanted.has(picture))
        .map(([picture, frame]) => [picture, { frame, pixels }] as const),
    ),
  );
  // Pictures begin on even pixels, since two by two of them share their colour.
  const even = (pixels: number) => Math.ceil(pixels / 2) * 2;
  const sizes = [...found].map(([picture, { frame }]) => ({
    name: picture,
    width: even(frame.width),
    height: even(frame.height),
  }));
  const widest = Math.max(...sizes.map(({ width }) => width + 2 * GAP));
  return Promise.all(
    shelve(sizes, Math.max(side, widest), GAP).map(
      async ({ width, height, places }, page): Promise<[Atlas, Buffer]> => {
        const target = { data: Buffer.alloc(width * height * CHANNELS), width, height };
        const pictures: Atlas['pictures'] = {};
        for (const { name: picture, x, y } of places) {
          const source = found.get(picture);
          if (!source) continue;
          copy(source.pixels, source.frame, target, x, y);
          pictures[picture] = { ...source.frame, x, y };
        }
        const title = page === 0 ? name : `${name}-${page + 1}`;
        const content = await encode(target);
        return [{ ...first, name: title, file: `${title}.webp`, pictures }, content];
      },
    ),
  );
}

async function pixelsOf(file: Buffer): Promise<Pixels> {
  const { data, info } = await sharp(file).ensureAlpha().raw().toBuffer({ resolveWithObject: true });
  return { data, width: info.width, height: info.height };
}

const encode = ({ data, width, height }: Pixels): Promise<Buffer> =>
  encodedOnce(data, JSON.stringify([width, height, DRAWING, sharp.versions]), () =>
    sharp(data, { raw: { width, height, channels: CHANNELS } })
      .webp(DRAWING)
      .toBuffer(),
  );

/** With its repeated edges. */
function copy(
  from: Pixels,
  frame: { x: number; y: number; width: number; height: number },
  to: Pixels,
  x: number,
  y: number,
): void {
  const bytes = (Math.ceil(frame.width) + GAP) * CHANNELS;
  for (let row = -RIM; row < frame.height + RIM; row++) {
    const start = ((frame.y + row) * from.width + frame.x - RIM) * CHANNELS;
    from.data.copy(to.data, ((y + row) * to.width + x - RIM) * CHANNELS, start, start + bytes);
  }
}
