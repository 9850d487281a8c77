/** Items that many features know by number. Names of all others stand in the item table. */
export const JADE = 1001;
export const COIN = 1002;
export const BOUND_JADE = 1003;
/** Heroes pay for their levels with it. */
export const HERO_EXP = 1004;
export const MERIT = 1005;
export const GUILD_MERIT = 1006;
export const WAR_MERIT = 1007;
/** Raises a guild's level. */
export const GUILD_EXP = 1501;
/** Left of heroes who are dismissed. */
export const HERO_SOUL = 1008;
export const PRESTIGE = 1009;
export const IRON = 1010;
export const ARROWS = 1011;
/** Comes with each hero that is recruited. */
export const BOND = 1012;
export const POINTS = 1013;
export const STAR_DUST = 1017;
/** Steps through the clouds take it; it comes back with time. */
export const STAMINA = 1018;
export const CLOUD_COIN = 1020;
/** Buildings of the home base take it; flasks of it come from shops and activities. */
export const SPIRIT_WATER = 1021;
/** Studies at the spirit gathering take it. */
export const SPIRIT_POINTS = 1022;
export const SPIRIT_FLASK = 200_918;
/** Coins and insight as rewards hold them: counted in minutes of a journey, and paid in what the player earns in them. */
export const JOURNEY_COINS = 1031;
export const JOURNEY_INSIGHT = 1032;
/** What it takes to hold a station of the mine, to fight for one, and to pay for it. */
export const MINE_VIGOUR = 1023;
export const MINE_TOKEN = 1024;
export const MINE_STONE = 1025;
export const CROSS_TOKEN = 1037;
/** What coins are called in a mini game, where they are won and stay. */
export const LOOSE_SILVER = 40_338;
/** Money of the universe. */
export const CRYSTAL = 210_238;
export const HONOUR = 210_235;
export const WAR_ORDERS = 210_236;
/** Money of the garden: wine on its maps; by the water scales, and the dew that journeys bring. */
export const WINE = 40_364;
export const DEW = 40_366;
export const SCALES = 40_369;
/** Opens chests there. */
export const GARDEN_KEY = 40_363;
export const BAIT = 40_365;
export const PETALS = 40_367;
export const RECRUIT_TICKET = 200_229;
/** For the treasures of the festivals, wherever they lie. */
export const DIG_TICKET = 40_252;
/** What each kind of growth takes most of. */
export const STAR_PILL = 200_802;
export const BREAK_PILL = 200_803;
export const TALISMAN_ELIXIR = 201_406;
export const FATE_STAR_STONE = 201_407;
export const WEAPON_ORE = 202_311;
export const MOUNT_HERB = 202_321;
/** Refines mounts. */
export const MOUNT_PILL = 202_322;
/** They make equipment stronger. */
export const REFINE_STONE = 200_301;
export const STAR_IRON = 200_302;
/** Rewards hold those for red heroes, whom all players have soon: for their stars, and for their breakthroughs. */
export const GREAT_STAR_STONE = 340_004;
export const GREAT_BREAK_STONE = 350_004;
/** Draws a number of the lucky star. */
export const LUCKY_TICKET = 3_001_001;
/** Turns the wheel of luck; tokens of that kind of luck buy it. */
export const WHEEL_TICKET = 200_919;
export const LUCK_TOKEN = 200_920;
/** Comes with each dig of a festival. */
export const SHARD = 200_941;
/** Souls devour it. */
export const SOUL_JADE = 390_999;
/** Awakens heroes. */
export const AWAKENING_LOTUS = 200_804;
/** Lights the nodes of red heroes. */
export const NODE_FLOWER = 200_805;
/** Raises the talents of great heroes. */
export const DIVINE_SHARD = 200_806;
