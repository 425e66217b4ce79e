namespace Game;

/// <summary>A player as the account service knows them. The saved run is named after the union id.</summary>
public sealed record Account(string unionId, string openId, string name, AccessToken? accessToken = null);
