/** Names such as 红绫【真身】 are told by what stands in the brackets. */
const [OPEN, CLOSE] = ['【', '】'];

export function shortHeroName(name: string): string {
  const start = name.indexOf(OPEN);
  return start > 0 ? name.slice(start + 1, name.indexOf(CLOSE, start)) : name;
}
