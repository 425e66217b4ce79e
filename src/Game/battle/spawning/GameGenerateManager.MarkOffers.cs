namespace Game;

/// <summary>Marks that are laid out as an offer instead of being drawn from the deck.</summary>
public sealed partial class GameGenerateManager
{
    // TODO: offers of items and actions need the items' use scripts and the element magic.
    /// <param name="init">Rolls a new offer first.</param>
    public List<SceneObject> SpawnMistNumber(int maxGenerateCount, bool init)
    {
        List<SceneObject> marks = [];
        Guard.Run(() =>
        {
            if (init)
                GameManager.Instance.GenerateCurrentActionMarkEntities(maxGenerateCount);
            for (int index = 0; index < maxGenerateCount; index++)
                marks.Add(SpawnMarkObject(GameManager.Instance.GetMarkEntity(index), index));
        });
        return marks;
    }

    public List<SceneObject> ChangeMarkModeSpawnChoiceItem(int maxGenerateCount) => SpawnMistNumber(maxGenerateCount, init: false);

    public void RefreshMark(int index) =>
        Fill(BattleController.Instance.getCurrentMarks()[index].Get<MistNumber>()!, GameManager.Instance.RefreshMarkEntity(index), index);
}
