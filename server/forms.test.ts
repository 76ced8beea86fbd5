import { expect, test } from 'vitest';
import { formOf } from './forms.ts';

const text = '{"name":"Zoë 🦊 + & %41","a":"\r\n\r\n--"}';
const photo = Buffer.from('ff0d0a0d0a2d2d0d0a2d2d780d00', 'hex');

test.each([
  ['multipart/form-data; boundary=--x', 'Content-Disposition: form-data; name='],
  [
    'multipart/form-data; charset=utf-8; boundary="--x"',
    'content-type: text/plain\r\ncontent-disposition: form-data; name=',
  ],
  ['Multipart/Form-Data; Boundary=--x ; charset=utf-8', 'Content-Length: 9\r\nContent-Disposition: Form-Data; Name='],
])('a photo and what is said with it arrive whole, as %s', async (type, head) => {
  const parts = [`----x\r\n${head}"data"\r\n\r\n${text}\r\n----x\r\n${head}"package"; filename="a.jpg"\r\n\r\n`, photo];
  const body = Buffer.concat([...parts.map((part) => Buffer.from(part)), Buffer.from('\r\n----x--\r\n')]);
  const request = new Request('http://localhost', { method: 'POST', body, headers: { 'content-type': type } });
  const { texts, picture } = await formOf(request);
  expect([texts.get('data'), picture]).toEqual([text, photo]);
});
