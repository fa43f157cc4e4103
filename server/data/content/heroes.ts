/** What heads the pages of brands, drawn from this. `drawn` is the height that the app gives the picture, in points. */
export const heroes = [
  { alias: "tesla", photo: "cars/SEDAN-SILVER-1/front", centre: 500, colour: "#12171f", drawn: 590 },
  { alias: "chery", photo: "cars/CROSSOVER-RED-2/front", centre: 410, colour: "#23292b", drawn: 440 },
] as const;
