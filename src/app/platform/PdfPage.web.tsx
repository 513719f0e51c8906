export { WebPage as PdfPage } from './WebPage';
