using System.Globalization;

namespace Game;

/// <summary>A guardian's fight in its own room, played by taps from its entrance to its death.</summary>
public abstract class GuardianScene : RunningScene
{
    private const float SturdyHealth = 5000;

    protected static NormalEnemyController Boss => BattleArena.Enemy;

    protected static IEnumerable<WeaponSlotUICtrl> Slots =>
        SlotPlacement.All().Select(slot => WeaponManager.Instance.GetSlotUIController(slot)!);

    protected static WeaponSlotUICtrl? SlotWith(string debuff) =>
        Slots.FirstOrDefault(slot => slot.bindSlot!.currentAttacks.Exists(attack => attack.debuffType == debuff));

    protected static string RuleOf(string debuff) =>
        SlotWith(debuff)!.bindSlot!.currentAttacks.Find(attack => attack.debuffType == debuff)!.debuffDescription!.content;

    protected static bool Shows(string words) =>
        App.Current.Scenes.FindAll<Label>().Any(label => label.Text.Contains(words));

    /// <summary>The player holds all three colours, has the lens, and outlasts anything.</summary>
    protected void Enter(int oid, EnemyLocation land, string opening)
    {
        Step("open the guardian's door", () => BattleArena.StartAsync(new BattlePlan
        {
            Room = ((int)land + 1) * RoomConfigLoader.RoomsPerZone,
            EnemyOid = oid,
            Marks = PracticeTable.Marks(
                (ColorType.Yellow, 3), (ColorType.Red, 4), (ColorType.Blue, 5), (ColorType.Yellow, 2), (ColorType.Blue, 1)),
            HealthPoints = SturdyHealth,
            AttackPower = 5,
            Energy = 99,
            Recipes = [int.Parse(RunningEnemySlotUICtrl.InfoRecipe, CultureInfo.InvariantCulture)],
        }).Forget());
        See(opening, "entrance");
        AwaitTurn();
    }

    /// <summary>Waits for a banner or a speech, and keeps a picture of that moment.</summary>
    protected void See(string words, string picture)
    {
        Until($"\"{words}\" is told", () => Shows(words));
        Pause(0.4f);
        Picture(picture);
    }

    protected void AwaitTurn() => Until("it is the player's turn", () => BattleArena.Battle.IsWaitingForPlayer);

    protected void Attack()
    {
        EndTurn();
        Until("the turn has ended", () => !BattleArena.Battle.IsWaitingForPlayer, 1);
    }

    protected void PlayTurns(int count)
    {
        for (int turn = 0; turn < count; turn++)
        {
            Attack();
            AwaitTurn();
        }
    }

    /// <summary>Holds the icons over the slot that carries this debuff until they are explained.</summary>
    protected void Inspect(string debuff)
    {
        Step($"hold {debuff}", () => Finger.Hold(SlotWith(debuff)!.attackDisplay!.Object));
        Check("it is explained", () => Shows(RuleOf(debuff)));
        Picture($"hold on {debuff}");
        Step("let go", Finger.LetGo);
    }

    /// <summary>Drags a mark of the colour that the offer names under it.</summary>
    protected void DragUnder(string offer) =>
        Drag(BattleArena.Hand.First(mark => RuleOf(offer).Contains(EnemyWords.NameOf(mark.colorType))), SlotWith(offer)!);

    /// <summary>Puts the item into the bag, as a shop would have, and uses it from there.</summary>
    protected void Use(int itemOid)
    {
        Until("the last one is used up", () => Held() == null);
        Step($"get the item {itemOid}", () => DungeonInventoryManager.Instance.ObtainItemByOid(itemOid, 1));
        Pause(1.5f);
        Step("tap it", () => Tap(Held()!.slideRoot));
        Step("use it", () => Tap(Held()!.useButton));

        DungeonInventorySlot? Held() => DungeonInventoryPanel.Instance!.Slots.Find(slot => slot.LinkedItem?.oId == itemOid);
    }

    protected void ReadCard(string rule)
    {
        Step("tap its intent", () => Tap(Boss.EnemyEffect!.enemyPrepareIcon!.Object.Parent!));
        Until("its card tells its rules", () => Boss.EnemyEffect!.enemyInfoPanel != null && Shows(rule), 1);
        Pause(0.4f);
        Picture("card");
        Step("put the card away", () => Boss.EnemyEffect!.CloseEnemyInfo());
    }

    protected void Finish()
    {
        NormalEnemyController? beaten = null;
        Step("gather strength", () =>
        {
            beaten = Boss;
            Player.SetAccurate(1);
            Player.ModifyAttackPower(10 * Boss.BasicData.maxHealthPoint);
        });
        Attack();
        Until("it falls", () => !beaten!.UniqueScript.IsAlive);
        Pause(2.5f);
        Picture("death");
        Until("it is gone with all that it brought", () => beaten == null && App.Current.Scenes.Find<SubChildEnemy>() == null);
    }
}
