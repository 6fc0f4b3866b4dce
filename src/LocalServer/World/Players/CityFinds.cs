namespace Solvane.LocalServer.World;

/// <summary>Leaves something in the city every day, for the player to find and pick up.</summary>
internal static class CityFinds
{
    private const string Finds = "city_finds";
    private const string Day = "day";
    private const string Kind = "city_find";
    private const string RichKind = "rich_city_find";
    private const int Places = 3;

    /// <summary>From this level of the headquarters on. Newcomers are led through the city.</summary>
    private const int FirstLevel = 3;

    /// <summary>
    /// With the first sign-in of a day. What still lies there from the day before stays, and takes the place of something new.
    /// </summary>
    public static void Scatter(StoreChange store, Player player)
    {
        long today = CommonTimeUtils.GetMidnightYesterday();
        if (player.GetHome() is not { } home || player.GetHomeLevel() < FirstLevel
            || store.Documents.Read(Finds, player.UniqueId)?[Day].GetLong(warn: false) == today)
            return;
        store.Documents.Write(Finds, player.UniqueId, new JsonData { [Day] = today });
        home.resourceRewards.RemoveAll(reward => !reward.Active);
        while (home.resourceRewards.Count < Places && MoldManager.Get()?.CloneMold<ResourceRewardMold>(GetKind()) is { } find)
            home.resourceRewards.Add(new ResourceReward(find) { Active = true });

        // With the player's bonus, some of them hold more.
        string GetKind() => Luck.Has(player.GetStatValue("resource_reward_modifier")) ? RichKind : Kind;
    }
}
