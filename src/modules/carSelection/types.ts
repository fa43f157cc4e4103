export const CAR_SELECTION_OPEN = "CarSelection/CAR_SELECTION_OPEN";
export const CAR_SELECTION_CLOSE = "CarSelection/CAR_SELECTION_CLOSE";
