using System.Globalization;
using System.Text.RegularExpressions;

namespace Game;

/// <summary>What a player can tell of a slot from what the enemy aims at it, and from the words of its warnings.</summary>
public sealed partial class SeenSlot
{
    private const float UnknownFactor = 0.5f;

    private static readonly ColorType[] colors = [ColorType.Yellow, ColorType.Red, ColorType.Blue];

    private readonly List<SlotAttackInfo> debuffs;
    private readonly List<int> blows;
    private readonly float bonus;
    private readonly bool bonusNeedsLess;
    private readonly int enemyAttack;

    /// <param name="enemyAttack">Half of it is to be feared where the enemy hides whether it strikes.</param>
    public SeenSlot(WeaponSlotUICtrl view, int enemyAttack)
    {
        View = view;
        this.enemyAttack = enemyAttack;
        List<SlotAttackInfo> attacks = view.bindSlot!.currentAttacks.ConvertAll(attack => attack.AsSeen());
        debuffs = attacks.FindAll(attack => attack.attackType == SlotAttackType.Debuff);
        blows = attacks.ConvertAll(attack =>
            attack.attackIcon?.Name == SlotAttackInfo.VeiledIcon ? enemyAttack / 2 : attack.DamageThrough(0));

        string words = Markup().Replace(string.Join('\n', debuffs.Select(debuff => debuff.GetTooltipText())), "");
        VoidsAttack = words.Contains("倍率×0");
        BearsFruit = words.Contains("果木");
        if (TollWords().Match(words) is { Success: true } toll)
            Toll = NumberIn(toll) * (toll.Value.EndsWith('%') ? enemyAttack / 100f : 1);
        string asked = OfferWords().Match(words).Groups[1].Value;
        Asks = colors.Cast<ColorType?>().FirstOrDefault(color => EnemyWords.NameOf(color!.Value) == asked);
        bonus = BonusWords().Match(words) is { Success: true } promise ? NumberIn(promise) / 100f : 0;
        bonusNeedsLess = words.Contains("低于");
    }

    public WeaponSlotUICtrl View { get; }

    /// <summary>A mark in it makes the whole attack nothing.</summary>
    public bool VoidsAttack { get; }

    /// <summary>A mark in it costs its value in hit points, and makes the attack grow by a tenth.</summary>
    public bool BearsFruit { get; }

    /// <summary>The hit points that any mark in it costs.</summary>
    public float Toll { get; }

    /// <summary>The colour that claims a guardian's gift here.</summary>
    public ColorType? Asks { get; }

    public int DamageThrough(int defense)
    {
        int through = 0;
        foreach (int blow in blows)
            through += Math.Max(0, blow - defense);
        return through;
    }

    /// <summary>What a mark of this value in it adds to the attack's multiplier.</summary>
    public float BonusFor(int value) => (bonusNeedsLess ? value < enemyAttack : value > enemyAttack) ? bonus : 0;

    /// <summary>How much of the mark's value would count as damage here.</summary>
    public float FactorOn(SeenMark seen)
    {
        float factor = 1;
        foreach (SlotAttackInfo debuff in debuffs)
        {
            if (debuff.damageModifier is { } weigh)
                factor *= seen.Mark.isVisible ? weigh(View.slotIndex, seen.Mark) : UnknownFactor;
        }
        return factor;
    }

    private static int NumberIn(Match words) => int.Parse(words.Groups[1].ValueSpan, CultureInfo.InvariantCulture);

    [GeneratedRegex("<[^>]*>")]
    private static partial Regex Markup();

    [GeneratedRegex("放[置入](.色)刻印[可后]")]
    private static partial Regex OfferWords();

    [GeneratedRegex(@"受到(\d+)%?")]
    private static partial Regex TollWords();

    [GeneratedRegex(@"玩家(?:获得|伤害)\+(\d+)%")]
    private static partial Regex BonusWords();
}
