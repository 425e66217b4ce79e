namespace Engine;

/// <summary>Who changed a rectangle's size since it was last looked at.</summary>
internal enum SizeChange
{
    None,

    /// <summary>A layout group or fitter, which has counted it in.</summary>
    ByLayout,
    ByOthers,
}
