/** What has happened on the world maps: who came, learned, robbed, drove away or took office. */
import type { TextKey } from '#core/const/LanguageConst';
import { GameGlobal } from '#core/GameGlobal';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { TextUtil } from '#core/utils/TextUtil';
import { Util } from '#core/utils/Util';
import type { ItemCount } from '#data/tables/Tables';
import { ItemRenderer } from '#engine';
import type { Reply } from '#game/model/Reply';
import { realmName } from '../realms.ts';

type LogLine = Reply<'SC_UNIVERSE_LOG'>['lines'][number];
export type UniverseLogEntry = LogLine & { readonly index: number };

const INVASION_MAP = 1004;
const [COME, GO, TALK, LEARN, RAID, EXPEL, POST] = [1, 2, 3, 5, 6, 7, 8];

const say = (key: TextKey, ...args: readonly (string | number)[]): string =>
  GameGlobal.language.getText(key, ...args.map(arg => TextUtil.escape(String(arg))));

const placeOf = (mapId: number): string => (mapId === INVASION_MAP ? '位面战场' : realmName(mapId));

/** The first of them is told by the line itself. */
function spoils([, second, third]: readonly ItemCount[]): string {
  if (!second || !third) return '';
  const [a, b] = [second, third].map(
    ([item, count]) => `${ConfigUtil.getItem(item)?.name ?? ''}×${Util.formatUnitsB(count)}`,
  ) as [string, string];
  return `，${say('ARENA_UNIVERSE_LOG_STONE', a, b)}`;
}

/** Some texts write the amount twice, whole and halved. */
function textOf({ actorName, kind, mapId, postId, targetName, value }: LogLine): string {
  const row = ConfigUtil.getRow('UNIVERSE_OPERATE_FIG', 1);
  const amount = Util.formatUnitsB(value);
  if (kind === COME) return say('ARENA_UNIVERSE_LOG_ENTER', actorName) + placeOf(mapId);
  if (kind === GO) return say('ARENA_UNIVERSE_LOG_EXIT', actorName) + placeOf(mapId);
  if (kind === TALK)
    return say(
      'ARENA_UNIVERSE_LOG_WORK',
      actorName,
      targetName,
      amount,
      targetName,
      Util.formatUnitsB(value / 2),
    );
  if (kind === LEARN)
    return say('ARENA_UNIVERSE_LOG_LEARN', actorName, targetName, amount) + spoils(row?.logRewardsA ?? []);
  if (kind === RAID)
    return say('ARENA_UNIVERSE_LOG_PLUNDER', actorName, targetName, amount) + spoils(row?.logRewardsB ?? []);
  if (kind === EXPEL) return say('ARENA_UNIVERSE_LOG_DEPORT', actorName, targetName) + placeOf(mapId);
  if (kind === POST) {
    const name = ConfigUtil.getUniverseRow(mapId, postId)?.name ?? '';
    return targetName
      ? say('ARENA_UNIVERSE_LOG_JOB', actorName, targetName) + name
      : `${TextUtil.escape(actorName)}就任${name}`;
  }
  return '';
}

export interface UniverseLogItem extends Skin<'UniverseLogItemSkin'> {}
export class UniverseLogItem extends ItemRenderer<UniverseLogEntry> {
  constructor() {
    super();
    this.skinName = 'UniverseLogItemSkin';
  }

  protected override onData(): void {
    this.timeLbl.text = Util.formatDateTime(this.data.time, true);
    this.textLbl.elements = TextUtil.parseRichText(textOf(this.data));
  }
}
