/*
 * Names the kinds of selection, by which TileSelectionResources.GetPanel picks a template and the
 * panels vary their text.
 */
namespace Solvane.Game.WorldMap;

/// <summary>What the map tells of.</summary>
public enum TileInfoPanelType
{
    Basic, Tagged, Resource, City, Outpost, Alien, March, Wonder, Silo, OtherRegion,
    BlackOps =
        10, CrashedDropship, CovertTestingStation, CityTitle, Invader, Scavengers, HostileCrashSite, Megaship, TitanicStrider,
        AllianceHeadquarters,
}
