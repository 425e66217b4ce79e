namespace Game;

/// <summary>Tells the player once that progress is not being kept, as soon as a scene can show it.</summary>
public sealed class SavingFailsNotice : Component
{
    public const string Text = "进度未能保存，请检查存储空间";

    private const float Seconds = 6;

    private static readonly GameLocal<bool> wasTold = new(() => false);

    protected override void OnStep()
    {
        if (wasTold.Value || !App.Current.Data.LosesData || UITransitionManager.InstanceOrNull is { IsTransitioning: true })
            return;
        wasTold.Value = true;
        UiPresentTool.showSystemToast(Text, Seconds).Forget();
    }
}
