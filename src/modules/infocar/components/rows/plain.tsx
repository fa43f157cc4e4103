export const HeaderSpacerRow = () => null;
export const SpecsRow = () => null;
export const DescriptionRow = () => null;
export const PartnersDataRow = () => null;
export const AdWriteChatRow = () => null;
