/*
 * Carries out what the player takes up from the ground. ReceiveMistNumber, ReceiveItem and
 * ReceiveAction each store the colour in MagicManager, apply their effect and finish with
 * commonAttackEnemy, which notes the last colour, clears marks and attacks. The effect has to come
 * before that call, since the attack is to use it. For a mark, ProcessMistNumber counts the
 * colour, plays the mark by its type and then handles its number type, if one is active.
 */
namespace KelmoroScript.SceneSystem;

/// <summary>A mark, an item or an action that is played from the ground: it acts at once, without the slots, and ends the turn.</summary>
public sealed partial class GameManager
{
    /// <summary>A number of this size doubles the attack that it starts.</summary>
    private const float NumberThatDoubles = 10;

    /// <summary>
    /// StrongAttack also stands for each mark type not listed, so a new type needs its own case to
    /// behave otherwise.
    /// </summary>
    public static ActionStatus convertMarkTypeToActionStatus(MarkType markType) => markType switch
    {
        MarkType.ArmorBreak => ActionStatus.ArmorBreak,
        MarkType.Counter => ActionStatus.Counter,
        MarkType.Charge => ActionStatus.Charge,
        _ => ActionStatus.StrongAttack,
    };

    /// <summary>
    /// A missing state is created and stored on first request, so later callers change the same
    /// object.
    /// </summary>
    public static NumberState GetState(NumberType numberType) =>
        Run.NumberStates.GetValueOrDefault(numberType) ?? (Run.NumberStates[numberType] = new NumberState());

    public async Task ReceiveMistNumber(MistNumber mark)
    {
        MagicManager.Instance.StoreElement(mark.colorType);
        Guard.Run(OnReceiveMistNumberActions, mark);
        await ProcessGoldNumberEffectAsync(mark);
        Run.AddToLastMistNumberQueue(new MistNumberEntity(
            mark.colorType, mark.numberType, mark.initialValue, mark.finalValue, mark.numberEffect, mark.markType, mark.itemMarkSO));
        await ProcessMistNumber(mark);
        // Only an Eternity mark is preserved in the room. This is settled before commonAttackEnemy
        // clears marks.
        MarkDeckService.Instance.FinalizeResolvedMarkForRoom(mark.uid, preserveInRoom: mark.numberEffect == NumberEffect.Eternity);
        commonAttackEnemy(mark.colorType);
    }

    public async Task ReceiveItem(OperationScript item, ColorType colorType)
    {
        MagicManager.Instance.StoreElement(colorType);
        await item.DoEffectAsync(ItemUseContext.Empty);
        commonAttackEnemy(colorType);
    }

    public void ReceiveAction(ActionStatus status, ColorType colorType)
    {
        ActionManager.Instance.AddStatus(status, colorType);
        MagicManager.Instance.StoreElement(colorType);
        commonAttackEnemy(colorType);
    }

    public void commonAttackEnemy(ColorType colorType)
    {
        Player.ModifyLastColorType(colorType);
        MarkDeckService.Instance.ClearMarkWithDifference();
        AttackEnemy();
    }

    public async Task ProcessMistNumber(MistNumber mark)
    {
        Run.IncrementColor(mark.colorType);
        await PlayMarkTypeAsync(mark);
        // A mark without an active number type ends here; its colour is counted and its mark
        // played all the same.
        if (!NumberTypeSemantics.TryGetActiveType(mark.numberType, out NumberType type))
            return;
        Run.IncrementNumberEffectCounter(type, 1);
        await HandleNumberTypeAsync(type, mark);
    }

    /// <summary>The gold marks of the offer pay for not being chosen.</summary>
    public Task ProcessGoldNumberEffectAsync(MistNumber chosen)
    {
        int offered = Run.TempSpawnMarkEntities.Count(mark => mark.numberEffect == NumberEffect.Gold);
        // With three gold marks on offer, choosing one of them pays for two, and choosing another
        // mark pays for all three.
        return MarkCrystalRewardService.PayGoldMarksAsync(chosen.numberEffect == NumberEffect.Gold ? offered - 1 : offered);
    }

    private static async Task PlayMarkTypeAsync(MistNumber mark)
    {
        switch (mark.markType)
        {
            case MarkType.Number:
                float value = GetRuntimeMistNumberValue(mark);
                // A value of 5 passes 0.5 to the multiplier and 5 to the attack power; a value of
                // 10 passes 1 and 10.
                Player.ModifyTempAttackMultiplier(value / NumberThatDoubles);
                Player.ModifyAttackPower(value);
                break;
            case MarkType.ItemMark:
                // A mark without an item, or whose item has no use effect, plays nothing.
                if (mark.itemMarkSO?.getUseEffect() is { } effect)
                    await effect.DoEffectAsync(ItemUseContext.FromMark(mark));
                break;
            default:
                ActionManager.Instance.AddStatus(convertMarkTypeToActionStatus(mark.markType), mark.colorType);
                break;
        }
    }
}
