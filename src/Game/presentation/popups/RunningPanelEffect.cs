using System.Collections;

namespace Game;

/// <summary>The effect layer of the in-run screen. Here: texts that rise from a place of it and fade.</summary>
public sealed partial class RunningPanelEffect : Component
{
    private const string PopupAddress = "EffectPopup";

    private static readonly Color AttackColor = new(1, 0.8f, 0.2f);

    public float effectDuration = 0.2f;
    public float maxScaleRange = 1.5f, ATKMulTemp_maxScaleRange = 1.8f;
    public float offsetRange = 3;
    public Color originColor = Color.White;
    public float currencyTextSwitchInterval = 0.1f, currencyTextSwitchTimes = 2;
    public Image? countFlash;

    /// <summary>What arrows aim at and punch.</summary>
    public SceneObject? targetUI;
    public string arrowSprite = "ui/glint";
    public float arrowDuration = 0.5f;
    public EaseFunction arrowEase = Ease.OutCubic;
    public Color arrowColor = AttackColor;
    public float trailWidth = 4;

    /// <summary>A hidden object; a new blessing shows a copy of it at <see cref="getDropItemRoot"/>.</summary>
    public SceneObject? buffMoveEffect, getDropItemRoot;
    public float newBuffMoveEffectDuration = 0.8f, pickedCurrencyDuration = 0.5f, refreshMoveDuration = 0.25f;

    /// <summary>The height of an arc as a share of its length.</summary>
    public float arcHeightFactor = 0.3f;
    public Curve arcCurve = new(new(0, 0), new(0.5f, 1), new(1, 0));
    public Vector3 originGraceRootPos, collapseDistance;
    public float collapseDuration = 0.25f;

    private readonly List<SceneObject> ATKMulTempTextObjects = [];
    private readonly Dictionary<SceneObject, ChangeValueDisplayInfo> _uiInfoCache = [];
    private readonly Dictionary<string, List<Routine>> _activeCoroutines = [];
    private readonly Dictionary<SceneObject, Routine> activeAnimations = [];

    /// <summary>A sign and nothing but digits.</summary>
    public static bool IsSignedNumberFormat(string text) => text is ['+' or '-', _, ..] && text.Skip(1).All(char.IsAsciiDigit);

    /// <summary>Only a signed number gets the prefix.</summary>
    public static string ProcessText(string prefixStr, string input) =>
        IsSignedNumberFormat(input.Trim()) ? prefixStr + input.Trim() : input.Trim();

    /// <summary>Only a change of the attack by an enemy, a mark or a spell has a popup. Its end is not waited for.</summary>
    public async Task PlayPopupEffectAsync(TakeEffectPopupInfo info)
    {
        if (info.effectType == EffectThingType.None)
            Log.Info("无效加成显示");
        if (info.effectType is EffectThingType.None or EffectThingType.BuffEffect || !HasText(info.thisEffect))
            return;
        if (ChangesAttack(info))
        {
            _ = StartRoutine(CreatePopupAtTargetPosAndPlay(info, info.thisEffect.additionStr, AttackColor));
            await Time.NextFrame();
        }
        else if (info is { effectType: EffectThingType.EnemyEffect, thisEffect.buffAdditionType: BuffEffectType.Other })
        {
            Log.Info("无效BuffEffectType");
        }
    }

    /// <summary>The popup of an owned effect, to its end: a change of the attack at its place, all else in the middle.</summary>
    public Task PlayBuffTakeEffect(TakeEffectPopupInfo info)
    {
        BuffEffect effect = info.thisEffect;
        if (!HasText(effect) || effect.buffAdditionType is BuffEffectType.None or BuffEffectType.AttackMultiplierTempAddition)
            return Time.NextFrame();
        return StartRoutine(effect.buffAdditionType is BuffEffectType.AttackPowerAddition or BuffEffectType.AttackMultiplierAddition
            ? CreatePopupAtTargetPosAndPlay(info with { effectPosition = info.AttackValuePosition }, effect.additionStr, AttackColor)
            : CreatePopupAtTargetPosAndPlay(
                info with { effectPosition = Object.Position, popupDuration = 1 },
                ProcessText(effect.buffAdditionType.ValueName(), effect.additionStr), Color.White)).Completion;
    }

    private static bool ChangesAttack(TakeEffectPopupInfo info) => info.thisEffect.buffAdditionType
        is BuffEffectType.AttackPowerAddition or BuffEffectType.AttackMultiplierAddition or BuffEffectType.AttackMultiplierTempAddition;

    private static bool HasText(BuffEffect effect)
    {
        if (effect.additionStr == "")
            Log.Info("[BuffIcon]无加成内容");
        return effect.additionStr != "";
    }

    [Template(PopupAddress)]
    private static void BuildPopup(SceneObject root)
    {
        root.Add<RectNode>().Size = new Vector2(900, 80);
        root.Add<CanvasGroup>();
        root.Label("Text", Zone.Whole, Lettering.Name.At(52).Outlined(7).Centered.OnOneLine);
    }

    private IEnumerator CreatePopupAtTargetPosAndPlay(TakeEffectPopupInfo info, string text, Color color)
    {
        if (SimpleUIEffectCollection.CreatePopupAtUIPosition(Assets.Get<Template>(PopupAddress), Object, text, color) is not { } popup)
            yield break;
        popup.Position = info.effectPosition;
        try
        {
            yield return SimpleUIEffectCollection.PlayPopupAnimation(
                popup, info.popupDistance, info.popupDuration, info.popupFadeStartRatio);
        }
        finally
        {
            popup.Destroy();
        }
    }
}
