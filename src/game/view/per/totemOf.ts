/** Finds the totem that a player uses, as the totem cell and the totem window take it. */
import { heroes } from '#core/features';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { totemNotices } from '#game/model/hero/companions/totems';
import type { OtherPlayerData } from '#game/model/player/OtherPlayerData';
import type { Totem } from '#rules/gains/totemGains';
import type { TotemEntry } from './PersonalTotemItemRenderer.ts';

const IN_USE = 2;

/** Without another's profile it is the own one. */
export function totemOf(profile: OtherPlayerData | null): TotemEntry | null {
  const owner = profile ?? heroes();
  const rows = Object.entries(ConfigUtil.getTable('JT_FIG') ?? {});
  const found = rows.find(([key]) => owner.getTotemState(Number(key), 1) === IN_USE);
  if (!found) return null;
  const [key, cfg] = found;
  const id = Number(key);
  const item = owner.getTotemEntry(id, 1) as Totem;
  const { train, uplevel } = totemNotices(id, item);
  return {
    id,
    cfg,
    item,
    status: IN_USE,
    upstar: profile ? 0 : heroes().canRaiseTotem(id, 1),
    uplevel: !profile && uplevel,
    train,
    dan: profile ? profile.totemDan : heroes().totemData.trainLevel,
  };
}
