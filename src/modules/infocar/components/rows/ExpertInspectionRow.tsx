export const ExpertInspectionRow = () => null;
