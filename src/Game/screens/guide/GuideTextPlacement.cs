/*
 * Names the choices for a guide text's place; Auto is the default value.
 */
namespace Narrative.Guide;

public enum GuideTextPlacement { Auto, Top, Bottom, Center }
