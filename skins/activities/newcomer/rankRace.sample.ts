import type { WindowArguments } from '#core/GameViewer';

const DAY = 86_400;

export const args = {
  SERVICE_OPEN_RECHARGE: () => [41_001, 1, Math.floor(Date.now() / 1000) + DAY],
} satisfies WindowArguments;
