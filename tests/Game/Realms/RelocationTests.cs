/*
 * Checks what the relocation window warns of or refuses before a city moves to another region, and
 * in two cases what the teleport window says about a move within the region. A test sets the home
 * region to 1, prepares inventory, realms, marches or alliance, calls Init with the target and
 * then shows the window. Losses are read from the first step, while refusals appear in a
 * notification box after a click. Each case has its own game, which Dispose ends.
 */
namespace Solvane.Game.Tests.Realms;

public sealed class RelocationTests : IDisposable
{
    private readonly TestGame game = NewCity.Open();

    public void Dispose() => game.Dispose();

    [Fact]
    public void Newcomers_hear_that_they_have_to_heal_their_wounded_before_they_can_move()
    {
        game.Player.realmUID.SetUniqueId(1);
        game.Player.Inventory.AddItem("city_relocate_newbie", 1, ignoreMax: true);
        // The wounded are units placed in the medical bay; 26 of them are enough to be refused.
        game.Home().GetStructureByBuildingSubtype("medicalbay")!.AddUnit(Unit.Create("tier_1_light_infantry", game.Player.UniqueId, 26)!);
        UIController.Window<RelocatePanel>()!.Init(2, new RealmVector(3, 4));
        game.Show<RelocatePanel>();
        // The order matters, as these are the steps of the window: agree, tick the box, then
        // relocate. The refusal is expected after the last click.
        foreach (string button in new[] { "firstAgreeButton", "checkbox", "relocationButton" })
            game.Click(button);
        game.Run(0.5f);
        Assert.StartsWith("Too many wounded", game.Text("NotificationBox/messageText"), StringComparison.Ordinal);
    }

    /// <summary>
    /// Region 2 is on the list of allowed targets of the home region and region 3 is not. The
    /// player holds the relocation items in both rows, so the target alone decides whether the
    /// newcomer's way is the one left.
    /// </summary>
    [Theory]
    [InlineData(2, false)]
    [InlineData(3, true)]
    public void Whoever_can_go_only_as_a_newcomer_hears_what_becomes_of_the_city_and_of_other_transfers(long region, bool isWarned)
    {
        var realms = new RealmController();
        game.Session.Realms = realms;
        var own = new Realm("realm", "generic") { UniqueId = 1 };
        own.relocateAllowed.Add(new RelocateRealm("relocate_realm", "") { Realm = 2 });
        realms.GetRealmCache(1, autoRequestRealm: false).SetRealm(own);
        game.Player.realmUID.SetUniqueId(1);
        // One of each item is added, and the warning is expected to count 1 ordinary transfer as
        // lost.
        foreach (string item in Item.RelocateItems)
            game.Player.Inventory.AddItem(item, 1, ignoreMax: true);
        UIController.Window<RelocatePanel>()!.Init(region, new RealmVector(3, 4));
        game.Show<RelocatePanel>();
        Assert.Equal(isWarned, game.Text("losses").Contains("badly damaged", StringComparison.Ordinal));
        Assert.Equal(isWarned, game.Text("losses").Contains("ordinary region transfers are lost with it: 1", StringComparison.Ordinal));
    }

    /// <summary>
    /// A region counts as empty when its realm has no top player; a named one is enough to drop the
    /// warning.
    /// </summary>
    [Theory]
    [InlineData(null, true)]
    [InlineData("Lana", false)]
    public void Whoever_moves_to_a_region_without_people_hears_that_they_will_be_alone(string? strongest, bool isWarned)
    {
        var realms = new RealmController();
        game.Session.Realms = realms;
        game.Player.realmUID.SetUniqueId(1);
        realms.GetRealmCache(2, autoRequestRealm: false).SetRealm(
            new Realm("realm", "generic") { UniqueId = 2, TopPlayerMold = strongest == null ? null : new PlayerMold { name = strongest } });
        UIController.Window<RelocatePanel>()!.Init(2, new RealmVector(3, 4));
        game.Show<RelocatePanel>();
        Assert.Equal(isWarned, game.Text("losses").Contains("Nobody lives there yet", StringComparison.Ordinal));
    }

    [Fact]
    public void Whoever_has_no_transfer_reads_so_at_the_first_step()
    {
        game.Player.realmUID.SetUniqueId(1);
        // Takes away any newcomer's transfer the new city may hold, as it would otherwise allow
        // the move and bring its own text.
        game.Player.Inventory.TakeAllItems("city_relocate_newbie");
        UIController.Window<RelocatePanel>()!.Init(2, new RealmVector(3, 4));
        game.Show<RelocatePanel>();
        Assert.Contains("You need a region transfer for this.", game.Text("losses"), StringComparison.Ordinal);
        Assert.DoesNotContain("newcomer’s transfer your city arrives", game.Text("losses"), StringComparison.Ordinal);
    }

