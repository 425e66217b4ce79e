namespace Narrative.Guide;

/// <summary>Which kind of element frames a <see cref="GuideTarget"/>.</summary>
public enum GuideBoundsType { Auto, UI, Renderer, Collider }
