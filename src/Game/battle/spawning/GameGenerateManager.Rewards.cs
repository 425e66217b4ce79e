/*
 * Creates the rewards of a finished room and the panel for selecting the next one. SpawnReward and
 * SpawnMark go through CreateReward, which hangs the object under the scene's RewardRoot or places
 * it freely when there is none. SpawnEndLandHeal insists on that root and swaps the click
 * behaviour of the ordinary heal. Failures are logged and give null, so callers must check the
 * result.
 */
namespace Game;

/// <summary>What a finished room leaves behind.</summary>
public sealed partial class GameGenerateManager
{
    public const string RewardRootName = "RewardRoot";

    private static Vector3 InFrontOfGround => new(0, 0, -1);

    /// <param name="position">Used only when the scene has no root for rewards.</param>
    public SceneObject? SpawnReward(
        DropType type, Vector3? position = null, BuffType buffType = default, bool isFirst = false, int rewardIndex = 0)
    {
        string complaint = $"Reward prefab not loaded for {type}, 请先调用 LoadRewardPrefabs()";
        if (CreateReward(RewardAddressOf(type), complaint, position) is not { } reward)
            return null;
        if (reward.Get<RewardItemClickCtrl>() is { } tap)
            tap.Init(type, buffType, isFirst, rewardIndex);
        // A reward without a parent was placed freely, so there is no root to pass on.
        if (reward.Parent != null && RewardManager.InstanceOrNull is { } rewards)
            rewards.SetRewardRoot(reward.Parent);
        return reward;
    }

    public SceneObject? SpawnEndLandHeal()
    {
        // The root is looked up before anything is created, so a scene without one gets no stray
        // heal.
        if (App.Current.Scenes.Find(RewardRootName) is not { } root)
        {
            Log.Error("RewardRoot not found; cannot spawn end-land heal.");
            return null;
        }
        const string Complaint = "Reward prefab not loaded for HEAL; cannot spawn end-land heal.";
        if (TryCreate(RewardAddressOf(DropType.HEAL), Complaint, root) is not { } heal)
            return null;
        // The heal shares its template with the ordinary reward, so that reward's click handler
        // has to go before the end-land one takes over.
        if (heal.Get<RewardItemClickCtrl>() is { } tap)
            tap.Destroy();
        heal.Add<EndLandHealClickCtrl>();
        heal.LocalPosition = InFrontOfGround;
        return heal;
    }

    /// <summary>The mark reward, dropped somewhere around the other rewards.</summary>
    public SceneObject? SpawnMark()
    {
        if (CreateReward(MarkRewardAddress, $"Failed to load mark reward prefab: {MarkRewardAddress}", position: null) is not { } reward)
            return null;
        // The offset is relative to the root. Without a root, the mark stays where CreateReward
        // put it, at (0, 0, -1).
        if (reward.Parent != null && BattleEffectController.InstanceOrNull is { } presenter)
            reward.LocalPosition = AroundTheRewards(presenter);
        if (reward.Get<RewardItemClickCtrl>() is { } tap)
            tap.InitMarkReward();
        return reward;
    }

    /// <summary>
    /// Completes at once, since the lookup is synchronous; a missing template is logged and does
    /// not fail the task.
    /// </summary>
    public Task PreloadRoomSelectPrefabAsync()
    {
        if (Assets.Get<Template>(RoomSelectAddress) is null)
            Log.Error($"Failed to preload room select prefab: {RoomSelectAddress}");
        return Task.CompletedTask;
    }

    public SceneObject? SpawnRoomSelect()
    {
        SceneObject? panel = TryCreate(RoomSelectAddress, $"Failed to load room select prefab: {RoomSelectAddress}");
        // The slots are set up only if the panel carries the controller; otherwise the panel is
        // returned as it was built.
        if (panel != null && panel.Get<RoomSelectController>() is { } cards)
            cards.InitializeSlots();
        return panel;
    }

    /// <summary>
    /// X and Y are rolled separately, each within its own limits but with the same radius, while Z
    /// stays -1.
    /// </summary>
    private static Vector3 AroundTheRewards(BattleEffectController presenter)
    {
        return InFrontOfGround with
        {
            X = Offset(presenter.spawnRewardPosXOffsetMin, presenter.spawnRewardPosXOffsetMax),
            Y = Offset(presenter.spawnRewardPosYOffsetMin, presenter.spawnRewardPosYOffsetMax),
        };

        float Offset(float min, float max) =>
            SimpleTransformConverter.GetRandomOffsetWithHole(min, max, presenter.spawnRewardPosOffsetRadius, 0);
    }

    private SceneObject? CreateReward(string address, string complaint, Vector3? position)
    {
        SceneObject? root = App.Current.Scenes.Find(RewardRootName);
        SceneObject? reward = TryCreate(address, complaint, root);
        // A failed creation has already logged its complaint, so the missing root is reported only
        // for a reward that exists. The given position is ignored when there is a root.
        if (reward != null && root == null)
        {
            Log.Error("没有找到RewardRoot");
            reward.Position = position ?? InFrontOfGround;
        }
        return reward;
    }

    /// <summary>Empty for the drops that have no object.</summary>
    private static string RewardAddressOf(DropType type) => type switch
    {
        DropType.BUFF => "RewardBuff",
        DropType.PRAYER_BUFF => "RewardPrayerBuff",
        DropType.GOLD => "RewardGold",
        DropType.CRYSTAL => "RewardCrystal",
        DropType.MARK_ADJUST => "RewardMarkAdjust",
        DropType.HEAL => "RewardHeal",
        DropType.MATERIAL => "RewardMaterial",
        _ => "",
    };
}
