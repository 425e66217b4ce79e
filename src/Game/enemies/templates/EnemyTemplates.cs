using System.Globalization;
using System.Reflection;

namespace Game;

/// <summary>An enemy in the scene is the common unit with its own template, which is made from its content file, as a child.</summary>
public static class EnemyTemplates
{
    public const string Common = "EnemyPrefab";

    /// <summary>The left edge of a slot: the numbers of its mark and of the blows, and its level, take the corners.</summary>
    private static readonly Vector2 AnchorOnSlot = new(-1.35f, -0.2f);

    /// <summary>Each enemy's own template, under its id and labelled with its land: "ShadowEnemyPrefab" and so on.</summary>
    public static AssetSource Source { get; } = AssetSource.Of<Template>(() =>
        from card in EnemyCard.All
        select Asset.Of($"{card.Id}", () => new Template($"{card.Id}", root => BuildOwn(root, card)), $"{card.Record.location}{Common}"));

    /// <summary>The class that is named after the enemy.</summary>
    public static Type ScriptOf(EnemyJsonData enemy)
    {
        string rank = enemy.category switch { EnemyCategory.Elite => "ElitEnemy", EnemyCategory.Boss => "BossEnemy", _ => "Enemy" };
        return Scripts<EnemyUniqueScriptBase>.Find(rank + enemy.oid) ?? throw new TypeLoadException($"There is no {rank}{enemy.oid}.");
    }

    /// <summary>Fills the script's fields with what the card names for them.</summary>
    internal static void Furnish(EnemyUniqueScriptBase script, EnemyFigure figure, EnemyCard card)
    {
        EnemyLook look = card.Look;
        if (look.Body is not null)
            Set(look.Body, figure.icon);
        Fill(card.Effects, Effect);
        Fill(look.Sprites, (_, glyph) => figure.AddForm($"{card.Id}/{glyph}"));
        Fill(look.Icons, (_, address) => Sprites.Get(address));
        Fill(look.Children, (_, key) => SummonTemplates.Of(key));
        Fill(look.Props, (field, prop) => figure.AddProp(field, $"{card.Id}/{prop.Glyph}", new Vector2(prop.At[0], prop.At[1])));
        Fill(look.OverSlots, AnchorOverSlot);
        Fill(look.Anchors, Anchor);
        Fill(look.AnchorLists, (field, places) => places.Select(place => Anchor(field, place)).ToList());
        Fill(look.Values, (field, value) => Convert.ChangeType(value, FieldOf(field).FieldType, CultureInfo.InvariantCulture));

        ParticleEffect Effect(string field, string preset)
        {
            float? round = card.EffectSeconds.TryGetValue(field, out float seconds) ? seconds : null;
            ParticleEffect effect = figure.AddEffect(field, preset, round);
            if (effect.Preset.Loops && look.Children.Count > 0)
                effect.Order = EnemyOrder.SummonerAura;
            return effect;
        }

        SceneObject Anchor(string name, float[] place) => script.Object.At(name, place[0], place[1]);

        SceneObject AnchorOverSlot(string name, int slot)
        {
            Vector2 place = WeaponUIController.PlaceOfSlot(slot) + AnchorOnSlot;
            return script.Object.At(name, place.X - WorldPlaces.Enemy.X, place.Y - WorldPlaces.Enemy.Y);
        }

        void Fill<T>(Dictionary<string, T> fields, Func<string, T, object> make)
        {
            foreach ((string field, T value) in fields)
                Set(field, make(field, value));
        }

        void Set(string field, object value) => FieldOf(field).SetValue(script, value);

        FieldInfo FieldOf(string name) => script.GetType().GetField(name) ?? throw new MissingFieldException(script.GetType().Name, name);
    }

    [Template(Common)]
    private static void BuildUnit(SceneObject root)
    {
        root.LocalPosition = WorldPlaces.Enemy;
        root.Add<NormalEnemyStatus>();
        root.Add<NormalEnemyController>();
        RunningEnemySlotUICtrl.AddTo(root);
    }

    private static void BuildOwn(SceneObject root, EnemyCard card)
    {
        EnemyFigure figure = EnemyFigure.AddTo(root, card.Record);
        Furnish((EnemyUniqueScriptBase)root.Add(ScriptOf(card.Record)), figure, card);
    }
}
