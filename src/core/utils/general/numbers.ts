/** How numbers are written for players: in ten-thousands and hundred-millions, and in words. */

const TEN_THOUSAND = 10_000;
const HUNDRED_MILLION = 100_000_000;
const W = '万';
const Y = '亿';

const DIGITS = ['零', '一', '二', '三', '四', '五', '六', '七', '八', '九'];
const PLACES = ['', '十', '百', '千'];
const GROUPS = ['', W, Y];

/** 12345 is 1万, 123456789 is 1亿2345万. */
function wholeUnits(n: number): string {
  const rest = n % HUNDRED_MILLION;
  const thousands = Math.trunc(rest / TEN_THOUSAND);
  if (n < HUNDRED_MILLION) return thousands + W;
  return (n - rest) / HUNDRED_MILLION + Y + (thousands > 0 ? thousands + W : '');
}

/** Cut, so that 99999 does not become 10.0万. */
const oneDecimal = (n: number) => String(Math.floor(n * 10) / 10);

/** Two decimals, or none for a whole number. */
const upToTwoDecimals = (n: number) => (Number.isInteger(n) ? String(n) : n.toFixed(2));

const formatUnits = (n: number): string => (n < TEN_THOUSAND ? String(n) : wholeUnits(n));

const formatOneDecimal = (n: number): string => (n < 100_000 ? String(n) : (n / TEN_THOUSAND).toFixed(1) + W);

function formatFineUnits(n: number): string {
  if (n < 100_000) return String(n);
  if (n >= HUNDRED_MILLION) {
    const thousands = Math.floor((n % HUNDRED_MILLION) / TEN_THOUSAND);
    return Math.floor(n / HUNDRED_MILLION) + Y + formatFineUnits(thousands * TEN_THOUSAND);
  }
  const decimals = n % TEN_THOUSAND === 0 ? 0 : n % 1000 === 0 ? 1 : 2;
  return (n / TEN_THOUSAND).toFixed(decimals) + W;
}

/** The word of a digit or of a place such as 1000; nothing for other numbers. */
function numeralWord(n: number): string | undefined {
  if (n < 10) return DIGITS[n];
  if (!/^10{1,12}$/.test(String(n))) return undefined;
  const place = String(n).length - 1;
  return PLACES[place % 4] || (place === 8 ? Y : W);
}

/** A whole number in words: 15 is 十五, 101 is 一百零一. */
function numeralText(n: number): string {
  const digits = [...String(n)].map(Number);
  let text = '';
  for (const [i, digit] of digits.entries()) {
    const place = digits.length - 1 - i;
    if (digit > 0) text += numeralWord(digit) + (PLACES[place % 4] ?? '');
    else if (!text.endsWith('零')) text += '零';
    if (place % 4 === 0 && place > 0) {
      text = text.replace(/零$/, '');
      if (!text.endsWith(Y)) text += GROUPS[place / 4] ?? '';
    }
  }
  if (n >= 10) text = text.replace(/零$/, '');
  return n >= 10 && n < 20 ? text.slice(1) : text;
}

export const numbers = {
  formatUnits,
  formatUnitsB: formatUnits,
  formatUnitsWide: (n: number): string => (n < 10_000_000 ? String(n) : wholeUnits(n)),

  /** 123456 is 12.35万. */
  formatDecimalUnits(n: number): string {
    if (n < 100_000) return String(n);
    if (n < HUNDRED_MILLION) return upToTwoDecimals(n / TEN_THOUSAND) + W;
    return upToTwoDecimals(n / HUNDRED_MILLION) + Y;
  },

  /** For a glance: 128000 is 12.8万. */
  formatBriefly(n: number): string {
    if (n < TEN_THOUSAND) return String(n);
    return n < HUNDRED_MILLION ? oneDecimal(n / TEN_THOUSAND) + W : oneDecimal(n / HUNDRED_MILLION) + Y;
  },

  /** As many decimals as the number needs, two at most. */
  formatFineUnits,

  formatTenThousands: (n: number): string => (n < 100_000 ? String(n) : Math.floor(n / TEN_THOUSAND) + W),
  /** For costs: never less than the number. */
  formatTenThousandsUp: (n: number): string => (n < 100_000 ? String(n) : Math.ceil(n / TEN_THOUSAND) + W),
  formatOneDecimal,
  formatOneDecimalB: formatOneDecimal,
  formatFromHundredMillion: (n: number): string =>
    n < HUNDRED_MILLION ? String(n) : Math.trunc(n / TEN_THOUSAND) + W,

  numeralText,
  numeralWord,
};
