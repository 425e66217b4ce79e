/*
 * Maps locations and room types to grounds and passes a change of ground to the background
 * manager. InfiniteBackground reads GetBackgrounds to find the address for a type, while
 * GetInitialRoomBackgroundType picks the type a room begins with.
 */
namespace Game;

/// <summary>Which ground a room stands on.</summary>
public sealed partial class BattleEffectController
{
    /// <summary>
    /// Types without an entry, such as Enemy_Normal, make InfiniteBackground fall back to its
    /// default address.
    /// </summary>
    private static readonly (BackgroundType Type, string Name)[] grounds =
    [
        (BackgroundType.Event_Start, "Start"),
        (BackgroundType.Event_Final, "Final"),
        (BackgroundType.Special_Adjust, "Adjust"),
        (BackgroundType.Special_Heal, "Heal"),
        (BackgroundType.Special_Trade, "Trade"),
    ];

    /// <summary>
    /// Shadow with Event_Start gives "BG_Shadow_Start"; a location outside the enum gives an empty
    /// sequence.
    /// </summary>
    public static IEnumerable<BackgroundEntity> GetBackgrounds(EnemyLocation location) =>
        Enum.IsDefined(location) ? grounds.Select(ground => new BackgroundEntity(ground.Type, $"BG_{location}_{ground.Name}")) : [];

    public static bool TryGetSpecialRoomBackgroundType(RoomType roomType, out BackgroundType backgroundType)
    {
        backgroundType = roomType switch
        {
            RoomType.TRADE => BackgroundType.Special_Trade,
            RoomType.WORKSHOP => BackgroundType.Special_Adjust,
            RoomType.SPRING => BackgroundType.Special_Heal,
            _ => BackgroundType.None,
        };
        return backgroundType != BackgroundType.None;
    }

    public static BackgroundType GetInitialRoomBackgroundType(RoomType roomType) =>
        TryGetSpecialRoomBackgroundType(roomType, out BackgroundType special) ? special : BackgroundType.Event_Start;

    public Task GoToGroundAsync(BackgroundType groundType)
    {
        // The field is read directly, so no controller is created merely to be stopped.
        if (cameraImpactController != null)
            cameraImpactController.StopAllImpacts();
        return backgroundManager != null ? backgroundManager.ShowBackgroundAsync(groundType) : Task.CompletedTask;
    }
}
