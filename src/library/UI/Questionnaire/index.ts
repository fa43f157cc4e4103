export { Questionnaire, type QuestionnaireProps, type QuestionStep } from "./Questionnaire";
