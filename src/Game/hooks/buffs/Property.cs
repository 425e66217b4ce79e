namespace BuffSystem;

/// <summary>A bonus on one of the player's values.</summary>
public record struct Property(CharacterStatus name, float value);
