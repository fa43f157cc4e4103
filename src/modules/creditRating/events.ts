export const AnalyticEvents = {
  CREDIT_RATING: "credit_rating",
  PRESS_BTN_CREDIT_RATING: "press_btn_credit_application",
};
