namespace Game;

/// <summary>磁石陀螺</summary>
public sealed class StarIronPhantomForm() : ToolSpirit(itemOid: 210021);
