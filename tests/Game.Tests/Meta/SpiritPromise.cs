/*
 * Turns a spirit's Chinese effect texts into named numbers under the same keys that
 * SpiritRun.Count uses, so that a test can compare the two directly. Of starts from the stat
 * bonuses, cuts the texts into clauses and reads each with the first phrase that fits. It needs a
 * live player, from whom HealthOf works out percentages.
 */
using System.Text.RegularExpressions;

namespace Game.Tests.Meta;

/// <summary>Reads what a spirit's texts promise to a run, as differences to a run without it.</summary>
internal static class SpiritPromise
{
    private const string Gods = "(?<god>火神|雷神|繁茂神|猎人神|战神|破乱神|空间之神)";

    private static readonly Dictionary<string, BuffType> gods = new()
    {
        [""] = BuffType.DEFAULT, ["火神"] = BuffType.FIRE, ["雷神"] = BuffType.THUNDER, ["繁茂神"] = BuffType.NOURISH,
        ["猎人神"] = BuffType.HUNTER, ["战神"] = BuffType.WAR, ["破乱神"] = BuffType.CHAOS, ["空间之神"] = BuffType.SPACE,
    };

    /// <summary>
    /// The god found in a clause fills {0}; where it is optional or absent, the empty name stands
    /// for DEFAULT. "2次火神祝福选择" gives "grace choices FIRE" 2, and "2次祝福选择" gives "grace choices
    /// DEFAULT" 2.
    /// </summary>
    private static readonly (string Words, string Number)[] phrases =
    [
        (@"生命上限再?\+(?<n>\d+)%", "health"),
        (@"攻击力再?\+(?<n>\d+)", "attack"),
        (Gods + @"的祈愿(更常出现|再多一些)（\+(?<n>\d+)", "prayer weight {0}"),
        (Gods + @"祝福(更常出现|再多一些)（\+(?<n>\d+)", "weight {0}"),
        (@"(?<n>\d)次" + Gods + "?祝福选择", "grace choices {0}"),
        (@"(?<n>\d)次" + Gods + "?祈愿选择", "prayer choices {0}"),
        (@"(?<n>\d)个祈愿祝福", "prayers"),
        (@"(?<n>\d)个传说" + Gods + "祝福", "graces {0} Legendary"),
        (@"(?<n>\d)个" + Gods + "祝福", "graces {0} Common"),
        (@"(?<n>\d)个普通祝福", "graces {0} Common"),
        (@"(?<n>\d+)奇物水晶", "crystals"),
        (@"(?<n>\d)枚命运变换球", "orbs"),
        (@"获得(?<n>\d)[件块]", "items"),
        (@"祝福栏位再?\+(?<n>\d)", "grace slots"),
        (@"道具栏位\+(?<n>\d)", "item slots"),
        (@"(额外再得|提高到)(?<n>\d+)%", "extra of a hundred crystals"),
        ("^(改为从.*|每次获得奇物水晶)$", ""),
    ];

    public static Dictionary<string, int> Of(SpiritCollecData spirit)
    {
        Dictionary<string, int> promised = new()
        {
            ["attack"] = (int)spirit.CurrentStats.AttackBonus,
            ["health"] = (int)spirit.CurrentStats.MaxHealthBonus,
        };
        string texts = spirit.defaultEffect + string.Concat(spirit.unlockedExtras.Select(extra => extra.effect));
        foreach (string clause in texts.Split(['，', '；', '。'], StringSplitOptions.RemoveEmptyEntries))
        {
            (string words, string number) = phrases.FirstOrDefault(phrase => Regex.IsMatch(clause, phrase.Words));
            // An unread clause fails the test, so new wording in the content needs a phrase here.
            Assert.True(words is not null, $"No promise is read from \"{clause}\"");
            // Such a clause only introduces others and holds no number.
            if (number == "")
                continue;
            Match match = Regex.Match(clause, words);
            string key = string.Format(number, gods[match.Groups["god"].Value]);
            int amount = int.Parse(match.Groups["n"].Value);
            // "提高到" sets a new total, while other wording adds: 10 raised to 20 gives 20, not 30.
            int before = clause.Contains("提高到") ? 0 : promised.GetValueOrDefault(key);
            promised[key] = before + (key == "health" ? HealthOf(amount) : amount);
        }
        return promised;
    }

    /// <summary>
    /// The penalty is applied as for a real gain and fractions are cut off; 20% of a basic 15 is 3
    /// before the penalty.
    /// </summary>
    private static int HealthOf(int percent) =>
        (int)BattleArena.Player.ApplyMaxHealthGainPenalty(BattleArena.Player.maxHealthPointsBasic * (percent / 100f));
}
