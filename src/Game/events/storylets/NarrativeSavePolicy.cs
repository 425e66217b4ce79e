/*
 * Names two save choices; a value left unset is None.
 */
namespace Narrative;

public enum NarrativeSavePolicy
{
    None = 0,
    Immediately = 1,
}
