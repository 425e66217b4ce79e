namespace Awaited;

// TODO: this file goes when the loaders and the panels are there.
internal sealed class PlayerMoveController : GameManagerBase<PlayerMoveController> { public void resetlineIndex() { } }
internal sealed class PlayerMotionController : GameManagerBase<PlayerMotionController> { public void RecoverToNormalMove() { } }
