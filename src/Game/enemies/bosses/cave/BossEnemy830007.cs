namespace Game;

/// <summary>遗忘看门人: plain. No land names it as its guardian.</summary>
public sealed class BossEnemy830007 : GuardianScript;
