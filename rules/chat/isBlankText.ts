/** Nothing but blanks and signs that nobody sees. */
export const isBlankText = (text: string): boolean => /^[\s\p{Cf}\u115f\u1160\u3164\uffa0]*$/u.test(text);
