import { CAR, test } from "./harness";

const FIRST_PAYMENT = "slider/CREDIT_FORM_BLOCK_SLIDER_LOGIC_TYPE_CREDIT_FIRST_PAYMENT_slider_slider_input";

test("who is typing the first payment goes on to the other offer by one press", async ({ os, start }) => {
  // iPhones show loans only to those whom the identity service knows.
  if (os === "ios") return;
  const phone = await start();
  await phone.sees(CAR);
  await phone.openCar();
  await phone.touch(`forms/1/sliders/${FIRST_PAYMENT}`);
  await phone.untilStill();
  await phone.touch("forms_tabs_radio-button_2");
  await phone.sees("forms/2/sliders");
});
