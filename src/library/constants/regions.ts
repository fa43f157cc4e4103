import { I } from "../I";

/** The choice of region while none is chosen. */
export const REGIONS_CONSTANTS = "Вся Россия";

/** Both id and title of the delivery to a city that is not listed. */
export const REGION_DELIVERY = "Другой город";

/** Search radii in kilometres. */
export const geoRadiusList = [0, 50, 100, 200, 500].map((radius) => ({
  id: radius,
  text: I.text(`${radius}км`),
  value: { value: radius, unit: "km" },
  code: `${radius}км`,
}));

/** 200 km. */
export const defaultGeoRadius = geoRadiusList[3];
