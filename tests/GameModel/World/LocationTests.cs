/*
 * Checks what a place on the world map answers about control, missiles, holdings and ground, and
 * how realm wars are scored. A test opens a session, places or reads its data as JSON, acts on the
 * model and compares the result, moving time with Wait where a cooldown matters. Records and
 * private locations are checked for staying in step with the data they come from.
 */
namespace Solvane.GameModel.Tests;

public class LocationTests
{
    [Fact]
    public void The_alliance_with_the_most_points_leads_and_of_equals_the_first()
    {
        using TestSession game = SmallWorld.Open();
        Location silo = game.Place("""
            { "subtype": "missile_silo", "activates": 2, "alliance_control": [
              { "alliance": 4, "points": 10 }, { "alliance": 5, "points": 30 }, { "alliance": 6, "points": 30 }] }
            """, 20, 20);
        var shown = new WorldMapSilo(silo, SmallWorld.RealmUid);
        // 5 and 6 tie at 30, so the earlier entry leads and the silo counts as contested; alliance
        // 9 has no entry and gets 0.
        Assert.Equal((5, 30, 0, true, false), (
            shown.GetLeadingAllianceUid(), shown.GetAlliancePoints(6),
            shown.GetAlliancePoints(9), shown.IsContested(), shown.CanLaunchNuke()));

        (silo.ExpireTime, silo.LastActivateTime, silo.ActivateCooldown) = (game.Now + 100, game.Now, 50);
        // The cooldown of 50 runs from the last activation: launching is refused at 0, allowed at
        // exactly 50 and refused again at 100, when the silo expires.
        Assert.False(shown.CanLaunchNuke());
        game.Wait(50);
        Assert.True(shown.CanLaunchNuke());
        game.Wait(50);
        Assert.False(shown.CanLaunchNuke());
    }

    /// <summary>
    /// Two fifths of 10 are 4; of 1 they are 0.4, yet one trooper survives, and an empty stack
    /// stays at 0.
    /// </summary>
    [Theory]
    [InlineData(10, 4)]
    [InlineData(1, 1)]
    [InlineData(0, 0)]
    public void A_missile_leaves_two_in_five(long before, long after)
    {
        using TestSession game = SmallWorld.Open();
        Location camp = game.Place("""{ "subtype": "camp" }""", 20, 20);
        camp.units.Add(Unit.Create("trooper", 0, before)!);

        camp.Nuke();

        Assert.Equal(after, camp.units[0].Quantity);
    }

    [Fact]
    public void What_a_location_holds_is_its_own_and_nothing_can_be_put_where_nothing_is()
    {
        using TestSession game = SmallWorld.Open();
        Location empty = game.Place("""{ "subtype": "camp" }""", 20, 20);

        // The camp was placed without currencies, so this Add has no effect and raises no error.
        empty.CurrencySet.Add("currency4", 5, RewardSource.Admin);

        Assert.Equal(0, empty.CurrencySet.Quantity("currency4"));
    }

    /// <summary>Alliance 4 is known to both; 5 stands in the grid, 6 is unknown there.</summary>
    [Fact]
    public void A_landmarks_record_follows_its_grid()
    {
        using TestSession game = SmallWorld.Open();
        game.Grid().SetPlayers(
            [(Player)game.Read<PlayerMold>("""{ "uid": 20, "_alliance": { "uid": 5, "name": "Ravens", "tag": "RVN" } }""")]);
        Location shown = game.Place("""
            { "subtype": "spire", "alliance_control": [
              { "alliance": 4, "points": 9 }, { "alliance": 5, "points": 3 }, { "alliance": 6, "points": 1 }] }
            """, 20, 20);
        var record = (Location)game.Read<LocationMold>("""
            { "subtype": "spire", "alliance_control": [{ "alliance": 8, "points": 2 }, { "alliance": 4, "points": 1 }] }
            """);

        // The record keeps its own order and its entry for 8, takes over 9 points for 4, and gains
        // 5 with the grid's name; 6 is left out because the grid doesn't know it.
        SharedWonderUtils.MergeAllianceControl(SmallWorld.RealmUid, shown, record);

        Assert.Equal(
            [(8, 2, null), (4, 9, null), (5, 3, "Ravens")],
            record.allianceControl.Select(
                one => (one.Alliance, one.Points, one.networkAllianceName is { Length: > 0 } name ? name : null)));

        // The fight is over: 5 has won, and nobody else is left.
        shown.allianceControl.RemoveAll(one => one.Alliance != 5);
        // Unlike the merge, which kept 8, this also drops entries the shown location no longer
        // has, so 8 and 4 go.
        SharedWonderUtils.FollowAllianceControl(SmallWorld.RealmUid, shown, record);
        Assert.Equal([5], record.allianceControl.Select(one => one.Alliance));
    }

