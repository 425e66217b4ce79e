namespace dungeonMain;

/// <summary>Reports the end of a run to the game service.</summary>
public sealed class SettlementService
{
    public static SettlementService Instance { get; } = new();

    /// <returns>An empty result after any failure.</returns>
    public async Task<SettleResult> SettleFinal(int gameId, CurrentGameData currentGameData, int type, int settleType, int completeStar)
    {
        ServiceReply? reply = await DungeonApi.Instance.SettleFinal(gameId, currentGameData, type, settleType, completeStar);
        return Response.Unwrap(reply, envelope => envelope.DataTo<SettleResult>()) ?? new SettleResult();
    }
}
