export const CreditStatus = {
  none: "none",
  created: "created",
  approved: "approved",
  refused: "refused",
  confirmed: "confirmed",
} as const;

export const CreditType = {
  POS: "POS",
  FINARA: "FINARA",
  POSTZALOG: "POSTZALOG",
} as const;

/** Roubles a month while the user has entered nothing. */
export const DEFAULT_MAX_MONTHLY_PAYMENT = 22000;
