/** The arguments with which a test opens a window: those of its sample, or none. */

import type { ViewId } from '#core/const/ViewConst';
import { GameGlobal } from '#core/GameGlobal';
import type { Models } from '#core/GameViewer';
import { SystemConst } from '#data/const/SystemConst';
import { samples } from './samples.ts';

const IDS = SystemConst.SYSTEM_ID;
const models = new Proxy({} as Models, {
  get: (_, name) => GameGlobal.system.getModel(IDS[name as keyof typeof IDS]),
});

export function sampleOf(id: ViewId): never[] {
  const sample = samples[id] ?? [];
  return (typeof sample === 'function' ? sample(models) : sample) as never[];
}
