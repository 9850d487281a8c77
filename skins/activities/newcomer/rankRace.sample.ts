import type { WindowArguments } from '#core/GameViewer';

export const args = {
  // The page reckons it, and knows nothing that stands beside it here.
  SERVICE_OPEN_RECHARGE: () => [41_001, 1, Math.floor(Date.now() / 1000) + 86_400],
} satisfies WindowArguments;
