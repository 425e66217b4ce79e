/*
 * Tells text, pictures and line breaks apart; String is the default value, which
 * DialogContent.Text relies on by leaving dialogType unset.
 */
namespace KelmoroScript.Model;

public enum DialogType
{
    String = 0,
    Image = 1,
    NewLine = 2,
}
