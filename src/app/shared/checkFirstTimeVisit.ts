import AsyncStorage from '@react-native-async-storage/async-storage';

type FirstVisitKey = 'HabitScreen' | 'BodyMapScreen';

/** True the first time a key is asked for on this phone, whoever is signed in. */
export async function checkFirstTimeVisit(key: FirstVisitKey): Promise<boolean> {
  try {
    const visited: string[] = JSON.parse((await AsyncStorage.getItem(key)) ?? '[]');
    if (visited.includes(key)) return false;
    await AsyncStorage.setItem(key, JSON.stringify([...visited, key]));
    return true;
  } catch (error) {
    console.warn('Error checking first time visit', error);
    return false;
  }
}
