/*
 * Opens the windows about outposts and regions with tiles near the player's home, the player's own
 * outpost, and a closing region made in memory. Beside gives the tile, Outpost finds the structure
 * and MakeClosingRegion builds the region, each called when a window is filled. The blackout
 * reward is the exception, because it writes to the player.
 */
namespace Solvane.Game.Gallery;

/// <summary>The windows about outposts, regions and moving between them.</summary>
internal sealed class RealmSamples : WindowSamples
{
    public RealmSamples()
    {
        Add<ReturningMovingPlayer>((window, _) => window.Init(ReturningMovingPlayer.PlacementType.Returning));
        Add<TeleportPanel>((window, player) => window.Init(Beside(player), player.GetRealmUid()));
        // The region to move to is taken as the one numbered after the player's own.
        Add<RelocatePanel>((window, player) => window.Init(player.GetRealmUid() + 1, Beside(player)));
        Add<BuildOutpostPanel>((window, player) => window.Init(player.GetRealmUid(), Beside(player), location: null));
        Add<UpgradeOutpost>((window, player) => window.SetOutpost(Outpost(player)));
        Add<DemolishOutpostPanel>((window, player) => window.SetOutpost(Outpost(player)));
        Add<OutpostTroopPanel>((window, player) => window.SetOutpost(Outpost(player)));
        Add<ViewOutpost>((window, player) => window.SetRealmCity(new RealmCity(Outpost(player).City!, player)));
        Add<RegionClosurePanel>((window, _) => window.Init(MakeClosingRegion()));
        Add<RegionTransferInfoPanel>((window, _) => window.Init(MakeClosingRegion()));
        // The window is given only the player and a region id, so rank and reward are put on the
        // player before Init runs.
        Add<BlackoutEventRewardPanel>((window, player) =>
        {
            (player.ShutdownAllianceRank, player.LastAdminReward) = (7, new Reward("reward", "blackout"));
            player.LastAdminReward.currencies.Add(new Currency("currency", "currency1") { Quantity = 5000 });
            window.Init(player, player.GetRealmUid() + 1);
        });
    }

    /// <summary>
    /// Twelve tiles along the same row as the home.
    /// </summary>
    private static RealmVector Beside(Player player) => new(Home(player).X + 12, Home(player).Y);

    /// <summary>
    /// The player must own an outpost, as the result of the search is used at once.
    /// </summary>
    private static Structure Outpost(Player player) => player.cities.Find(city => city.IsOutpost())!.GetOutpostStructure()!;

    private static Realm MakeClosingRegion()
    {
        // The shutdown lies nine days ahead, or 777,600 seconds, counted from the server's time at
        // each call.
        var region = new Realm("realm", RealmMold.DefaultRealmMold)
        {
            Name = "Ashen Reach", Shutdown = true, ShutdownTime = TimerManager.GetServerTimeSeconds() + (9 * 24 * 3600),
        };
        region.relocateAllowed.Add(new RelocateRealm("relocate_realm", "") { Realm = 3, Name = "Ostrand" });
        return region;
    }
}
