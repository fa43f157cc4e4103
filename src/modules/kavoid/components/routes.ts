import type { RouteProps } from "@/library/screens/InnerStack";

/** The account that a phone number already belongs to. */
interface KnownAccount {
  given_name?: string;
  family_name?: string;
  phone?: string;
}

/** The steps behind the login's first page. */
export interface LoginRoutes {
  enterSmsCode: { phoneNumber: string; canOpenEnterNameAfterLogin?: boolean };
  accountConfirm: KnownAccount;
  kavoIdConfirm: object;
}
export type StepProps<Name extends keyof LoginRoutes> = RouteProps<LoginRoutes, Name>;
