namespace Awaited;

// TODO: this file goes when the loaders and the panels are there.
internal static class UiPresentTool { public static Task showSystemToast(string text, float second, float awaitSecond) => Task.CompletedTask; }
internal sealed class GlobalUIManager { public static GlobalUIManager Instance => new(); public void ReleasePanelWrapper(string name) { } public void ReleasePanelPrefab(string name) { } }
internal enum SceneName { MyRoomScene, ForestContentScene, BossScene }
internal sealed class PlayerMoveController : GameManagerBase<PlayerMoveController> { public void resetlineIndex() { } }
internal sealed class PlayerMotionController : GameManagerBase<PlayerMotionController> { public void RecoverToNormalMove() { } }
