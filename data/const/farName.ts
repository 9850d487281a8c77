/** Where players of several servers meet, each is called by the server, too: 8服 云中君. No own name has a space. */
export const AFTER_SERVER = '服 ';

export const farName = ({ name, serverId }: { readonly name: string; readonly serverId: number }): string =>
  `${serverId}${AFTER_SERVER}${name}`;
