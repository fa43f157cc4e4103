import { useWindowDimensions } from "react-native";

const RATIO = 256 / 375;
/** In a phone that lies on its side, the photo leaves room for the car's name. */
const MOST_OF_HEIGHT = 0.6;

/** The photos of the card are as wide as the window. */
export function usePhotoSize() {
  const { width, height } = useWindowDimensions();
  return { width, height: Math.min(width * RATIO, height * MOST_OF_HEIGHT) };
}
