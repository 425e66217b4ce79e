namespace Game;

/// <summary>The look of an action that can be chosen.</summary>
public sealed class DungeonDropActionShow : DungeonDropChoiceShow;