    [Fact]
    public void Whoever_lives_on_a_landmark_hears_that_a_move_gives_it_up()
    {
        game.Player.realmUID.SetUniqueId(1);
        game.Home().Capturable = "brenholt";
        game.Player.Title = (Title)MoldManager.Get()!.FindMold<TitleMold>("realm_buff_speed")!;
        game.Player.Inventory.AddItem("city_teleport", 1, ignoreMax: true);
        UIController.Window<RelocatePanel>()!.Init(2, new RealmVector(3, 4));
        game.Show<RelocatePanel>();
        // The sentence about the title comes first and the one about the landmark follows, so
        // StartsWith checks their order as well.
        string given = "You give up Brenholt and your bonus there: ";
        Assert.StartsWith("Your title stays behind. " + given, game.Text("losses"), StringComparison.Ordinal);
        // The title is cleared before the event, so the open window finds none when it reads
        // again. The landmark's sentence then moves to the front without the window being
        // reopened.
        game.Player.Title = null;
        SharedPlayerUtils.Raise(hub => hub.InvokeTitleEvent(new TitleEventArgs(TitleEventType.Revoked)));
        game.Run(0.1f);
        Assert.StartsWith(given, game.Text("losses"), StringComparison.Ordinal);

        ActivityManager.Close(false);
        // A teleport within region 1 gives up the landmark too, but says so in the question after
        // the button is pressed.
        UIController.Window<TeleportPanel>()!.Init(new RealmVector(3, 4), 1);
        game.Show<TeleportPanel>();
        game.Click("useButton");
        game.Run(0.5f);
        Assert.StartsWith(given, game.Text("NotificationBox/messageText"), StringComparison.Ordinal);
    }

    /// <summary>A move within the region calls back only those who have left from the home.</summary>
    [Theory]
    [InlineData(0, true)]
    [InlineData(9, false)]
    public void Whoever_sends_resources_to_an_ally_hears_that_a_move_costs_the_tax(int distance, bool leftFromHome)
    {
        const string lost = "the trade tax is not paid back.";
        City home = game.Home();
        game.Player.realmUID.SetUniqueId(1);
        game.Player.Inventory.AddItem("city_teleport", 1, ignoreMax: true);
        // The start decides whether the march left from home: distance 0 puts it on the home's own
        // tile, 9 puts it nine tiles to the side.
        game.Player.marches.Add((March)new MarchMold
        {
            intent = (int)MarchIntent.Delivery, stage = (int)MarchStage.Marching, start_x = home.X + distance, start_y = home.Y,
        });
        UIController.Window<RelocatePanel>()!.Init(2, new RealmVector(3, 4));
        game.Show<RelocatePanel>();
        // Leaving the region costs the tax in both rows, wherever the march began; the teleport
        // below depends on the start.
        Assert.Contains(lost, game.Text("losses"), StringComparison.Ordinal);

        ActivityManager.Close(false);
        UIController.Window<TeleportPanel>()!.Init(new RealmVector(3, 4), 1);
        game.Show<TeleportPanel>();
        game.Click("useButton");
        game.Run(0.5f);
        Assert.Equal(leftFromHome, game.Text("NotificationBox/messageText").Contains(lost, StringComparison.Ordinal));
    }

    /// <summary>The alliance would vanish with its last member.</summary>
    [Theory]
    [InlineData(1, false)]
    [InlineData(2, true)]
    public void Whoever_has_to_stay_for_a_silo_hears_it_before_choosing_anything(int members, bool canMove)
    {
        game.Session.Realms = new RealmController();
        game.Player.realmUID.SetUniqueId(1);
        game.JoinAlliance(5, "leader");
        // The member list is replaced after joining, since the alliance's container is expected to
        // exist by then. For 1 member the range is empty and the player is alone; for 2 it adds
        // uid 7.
        SharedAllianceUtils.GetAllianceContainer(5)!.SetMembers(
            [game.Player, .. Enumerable.Range(7, members - 1).Select(uid => (Player)new PlayerMold { uid = uid })]);
        var silo = (Location)game.Session.Read<LocationMold>(
            """{ "subtype": "missile_silo", "uid": 9, "x": 20, "y": 20, "alliance_control": [{ "alliance": 5, "points": 1 }] }""");
        // Alliance 5 controls this silo, which is what holds its last member back.
        SecurableController.Get()!.GetSilos().Add(new WorldMapSilo(silo, 1));
        UIController.Window<RelocatePanel>()!.Init(2, new RealmVector(3, 4));
        game.Show<RelocatePanel>();
        game.Click("firstAgreeButton");
        game.Run(0.5f);
        // Both are compared at once: either the next step with its checkbox opens, or the
        // notification box does, but not both.
        Assert.Equal((canMove, !canMove), (game.IsShown("checkbox"), game.IsShown("NotificationBox")));
    }
}
