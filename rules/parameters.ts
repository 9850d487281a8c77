/** Reads a parameter for client and server. `ConfigUtil.getParam` and the server's `readParameter` do it with their tables. */
import type { Parameter, ParameterId } from '#data/tables/Parameters';
import type { ReadRow } from './growth/heroGrowth.ts';

export const parameter = <Id extends ParameterId>(read: ReadRow, id: Id): Parameter<Id> =>
  (read('SYSTEM_PARAM_FIG', id)?.value ?? []) as unknown as Parameter<Id>;
