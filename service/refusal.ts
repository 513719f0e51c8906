/** An answer that says no: its reason reaches the client in the header `message`. */
export class Refusal extends Error {
  constructor(
    readonly status: number,
    message: string,
    readonly body: unknown = {},
  ) {
    super(message);
  }
}

/** Ends a handler from any depth, also inside an expression: `find(…) ?? refuse(404, 'No such post')`. */
export function refuse(status: number, message: string, body?: unknown): never {
  throw new Refusal(status, message, body);
}
