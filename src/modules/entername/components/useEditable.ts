import { useQuery } from "@/services/queries";
import { UserPermission, UserPermissions } from "@/services/UserPermissions";
import type { FieldInfo } from "../selectors";

const { usersGivenNameSelfSet, usersFamilyNameSelfSet, usersMiddleNameSelfSet } = UserPermission;

const ask = async () => {
  const can = await UserPermissions.can([usersGivenNameSelfSet, usersFamilyNameSelfSet, usersMiddleNameSelfSet]);
  return {
    firstName: can.usersGivenNameSelfSet,
    lastName: can.usersFamilyNameSelfSet,
    middleName: can.usersMiddleNameSelfSet,
  };
};

/**
 * Which fields the user may change; undefined until that is known. When the server doesn't say, somebody without a name
 * may still give one.
 */
export function useEditable(givenName: string): ((field: FieldInfo["field"]) => boolean) | undefined {
  const { data, isError } = useQuery({
    queryKey: ["userEnterNamePermissions"],
    queryFn: ask,
    retry: 3,
    retryDelay: 500,
    // Once for each time the form is shown.
    staleTime: Number.POSITIVE_INFINITY,
  });
  if (!data && !isError) return undefined;
  return (field) => field !== "phone" && (data ? data[field] === true : !givenName.trim());
}
