/**
 * Checks that nobody has to count places: whoever takes more than four things takes them by name, as one object. Rows of tables
 * and the strokes of a brush are read by their places, so `data/` and `art/` are left out.
 */
import { readFileSync } from 'node:fs';
import { basename } from 'node:path';
import * as is from 'typescript/ast';
import { API } from 'typescript/sync';
import { codeFiles } from '../codeFiles.ts';

const CODE = ['engine', 'rules', 'server', 'src'];
const MOST = 4;

/**
 * By their files: others call these, or are called, and know the places. What several callers in here need has a function
 * with names beside it, such as `openProfile`, `askAbout`, `UIUtil.celebrateIn`, `pointAt` and `slideIn`.
 */
const AGREED: Readonly<Record<string, string>> = {
  // Browsers, PixiJS and the cipher
  GameEngine: 'onerror',
  SheetSource: 'upload',
  XXTEA: 'mx',

  // Battles, which the makers of the game server reckon as well
  BattleHero: 'constructor',
  BattleHeroGroup: 'constructor',
  Buff: 'constructor',
  CombSkill: 'constructor',
  Skill: 'constructor',
  casting: 'addBuffById',
  delivering: 'launchBullets landHit',
  hitBuffs: 'receiveHitBuffs',
  hitting: 'resolveHit',
  hurting: 'takeDamage',
  receiving: 'addBuff',
  BattleHeroUI: 'setup',
  ending: 'onBattleResult',

  // Services, controllers and models
  GamePlatform: 'share',
  GameResource: 'loadNamedList',
  attributes: 'attrColumns',
  display: 'playEffectClip shake',
  effects: 'glowEffect2 scalePulse',
  guide: 'guideA guideB',
  lists: 'listSlideIn scrollToIndex',
  BattleCtrl: 'acquireHeroView startBattle',
  HouseCtrl: 'equipArtifact equipMount',
  PlayerCtrl: 'cacheRoleName',
  TeamMessages: 'sendRoomOperation',
  UnionCtr: 'createUnion',
  ChoiceState: 'listTalismanCandidates',
  PlayerModel: 'fillRoleBadges',

  // What windows are opened with
  AlertCheckBoxView: 'onOpen',
  AlertUI: 'onOpen',
  BossRewardUI: 'onOpen',
  CharmDetail: 'onOpen',
  CommonAlert: 'onOpen',
  CommonBuyNeedView: 'onOpen',
  CommonBuyUI: 'onOpen',
  CommonExchangeView: 'onOpen',
  CommonRewardAlert: 'onOpen',
  CostAlertUI: 'onOpen',
  EquipExInfoPop: 'onOpen',
  EquipInfoPop: 'onOpen',
  GearSelect: 'onOpen',
  HeroInfoView: 'onOpen',
  ItemFromPop: 'onOpen',
  MaidBuyTimesView: 'onOpen',
  MiniGameResultView: 'onOpen',
  PersonalNewView: 'onOpen',
  PropSelectPop: 'onOpen',
  ReturnDetailView: 'onOpen',
  TrailHelpSureAlertView: 'onOpen',
};

const api = new API();

function* nodesIn(node: is.Node): Generator<is.Node> {
  yield node;
  for (const child of node.childrenIter()) yield* nodesIn(child);
}

/** `this` is no place. */
const takesMany = (node: is.Node): boolean =>
  is.isFunctionLikeDeclaration(node) &&
  node.parameters.filter(({ name }) => name.getText() !== 'this').length > MOST;

/** Its own name, or that of what it is given to. */
function nameOf(node: is.Node): string {
  if (is.isConstructorDeclaration(node)) return 'constructor';
  const { parent } = node;
  if (is.isMethodDeclaration(node) || is.isFunctionDeclaration(node)) return node.name?.getText() ?? '';
  if (is.isBinaryExpression(parent)) return parent.left.getText().replace(/.*\./, '');
  return 'name' in parent ? (parent.name as is.Node).getText() : '';
}

const found = CODE.flatMap(codeFiles).flatMap(file => {
  const source = api.createSourceFile(`/${file}`, readFileSync(file, 'utf8')).sourceFile;
  return [...nodesIn(source)].filter(takesMany).map(node => {
    const line = source.text.slice(0, node.getStart()).split('\n').length;
    return { at: `${file}:${line}`, key: `${basename(file, '.ts')} ${nameOf(node)}` };
  });
});
const agreed = Object.entries(AGREED).flatMap(([file, names]) =>
  names.split(' ').map(name => `${file} ${name}`),
);

const complaints = {
  [`These take more than ${MOST} things by their places. Let them take one object, which names them`]: found
    .filter(({ key }) => !agreed.includes(key))
    .map(({ at }) => at),
  'These need no place in AGREED any more': agreed.filter(one => !found.some(({ key }) => key === one)),
};
for (const [complaint, places] of Object.entries(complaints))
  if (places.length > 0) console.error(`${complaint}:\n  ${places.join('\n  ')}`);
// The compiler's parser runs beside it, and would be waited for.
process.exit(Object.values(complaints).some(({ length }) => length > 0) ? 1 : 0);
