import { randomInt, randomUUID } from "node:crypto";
import { Refusal } from "../refusal";
import type { Account } from "./accounts";

/** This number gets no code before a captcha is solved. */
const GUARDED_PHONE = "79000000004";
const SECONDS_BETWEEN_CODES = 60;
const MAX_CODES = 5;
const MAX_GUESSES = 5;
const BLOCK_SECONDS = 3600;
const CODE_LIFE_MS = 10 * 60 * 1000;
const CAPTCHA_LIFE_MS = 30 * 60 * 1000;

interface PhoneLogin {
  id: string;
  state: string;
  phone: string;
  code: string;
  sentAt: number;
  guesses: number;
  isCodeEntered: boolean;
}

interface IdentityLogin {
  state: string;
  /** Who was signed in when it began: he wants to link his account. */
  starter: Account | undefined;
  /** Who the identity service says has come, once it has said so. */
  hash?: string;
}

const sixDigits = () => String(randomInt(1_000_000)).padStart(6, "0");

function drawCaptcha(digits: string): string {
  const signs = [...digits].map(
    (digit, index) =>
      `<text x="${24 + index * 33}" y="${33 + (index % 3) * 3}" rotate="${(index % 2 ? 1 : -1) * 12}">${digit}</text>`,
  );
  const drawing = `<svg xmlns="http://www.w3.org/2000/svg" width="231" height="48" viewBox="0 0 231 48">
<rect width="231" height="48" fill="#eef4f6"/><path d="M0 34Q60 2 120 28T231 14M0 12Q80 50 231 30" stroke="#9cb7c2" fill="none"/>
<g font-family="Georgia, serif" font-size="28" fill="#23505e">${signs.join("")}</g></svg>`;
  return `data:image/svg+xml;base64,${Buffer.from(drawing).toString("base64")}`;
}

/** Sends a code to a phone. */
export type SendText = (phone: string, code: string) => void;

/** Logins under way: codes sent to phones, captchas shown, sessions of the identity service. */
export function createLogins(sendText: SendText) {
  const phoneLogins = new Map<string, PhoneLogin>();
  const sentCodes = new Map<string, number>();
  const identityLogins = new Map<string, IdentityLogin>();
  const captchas = new Map<string, string>();
  const solved = new Map<string, number>();

  function findPhoneLogin(id: string): PhoneLogin {
    const login = phoneLogins.get(id);
    if (!login) throw new Refusal(400, "CheckCodeExpired");
    return login;
  }

  return {
    /** The codes that are waiting to be entered. */
    codes: () => Object.fromEntries([...phoneLogins.values()].map(({ phone, code }) => [phone, code])),

    sendCode(phone: string, captchaToken = "") {
      if (!/^7\d{10}$/.test(phone)) throw new Refusal(400, "InvalidArgument");
      const isSolved = (solved.get(captchaToken) ?? 0) > Date.now();
      if (phone === GUARDED_PHONE && !isSolved) throw new Refusal(429, "ResourceExhausted");
      const previous = [...phoneLogins.values()].find((login) => login.phone === phone);
      const wait = previous ? Math.ceil(SECONDS_BETWEEN_CODES - (Date.now() - previous.sentAt) / 1000) : 0;
      if (wait > 0) throw new Refusal(429, "SendCodeIntervalLimit", { next_attempt_in: wait });
      const count = (sentCodes.get(phone) ?? 0) + 1;
      if (count > MAX_CODES) throw new Refusal(429, "SendCodeAttemptsLimit", { next_attempt_in: BLOCK_SECONDS });
      sentCodes.set(phone, count);
      if (previous) phoneLogins.delete(previous.id);
      const login = {
        id: randomUUID(),
        state: randomUUID(),
        phone,
        code: sixDigits(),
        sentAt: Date.now(),
        guesses: 0,
        isCodeEntered: false,
      };
      phoneLogins.set(login.id, login);
      sendText(phone, login.code);
      return { state: login.state, session_id: login.id, next_attempt_in: SECONDS_BETWEEN_CODES };
    },

    /** The phone whose code was entered; the login stays open until it is finished. */
    checkCode(id: string, code: number): string {
      const login = findPhoneLogin(id);
      if (Date.now() - login.sentAt > CODE_LIFE_MS) throw new Refusal(400, "CheckCodeExpired");
      if (login.guesses >= MAX_GUESSES) throw new Refusal(429, "CheckCodeAttemptsLimit");
      if (Number(login.code) !== code) {
        login.guesses += 1;
        throw new Refusal(400, login.guesses < MAX_GUESSES ? "InvalidCode" : "CheckCodeAttemptsLimit");
      }
      login.isCodeEntered = true;
      return login.phone;
    },

    /** The phone of a login whose code was right but which asks for more. */
    findPhone(id: string, state: string): string {
      const login = findPhoneLogin(id);
      if (login.state !== state || !login.isCodeEntered) throw new Refusal(400, "InvalidState");
      return login.phone;
    },

    finish(phone: string) {
      sentCodes.delete(phone);
      for (const login of phoneLogins.values()) {
        if (login.phone === phone) phoneLogins.delete(login.id);
      }
    },

    startIdentityLogin(starter: Account | undefined) {
      const [id, state] = [randomUUID(), randomUUID()];
      identityLogins.set(id, { state, starter });
      return { state, session_id: id, nonce: randomUUID(), client_id: "velora-app", scope: "openid+profile+phone" };
    },

    findIdentityLogin(id: string, state: string): IdentityLogin {
      const login = identityLogins.get(id);
      if (login?.state !== state) throw new Refusal(400, "InvalidState");
      return login;
    },

    showCaptcha() {
      const [id, digits] = [randomUUID(), sixDigits()];
      captchas.set(id, digits);
      return { id, content: drawCaptcha(digits) };
    },

    solveCaptcha(id: string, input: string) {
      const digits = captchas.get(id);
      captchas.delete(id);
      if (!digits || digits !== input) throw new Refusal(400, "InvalidArgument");
      const token = randomUUID();
      const end = Date.now() + CAPTCHA_LIFE_MS;
      solved.set(token, end);
      return { token, expire_at: new Date(end).toISOString() };
    },
  };
}
