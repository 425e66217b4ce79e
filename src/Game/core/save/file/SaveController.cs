using System.Collections;

namespace Persistence.Save;

/// <summary>
/// The player's lasting progress. Changes only mark it; it is written every few seconds, when the window loses focus,
/// and when somebody forces it.
/// </summary>
public static class SaveController
{
    public const string SAVE_FILE_NAME = "save";

    private static readonly GameLocal<State> state = new(() => new State());

    /// <summary>Raised when a root has been read; not for a clear one.</summary>
    public static event Action? OnSaveLoaded
    {
        add => state.Value.OnSaveLoaded += value;
        remove => state.Value.OnSaveLoaded -= value;
    }

    public static bool IsSaveLoaded => Root is not null;

    /// <summary>Something has changed since the last write.</summary>
    public static bool IsSaveRequired => state.Value.IsSaveRequired;

    public static float GameTime => Root?.GameTime ?? 0;

    public static DateTime LastExitTime => Root?.LastExitTime ?? default;

    private static GlobalSave? Root => state.Value.Root;

    /// <param name="autoSaveDelay">Scaled seconds between two looks for a pending write; none at 0.</param>
    /// <param name="overrideTime">The clock's reading to start from; -1 for the true one.</param>
    public static void Init(float autoSaveDelay, bool clearSave = false, float overrideTime = -1)
    {
        float time = overrideTime == -1 ? Time.Now : overrideTime;
        if (clearSave)
            InitClear(time);
        else
            Load(time);
        if (state.Value.Receiver != null)
            state.Value.Receiver.Object.Destroy();
        var host = new SceneObject("[SaveFocusReceiver]");
        host.KeepAcrossScenes();
        state.Value.Receiver = host.Add<CallbackReceiver>(receiver => receiver.AutoSaveDelay = autoSaveDelay);
    }

    /// <summary>Reads the file unless that has happened; nothing is written without <see cref="Init"/> or an order.</summary>
    public static void Load(float time = 0)
    {
        if (IsSaveLoaded)
            return;
        state.Value.Root = BaseSaveWrapper.ActiveWrapper.Load(SAVE_FILE_NAME);
        state.Value.Root.Init(time);
        Log.Info("[Save Controller]: Save is loaded!");
        Guard.Run(state.Value.OnSaveLoaded);
    }

    public static void MarkAsSaveIsRequired() => state.Value.IsSaveRequired = true;

    public static void Save(bool forceSave = false) => TrySave(forceSave);

    /// <returns>True when the file is up to date. After a failure the write stays pending.</returns>
    public static bool TrySave(bool forceSave = false)
    {
        if (!forceSave && !IsSaveRequired)
            return true;
        if (Root is null)
            return false;
        try
        {
            MarkAsSaveIsRequired();
            Root.Flush(updateLastExitTime: true);
            if (!BaseSaveWrapper.ActiveWrapper.TrySave(Root, SAVE_FILE_NAME))
                return false;
        }
        catch (Exception failure)
        {
            Log.Error($"[Save Controller]: Failed to save game: {failure}");
            return false;
        }
        Log.Info("[Save Controller]: Game is saved!");
        state.Value.IsSaveRequired = false;
        return true;
    }

    public static T? GetSaveObject<T>(string uniqueName) where T : class, ISaveObject, new() =>
        GetSaveObject<T>(GlobalSave.SaveKeyHash(uniqueName));

    public static T? GetSaveObject<T>(int key) where T : class, ISaveObject, new()
    {
        if (Root is null)
            Log.Error("Save controller has not been initialized");
        return Root?.GetSaveObject<T>(key);
    }

    public static void UpdateTime(float time) => Root?.Time = time;

    /// <summary>Puts another root in place of the file.</summary>
    public static void SaveCustom(GlobalSave? root) => WriteCopy(root, SAVE_FILE_NAME);

    /// <summary>Writes the progress under another name.</summary>
    public static void PresetsSave(string fileName) => WriteCopy(Root, fileName);

    /// <summary>What the file holds now, apart from the loaded root.</summary>
    public static GlobalSave GetGlobalSave()
    {
        GlobalSave root = BaseSaveWrapper.ActiveWrapper.Load(SAVE_FILE_NAME);
        root.Init(Time.Now);
        return root;
    }

    public static void Info() => Root?.Info();

    public static void DeleteSaveFile() => BaseSaveWrapper.ActiveWrapper.Delete(SAVE_FILE_NAME);

    public static void UnloadStatic() => state.Value = new State { Receiver = state.Value.Receiver };

    private static void InitClear(float time)
    {
        state.Value.Root = new GlobalSave();
        state.Value.Root.Init(time);
        Log.Info("[Save Controller]: Created clear save!");
    }

    private static void WriteCopy(GlobalSave? root, string fileName)
    {
        if (root is null)
            return;
        root.Flush(updateLastExitTime: false);
        BaseSaveWrapper.ActiveWrapper.TrySave(root, fileName);
    }

    private sealed class State
    {
        public GlobalSave? Root;
        public bool IsSaveRequired;
        public Action? OnSaveLoaded;
        public CallbackReceiver? Receiver;
    }

    private sealed class CallbackReceiver : Component
    {
        public float AutoSaveDelay;

        protected override void OnEnabled()
        {
            App.Current.FocusLost += SavePending;
            if (AutoSaveDelay > 0)
                StartRoutine(AutoSaveCoroutine());
        }

        protected override void OnDisabled() => App.Current.FocusLost -= SavePending;

        private void SavePending() => Save();

        private IEnumerator AutoSaveCoroutine()
        {
            while (true)
            {
                yield return Wait.Seconds(AutoSaveDelay);
                Save();
            }
        }
    }
}
