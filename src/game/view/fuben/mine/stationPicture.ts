/** How a station of the mine looks: the peaceful one in the middle, and the others by their tier. */
import { ArtConst } from '#data/const/ArtConst';
import { CarbonConst } from '#data/const/CarbonConst';
import type { MineStation } from '#game/model/fuben/MineStation';

export const isPeaceful = ({ id }: Pick<MineStation, 'id'>): boolean => id === CarbonConst.PEACEFUL_STATION;

export const stationPicture = (station: MineStation): string =>
  `mine_station_${isPeaceful(station) ? 0 : station.tier}${ArtConst.IMAGE}`;
