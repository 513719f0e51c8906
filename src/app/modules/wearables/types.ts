import type { Unix } from '@/shared/types';

export type DeviceConnection = {
  id: number;
  deviceId: string;
  connectionType: number; // 0: the phone's own health service
  lastSync: Unix;
};
