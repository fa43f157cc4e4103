import { post } from "../endpoint";
import type { Id } from "../records";

export const getCaptchaImage = post<object, { id: string; content: string }>("/captcha/getCaptchaImage", {
  body: () => ({ action: "auth_by_phone" }),
});

export const verifyCaptcha = post<{ id: string; input: string }, { token: string; expire_at?: Id }>(
  "/captcha/verifyCaptcha",
  { body: ({ id, input }) => ({ id, input }) },
);
