namespace Game;

/// <summary>
/// The words in which a blessing is written: what it reads, gives and says. A prayer overrides <see cref="RogueLogic.OnApplyEffect"/>;
/// a blessing that listens to the game is a <see cref="HookedBlessing"/>.
/// </summary>
public abstract partial class BlessingScript : RogueLogic
{
    /// <summary>What is left over when hundredths are added and taken away again.</summary>
    protected const float Negligible = 0.0001f;

    protected static PlayerStatusController Player => InRun(PlayerStatusController.InstanceOrNull);
    protected static GamePlayInfo Run => GamePlayInfo.Current;
    protected static GameManager Flow => InRun(GameManager.InstanceOrNull);
    protected static DungeonInventoryManager Bag => InRun(DungeonInventoryManager.InstanceOrNull);
    protected static MarkDeckService Deck => InRun(MarkDeckService.InstanceOrNull);
    protected static RogueManager Blessings => InRun(RogueManager.InstanceOrNull);

    // Descriptions are also read in the town, so all that follows answers without a run.
    protected static int Crystals => GamePlayInfo.CurrentOrNull?.CrystalCount ?? 0;

    /// <summary>A copy, in the order of the bar.</summary>
    protected static List<RogueBuffBase> Graces =>
        GamePlayInfo.CurrentOrNull is not null && RogueManager.InstanceOrNull is { } owner
            ? owner.getRogueBuffList(BuffLogicType.GraceBuff)
            : [];

    protected static List<RogueBuffBase> GracesAndDivines => [.. GamePlayInfo.CurrentOrNull?.OwnedBuffs ?? []];

    /// <summary>The deck's own records, in a list that outlasts changes to them.</summary>
    protected static List<MarkEntity> NumberedRunMarks =>
        GamePlayInfo.CurrentOrNull?.RunMarkEntities.FindAll(MarkModificationPolicy.CanModify) ?? [];

    protected long InstanceId => OwnerBuff?.InstanceId ?? 0;

    /// <summary>Where what this blessing gives flies from; null without a slot on the bar.</summary>
    protected Vector3? SlotPosition => RogueBuffDisplayPanel.Instance is { } bar ? bar.GetBuffSlotPosition(InstanceId) : null;

    public abstract override string GetDescription();

    protected static bool Roll(float chance) => Chance.Rules.Chance(chance);

    /// <summary>Null when there is none.</summary>
    protected static RogueBuffBase? AnyOf(List<RogueBuffBase> blessings) => blessings.Count > 0 ? Chance.Rules.Pick(blessings) : null;

    /// <summary>A half goes to the even neighbour.</summary>
    protected static int Nearest(float value) => (int)MathF.Round(value);

    /// <exception cref="OperationCanceledException">
    /// The run was left while an earlier step was still shown: this one ends here, silently.
    /// </exception>
    private static T InRun<T>(T? manager) where T : GameManagerBase<T> =>
        manager != null ? manager : throw new OperationCanceledException();
}
