export { Banners } from "./Banners";
export { CompilationHeader } from "./CompilationHeader";
