export const OptionsRow = () => null;
