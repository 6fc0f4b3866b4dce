/*
 * Runs the server through simulated days and reads back what alliances led by the server did with
 * the landmarks of the realm. The first test lets time pass and collects signs of conquest, rule
 * and firing from the stored places and players. The second sets up one silo, one possible target
 * and one plan, runs that plan directly and looks whether the silo fired. Both change the world
 * through the store or the map first and judge by stored state afterwards, so the set-up has to be
 * complete before time or a plan moves on.
 */
namespace Solvane.LocalServer.Tests;

/// <summary>Alliances that the server plays want the landmarks of the realm, and use what they hold.</summary>
public sealed class CampaignTests : MarchWorld
{
    [Fact]
    public async Task Neighbours_fight_for_the_capital_and_the_silos_rule_and_fire()
    {
        // Joel starts with a title from alliance 77, so the last assertion can tell whether a new
        // ruler has replaced it.
        await CallAsync(Mira, "/player/load");
        // A former ruler has left it behind.
        Visit(Joel, player => SharedTitleUtils.GrantTitleByAlliance(player, "realm_debuff_slow", 77));
        // Signs are gathered daily because a state such as a contest may be over by the last day;
        // the set keeps one of each.
        var seen = new HashSet<string>();
        for (int day = 0; day < 12; day++)
        {
            // Wait counts minutes, so this is one day in steps of an hour.
            for (int hour = 0; hour < 24; hour++)
                Wait(60);
            await CallAsync(Mira, "/player/load");
            Server.Change(store =>
            {
                JsonData[] landmarks =
                    [.. store.Places.OfKinds(Realms.Home, ["mothership", "missile_silo"]).Select(one => JsonData.Parse(one.Json)!)];
                foreach (JsonData one in landmarks)
                {
                    string kind = (string)one["subtype"];
                    if (one["alliance_control"]?.Count > 0)
                        seen.Add($"{kind} contested");
                    // Either timestamp above zero counts as held, so a landmark passes whether it
                    // is locked or its hold is running out.
                    if (one["lock_ts"].GetLong(warn: false) > 0 || one["expire_ts"].GetLong(warn: false) > 0)
                        seen.Add($"{kind} held");
                    if (one["last_active_ts"].GetLong(warn: false) > 0)
                        seen.Add($"{kind} fired");
                }

                if (store.Ground.In(Realms.Home, new TileBox(0, 0, 549, 549)).Exists(one => one.Strength == Hold.Whole))
                    seen.Add("ground won");
                foreach (var (_, player) in store.Documents.ReadAll("player").Where(one => one.Document["title"] != null))
                    seen.Add((string)player["title"]!["subtype"]);
            });
        }

        // Superset asks that these five are among the signs; others, such as "mothership
        // contested", may be there too without failing the test.
        Assert.Superset(new HashSet<string> { "mothership held", "missile_silo held",
            "missile_silo fired", "ground won", "realm_leader" }, seen);
        Assert.NotEqual("realm_debuff_slow", Read(Joel, player => player.Title?.subtype));
    }

    /// <summary>Mira lives beside Joel, at whom it would be fired.</summary>
    [Theory]
    [InlineData("", true)]
    [InlineData("Mira is an ally", false)]
    [InlineData("Mira is long away", false)]
    [InlineData("Mira is a newcomer", false)]
    [InlineData("Joel is long away", false)]
    public async Task Neighbours_fire_no_missile_that_would_strike_an_ally_or_somebody_who_is_helpless(string trouble, bool isExpected)
    {
        await CallAsync(Mira, "/player/load");
        await CallAsync(Joel, "/player/load");
        // The text of the case steers the set-up: its end chooses absence, its start chooses who
        // is absent, three days back.
        if (trouble.EndsWith("away", StringComparison.Ordinal))
        {
            long absent = trouble.StartsWith("Mira", StringComparison.Ordinal) ? Mira : Joel;
            Server.Change(store => store.Players.StayAway(absent, store.Now - (3 * CommonTimeUtils.SecondsPerDay)));
        }

        (long alliance, long leader) = Server.Change(store =>
        {
            long open = store.Documents.ReadAll(AllianceRegister.Kind).Find(one => (string)one.Document["tag"] == "NWT").Id;
            // The plan below is carried out in the name of this alliance's leader, so the leader's
            // own id is needed.
            return (open, AllianceRegister.FindMembers(store, open)
                .Find(one => one.Document.GetAllianceRank() == AllianceRank.GetLeaderRankSubtype()).Id);
        });
        if (trouble == "Mira is an ally")
            Assert.Equal("success", (string)(await CallAsync(Mira, $"/alliance/join?alliance_uid={alliance}"))["type"]);
        // Joel is the only one without a shield.
        (int x, int y) = Home(Mira);
        // A newcomer keeps the level she began with; in the other cases Mira is raised to 10 like
        // Joel, so that her level is no reason to hold fire.
        if (trouble != "Mira is a newcomer")
            Visit(Mira, player => player.GetHome()!.GetCoreStructure()!.Level = 10);
        Visit(Joel, player =>
        {
            City home = player.GetHome()!;
            (home.X, home.Y) = (x + 2, y);
            home.GetCoreStructure()!.Level = 10;
        });
        (int X, int Y) silo = Put(SharedWonderUtils.MissileSiloSubtype, 105, 105);
        Server.Change(store =>
        {
            // Mira gets a shield too. Joel is left as the target, and she matters just as the one
            // standing two tiles from him.
            foreach (var (uid, player) in store.Documents.ReadAll(WireWords.Player).Where(one => one.Id != Joel))
            {
                player.GetHome()["shield_until_ts"] = store.Now + 3600;
                store.Documents.Write(WireWords.Player, uid, player);
            }
        });
        OnMap(map =>
        {
            Location held = map.LocationAt(Realms.Home, silo.X, silo.Y)!;
            // The silo is made to belong to the alliance for another hour, without a fight that
            // would take days.
            held.ExpireTime = TimerManager.GetServerTimeSeconds() + 3600;
            held.allianceControl.Add(new AllianceControl("alliance_control", "alliance_control") { Alliance = alliance, Points = 10_000 });
            map.Change(held);
        });

        // Calling the campaign with a plan that is due now leaves out the waiting and the chance
        // of the planner.
        Server.Change(store => Campaigns.Lead(Server.World, store, new Plan(1, store.Now, leader, Campaigns.Go, "")));
        Assert.Equal(isExpected, Find(silo)!.LastActivateTime > 0);
    }
}
