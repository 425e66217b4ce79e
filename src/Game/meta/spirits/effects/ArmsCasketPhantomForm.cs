namespace Game;

/// <summary>工具箱蟹</summary>
public sealed class ArmsCasketPhantomForm() : ToolSpirit(itemOid: 210022);
