namespace Solvane.LocalServer.Tests;

/// <summary>When a realm has closed, its people live in the next one.</summary>
public sealed class ClosingTests : AllianceWorld
{
    private const long Next = Realms.Home + 1;

    [Fact]
    public async Task Whoever_has_stayed_until_the_end_is_moved_with_all_they_own()
    {
        await FoundAsync();
        await TakeInAsync();
        Visit(Mira, player => player.GetHome()!.AddUnits(Unit.Create(Infantry, Mira, 500)));
        (long troops, long shards) = Read(Mira, player => (player.GetHome()!.GetTotalUnitCount(), player.CurrencySet.Quantity("currency1")));
        Server.Change(store => Server.World.CloseRealm(store, Realms.Home, TimeSpan.FromHours(2)));
        Wait(minutes: 119);
        Assert.Equal((Realms.Home, false), Read(Mira, player => (player.GetRealmUid(), player.GetHome()!.Teleporting)));
        Wait(minutes: 2);

        while ((string)(await HearAsync(Mira, "event"))["events"]![^1]!["type"] != "shutdown")
            continue;
        await ReturnAsync(Mira);
        JsonData player = (await DoAsync(Mira, "/player/load"))["result"]!;
        Assert.Equal((Realms.Home, true), ((long)player["realm"], (bool)player["cities"]![0]!["teleporting"]));
        Assert.Equal(Next, (long)player["_alliance"]!["realm"]);
        Wait(minutes: 1);
        Assert.Equal((Next, Next, Alliance, troops), Read(Mira, one => (one.GetRealmUid(), one.HomeRealm, one.GetAllianceUid(), one.GetHome()!.GetTotalUnitCount())));
        Assert.Equal((shards + 1000, 1), Read(Mira, one => (one.CurrencySet.Quantity("currency1"), one.Inventory.Quantity(WelcomeGift.AfterMove))));
        Server.Change(store =>
        {
            Assert.Equal([Joel], RealmPeople.ReadAll(store, Realms.Home).Select(one => (long)one["uid"]));
            Assert.True(RealmPeople.ReadAll(store, Next).Count() > 30);
            Assert.Equal(Next, Realms.FindForNewcomers(store));
        });
        Assert.Equal(Next, Read(Joel, one => one.GetHome()!.TeleportRealm));
    }
}
