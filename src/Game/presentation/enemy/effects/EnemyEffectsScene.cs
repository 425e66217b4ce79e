/*
 * Shows the effects for review in pages of up to nine, each on an enemy figure with its name
 * below. Build adds a step, a pause and a picture per page; Show destroys the previous page before
 * it fills the next.
 */
namespace Game;

/// <summary>Every effect of the enemies, nine to a page.</summary>
public sealed class EnemyEffectsScene : ScreenScene
{
    private const int Columns = 3;
    private const float Scale = 0.6f;

    private SceneObject? page;

    protected override void Build()
    {
        foreach (string[] names in EffectPresets.Names.Chunk(Columns * Columns))
        {
            Step($"{names[0]} to {names[^1]}", () => Show(names));
            Pause(EffectPresets.Get(names[0]).Loops ? 2.2f : 0.24f);
            Picture(names[0]);
        }
    }

    private void Show(string[] names)
    {
        if (page != null)
            page.Destroy();
        page = new SceneObject("Effects");
        foreach ((int index, string name) in names.Index())
        {
            // Index 0 lands at (-3.9, 7) and index 8 at (3.9, -5).
            SceneObject cell = page.At(name, 3.9f * (index % Columns - 1), 7 - 6 * (index / Columns));
            cell.LocalScale = new Vector2(Scale);
            cell.At("Caption", 0, -4.2f).At("Text").Print(name, Lettering.Heading.Centered.OnOneLine, 0);
            // Figures are taken by cell, so EnemyCard.All needs at least as many entries as a page
            // has names.
            EnemyFigure figure = EnemyFigure.AddTo(cell, EnemyCard.All[index].Record);
            figure.Risen = 1;
            figure.AddEffect(name, name).Play();
        }
    }
}
