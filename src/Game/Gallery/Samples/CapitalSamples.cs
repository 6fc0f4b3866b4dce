/*
 * Fills the windows about contested places with a capital and a missile silo that exist only in
 * memory. Each window type gets a callback, and the callback builds its place anew through
 * MakeCapital or MakeSilo when it runs. Both pass the place to Fight, which enters two alliances
 * with their points. The capital's lock time, set against the server's clock, is what differs
 * between the contested, secured and controlled windows.
 */
namespace Solvane.Game.Gallery;

/// <summary>The windows about what the alliances of a region fight for.</summary>
internal sealed class CapitalSamples : WindowSamples
{
    private const int Hour = CommonTimeUtils.SecondsPerHour;

    public CapitalSamples()
    {
        Add<RankingsPanel>((window, player) => window.Init(player.GetRealmUid(), RealmTopListType.PlayerPower));
        Add<WonderContestedPanel>((window, player) => window.Init(MakeCapital(player, lockTime: 0), FindGrid(player)));
        // The lock still runs for five hours here, while the controlled window below gets one that
        // ran out 50 hours ago.
        Add<WonderSecuredPanel>((window, player) => window.Init(player.GetRealmUid(), MakeCapital(player, Now + (5 * Hour))));
        Add<WonderControlledPanel>((window, player) => window.Init(MakeCapital(player, Now - (50 * Hour)), FindGrid(player)));
        Add<WonderStateInfoPanel>((window, _) => window.Init(CapitalCityStatusType.Contested));
        Add<WonderTitleApplicationPanel>((window, player) => window.Init(player));
        Add<TitleDetailsPanel>((window, _) => window.HandleContents((Title)MoldManager.Get()!.GetMold<TitleMold>("realm_buff_resources")!));
        Add<SiloLeaderboardPanel>((window, player) => window.Init(MakeSilo(player)));
    }

    private static long Now => TimerManager.GetServerTimeSeconds();

    private static Location MakeCapital(Player player, long lockTime)
    {
        // The capital stands in the player's own region, on tile 233, 278; FindGrid names the same
        // tile, so the two must change together.
        Location capital = Location.Create(SharedRealmDefines.CapitalLandmarkSubtype!)!;
        (capital.Realm, capital.X, capital.Y, capital.LockTime) = (player.GetRealmUid(), 233, 278, lockTime);
        Fight(capital, player);
        return capital;
    }

    private static WorldMapSilo MakeSilo(Player player)
    {
        Location silo = Location.Create(SharedWonderUtils.MissileSiloSubtype)!;
        (silo.Realm, silo.X, silo.Y) = (player.GetRealmUid(), 113, 488);
        Fight(silo, player);
        return new WorldMapSilo(silo, player.GetRealmUid());
    }

    private static void Fight(Location place, Player player)
    {
        // The player must belong to an alliance, since its name and tag are read here. With 5400
        // points against 2100 for the rival below, the player's side leads.
        place.allianceControl.Add(Describe(player.GetAllianceUid(), player.NetworkAlliance!.Name, player.NetworkAlliance.Tag, 5400));
        place.allianceControl.Add(Describe(-2, "Iron Lanterns", "IRL", 2100));
    }

    private static AllianceControl Describe(long uid, string name, string tag, int points) => new("alliance_control", "alliance_control")
    {
        Alliance = uid, networkAllianceName = name, networkAllianceTag = tag, Points = points,
    };

    private static RealmGridData FindGrid(Player player)
    {
        RealmVectorStruct grid = SharedRealmDefines.GetGrid(233, 278);
        return new RealmGridData(player.GetRealmUid(), grid.x, grid.y, Now);
    }
}
