// Reads a whole store in a process of its own, as a damaged one may end whoever reads it, and fails unless all is there.
import { closeSync, openSync, readSync, statSync } from 'node:fs';
import { open } from 'lmdb';

const [path = ''] = process.argv.slice(2);

// The first two pages tell in turn of each writing. Where they are further apart, one is damaged, and the state before may count.
const [PAGE_SIZE, WRITING] = [48, 152];
const start = Buffer.alloc(2 ** 17);
const file = openSync(path, 'r');
readSync(file, start);
closeSync(file);
const writings = [0, start.readUInt32LE(PAGE_SIZE) % 2 ** 16].map(page =>
  start.readBigUInt64LE(page + WRITING),
);
const [first = 0n, second = 0n] = writings;
if (first - second > 1n || second - first > 1n) console.log('what was written last may be missing');

const database = open({ path, encoding: 'string' });
const { lastPageNumber, pageSize, entryCount } = database.getStats();
// To read beyond the end would end this process, without a word.
if (statSync(path).size < (lastPageNumber + 1) * pageSize) throw new Error('its end is missing');
let found = 0;
for (const { value } of database.getRange()) {
  JSON.parse(value);
  found++;
}
if (found !== entryCount) throw new Error(`of ${entryCount} entries, ${found} are left`);
// Whoever writes also needs the list of free pages. A disk without room says nothing about the file.
try {
  database.transactionSync(() => {
    database.putSync([0, ''], '');
    database.removeSync([0, '']);
  });
} catch (error) {
  if (/MDB_/.test(`${error}`)) throw error;
}
await database.close();
