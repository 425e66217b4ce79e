/*
 * Stores up to three colours and turns them into a spell by way of MagicSpell.Of.
 * CastAndAttackAsync builds the spell, announces it, empties the store and then strikes through
 * PlayerController. Listeners learn of each change in the store by event.
 */
namespace Game;

/// <summary>Keeps the colours that were played last, and casts them as a spell: an extra attack that leaves the turn open.</summary>
public sealed class MagicManager : GameManagerBase<MagicManager>
{
    public const int MaxStoredElements = 3;

    private readonly List<ColorType> storedElements = [];

    public event Action<IReadOnlyList<ColorType>>? OnStorageChanged;

    public event Action<MagicSpell>? OnMagicUse;

    /// <summary>The oldest first.</summary>
    public IReadOnlyList<ColorType> StoredElements => storedElements;

    public void StoreElement(ColorType color)
    {
        if (color == ColorType.None)
            return;
        storedElements.Add(color);
        // Red, Blue, Yellow and then Red leaves Blue, Yellow, Red.
        if (storedElements.Count > MaxStoredElements)
            storedElements.RemoveAt(0);
        // Hands out the live list, so a listener that keeps it will see it change.
        OnStorageChanged?.Invoke(storedElements);
    }

    public void ClearStoredElements()
    {
        storedElements.Clear();
        OnStorageChanged?.Invoke(storedElements);
    }

    /// <summary>
    /// The colours are copied, since casting empties the store while the spell is still in use.
    /// </summary>
    public MagicSpell BuildSpell() => MagicSpell.Of([.. storedElements], GamePlayInfo.Current.GetMagicPower);

    /// <summary>Empties the store, also when it makes no spell.</summary>
    public async Task<MagicSpell> CastAndAttackAsync()
    {
        MagicSpell spell = BuildSpell();
        if (spell.IsValid)
            OnMagicUse?.Invoke(spell);
        // After OnMagicUse, whose listeners still find the colours, and before the attack is
        // awaited, so that colours stored during it are kept.
        ClearStoredElements();
        if (spell.IsValid)
            await ApplySpellDamageAsync(spell);
        return spell;
    }

    public async Task ApplySpellDamageAsync(MagicSpell spell)
    {
        PlayerStatusController player = PlayerStatusController.Instance;
        player.ModifyArmorBreak(spell.ArmorBreak);
        try
        {
            await PlayerController.Instance.AttackEnemy(extraTurn: true, spell.Power, [AttackSources.Magic]);
        }
        finally
        {
            // Taken back even if the attack throws; otherwise the bonus would stay with the
            // player.
            player.ModifyArmorBreak(-spell.ArmorBreak);
        }
    }
}
