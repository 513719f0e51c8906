import { createHash, createHmac } from 'node:crypto';

import { updateEndpoint } from './pushService';

jest.mock('expo-crypto', () => ({
  CryptoDigestAlgorithm: { SHA256: 'SHA-256' },
  digest: async (_: string, data: Uint8Array) => require('node:crypto').hash('sha256', data, 'buffer'),
  randomUUID: () => 'this-phone',
}));
jest.mock('./settings', () => ({ settings: { push: { region: 'us-east-1', appId: 'app', identityPoolId: 'pool' } } }));

const hmac = (key: string | Buffer, text: string) => createHmac('sha256', key).update(text).digest();

test('writes the endpoint of this phone, signed with the credentials that it was given', async () => {
  jest.setSystemTime(new Date('2026-05-04T03:02:01.500Z'));
  const answers: Record<string, object> = {
    'AWSCognitoIdentityService.GetId': { IdentityId: 'identity' },
    'AWSCognitoIdentityService.GetCredentialsForIdentity': {
      Credentials: { AccessKeyId: 'KEY', SecretKey: 'secret', SessionToken: 'session' },
    },
  };
  const requests: { url: string; headers: Record<string, string>; body: string }[] = [];
  jest.spyOn(globalThis, 'fetch').mockImplementation(async (asked) => {
    const request = asked as Request;
    const headers = Object.fromEntries(request.headers);
    requests.push({ url: request.url, headers, body: await request.text() });
    return Response.json(answers[headers['x-amz-target'] ?? ''] ?? {});
  });

  await updateEndpoint({ id: 12, first: 'Ann', last: 'Lee', email: 'ann@example.test' }, 'token');

  const [identity, credentials, write] = requests;
  expect([identity?.body, credentials?.body]).toEqual(['{"IdentityPoolId":"pool"}', '{"IdentityId":"identity"}']);
  expect(write?.url).toBe('https://pinpoint.us-east-1.amazonaws.com/v1/apps/app/endpoints/this-phone');
  expect(JSON.parse(write?.body ?? '')).toEqual({
    ChannelType: 'APNS',
    Address: 'token',
    User: { UserId: '12', UserAttributes: { first: ['Ann'], last: ['Lee'], email: ['ann@example.test'] } },
  });

  const hash = (text: string) => createHash('sha256').update(text).digest('hex');
  const canonical = `PUT
/v1/apps/app/endpoints/this-phone

host:pinpoint.us-east-1.amazonaws.com
x-amz-date:20260504T030201Z
x-amz-security-token:session

host;x-amz-date;x-amz-security-token
${hash(write?.body ?? '')}`;
  const scope = '20260504/us-east-1/mobiletargeting/aws4_request';
  const key = scope.split('/').reduce<string | Buffer>(hmac, 'AWS4secret');
  const signature = hmac(key, `AWS4-HMAC-SHA256\n20260504T030201Z\n${scope}\n${hash(canonical)}`).toString('hex');
  expect(write?.headers.authorization).toBe(
    `AWS4-HMAC-SHA256 Credential=KEY/${scope}, SignedHeaders=host;x-amz-date;x-amz-security-token, Signature=${signature}`,
  );
});
