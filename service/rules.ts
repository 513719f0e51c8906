import { refuse } from './refusal';

/** Changes the answer to matching requests. */
export type TestRule = {
  method?: string;
  /** Without query. "*" stands for one segment, "**" for any rest: "/me/accounts/*\/conversations/**". */
  path: string;
  /** How many requests it changes: 1 if absent, 0 for all until the rules are removed. */
  times?: number;
  delayMs?: number;
  /** Closes the connection without an answer. The request is not carried out. */
  drop?: true;
  /** Closes it too, but carries the request out: only the answer is lost. */
  lose?: true;
  /** Leaves out what is empty, and sends numbers as texts. */
  sparse?: true;
  /** Absent: normal handling after the delay. */
  status?: number;
  /** Carries the request out before it answers so. */
  done?: true;
  message?: string;
  /** `{}` if absent, "" for an empty body. */
  body?: unknown;
};

export class Rules {
  private rules: (TestRule & { pattern: RegExp; left: number })[] = [];

  add(rule: TestRule) {
    if (/[^ -~]/.test(rule.message ?? '')) refuse(400, 'The message has to be one line of ASCII text');
    this.rules.push({ ...rule, pattern: patternOf(rule.path), left: (rule.times ?? 1) || Number.POSITIVE_INFINITY });
  }

  clear() {
    this.rules = [];
  }

  /** The first rule that matches, which is thereby used once. */
  take(method: string, path: string): TestRule | undefined {
    const found = this.rules.find((rule) => (rule.method ?? method) === method && rule.pattern.test(path));
    if (found && --found.left === 0) this.rules = this.rules.filter((rule) => rule !== found);
    return found;
  }
}

const patternOf = (path: string) => {
  const literal = path.replace(/\/+$/, '').replace(/[.+?^${}()|[\]\\]/g, '\\$&');
  return new RegExp(`^${literal.replace(/\/\*\*|\*/g, (stars) => (stars === '*' ? '[^/]+' : '(/.*)?'))}/*$`);
};
