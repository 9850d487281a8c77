/**
 * The files that the client loads: where they lie below the resource root and what their resources are called.
 * The pack step writes exactly these.
 */
export const ResConst = {
  /** The login road's own resource configuration and theme: always fetched fresh, since no version list covers them. */
  START_CONFIG: 'start-config.json',
  START_THEME: 'start-theme.json',
  GAME_CONFIG: 'config/game-config.json',
  GAME_THEME: 'config/game-theme.json',

  /** Below the resource root: message layouts, texts, tables, themes. */
  DATA_FOLDER: 'config',
  /** Resources of message layouts and of texts. */
  START_SCHEMA: 'schema_start',
  GAME_SCHEMA: 'schema_game',
  START_TEXTS: 'texts_start',
  GAME_TEXTS: 'texts_game',
  /** Parts of random names, and words that names must not hold. */
  NAMES: 'names',
  WORDS: 'words',
  /** The letters of the login windows, without which texts there would have other sizes. */
  START_GROUP: 'start',
  /** The group that is loaded before the main screen opens. */
  MAIN_GROUP: 'main',
  /** What many windows show: it comes once the main screen stands. */
  NEXT_GROUP: 'next',
  /** What the dungeons' page shows: it comes once that page is open to the player. */
  DUNGEONS_GROUP: 'dungeons',
  /** Begins the names of groups that hold the files of one clip, figure or particle system. */
  ANIMATION_GROUP: 'animation:',

  /** Table part 3 is the resource `tables_3_zip`; its archive holds `tables_3.json`. */
  TABLES: 'tables_',
  TABLES_SUFFIX: '_zip',
  /** Below the resource root: single tables as plain JSON, for developers. */
  LIVE_TABLES: 'config/live/',

  /** Below the resource root: the version of every file that the login road, and later the game, may load. */
  VERSION_FOLDER: 'version/',
  LOGIN_VERSIONS: 'login.zip',
  GAME_VERSIONS: 'game.zip',
  /** The cell of the version map that holds for files without a version of their own. */
  DEFAULT_VERSION: 'default',
  /** Before and after the client's version: the per-version data, and the one file in its archive. */
  VERSION_DATA: 'version/data-',
  VERSION_DATA_ENTRY: 'data.json',
  /** The page's global name for it. */
  VERSION_DATA_GLOBAL: '_version_data_',
  VERSION_MAP: 'version/map.json',
  /** Below the page, with the client's version filled in: the game package, then the script that hands over its entry. */
  GAME_SCRIPTS: ['version/{version}/subCode.js', 'version/{version}/entry.js'],

  /** Before and after the number of a garden's map, below the settings' `assetBaseUrl`: a tile map beside its pictures. */
  GARDEN_MAP: ['art/garden_', '.tmx'],

  JSON: '.json',
  ZIP: '.zip',
  /** Ends the names of enciphered files. */
  ENCIPHERED: '.bin',

  /** Resource types with loaders of their own. */
  ENCRYPTED_IMAGE: 'encrypted-image',
  ENCRYPTED_JSON: 'encrypted-json',

  /**
   * Keys of data files and of enciphered pictures and JSON resources, unless the page's settings `configKey` and
   * `resourceKey` name others.
   */
  CONFIG_KEY: 'qHm7-Lanting-1099',
  RESOURCE_KEY: 'Xuan5-Danqing-750',
} as const;
