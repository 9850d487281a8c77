/**
 * Parts of random names for new roles. A name is one part for the sex and one of the shared ones, such as 红袖听雨;
 * all have two characters, so that names stay short enough for every list.
 */
import type { NameConfig } from '#core/GameConfig';

export const names: NameConfig = {
  shared:
    '听雨,踏雪,问剑,逐月,寻梅,望舒,凌霄,御风,揽星,惊鸿,归云,闻笛,渡江,倚楼,照夜,扶摇,长歌,无痕,' +
    '流霞,饮露,栖梧,横舟,拂晓,知秋,临渊,摘星,行空,折柳,观澜,焚香,抚琴,煮茶,卧松,落英,乘鹤,破晓',
  male:
    '青衫,玄剑,苍狼,墨池,寒江,铁骨,孤鸿,长风,白袍,天罡,龙吟,虎啸,北辰,赤霄,沧海,玉衡,云崖,晓钟,' +
    '金戈,傲雪,断岳,星河,九渊,追日,长亭,东篱,松涛,鹤鸣,山河,斩浪',
  female:
    '红袖,素衣,霜华,紫烟,碧落,灵犀,清歌,雪柔,凝香,玉蝶,月影,晚晴,流萤,青鸾,芷兰,若水,采薇,琉璃,' +
    '锦瑟,绛雪,云裳,花朝,白露,秋水,桃夭,寒烟,落雁,疏影,晴岚,珠帘',
};
