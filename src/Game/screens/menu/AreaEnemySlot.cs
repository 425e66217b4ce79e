using System.Collections;
using static Game.EnemyWords;

namespace Game;

/// <summary>
/// An enemy of the land in the run's menu. A tap or a hold tells its kind, its armour and what it drops; its line in the collection
/// has to be earned first.
/// </summary>
public sealed class AreaEnemySlot : ItemSlotUIBaseCtrl
{
    private EnemyJsonData enemy = null!;
    private bool isTold;

    public void Show(EnemyJsonData shown, ItemRarityEnum frame)
    {
        enemy = shown;
        InitItemSlot(Sprites.Get($"EnemyHead-{enemy.oid}"), frame, "");
    }

    /// <summary>What a tap tells stays until something else is touched.</summary>
    public override void OnClick()
    {
        Object.Get<LongPressButton>()!.CalculateAndStoreSourceInfo();
        Explain();
        isTold = true;
        StartRoutine(CloseAtNextTouch());
    }

    protected override void OnDisabled() => StopTelling();

    protected override void Explain() => LongPressButton.Explain(enemy.name, Describe());

    private IEnumerator CloseAtNextTouch()
    {
        do
            yield return null;
        while (!App.Current.Pointer.WentDown);
        StopTelling();
    }

    private void StopTelling()
    {
        if (isTold)
            UiPresentTool.closeInformationDialog();
        isTold = false;
    }

    private string Describe()
    {
        string kind = enemy.category switch { EnemyCategory.Minion => "小怪", EnemyCategory.Elite => "精英怪", _ => "守关者" };
        string armor = enemy.armor > 0 && enemy.enemyColor != ColorType.None ? $"，披着{RichNameOf(enemy.enemyColor)}护甲" : "";
        string line = CatalogService.TryGet(enemy.oid, out CatalogEntryData? card) && card.state == CatalogEntryState.Unlocked
            ? card.entry.description
            : "打倒它一次，图鉴里才有它的故事。";
        return $"{kind}{armor}\n掉落：奇物水晶{Em($"×{enemy.dropCrystalCount}")}，金币{Em($"×{enemy.dropGoldCount}")}\n{line}";
    }
}
