import { useEffect, useEffectEvent } from 'react';
import {
  androidGetMeExertionScore,
  androidGetMeLatestMetricResultsById,
  androidGetMeMetricResultsSummary,
  getAllAndroidDeviceConnectionsForUser,
  getAllDeviceConnectionsForUser,
  getMeExertionScore,
  getMeLatestMetricResultsById,
  getMeMetricResultsSummary,
  METRIC_ID_LIST,
} from '@/modules/wearables';
import { phone } from '@/platform/phone';
import { useAppDispatch, useAppSelector } from '@/store/hooks';

const metrics = Object.values(METRIC_ID_LIST);

/** Loads health data when one of the two health services is connected, and after each upload of its samples. */
export function useHealthData() {
  const dispatch = useAppDispatch();
  const isAppleConnected = useAppSelector(({ appleHealthKit }) => appleHealthKit.data.isCurrentDeviceConnected);
  const isGoogleConnected = useAppSelector(({ googleFit }) => googleFit.data.isCurrentDeviceConnected);
  const appleUpload = useAppSelector(({ appleHealthKit }) => appleHealthKit.data.recentlySyncedData);
  const googleUpload = useAppSelector(({ googleFit }) => googleFit.data.recentlySyncedData);
  const isUploading = useAppSelector(({ appleHealthKit }) => appleHealthKit.ui.isRecentlySyncedDataLoading);
  const appleDay = useAppSelector(({ appleHealthKit }) => appleHealthKit.data.wearableDataDisplayDate.stringFormat);
  const googleDay = useAppSelector(({ googleFit }) => googleFit.data.wearableDataDisplayDate.stringFormat);

  const loadAppleResults = () => {
    for (const id of metrics) void dispatch(getMeLatestMetricResultsById(id));
  };
  const loadGoogleResults = () => {
    for (const id of metrics) void dispatch(androidGetMeLatestMetricResultsById(id));
  };

  const onConnection = useEffectEvent(() => {
    if (phone === 'ios') void dispatch(getAllDeviceConnectionsForUser());
    else {
      void dispatch(getAllAndroidDeviceConnectionsForUser());
      void dispatch(androidGetMeMetricResultsSummary(googleDay));
    }
    if (isAppleConnected) {
      loadAppleResults();
      void dispatch(getMeMetricResultsSummary(appleDay));
      void dispatch(getMeExertionScore(appleDay));
    }
    if (isGoogleConnected) {
      loadGoogleResults();
      void dispatch(androidGetMeExertionScore(googleDay));
    }
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: again at every change of either
  useEffect(() => onConnection(), [isAppleConnected, isGoogleConnected]);

  const onAppleUpload = useEffectEvent(() => {
    if (!isAppleConnected) return;
    loadAppleResults();
    void dispatch(getAllDeviceConnectionsForUser());
    if (!isUploading) void dispatch(getMeMetricResultsSummary(appleDay));
  });
  useEffect(() => {
    if (appleUpload.length > 0) onAppleUpload();
  }, [appleUpload]);

  const onGoogleUpload = useEffectEvent(() => {
    if (!isGoogleConnected) return;
    loadGoogleResults();
    void dispatch(getAllAndroidDeviceConnectionsForUser());
    void dispatch(androidGetMeMetricResultsSummary(googleDay));
  });
  useEffect(() => {
    if (googleUpload.length > 0) onGoogleUpload();
  }, [googleUpload]);
}
