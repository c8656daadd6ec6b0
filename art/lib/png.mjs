// Writes RGBA pixels as PNG: only what the game needs, and quick to read back.
import { deflate } from 'node:zlib';
import { promisify } from 'node:util';

const table = new Uint32Array(256).map((_, n) => {
  for (let bit = 0; bit < 8; bit++) n = n & 1 ? 0xedb88320 ^ (n >>> 1) : n >>> 1;
  return n;
});

function chunk(type, data) {
  const out = Buffer.alloc(data.length + 12);
  out.writeUInt32BE(data.length, 0);
  out.write(type, 4, 'latin1');
  data.copy(out, 8);
  let crc = 0xffffffff;
  for (let i = 4; i < data.length + 8; i++) crc = table[(crc ^ out[i]) & 255] ^ (crc >>> 8);
  out.writeUInt32BE((crc ^ 0xffffffff) >>> 0, data.length + 8);
  return out;
}

// Pixels are whole numbers of four bytes each.
export async function encodePng(width, height, pixels) {
  const stride = width * 4, rows = Buffer.alloc((stride + 1) * height);
  const line = new Uint32Array(width), bytes = new Uint8Array(line.buffer);
  for (let y = 0; y < height; y++) {
    const from = y * width;
    // Each row as its difference from the one above, all four bytes of a pixel at once without a carry between them.
    for (let x = 0; x < width; x++) {
      const a = pixels[from + x], b = y ? pixels[from + x - width] : 0;
      line[x] = ((a | 0x80808080) - (b & 0x7f7f7f7f)) ^ ((a ^ ~b) & 0x80808080);
    }
    rows[y * (stride + 1)] = 2;
    rows.set(bytes, y * (stride + 1) + 1);
  }
  const header = Buffer.from([0, 0, 0, 0, 0, 0, 0, 0, 8, 6, 0, 0, 0]);
  header.writeUInt32BE(width, 0);
  header.writeUInt32BE(height, 4);
  const data = await promisify(deflate)(rows, { level: 6 });
  return Buffer.concat([Buffer.from('\x89PNG\r\n\x1a\n', 'latin1'), chunk('IHDR', header), chunk('IDAT', data), chunk('IEND', Buffer.alloc(0))]);
}
