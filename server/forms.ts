/** What a game has posted. */
export interface Form {
  texts: URLSearchParams;
  picture?: Uint8Array;
}

/** Games send three. */
const MOST_FIELDS = 10;
/** The standard allows 70 letters between a form's parts. Looking for thousands would take seconds. */
const BOUNDARY = /^multipart\/form-data;.*boundary="?([^";]{0,69}[^";\s])/i;

const PLUS = 43;
const SPACE = 32;

/**
 * Reads the first fields of a form. `request.formData()` would read them all: of a million it takes seconds, in which nobody
 * else is answered.
 */
export async function formOf(request: Request): Promise<Form> {
  const body = Buffer.from(await request.arrayBuffer());
  const [, boundary] = `${request.headers.get('content-type')}`.match(BOUNDARY) ?? [];
  return boundary ? readParts(body, `\r\n--${boundary}`) : { texts: readPairs(body) };
}

function readPairs(body: Buffer): URLSearchParams {
  // `URLSearchParams` takes half a second for a million of them.
  for (let i = 0; i < body.length; i++) if (body[i] === PLUS) body[i] = SPACE;
  return new URLSearchParams(body.toString().split('&', MOST_FIELDS).join('&'));
}

/** Each part has a few lines about itself, an empty one, and what it holds. */
function readParts(body: Buffer, boundary: string): Form {
  const form: Form = { texts: new URLSearchParams() };
  // Its characters are bytes.
  for (const part of `\r\n${body.toString('latin1')}`.split(boundary, MOST_FIELDS)) {
    const start = part.indexOf('\r\n\r\n') + 4;
    const [, name] = part.slice(0, start).match(/ name="(\w+)"/i) ?? [];
    const held = Buffer.from(part.slice(start), 'latin1');
    if (name === 'package') form.picture = held;
    else if (name) form.texts.append(name, held.toString());
  }
  return form;
}
