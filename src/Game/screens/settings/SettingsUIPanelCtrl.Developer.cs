/*
 * Gives developers two static entry points: one completes the workshop and grants items, the other
 * puts the workshop back to its default unlock states. Both look the workshop up in the loaded
 * scenes and, if there is none, log a warning and leave it alone. The second does not take the
 * granted items back.
 */
namespace Game;

// Short cuts through the workshop for developers. No button leads to them.
public sealed partial class SettingsUIPanelCtrl
{
    private const int CHEAT_KILL_COUNT = 10000;
    private const long CHEAT_ITEM_COUNT = 10000;

    private static readonly int[] cheatItemOids = [Currencies.GoldOid, Currencies.SecretGemOid, Currencies.OpenGemOid];

    private static AlchemyWorkshopManager? Workshop => App.Current.Scenes.FindAll<AlchemyWorkshopManager>().FirstOrDefault();

    public static void OnCheatClicked()
    {
        AudioManager.PlaySfx("UI_Click_Confirm");
        // Stands outside the try and returns normally when there is no workshop, so the items are
        // granted even then.
        CompleteWorkshop();
        try
        {
            UserItemService.AddUserItemBatch(cheatItemOids.ToDictionary(oid => oid, _ => CHEAT_ITEM_COUNT));
            // Without a registered inventory the items are still granted; only the change event is
            // left out.
            if (ServiceLocator.GetService<InventoryManager>() is { } inventory)
                inventory.RaiseInventoryChanged();
            // The id range in this text is typed by hand, so it must be edited together with
            // cheatItemOids.
            Log.Info($"[SettingsUI] Cheat items granted via UserItemService: 300019-300021 x{CHEAT_ITEM_COUNT}");
        }
        catch (Exception failure)
        {
            Log.Error($"[SettingsUI] Cheat item grant failed: {failure.Message}");
        }
    }

    public static void OnRestoreCheatClicked()
    {
        AudioManager.PlaySfx("UI_Click_Confirm");
        if (Workshop is not { } workshop)
        {
            Log.Warning("[SettingsUI] Cheat reset skipped because AlchemyWorkshopManager was not found.");
            return;
        }
        workshop.ResetAllUnlockStates();
        Log.Info("[SettingsUI] Cheat alchemy reset to default states.");
    }

    private static void CompleteWorkshop()
    {
        if (Workshop is not { } workshop)
        {
            Log.Warning("[SettingsUI] Cheat skipped because AlchemyWorkshopManager was not found.");
            return;
        }
        workshop.SetKillCountForTesting(CHEAT_KILL_COUNT);
        workshop.UnlockAllRecipes();
        workshop.CompleteAllRecipes();
        Log.Info("[SettingsUI] Cheat AlchemyCompleteAllRecipes");
    }
}