    [Fact]
    public void A_location_for_one_player_is_made_once_and_holds_what_that_player_is_told()
    {
        using TestSession game = SmallWorld.Open();
        var own = (PrivateLocation)game.Read<PrivateLocationMold>("""
            { "target_subtype": "beast", "x": 5, "y": 6, "monster_health": 70, "currencies": [{ "subtype": "currency4", "quantity": 9 }] }
            """);
        Location shown = own.GetLocation()!;

        // Added after the location was made, and still counted there: 9 + 1 = 10, so a snapshot
        // taken by GetLocation would fail here.
        own.currencies[0].Add(1);

        Assert.Same(shown, own.GetLocation());
        Assert.Equal((5, 6, SmallWorld.RealmUid, 70), (shown.X, shown.Y, shown.Realm, shown.GetMaxMonsterHealth()));
        Assert.Equal((3, 10), (shown.Level, shown.CurrencySet.Quantity("currency4")));
    }

    /// <summary>The landmark stands on (30, 30).</summary>
    [Theory]
    [InlineData(31, false, true)]
    [InlineData(32, false, false)]
    [InlineData(32, true, true)]
    [InlineData(33, true, false)]
    public void The_capital_covers_more_ground_than_other_landmarks(int x, bool isCapital, bool isThere)
    {
        using TestSession game = SmallWorld.Open(config: $$"""{ "game": { "mothership_subtype": "{{(isCapital ? "brenholt" : "")}}" } }""");

        // A plain landmark reaches one tile from (30, 30), the capital two, so 32 is covered only
        // when the configured subtype makes it the capital.
        Assert.Equal(isThere, SharedLandmarkUtils.GetClientLandmarkAt("generic", x, 30) != null);
    }

    [Theory]
    [InlineData(100, 250, 240, 2L)]
    [InlineData(100, 250, 250, null)]
    public void A_war_of_realms_has_one_winner_or_none(long first, long second, long third, long? winner)
    {
        using var game = new TestSession();
        var war = (RealmWar)game.Read<RealmWarMold>($$"""
            { "assigned_realms": [{ "realm": 1, "points": {{first}} }, { "realm": 2, "points": {{second}} }, { "realm": 3, "points": {{third}} }] }
            """);

        Assert.Equal(winner, war.GetWinningRealm()?.Realm);
        // This holds in the first case too, where GetWinningRealm names realm 2: leading on points
        // isn't enough for IsWinner.
        Assert.False(war.IsWinner(2));
        Assert.True(war.IsHostileRealm(3));
    }

    [Theory]
    [InlineData(59, 0)]
    [InlineData(60, 7)]
    public void An_hour_of_points_is_known_after_an_hour(int commas, long expected)
    {
        using var game = new TestSession();
        // 59 commas make 60 entries and 60 make 61; with 61 the answer is the last entry, 7, not a
        // sum with the ones.
        string history = new string(',', commas).Replace(",", "1,") + "7";

        Assert.Equal(expected,
            ((AssignedRealm)game.Read<AssignedRealmMold>($$"""{ "point_history": "{{history}}" }""")).CachedLastHourValue);
    }
}
