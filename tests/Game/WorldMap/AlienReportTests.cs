/*
 * Compares what reports, tiles and tooltips say of hostile places with the data of these places.
 * The constructor gives realm 1 an empty grid at 0, 0; Place puts a location there, and the report
 * panel then finds it through a WorldTarget with the same realm and coordinates. The other tests
 * need no place on the map: they create locations or reward lines and ask the lookups directly.
 * One of them runs all kinds found in the molds through a table of lookups, so that a gap is
 * reported by name.
 */
namespace Solvane.Game.Tests.WorldMap;

/// <summary>What players are told of a hostile place before they attack it.</summary>
public sealed class AlienReportTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance of the class for each case, so no case sees the units or places
    /// that another has changed. The field is set before the constructor's body runs, which already
    /// uses it.
    /// </summary>
    private readonly TestGame game = NewCity.Open();

    public AlienReportTests()
    {
        game.Session.Realms = new RealmController();
        game.Player.realmUID.SetUniqueId(1);
        // Place reads this grid back with GetGridData(0, 0) and relies on its being there.
        game.Session.Realms.GetRealmCache(1, autoRequestRealm: false).UpdateGridData(new RealmGridData(1, 0, 0, game.Session.Now));
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void The_report_counts_those_who_are_left_each_time()
    {
        Location hive = Place("invasion_alien_hive_8");
        // Half of each unit is taken away before the panel sees the place, hence the 50% expected
        // in the header.
        foreach (Unit unit in hive.units)
            unit.Quantity /= 2;
        AlienReportPanel report = TestGame.Make<AlienReportPanel>();
        // The target is set once but the panel is shown twice. If it added to its sums on showing
        // instead of starting anew, the second round would tell more troops than the first.
        report.SetTarget(new WorldTarget(1, new RealmVector(hive.X, hive.Y), March: null));

        for (int time = 0; time < 2; time++)
        {
            ActivityManager.Show(report, false);
            game.Step(2);
            // The percentage stands among markup. Splitting at the angle brackets turns a text
            // such as "<b>50%</b>" into pieces, of which "50%" is the first that ends with a
            // percent sign.
            Assert.Equal(("1.27K", "50%"),
                (game.Text("totalTroopsValue"), game.Text("nameAndLevelHeaderText").Split('>', '<').First(part => part.EndsWith('%'))));
            // The expected strength is worked out from the units that are left, so it follows the
            // molds when their power changes.
            Assert.Equal(TextUtils.DisplayShortenedValue(hive.units.Sum(unit => unit.Quantity * unit.Power)),
                game.Text("enemyStrengthValue"));
            ActivityManager.Close(false);
            game.Step(2);
        }
    }

    /// <summary>
    /// Icon and background vary apart from each other: the landing site and the invaded city share
    /// an icon but not a background. Of the synopsis just the beginning is compared, so the rest
    /// can be reworded freely.
    /// </summary>
    [Theory]
    [InlineData("invasion_ufo_landing_site_5", "icon_alienactivity", "icon_alien_background", "A saucer")]
    [InlineData("invasion_invaded_city_8", "icon_alienactivity", "icon_alien_background_max", "Aliens hold")]
    [InlineData("invasion_alien_hive_8", "icon_hiveactivity", "icon_hive_background_max", "The nest")]
    [InlineData("invasion_alien_nexus_12", "icon_alienactivity", "icon_alien_background_max", "A saucer")]
    [InlineData("scavengers_sector_4", "icon_scavenger_flat", "icon_scavengers_background", "Scavengers")]
    [InlineData("invader_titanic_strider_40", "icon_strider", "icon_strider", "It walks")]
    public void Each_kind_of_place_has_its_own_look(string subtype, string icon, string background, string synopsis)
    {
        LocationReportLooks looks = LocationReportLooks.Of(Location.Create(subtype)!);

        Assert.Equal((icon, background), (looks.Icon!.Name, looks.Background!.Name));
        Assert.StartsWith(synopsis, looks.Synopsis, StringComparison.Ordinal);
    }

    /// <summary>Whoever adds a kind would else find only in the game that it is called "Unknown", or a testing station.</summary>
    [Fact]
    public void Every_kind_of_place_that_troops_hold_is_known_wherever_these_are_told_apart()
    {
        TileSelectionResources map = ResourceManager.GetTileInfoPanelResources();
        // Scanning knows categories, not kinds, so they are converted first. A kind to which no
        // category leads counts as unknown there.
        HashSet<WorldLocationBaseType> scanned =
            [.. Enum.GetValues<SectorScanningCategory>().Select(SectorScanningCategoryConverter.Get)];
        (string Name, Func<Location, WorldLocationBaseType, bool> Knows)[] all =
        [
            (nameof(WorldTooltipController), (one, _) => WorldTooltipController.GetTroopsType(one) != TileInfoPanelType.CovertTestingStation),
            (nameof(TileSelectionResources), (one, _) => map.GetTemplate(one) != map.covertTestingStationTemplate),
            (nameof(WorldActionRules), (_, kind) => WorldActionRules.reported.Contains(kind)),
            (nameof(LocationReportLooks), (one, _) => LocationReportLooks.Of(one).Icon != null),
            (nameof(LocationKinds), (one, _) => LocationKinds.GetSpriteName(one) != null),
            (nameof(SectorScanningCategory), (_, kind) => scanned.Contains(kind)),
            (nameof(MarchConfirmHeaderPanel), (one, _) => MarchConfirmHeaderPanel.GetLook(one).Icon != null),
            (nameof(MarchDeployInformationPanel),
                (one, kind) => one.RequireRally || MarchDeployInformationPanel.activities.Key(kind) != null),
            (nameof(ComponentPanelOpenRally), (one, _) => ComponentPanelOpenRally.GetLook(one.subtype, one.Level).Icon != null),
        ];
        // Kinds are taken from the molds that have units and spawn at all, so a kind added to the
        // data is tested without a change here. DistinctBy keeps the first subtype of each kind to
        // stand for it.
        var kinds = MoldManager.Get()!.GetMolds<LocationMold>()!.Where(one => one is { units: not null, spawn_amount: > 0 })
            .Select(one => Location.Create(one.subtype)!).DistinctBy(one => EnumUtils.GetWorldLocationBaseType(one.subtype)).ToList();

        // The comparison below writes one line for each kind with gaps. A list with hardly more
        // than the testing station would satisfy it, so at least eight kinds are demanded first.
        Assert.True(kinds.Count > 7, $"Only {kinds.Count} kinds were found.");
        // The first two take whatever they do not know for a testing station.
        Assert.Equal("CovertTestingStation: WorldTooltipController TileSelectionResources", string.Join('\n',
            from one in kinds
            let kind = EnumUtils.GetWorldLocationBaseType(one.subtype)
            let missing = all.Where(place => !place.Knows(one, kind)).Select(place => place.Name).ToList()
            where missing.Count > 0
            select $"{kind}: {string.Join(' ', missing)}"));
    }

    /// <summary>
    /// The first two chances lie halfway between whole percents: 12.5 becomes 12 and 13.5 becomes
    /// 14, so halves go to the even neighbour. A quantity of 1 is not written, and without a chance
    /// the brackets are left out, so both together give an empty label.
    /// </summary>
    [Theory]
    [InlineData(1, 0.125, "(12%)")]
    [InlineData(1, 0.135, "(14%)")]
    [InlineData(3, 0.5, "x3 (50%)")]
    [InlineData(3, null, "x3")]
    [InlineData(1, null, "")]
    public void A_tile_tells_how_many_and_how_likely(int quantity, double? chance, string expected)
    {
        // The quantity under test sits in the cache, while the 1 given to the line stays the same,
        // so "x3" can come from the cache alone.
        var line = new RewardLine(RewardKind.Cache, "Cache", 1, "icon_chest", new Cache("cache", "alliance_cache") { Quantity = quantity });
        LocationRewardPanel tile = SceneObject.Clone(Resources.Load<LocationRewardPanel>(nameof(LocationRewardPanel))!, parent: null);

        tile.Init(new LocationLoot(line, chance));

        Assert.Equal(expected, tile.Object.GetInChildren<Label>()!.Text);
    }

    private Location Place(string subtype)
    {
        Location place = Location.Create(subtype)!;
        (place.X, place.Y) = (10, 12);
        // The position 10, 12 has to belong to grid 0, 0, the one the constructor has made.
        game.Session.Realms!.GetRealmCache(1, autoRequestRealm: false).GetGridData(0, 0)!.AddLocation(place);
        return place;
    }
}
