export const WebPage = ({ url }: { url: string }) => (
  <iframe src={url} title={url} allow="fullscreen" style={{ flex: 1, border: 0, backgroundColor: 'white' }} />
);
