namespace Game;

/// <summary>One link that can be broken. Its id is the oid of the follower who lends it.</summary>
public sealed record LinkOptionData(int linkId, string displayName);
