type Size = { width: number; height: number };

const LEAST_HEIGHT = 225;

/** `picture` is unknown until the video has loaded. */
export function playerSize(screen: Size, picture?: Size): Size {
  const scaled = picture ? picture.height * (screen.width / picture.width) : 0;
  return {
    width: screen.width - 40,
    height: Math.max(LEAST_HEIGHT, Math.min(scaled, screen.height - 100)),
  };
}
