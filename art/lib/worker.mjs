// Draws atlases beside the main thread, one after the other as they are asked for.
import { parentPort } from 'node:worker_threads';
import { buildAtlas } from './atlas.mjs';

parentPort.on('message', async ({ name, folder }) => {
  try {
    await buildAtlas(name, (await import(`../atlases/${name}.mjs`)).default, folder);
    parentPort.postMessage(null);
  } catch (error) {
    parentPort.postMessage(error.message);
  }
});
