import type { GalleryParams } from '@/component/photo/GalleryParams';
import { screens } from '@/core/navigation/routes';
import { nestedStack } from '@/core/navigation/ScreenStack';
import type { DataFrame } from './data/reading/records';
import type { ScanResult } from './data/ScanResult';

export interface ReviewParams extends DataFrame {
  /** Empty, unless the phone itself has read the page. */
  scannedResult: ScanResult;
  /** Is attached to the saved document. */
  imageFileObj: { uri: string; fileName: string };
}

declare module '@/core/navigation/routes' {
  interface AppRoutes {
    DocumentScannerStack: undefined;
    DocScannerScreen: { title?: string } | undefined;
    DocumentScannerSystemFieldList: ReviewParams;
    Gallery: GalleryParams;
    DocumentScanner: undefined;
    ProcessScreen: { scannedResult: ScanResult; preScannedImage: string };
  }
}

export const scanningScreens = screens({
  DocScannerScreen: () => import('./capture/DocScannerScreen'),
  DocumentScannerSystemFieldList: () => import('./review/DocumentScannerSystemFieldList'),
  Gallery: () => import('@/component/photo/Gallery'),
  DocumentScanner: () => import('./onDevice/camera/DocumentScannerCameraScreen'),
  ProcessScreen: () => import('./onDevice/fields/ProcessScreen'),
});

const DocumentScannerStack = nestedStack(scanningScreens, 'DocScannerScreen', { title: 'DocScannerScreen' });

/** Opened by its first screen's name it is the whole stack too: that screen alone would find neither gallery nor review. */
export const documentScannerScreens = { DocumentScannerStack, DocScannerScreen: DocumentScannerStack };
