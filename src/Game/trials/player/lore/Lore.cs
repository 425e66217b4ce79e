namespace Game;

/// <summary>What a player has understood a blessing, an item or a deed to do.</summary>
public delegate Reckoning Lore(Reckoning reckoning);
