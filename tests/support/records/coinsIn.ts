/** What so many minutes of a journey bring the player in coins. */
import { asReceived } from '#rules/gains/journeyGains';
import { journeyCoins } from '../../../data/tables/Rows.ts';
import { readRow } from '../../../server/world/TableRows.ts';
import type { GameClient } from '../server/GameClient.ts';

export const coinsIn = ({ state }: GameClient, minutes = 0): number =>
  asReceived(readRow, state.campaign.stage, journeyCoins(minutes))[1];
