import type { WindowArguments } from '#core/GameViewer';

export const args = { SERVICE_OPEN_RECHARGE: [41_001, 1, 0] } satisfies WindowArguments;
