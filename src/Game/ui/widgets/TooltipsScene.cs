/*
 * Lays out a plate for each currency, a badge with a fixed explanation and a ware behind a button,
 * then tries them. Hold presses an object, waits for its title in the popup and lets go, and Title
 * is how it sees the popup come and go. The ware comes last and is only sold out, to see its parts
 * take the disabled tint.
 */
namespace Game;

/// <summary>Currencies and a rule, which explain themselves while held, and a ware that greys with all that is on it.</summary>
public sealed class TooltipsScene : ScreenScene
{
    /// <summary>
    /// Null while no info panel is found, which is what Hold takes as a closed popup.
    /// </summary>
    private static string? Title => App.Current.Scenes.Find<InfoPanelElementCtrl>() is { } card ? card.nameText.Text : null;

    protected override void Build()
    {
        StartUp.LoadAll();
        ShowDesk();
        InventoryManager inventory = InventoryManager.Ensure();

        foreach (CurrencyKind kind in Enum.GetValues<CurrencyKind>())
        {
            // The kind's number sets the column: 0 stands at 90 and 1 at 450, which leaves 60
            // between plates 300 wide.
            SceneObject counter = Page.Plate(kind.ToString(), (90 + 360 * (int)kind, 600, 300, 84), "ui/strip").Object;
            var tooltip = counter.Add<CurrencyLongPressTooltip>(one => one.kind = kind);
            // The tooltip's own item gives both the icon and the title that Hold expects.
            ItemSO currency = tooltip.ResolveItem(inventory);
            counter.Picture("Icon", (0, -6, 96, 96), $"item/{currency.oId}");
            counter.Label("Count", Zone.Inset(0, 0, 30, 0), Lettering.Number.At(44).Right, kind == CurrencyKind.Golden ? "1200" : "30");
            LongPressButton.Bind(counter, tooltip);
            Hold(counter, currency.ObjectName);
        }

        Image seal = Page.Picture("Rule", Zone.Around(300, 1500, 180, 180), "mark/badge/icon_mark_burn");
        seal.Object.ExplainOnHold("爆炸", "攻击倍率<color=#E7B252>×3</color>，回合结束时从本局牌库永久移除。", seal.Sprite);
        LongPressButton press = seal.Object.Get<LongPressButton>()!;
        press.manageInteractionTint = press.enablePressTremble = true;
        press.tintTargets = [seal];
        Hold(seal.Object, "爆炸");
        // Hold has already let go here, so a tint left over from the press would fail this.
        Check("it has its own colour again", () => seal.Color == Color.White);

        SceneObject ware = Page.Glass("Ware", (680, 1330, 280, 360));
        Graphic[] onIt =
        [
            ware.Picture("Icon", (40, 36, 200, 200), "300203"),
            ware.Label("Name", (0, 260, 280, 70), Lettering.Name.Centered, "倒走的怀表"),
        ];
        Button buy = ware.AsButton();
        ware.Add<ButtonTintFollower>(follower => follower.followers = onIt);
        Step("sell it out", () => buy.Interactable = false);
        Until("all of it is grey", () => onIt.All(part => part.Tint == buy.Look.Disabled), seconds: 1);
        Picture("sold out");
    }

    private void Hold(SceneObject target, string title)
    {
        Step($"hold {target.Name}", () => Press(target));
        Until("it explains itself", () => Title == title, seconds: 1);
        Picture($"holding {target.Name}");
        Step("let go", Release);
        // Waiting for the popup to go keeps an old title from answering for the next object held.
        Until("the popup is gone", () => Title is null, seconds: 1);
    }
}
