/** The three camps of the war across the servers. */
import { ArtConst } from '#data/const/ArtConst';

const NAMES = ['', '虎贲营', '龙骧营', '鹰扬营'];

export const campName = (camp: number): string => NAMES[camp] ?? '';

/** Nothing for who has none. */
export const campImage = (camp: number): string => (camp > 0 ? `war_camp_${camp}${ArtConst.IMAGE}` : '');
