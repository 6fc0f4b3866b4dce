namespace Solvane.GameModel.Notifications;

/// <content>What marches earn, alone or with those who joined them, and what stands where they go.</content>
public sealed partial class MarchNotificationProcessor
{
    /// <summary>
    /// Counts points for challenges. Those who joined a rally have a share each; its leader counts all, or what is left where the
    /// configuration says so.
    /// </summary>
    private static void SplitChallengeContributionPoints(
        Player player, March? march, ChallengePoint point, long points, RaceMold? race = null, string? multiplier = null)
    {
        if (march == null)
            LogUtils.LogError("Unable to split for null march");
        int shares = march?.Intent == MarchIntent.Rally ? march.GetShareCount() : 1;
        long share = points / shares;
        if (shares > 1 && share > 0)
            march!.PointsOfAllies.Add(new RallyPoints(point, share, race, multiplier));
        if (march?.Intent == MarchIntent.Rally && SharedMarchDefines.SplitChallengeContrib)
        {
            points -= share * (shares - 1);
            if (!string.IsNullOrEmpty(multiplier))
                points *= SharedPlayerUtils.GetRealmWarMultiplier(multiplier);
            multiplier = null;
        }

        player.AddChallengePoints(point, points, race, realmWarMultiplierConfig: multiplier);
    }

    private static void HandleRewardSplitGranting(Player player, Reward reward, March march, RewardSource source)
    {
        if (SharedMarchDefines.SplitRallyRewards)
            reward = SharedRewardUtils.Divide(reward, march.GetShareCount(), returnRemainder: march.owner == player);
        Grant(player, reward, source);
    }

    private static void Grant(Player player, Reward? reward, RewardSource source, int quantity = 1)
    {
        if (reward != null && quantity > 0)
            player.Controller!.GrantReward(reward, source, quantity);
    }

    private static LocationMold? GetLocationDocument(string? subtype)
    {
        LocationMold? location = MoldManager.Get()?.GetMold<LocationMold>(subtype);
        if (location == null)
            LogUtils.LogError("There is no template for the location: " + subtype);
        return location;
    }

    /// <summary>What the player pays for what the march did there, as far as it can be paid.</summary>
    private static void TakeCosts(Player player, LocationMold? location) => SharedUpgradeUtils.TakeCostsUntilEmpty(
        location?.costs, player, ActionType.Default, ActionLocation.March, player, totalCosts: null);

    private static RealmCache? GetRealmCache(Player player) =>
        RealmCache.Get(player.GetRealmUid());

    private static Location? GetLocationFromCache(Player player, int x, int y) =>
        GetRealmCache(player)?.GetGridDataFromTile(x, y)?.GetLocationAt(x, y);

    private static LocationMold? GetLandmarkAt(Player player, MarchNotification report) => SharedLandmarkUtils.GetClientLandmarkAt(
        SharedRealmUtils.GetRealmSubtype(player.GetRealmUid()), report.destinationX, report.destinationY);

    /// <summary>What stood there is gone.</summary>
    private static void DespawnLocation(Player player, int x, int y)
    {
        if (GetRealmCache(player)?.GetGridDataFromTile(x, y)?.RemoveLocationByPosition(x, y) is { } location)
            CorePlayerEvents.FireWorldMapEvent(new WorldMapEventArgs(WorldMapEventType.RemoveLocation, location));
    }

    /// <summary>The same for what the player alone sees; false when there was nothing of that kind.</summary>
    private static bool DespawnPrivateLocation(Player player, int x, int y)
    {
        if (player.GetPrivateLocation(x, y) is not { } found)
            return false;
        player.privateLocations!.Remove(found);
        CorePlayerEvents.FireWorldMapEvent(new WorldMapEventArgs(WorldMapEventType.RemoveLocation, found.GetLocation()));
        return true;
    }

    private static int ToInt(long number) => (int)Math.Min(number, int.MaxValue);
}
