import { randomId } from './randomId';

const KEY = 'deviceId';

export async function deviceId(): Promise<string> {
  const id = localStorage.getItem(KEY) ?? randomId();
  localStorage.setItem(KEY, id);
  return id;
}
