/**
 * Where the publisher's players find him and each other outside the game. Only he knows, and players go to whoever answers
 * there: nothing stands here until he sets it, and the game hides what is empty.
 */
export const contacts = {
  /** The players' group, with its number: a line on the main screen. */
  players: '',
  /** For super VIPs: somebody to turn to, and a group of their own. */
  service: '',
  group: '',
};
