/** The way into the universe: what is told before each of its levels. */
import { numbered } from './Rows.ts';
import type { Row, TableData } from './Tables.ts';

interface AscensionLevelRow extends Row {
  name: string;
  /** May hold markup. */
  text: string;
}

declare module './Tables.ts' {
  interface Tables {
    /** Keyed by level. */
    IMMORTAL_FIG: AscensionLevelRow;
  }
}

const LEVELS: readonly (readonly [name: string, text: string])[] = [
  ['登天之阶', '云层裂开一线，石阶自天外垂落。每踏一级，身后的山河便远去一分。'],
  ['问心之镜', '阶上立着一面古镜。镜中人与你一般模样，却先一步拔出了剑。'],
  ['罡风之隘', '罡风如刀，吹散来路。唯有同行者的呼唤，还在风里为你指路。'],
  ['雷池之畔', '九重雷光落入池中，池水不起一丝波纹。守池的神将缓缓睁开了眼。'],
  ['星河之渡', '星河无舟，渡者以剑为桨。对岸灯火明灭，似有故人在等。'],
  ['九霄之门', '门后的钟声近在耳畔。最后一位守门人放下酒盏，向你行了一礼。'],
];

export const tables = {
  IMMORTAL_FIG: numbered(LEVELS.map(([name, text]) => ({ name, text }))),
} satisfies TableData;
