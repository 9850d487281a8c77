/*
 * Holds one sample gift for the donation dialog, checked against `WindowArguments`.
 */
import type { WindowArguments } from '#core/GameViewer';

const gift = { id: 2, name: '厚礼', color: 0x1560a8, cost: [1001, 20], exp: 120, merit: 100 } as const;

export const args = { UNION_BUILD_ALERT_VIEW: [gift] } satisfies WindowArguments;
