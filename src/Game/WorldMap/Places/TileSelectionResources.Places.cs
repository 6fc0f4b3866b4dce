/*
 * Decides what a location on the map is made from and which picture stands for it. PlacePools asks
 * GetTemplate and keeps one pool for each template it returns, so kinds that share a template
 * share a pool, and null means no pool. GetTemplate tests the kinds in a fixed order and leaves
 * camps to GetTroops and monsters to GetMonster. GetPicture works apart from this, by the
 * beginning of the subtype.
 */
using static Solvane.Widgets.Localization.WorldLocationBaseType;

namespace Solvane.Game.WorldMap;

/// <content>What stands on tiles.</content>
public sealed partial class TileSelectionResources
{
    private const int MostLevels = 12;

    [Wired] public CityBaseCanvas sharedCityTemplate = null!;
    [Wired] public CityBaseCanvas sharedOutpostTemplate = null!;
    [Wired] public TerritoryNodeCanvas territoryNodeTemplate = null!;
    [Wired] public AbstractLocationCanvas resourceIndicator = null!;
    [Wired] public AbstractLocationCanvas shardMineTemplate = null!;
    [Wired] public AbstractLocationCanvas neutroniumTemplate = null!;
    [Wired] public AbstractLocationCanvas alienActivityTemplate = null!;
    [Wired] public AbstractLocationCanvas alienActivityMaxTemplate = null!;
    [Wired] public AbstractLocationCanvas alienActivityHiveTemplate = null!;
    [Wired] public AbstractLocationCanvas missileSiloTemplate = null!;
    [Wired] public AbstractLocationCanvas covertActivityTemplate = null!;
    [Wired] public AbstractLocationCanvas crashedDropshipTemplate = null!;
    [Wired] public AbstractLocationCanvas covertTestingStationTemplate = null!;
    [Wired] public AbstractLocationCanvas scavengerActivityTemplate = null!;
    [Wired] public AbstractLocationCanvas hostileCrashSiteTemplate = null!;
    [Wired] public AbstractLocationCanvas invaderTemplate = null!;
    [Wired] public AbstractLocationCanvas invaderEpicTemplate = null!;
    [Wired] public AbstractLocationCanvas invaderUFOTemplate = null!;
    [Wired] public AbstractLocationCanvas invaderWalkerTemplate = null!;
    [Wired] public AbstractLocationCanvas invaderWalkerEpicTemplate = null!;
    [Wired] public AbstractLocationCanvas invaderXenosaurTemplate = null!;
    [Wired] public AbstractLocationCanvas invaderEvolvedXenosaurTemplate = null!;
    [Wired] public AbstractLocationCanvas alienMegashipTemplate = null!;
    [Wired] public AbstractLocationCanvas titanicStriderTemplate = null!;

    [Wired] private List<PlacePictures> pictures = [];

    /// <summary>What a location is made from; null for one of no known kind.</summary>
    public AbstractLocationCanvas? GetTemplate(Location location)
    {
        // Troops may guard a silo, which is none of their camps for that.
        if (location.IsMissileSilo())
            return missileSiloTemplate;
        if (location.IsHarvestTile())
            return neutroniumTemplate;
        if (location.IsUnitTile())
            return GetTroops(location);
        if (location.IsPremiumResourceTile())
            return shardMineTemplate;
        if (location.IsResourceTile())
            return resourceIndicator;
        if (location.IsMonsterTile())
            return GetMonster(location);
        // A beaten monster is gone, also before the server has taken it away.
        if (location.GetMaxMonsterHealth() > 0)
            return null;
        // Only a location that fits none of the tests and has no monster health comes here; a new
        // kind needs its own test above.
        LogUtils.LogError("No location pool for location: " + location.subtype);
        return null;
    }

    /// <summary>The picture of its kind and level.</summary>
    public Sprite? GetPicture(Location location)
    {
        // The first entry that fits wins, so a longer beginning has to stand before a shorter one
        // that it contains.
        PlacePictures? kind = pictures.Find(one => location.subtype.StartsWith(one.subtype, StringComparison.Ordinal));
        // Whole division spreads the levels over the pictures. With 4 pictures, levels 1 to 3 give
        // index 0, level 4 gives 3 * 4 / 12 = 1, and level 12 gives 44 / 12 = 3. Level 13 would
        // give 4, which the clamp holds at 3.
        return kind?.sprites[Math.Clamp((location.Level - 1) * kind.sprites.Count / MostLevels, 0, kind.sprites.Count - 1)];
    }

    /// <summary>
    /// Case counts, so the words asked for must be written as in the subtype.
    /// </summary>
    private static bool Has(Location location, string word) => location.subtype.Contains(word, StringComparison.Ordinal);

    private AbstractLocationCanvas? GetTroops(Location location)
    {
        if (!location.HasUnits())
        {
            LogUtils.LogWarning($"A camp without troops has no picture: {location.subtype}");
            return null;
        }

        // A hive is picked before the level is looked at, so it keeps its template at any level. A
        // base type without an arm here appears as a testing station.
        return EnumUtils.GetWorldLocationBaseType(location.subtype) switch
        {
            Aliens when Has(location, "hive") => alienActivityHiveTemplate,
            Aliens => location.Level >= MarchResources.StrongAliens ? alienActivityMaxTemplate : alienActivityTemplate,
            BlackOpsSector => covertActivityTemplate,
            CrashedDropship => crashedDropshipTemplate,
            Scavengers => scavengerActivityTemplate,
            HostileCrashSite => hostileCrashSiteTemplate,
            RaidMegaship => alienMegashipTemplate,
            RaidTitanicStrider => titanicStriderTemplate,
            _ => covertTestingStationTemplate,
        };
    }

    /// <summary>
    /// Words in the subtype go before the level, and some template is always found.
    /// </summary>
    private AbstractLocationCanvas GetMonster(Location location)
    {
        // Asked before "xenosaur", since a subtype with both words would otherwise get the plain
        // one.
        if (Has(location, "evolved"))
            return invaderEvolvedXenosaurTemplate;
        if (Has(location, "xenosaur"))
            return invaderXenosaurTemplate;
        if (Has(location, "plasma"))
            return location.Level <= 9 ? invaderWalkerTemplate : invaderWalkerEpicTemplate;
        // Up to level 5 a "ufo" looks like the others; from level 6 it has its own template.
        if (location.Level <= 5)
            return invaderTemplate;
        return Has(location, "ufo") ? invaderUFOTemplate : invaderEpicTemplate;
    }
}
