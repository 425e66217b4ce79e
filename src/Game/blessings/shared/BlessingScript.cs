namespace Game;

/// <summary>
/// The words in which a blessing is written: what it reads, gives and says. A prayer overrides <see cref="RogueLogic.OnApplyEffect"/>;
/// a blessing that listens to the game is a <see cref="HookedBlessing"/>.
/// </summary>
public abstract partial class BlessingScript : RogueLogic
{
    /// <summary>What is left over when hundredths are added and taken away again.</summary>
    protected const float Negligible = 0.0001f;

    protected static PlayerStatusController Player => PlayerStatusController.Instance;
    protected static GamePlayInfo Run => GamePlayInfo.Current;
    protected static GameManager Flow => GameManager.Instance;
    protected static DungeonInventoryManager Bag => DungeonInventoryManager.Instance;
    protected static RogueManager Blessings => RogueManager.Instance;

    /// <summary>The run can be left while an earlier blessing still shows what it does.</summary>
    private static bool HasPlayerLeft => PlayerStatusController.InstanceOrNull == null;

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
}
