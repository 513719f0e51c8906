import axios from 'axios';
import { CryptoDigestAlgorithm, digest } from 'expo-crypto';

import { phone } from './phone';
import { type OptOut, type PushUser, pushEndpoint, pushEndpointId } from './pushEndpoint';
import { settings } from './settings';

// The least that the push service takes. Its maker ended it on 30 October 2026, so that nothing answers today.

type Credentials = { AccessKeyId: string; SecretKey: string; SessionToken: string };

const { region, appId, identityPoolId } = settings.push;
const client = axios.create({ timeout: 30_000, withCredentials: false });

const bytes = (text: string) => new TextEncoder().encode(text);
const sha256 = async (data: Uint8Array<ArrayBuffer>) =>
  new Uint8Array(await digest(CryptoDigestAlgorithm.SHA256, data));
const hex = (data: Uint8Array) => Array.from(data, (byte) => byte.toString(16).padStart(2, '0')).join('');

async function hmac(key: Uint8Array, text: string) {
  const block = new Uint8Array(64);
  block.set(key);
  const inner = await sha256(Uint8Array.from([...block.map((byte) => byte ^ 0x36), ...bytes(text)]));
  return sha256(Uint8Array.from([...block.map((byte) => byte ^ 0x5c), ...inner]));
}

type Request = { method: string; host: string; path: string; body: string };

/** Headers that sign a request (AWS Signature Version 4). */
async function signatureHeaders({ method, host, path, body }: Request, credentials: Credentials) {
  const time = new Date().toISOString().replace(/[-:]|\.\d+/g, '');
  const scope = [time.slice(0, 8), region, 'mobiletargeting', 'aws4_request'];
  const own = { 'x-amz-date': time, 'x-amz-security-token': credentials.SessionToken };
  const signed = Object.entries({ host, ...own });
  const names = signed.map(([name]) => name).join(';');
  const lines = signed.map(([name, value]) => `${name}:${value}`);
  const canonical = [method, path, '', ...lines, '', names, hex(await sha256(bytes(body)))].join('\n');
  const text = ['AWS4-HMAC-SHA256', time, scope.join('/'), hex(await sha256(bytes(canonical)))].join('\n');
  let key = bytes(`AWS4${credentials.SecretKey}`);
  for (const part of scope) key = await hmac(key, part);
  const credential = `${credentials.AccessKeyId}/${scope.join('/')}`;
  const signature = hex(await hmac(key, text));
  const Authorization = `AWS4-HMAC-SHA256 Credential=${credential}, SignedHeaders=${names}, Signature=${signature}`;
  return { ...own, Authorization };
}

async function askIdentities<Answer>(operation: string, body: object): Promise<Answer> {
  const headers = {
    'Content-Type': 'application/x-amz-json-1.1',
    'X-Amz-Target': `AWSCognitoIdentityService.${operation}`,
  };
  return (await client.post<Answer>(`https://cognito-identity.${region}.amazonaws.com/`, body, { headers })).data;
}

export async function updateEndpoint(user: PushUser, deviceToken?: string, optOut?: OptOut): Promise<void> {
  if (!appId) {
    if (optOut) throw new Error('No push service is set up');
    return;
  }
  const identity = await askIdentities<{ IdentityId: string }>('GetId', { IdentityPoolId: identityPoolId });
  const { Credentials } = await askIdentities<{ Credentials: Credentials }>('GetCredentialsForIdentity', identity);
  const host = `pinpoint.${region}.amazonaws.com`;
  const path = `/v1/apps/${appId}/endpoints/${await pushEndpointId()}`;
  const body = JSON.stringify({
    ChannelType: phone === 'ios' ? 'APNS' : 'GCM',
    ...pushEndpoint(user, deviceToken, optOut),
  });
  const signature = await signatureHeaders({ method: 'PUT', host, path, body }, Credentials);
  const headers = { 'Content-Type': 'application/json', ...signature };
  await client.put(`https://${host}${path}`, body, { headers });
}
