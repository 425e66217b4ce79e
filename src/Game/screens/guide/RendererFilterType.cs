namespace Narrative.Guide;

/// <summary>Which renderers may frame a <see cref="GuideTarget"/>. Lines and trails are the game's meshes; none is skinned.</summary>
public enum RendererFilterType { Any, SpriteRenderer, MeshRenderer, SkinnedMesh }
