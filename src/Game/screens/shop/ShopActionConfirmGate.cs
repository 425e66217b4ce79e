namespace Game;

/// <summary>The second tap that an action of the keeper needs: on a pill to go on, anywhere else to think again.</summary>
public sealed class ShopActionConfirmGate : Component
{
    public const string PillName = "ConfirmAction";

    public static ShopActionConfirmGate AddTo(SceneObject page, Zone pill, Action confirmed)
    {
        SceneObject root = page.Layer("ConfirmGate");
        root.Active = false;
        return root.Add<ShopActionConfirmGate>(gate =>
        {
            root.Veil(0, gate.Disarm);
            root.BrassButton(PillName, pill, "确定", () =>
            {
                gate.Disarm();
                confirmed();
            }).Object.Add<RiseIn>(rise => rise.distance = 24);
        });
    }

    public void Arm()
    {
        if (Object.Active)
            return;

        Object.SiblingIndex = int.MaxValue;
        Object.Active = true;
        AudioManager.PlaySfx("UI_Click_Small");
    }

    public void Disarm() => Object.Active = false;
}
