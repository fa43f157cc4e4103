export const AGREEMENTS_OPEN_WEB = "Agreements/AGREEMENTS_OPEN_WEB";
export const AGREEMENTS_CLOSE = "Agreements/AGREEMENTS_CLOSE";
