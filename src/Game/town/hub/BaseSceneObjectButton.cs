using System.Collections;

namespace Game;

/// <summary>A building or a thing of the town that can be tapped. Its children "Icon" and "Text" are its picture and its name.</summary>
public abstract class BaseSceneObjectButton : Component, IClickableObject
{
    public const string NewContentBadgeName = "__NewContentBadge";

    private const float NewContentBadgeWorldSize = 0.38f;
    private const float NewContentBadgeAnchorX = 0.78f;
    private const float NewContentBadgeAnchorY = 0.45f;
    private const string NewContentBadgeShaderPath = "Shaders/UI/NewContentBadge";
    private const float LabelFadeSeconds = 0.5f;
    private const float FirstBadgeCheckSeconds = 0.5f;
    private const float QuietShade = 0.5f;

    public SceneViewLayer viewLayer = SceneViewLayer.MainSceneView;

    /// <summary>Seconds of a move that follows the camera, where no camera glides.</summary>
    public float fallbackWaitTime = 1;
    public string unlockedIconAddress = "";
    public string lockedIconAddress = "";

    /// <summary>What it says of itself when it has nothing else to tell.</summary>
    public string description = "";

    private SpriteRenderer textSprite = null!;
    private BoxCollider col = null!;
    private SpriteRenderer? newContentBadge;
    private (bool IsVisible, bool IsUnlocked, bool IsQuiet)? shown;
    private bool isRecipeCompleted;

    /// <summary>The recipe that opens it; none for what is always open.</summary>
    public virtual string? UnlockRecipeId => null;

    public bool IsUnlocked => UnlockRecipeId is null || isRecipeCompleted;

    public virtual bool HasNewContent => false;

    /// <summary>What has only stories is unlit while there is none to tell. Where stories are switched off, the town stands as players know it.</summary>
    public bool IsQuiet => OnlyStories is { } point && !DataMgr.HasToldEverything && !DataMgr.HasStoryFor(point);

    public bool ShowsBadge => newContentBadge != null && newContentBadge.Enabled;

    /// <summary>The moment whose stories are all that it has to offer.</summary>
    protected virtual TriggerPoint? OnlyStories => null;

    protected SpriteRenderer BuildingSprite { get; private set; } = null!;

    protected float CameraBlendSeconds => VirtualCameraDirector.Main is { } camera ? camera.BlendTime : fallbackWaitTime;

    public abstract void OnObjectClicked();

    public virtual void SetVisualState(bool isVisible, bool immediate)
    {
        bool isActive = isVisible && IsUnlocked;
        SetNewContentBadgeVisible(isActive && HasNewContent);
        bool isQuiet = IsQuiet;
        if (shown == (isVisible, IsUnlocked, isQuiet))
            return;
        shown = (isVisible, IsUnlocked, isQuiet);
        col.Enabled = isVisible;
        ApplyTextSpriteAlpha(isActive ? 1 : 0, immediate);
        ApplyBuildingSpriteVisual(isVisible);
    }

    public void RefreshVisualState(bool immediate)
    {
        if (shown is { } last)
            SetVisualState(last.IsVisible, immediate);
    }

    public virtual void RefreshUnlockStatus(bool isCompleted)
    {
        isRecipeCompleted = isCompleted;
        RefreshVisualState(immediate: false);
    }

    public void RefreshNewContentBadge() => RefreshVisualState(immediate: false);

    public IEnumerator WaitForCameraBlend()
    {
        yield return Wait.Seconds(fallbackWaitTime);
    }

    protected override void OnCreated()
    {
        textSprite = Object.FindDeep("Text")!.Get<SpriteRenderer>()!;
        BuildingSprite = Object.FindDeep("Icon")!.Get<SpriteRenderer>()!;
        col = Object.Get<BoxCollider>()!;
        isRecipeCompleted = UnlockRecipeId is { } recipe && AlchemyWorkshopManager.IsCompleted(recipe);
    }

    protected override void OnStart()
    {
        SceneInteractionController.Instance.RegisterButton(this);
        Tween.After(FirstBadgeCheckSeconds, RefreshNewContentBadge).BoundTo(this);
    }

    protected override void OnDestroyed()
    {
        if (SceneInteractionController.InstanceOrNull is { } registry)
            registry.UnregisterButton(this);
    }

    /// <summary>Lets it be heard and seen that it was tapped.</summary>
    protected void AnswerTap(string sound = "UI_Click_Small")
    {
        AudioManager.PlaySfx(sound);
        PressFeedback.Punch(BuildingSprite.Object);
        PressFeedback.Punch(textSprite.Object);
    }

    /// <summary>While it is locked, it answers a tap by saying what opens it.</summary>
    protected bool RefusesTap()
    {
        if (IsUnlocked)
            return false;
        AnswerTap("UI_Error");
        string key = AlchemyWorkshopManager.GetStaticData(UnlockRecipeId!)!.Name;
        bool isOnOffer = AlchemyWorkshopManager.GetRuntimeState(UnlockRecipeId!) is { IsUnlocked: true };
        UiPresentTool.showSystemToast(isOnOffer ? $"在炼金工房炼成「{key}」后开放" : $"继续冒险，等炼金工房能炼「{key}」再来", 2).Forget();
        return true;
    }

    /// <summary>Tells the story that is due here, and ends with it; without one it says what it is, and ends at once.</summary>
    protected async Task TellAsync(TriggerPoint point)
    {
        if (DataMgr.HasStoryFor(point))
            await DataMgr.FireAsync(point);
        else
            UiPresentTool.showSystemToast(description, 2).Forget();
        if (!IsDestroyed)
            RefreshVisualState(immediate: false);
    }

    private void ApplyTextSpriteAlpha(float alpha, bool immediate)
    {
        Tween.KillAll(textSprite);
        if (immediate)
            textSprite.Color = Color.White.WithAlpha(alpha);
        else
            textSprite.FadeTo(alpha, LabelFadeSeconds);
    }

    private float Light => shown is { IsQuiet: true } ? QuietShade : 1;

    private void ApplyBuildingSpriteVisual(bool isVisible)
    {
        string address = IsUnlocked ? unlockedIconAddress : lockedIconAddress;
        if (address != "")
            BuildingSprite.Sprite = isVisible ? Sprites.Get(address) : null;
        BuildingSprite.Color = new Color(Light, Light, Light, isVisible ? 1 : 0);
    }

    private void SetNewContentBadgeVisible(bool visible)
    {
        if (visible && newContentBadge == null)
            newContentBadge = AddBadge();
        if (newContentBadge != null)
            newContentBadge.Enabled = visible;
    }

    private SpriteRenderer AddBadge()
    {
        Vector2 corner = textSprite.LocalBounds!.Value.At(new Vector2(1 + NewContentBadgeAnchorX, 1 + NewContentBadgeAnchorY) / 2);
        SpriteRenderer badge = textSprite.Object.At(NewContentBadgeName, corner.X, corner.Y).Show(Sprite.White, textSprite.Order + 100);
        badge.Material = Assets.Get<Material>(NewContentBadgeShaderPath);
        badge.Object.LocalScale = new Vector2(NewContentBadgeWorldSize);
        return badge;
    }
}
