import { getApps } from '@react-native-firebase/app';

/** False in a build made without a Firebase project: its services must then be left alone, or they throw. */
export const hasFirebase = () => getApps().length > 0;
