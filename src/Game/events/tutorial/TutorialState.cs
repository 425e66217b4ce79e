using System.Text.Json;

namespace KelmoroScript.Tutorial;

/// <summary>How far the tutorial has come, as the lasting save keeps it.</summary>
public sealed class TutorialState
{
    public const string SaveKey = "Tutorial_State";

    public int Version { get; set; } = 1;

    public Dictionary<string, TutorialPhaseState?> Phases { get; set => field = value ?? []; } = [];

    /// <summary>The name of a phase or lock in the save: "opening_battle".</summary>
    public static string KeyOf(Enum member) => JsonNamingPolicy.SnakeCaseLower.ConvertName($"{member}");

    /// <summary>A state that can't be read begins anew.</summary>
    public static TutorialState Load()
    {
        string text = CommonMapDataApi.GetString(SaveKey);
        try
        {
            TutorialState state = string.IsNullOrWhiteSpace(text) ? new() : GameJson.Read<TutorialState>(text);
            foreach (TutorialPhase phase in Enum.GetValues<TutorialPhase>())
                state.Find(phase)?.Migrate(phase);
            return state;
        }
        catch (JsonException failure)
        {
            Log.Warning($"[TutorialManager] Failed to parse tutorial state. Resetting. {failure.Message}");
            return new TutorialState();
        }
    }

    public TutorialPhaseState? Find(TutorialPhase phase) => Phases.GetValueOrDefault(KeyOf(phase));

    public void Save()
    {
        CommonMapDataApi.SetString(SaveKey, GameJson.Write(this));
        CommonMapDataApi.SaveDelay();
    }
}
