import { CANCELLED, ClientTokenType, RestV2 } from "@/api";
import { SecureStorage } from "@/services/SecureStorage";

/** What the steps of a login hand on to each other. */
export const login = {
  /** Where the user began it, for events. */
  fromLabel: "",
};

/** For a login that may come to nothing, or too late: who has signed in since keeps his tokens. */
export async function watchTokens() {
  const read = () => SecureStorage.getItem(ClientTokenType.Permanent);
  const before = await read();
  const areSame = async () => before === (await read());
  const expectSame = async () => {
    if (!(await areSame())) throw CANCELLED;
  };
  const forget = async () => {
    if (await areSame()) await RestV2.deleteClientAuthTokens();
  };
  return { areSame, expectSame, forget };
}
