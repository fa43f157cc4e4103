import { type Contract, named } from "./answer";

/** Who the user is: "/auth", "/captcha", "/users", "/tabnumbers" and "/checkpoint". What isn't here answers `{}`. */

const tokens = { token: "b7c1f0e2-permanent", jwt: "eyJhbGciOiJIUzI1NiJ9.eyJleHAiOjF9.c2lnbg" };

export const people: Contract = {
  startAuthSessionV3: {
    whole: {
      state: "f3a9c1",
      session_id: "5d0c7a52-6f0e-4c55-9d5f-0f7b1f1f2a10",
      nonce: "n-0S6_WzA2Mj",
      client_id: "velora-mobile",
      scope: "openid+name+phone",
    },
    needs: ["state", "session_id", "client_id"],
  },
  startAuthSessionByPhoneV4: {
    whole: { state: "a81b02", session_id: "1c9d8f4e-21a7-4b7e-8a35-6d1f6f0e9b77", next_attempt_in: 60 },
    needs: ["session_id"],
  },
  getTokenByPhoneCodeV2: { whole: tokens, needs: ["token", "jwt"] },
  getToken: { whole: tokens, needs: ["token"] },
  getTokenV2: { whole: tokens, needs: ["token"] },
  authenticateByToken: { whole: { jwt: tokens.jwt }, needs: ["jwt"] },
  recreateUserV2: { whole: tokens, needs: ["token", "jwt"] },
  upgradeUserV2: { whole: tokens, needs: ["token", "jwt"] },

  getCaptchaImage: {
    whole: { id: "cpt-70215", content: "data:image/png;base64,iVBORw0KGgo=" },
    needs: ["id", "content"],
  },
  verifyCaptcha: {
    whole: { token: "pass-5512", expire_at: "2030-05-14T12:30:00Z" },
    needs: ["token"],
    forms: { expire_at: [1_904_992_200, 1_904_992_200_000] },
  },

  getUserByID: {
    whole: {
      user: {
        id: 104217,
        given_name: "Анна",
        family_name: "Климова",
        middle_name: "Сергеевна",
        phone_number: "79001234567",
        email: "anna.klimova@velora.example",
        kavo_id_hash: "9f86d081884c7d65",
        phones: [
          { phone: "79001234567", source: 2 },
          { phone: "79007654321", source: 1 },
        ],
      },
    },
    needs: ["user", "user.id", "user.phones[].phone"],
    forms: { "user.id": ["104217", "6f1c2a9e-51d3-4b0e-bb5b-2f1f6f0e9b77"] },
  },
  getUserSettingsV2: { whole: { settings: { is_marketing_activity_allowed: true } }, needs: ["settings"] },

  // Without the member the number is refused.
  canAddTabNumber: { whole: { can_add_tab_number: true } },

  // By the names of the actions that were asked about. An action may be left out.
  multipleCheckAccess: {
    whole: named({
      "users.family_name.self.set": { allow: true },
      "users.given_name.self.set": { allow: false },
      "users.middle_name.self.set": { allow: true },
    }),
  },
};
