import { randomUUID } from 'node:crypto';

import type { TokenResponse, TokenSet } from '@/modules/auth/types';

export class Tokens {
  private access = new Map<string, { userId: number; expiresAt: number }>();
  private refresh = new Map<string, number>();
  /** Refresh tokens of an earlier run name their user: nobody is signed out when a change of the code starts it again. */
  private takesEarlier = true;

  /** Seconds that new access tokens last. */
  lifetime = 3600;

  issue(userId: number): TokenResponse {
    const tokens = { access_token: randomUUID(), refresh_token: `${userId}.${randomUUID()}`, v2_token: randomUUID() };
    this.access.set(tokens.access_token, { userId, expiresAt: Date.now() + this.lifetime * 1000 });
    this.refresh.set(tokens.refresh_token, userId);
    return { ...tokens, expires_in: this.lifetime };
  }

  /** The same tokens under the names that registration and password reset use. */
  issueSet(userId: number): TokenSet {
    const { access_token: accessToken, refresh_token: refreshToken, ...rest } = this.issue(userId);
    return { accessToken, refreshToken, ...rest };
  }

  userOfAccess(token: string) {
    const found = this.access.get(token);
    return found && found.expiresAt > Date.now() ? found.userId : undefined;
  }

  userOfRefresh(token: string) {
    const user = this.takesEarlier ? /^\d+(?=\.)/.exec(token) : null;
    return this.refresh.get(token) ?? (user ? Number(user) : undefined);
  }

  /** Ends the access tokens of a user, or everybody's; `revoke` ends the refresh tokens too. */
  end(action: 'expire' | 'revoke', userId?: number) {
    for (const [token, owner] of this.access) {
      if (userId === undefined || owner.userId === userId) this.access.delete(token);
    }
    if (action === 'expire') return;
    this.takesEarlier = false;
    for (const [token, owner] of this.refresh) {
      if (userId === undefined || owner === userId) this.refresh.delete(token);
    }
  }
}
