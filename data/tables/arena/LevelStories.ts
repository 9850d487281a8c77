/** What players remember as they rise: told to men and to women, by level. The places are those of the campaign by then. */

/** `{1}` is how the world calls the hero. */
const STORIES: Readonly<Record<number, string>> = {
  2: '山门之外，晨雾未散。你踏露而行，忽听身后钟声三响，有人扬声相送：“{1}，此去九霄，没有归路，却有万里山河为伴。”',
  5: '青石镇外，一位樵夫赠你半壶浊酒。他说三十年前也有一位{1}从此经过，衣上同样带着露水。',
  8: '夜宿松林，泉声入梦。你梦见一扇门立在云端，门缝里漏出的光，照亮了整座青石镇。',
  12: '你开始听得懂风的声音。它从极高处来，带着旧日战鼓的余响，也带着谁的叹息。',
  18: '落霞坡的晚照一寸寸暗了。同行的伙伴们围着篝火，有人问：若登上九霄，最想见谁？你望着火光，没有回答。',
  25: '古碑上刻着前人的名字，最末一行空着。守碑的老人递来刻刀：等{1}回来那天，自己刻上去罢。',
  35: '灵气初成，十里之内草木低首。你却想起初学吐纳时，在石阶上打的那个小小瞌睡。',
  50: '云梦泽的潮水退去，露出一条通往湖心的石阶。阶上青苔未损，仿佛一直在等{1}的脚步。',
  80: '同道渐少，山路渐高。云海之上唯有星斗作伴，你回头望去，来路已不再是当初的模样。',
  120: '九霄之门近在眼前。门后传来熟悉的钟声，一如离山那日——三响，不多，不少。',
};

const told = (name: string) => (level: number) => STORIES[level]?.replace('{1}', name);
const toMen = told('少侠');
const toWomen = told('女侠');

export function storiesOf(level: number): { levelStory1?: string; levelStory2?: string } {
  const [levelStory1, levelStory2] = [toMen(level), toWomen(level)];
  return levelStory1 && levelStory2 ? { levelStory1, levelStory2 } : {};
}
