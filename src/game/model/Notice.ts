/** What the publisher tells all players, ready to be shown. */
import type { TextElement } from '#engine';
import type { NoticeRecord } from '../../../sdk/services.ts';

export type Notice = Readonly<Record<keyof NoticeRecord, readonly TextElement[]>>;
