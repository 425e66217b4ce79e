using System.Text.RegularExpressions;

namespace Game;

/// <summary>Counts the random inputs that come while a scene, panel or popup is shown. New ones are found by their type.</summary>
public sealed partial class ScreenCensus
{
    private static readonly SceneName[] scenes =
        [SceneName.LoadingScene, SceneName.LoginScence, SceneName.MyRoomScene, SceneName.GameLoadScene, SceneName.DungeonRunningScene];

    /// <summary>Only a step scene or an answer of the game service shows these.</summary>
    private static readonly Type[] withoutDoor =
    [
        typeof(ErrorPanelCtrl), typeof(PurchaseResultPanelCtrl), typeof(ConsumablesTakePanelCtrl), typeof(FadePanelCtrl),
        typeof(TownModuleEntrancePanelCtrl),
    ];

    private static readonly HashSet<Type> panels = [.. typeof(ScreenCensus).Assembly.GetTypes().Where(IsPanel).Except(withoutDoor)];

    private readonly Dictionary<string, int> inputs = [];

    public static IEnumerable<string> Names => scenes.Select(scene => $"{scene}").Concat(panels.Select(panel => panel.Name));

    public IReadOnlyDictionary<string, int> Inputs => inputs;

    /// <summary>The inputs so far of that shown screen which has had the fewest.</summary>
    public int FewestOfShown() => Shown().Select(name => inputs.GetValueOrDefault(name)).DefaultIfEmpty().Min();

    public void CountInput()
    {
        foreach (string name in Shown())
            inputs[name] = inputs.GetValueOrDefault(name) + 1;
    }

    private static IEnumerable<string> Shown() => App.Current.Scenes.FindAll<Component>()
        .Where(one => panels.Contains(one.GetType()) && one.Object.GetInChildren<Visual>() != null)
        .Select(one => one.GetType().Name).Concat(scenes.Select(scene => $"{scene}").Where(IsActive)).Distinct();

    private static bool IsActive(string scene) => scene == App.Current.Scenes.Active.Name;

    private static bool IsPanel(Type type) => type is { IsSealed: true } && type.IsSubclassOf(typeof(Component))
        && (type.IsSubclassOf(typeof(BasePanel)) || type.IsSubclassOf(typeof(DialogBase)) || PanelName().IsMatch(type.Name));

    [GeneratedRegex("(Panel|Popup|Dialog|Overlay|Ticket|DetailUI)(Ctrl)?$|^(RoomSelect|OpeningStoryIntro)Controller$")]
    private static partial Regex PanelName();
}
