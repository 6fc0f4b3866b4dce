/*
 * Checks the two reports a player opens from the inbox: what scouts found at a place, and what the
 * radar knows of a march on its way. A sample record is changed where a case needs it, wrapped as
 * a notification, handed to the panel by Init and then shown with game.Show. The panel made first
 * is the one that is shown, so Init has to come before Show. ShowReport does all of this for
 * scouting cases that replace the record's data.
 */
using Solvane.Game.Gallery;

namespace Solvane.Game.Tests.Inbox;

public sealed class ScoutingReportTests : IDisposable
{
    private readonly TestGame game = NewCity.Open();

    public void Dispose() => game.Dispose();

    [Fact]
    public void Scouts_tell_of_a_city_all_that_the_server_lets_them_see()
    {
        ScoutingReportPanel report = TestGame.Make<ScoutingReportPanel>();
        report.Init(new InteractScoutMarchNotification(Find("interact_scout")));
        game.Show<ScoutingReportPanel>();
        game.Run(0.3f);
        Assert.Equal("Headquarters level 11\nHealth: 62%\nPower: <color=#FFFFFF>48,200</color>\nTurret attack: <color=#FFFFFF>820</color>",
            game.Text("tileFacts"));
        Assert.False(game.IsShown("occupierPanel"));
        // Subset takes the larger set first: the panel may hold more texts, but each of these has
        // to be among them.
        Assert.Subset(Texts("troopsPanel"), new HashSet<string> { "Marines", "800", "+ 15%", "0%", "Level 5" });
        Assert.Subset(Texts("resourcesPanel"), new HashSet<string> { "310K", "96K" });
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void Troops_that_allies_have_sent_stand_under_their_names()
    {
        var scouted = new InteractScoutMarchNotification(Find("interact_scout"));
        // The troops are added to the parsed notification before Init, as the panel fills itself
        // from it.
        scouted.targetUnits.Add(Unit.Create("tier_1_light_infantry", 90, 70)!);
        ScoutingReportPanel report = TestGame.Make<ScoutingReportPanel>();
        report.Init(scouted);
        game.Show<ScoutingReportPanel>();
        game.Run(0.3f);
        Assert.Equal("70", game.Text("assistingUnitsPanel/troopQuantity"));
        // The 70 must stand in the allies' panel alone, and not among the city's own troops as
        // well.
        Assert.DoesNotContain("70", Texts("unitBreakdownPanel"));
        // The sum in the heading is hidden while the single units are in sight, and appears once
        // the list is folded.
        Assert.False(game.IsShown("assistingUnitsPanel/unitValue"));
        game.Click("collapseToggle");
        game.Step(2);
        Assert.Equal("70", game.Text("assistingUnitsPanel/unitValue"));
    }

    /// <summary>
    /// The radar level adds in steps: the sender from 1, a rough count at 2, the exact count and a
    /// hero of unknown level at 4, the hero's level from 5. At 0 the panel for no information takes
    /// the sender's place.
    /// </summary>
    [Theory]
    [InlineData(0, false, null, null)]
    [InlineData(1, true, null, null)]
    [InlineData(2, true, "Troops, roughly: <color=#FFFFFF>1,100</color>", null)]
    [InlineData(4, true, "Troops: <color=#FFFFFF>1,020</color>", "Level ?")]
    [InlineData(5, true, "Troops: <color=#FFFFFF>1,020</color>", "Level 6")]
    [InlineData(8, true, "Troops: <color=#FFFFFF>1,020</color>", "Level 6")]
    public void Each_level_of_the_radar_tells_more(int level, bool isSenderKnown, string? troops, string? hero)
    {
        Notification march = Find("incoming_march");
        // The level stands in the record. The building added below has level 8 in every case, so
        // the differences between the cases come from the record.
        march["radar_level"] = $"{level}";
        march["seconds_to_arrival"] = "240";
        game.Home().AddStructure(
            (Structure)game.Session.Read<StructureMold>("""{ "subtype": "satelliteuplink", "uid": 40, "level": 8 }"""));
        IncomingMarchReportPanel report = TestGame.Make<IncomingMarchReportPanel>();
        report.Init(new IncomingMarchMarchNotification(march));
        game.Show<IncomingMarchReportPanel>();
        game.Run(0.3f);
        Assert.Equal(isSenderKnown, game.IsShown("attackerPanel"));
        Assert.Equal(!isSenderKnown, game.IsShown("noInformationPanel"));
        Assert.Equal(troops != null, game.IsShown("troopPanel"));
        // The text is compared only where the panel is shown, since a hidden one has nothing to
        // tell.
        if (troops != null)
            Assert.Equal(troops, game.Text("troopsPresent"));
        Assert.Equal(hero != null, game.IsShown("heroPanel"));
        if (hero != null)
            Assert.Equal(hero, game.Text("heroLevel"));
    }

    /// <summary>
    /// The record says in both cases that a hero is present. Without an icon the report falls back
    /// to the general picture.
    /// </summary>
    [Theory]
    [InlineData("2", "HeroMale2_Thumb")]
    [InlineData("", "icon_hero")]
    public void A_hero_has_a_face_in_the_report_once_the_radar_has_seen_it(string icon, string picture)
    {
        Notification march = Find("incoming_march");
        (march["hero_present"], march["hero_icon"]) = ("1", icon);
        game.Home().AddStructure(
            (Structure)game.Session.Read<StructureMold>("""{ "subtype": "satelliteuplink", "uid": 40, "level": 8 }"""));
        IncomingMarchReportPanel report = TestGame.Make<IncomingMarchReportPanel>();
        report.Init(new IncomingMarchMarchNotification(march));
        game.Show<IncomingMarchReportPanel>();
        Assert.Equal(picture, game.Find("heroPortrait").Get<Image>()!.Sprite!.Name);
    }

    [Theory]
    [InlineData("scavengers_sector_5", "Troops: ")]
    [InlineData("invasion_alien_hive_8", "Aliens: ")]
    public void Only_aliens_are_called_so(string place, string told)
    {
        Notification scouted = Find("interact_scout");
        // The record is of a city, so that key is dropped and a location put in its place. Keys
        // and values are built in the same order, because SetData pairs them by position.
        string[] keys = [.. Enumerable.Range(0, scouted.Count).Select(index => scouted[index]).Where(key => key != "city_subtype")];
        scouted.SetData([.. keys, "location_subtype"], [.. keys.Select(key => scouted[key]!), place]);
        ScoutingReportPanel report = TestGame.Make<ScoutingReportPanel>();
        report.Init(new InteractScoutMarchNotification(scouted));
        game.Show<ScoutingReportPanel>();
        Assert.StartsWith(told, game.Text("troopsPresent"), StringComparison.Ordinal);
    }

    /// <summary>Scouts who cannot tell how much is left, or whose land it is, must not say that there is none.</summary>
    [Theory]
    [InlineData("", "Left: <color=#FFFFFF>Unknown</color>")]
    [InlineData("territory_points=0", "Left: <color=#FFFFFF>Unknown</color>\nNeutral")]
    [InlineData("territory_points=0 location_currency_currency4=2000", "Left: <color=#FFFFFF>2K</color>\nNeutral")]
    public void What_scouts_cannot_see_is_unknown(string seen, string facts)
    {
        // ShowReport replaces the data, so what is not listed is unknown. A missing amount reads
        // "Unknown", never 0, and "Neutral" appears only when territory_points is told.
        ShowReport("location_subtype=farm_1 " + seen);
        Assert.Equal(facts, game.Text("tileFacts"));
    }

    /// <summary>
    /// Two places are recognised by their coordinates and go by their own names, even when an
    /// alliance holds them. Other land is open without points and enemy land with those of another
    /// alliance.
    /// </summary>
    [Theory]
    [InlineData("territory_points=0", "Open land", "icon_contest")]
    [InlineData("territory_points=300 target_alliance_uid=9", "Enemy land", "icon_contest")]
    [InlineData("destination_x=248 destination_y=439 target_alliance_uid=9", "North Silo", "icon_missiles")]
    [InlineData("destination_x=235 destination_y=278 target_alliance_uid=9", "Solvane Citadel", "icon_mothership")]
    public void Scouted_land_is_called_what_it_is_held_for(string seen, string land, string picture)
    {
        // The citadel is found through this setting, which names the mothership's subtype.
        game.Session.Configure("""{ "game": { "mothership_subtype": "mothership" } }""");
        ShowReport(seen);
        Assert.Equal((land, picture), (game.Text("tileName"), game.Find("tileIcon").Get<Image>()!.Sprite?.Name));
    }

    /// <summary>
    /// Level 2 gives an estimate under a key of its own, level 3 the true total. 4,096 becomes
    /// 4.09K and not 4.10K, so the shortened number is cut off and not rounded.
    /// </summary>
    [Theory]
    [InlineData("scout_level=2 estimate_total_units=4000", "Troops, roughly: <color=#FFFFFF>4K</color>")]
    [InlineData("scout_level=3 total_units=4096", "Troops: <color=#FFFFFF>4.09K</color>")]
    public void A_rough_count_is_called_so(string seen, string told)
    {
        ShowReport("city_subtype=home target_owner_uid=90 " + seen);
        Assert.Equal(told, game.Text("troopsPresent"));
    }

    /// <summary>
    /// Bare land and a farm without an owner offer no attack. A camp does even though its owner is
    /// 0, so the owner's uid alone cannot decide.
    /// </summary>
    [Theory]
    [InlineData("territory_points=0", false)]
    [InlineData("location_subtype=farm_1", false)]
    [InlineData("location_subtype=farm_1 target_owner_uid=90", true)]
    [InlineData("location_subtype=scavengers_sector_5 target_owner_uid=0", true)]
    [InlineData("city_subtype=home target_owner_uid=90", true)]
    public void The_report_offers_an_attack_where_somebody_was(string seen, bool isOffered)
    {
        ShowReport(seen);
        Assert.Equal(isOffered, game.IsShown("attackButton"));
    }

    [Fact]
    public void A_warning_shows_its_own_dropship_and_not_the_last_ones()
    {
        IncomingMarchReportPanel report = TestGame.Make<IncomingMarchReportPanel>();
        game.Home().AddStructure(
            (Structure)game.Session.Read<StructureMold>("""{ "subtype": "satelliteuplink", "uid": 40, "level": 8 }"""));
        // The same panel is filled twice, and the order matters: the combat ship of level 3 comes
        // first, so its picture would remain if the generic ship of level 0 did not replace it.
        foreach (var (level, sprite) in new[] { ("3", "dropship_3_combat"), ("0", "dropship_0") })
        {
            Notification march = Find("incoming_march");
            march.SetData(
                ["source", "radar_level", "carrier_0_subtype", "carrier_0_level"],
                ["incoming_march", "8", level == "0" ? "generic" : "combat", level]);
            report.Init(new IncomingMarchMarchNotification(march));
            game.Show<IncomingMarchReportPanel>();
            Assert.Equal(sprite, game.Find("dropshipSprite").Get<Image>()!.Sprite!.Name);
        }
    }

    /// <param name="seen">What the scouts tell, as "name=value" with blanks between.</param>
    private void ShowReport(string seen)
    {
        // An empty text would leave a blank at the end, and Split would make an empty word of it
        // that has no value. Trim prevents that.
        string[][] data = [.. $"source=interact_scout {seen}".Trim().Split(' ').Select(one => one.Split('='))];
        Notification scouted = Find("interact_scout");
        scouted.SetData([.. data.Select(one => one[0])], [.. data.Select(one => one[1])]);
        ScoutingReportPanel report = TestGame.Make<ScoutingReportPanel>();
        report.Init(new InteractScoutMarchNotification(scouted));
        game.Show<ScoutingReportPanel>();
    }

    /// <summary>
    /// Fails with an exception if the samples have no record of that source.
    /// </summary>
    private Notification Find(string source) => SampleInbox.Read(game.Player).First(one => one.GetData("source") == source);

    /// <summary>
    /// A set tells whether a text is there, but not how often or in which order.
    /// </summary>
    private HashSet<string> Texts(string name)
    {
        var labels = new List<Label>();
        game.Find(name).GetAll(labels);
        return [.. labels.Select(label => label.Text)];
    }
}
