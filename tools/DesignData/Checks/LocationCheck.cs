/*
 * Reports a location that has nothing set for the map to show, and one with monster health whose
 * cache leads to an item of the hero energy category.
 */
namespace Solvane.DesignData.Checks;

/// <summary>Places of the world map hold something, or they would be shown as destroyed.</summary>
internal static class LocationCheck
{
    private const string HeroEnergy = "category_heroenergy";

    public static void Run(MoldManager molds, Faults faults)
    {
        foreach (LocationMold location in molds.GetMolds<LocationMold>() ?? [])
        {
            faults.AddUnless(
                location.units != null || location.monster_health > 0 || location.currencies != null || location.activates > 0,
                location, "holds neither troops, goods nor missiles, and is no monster: the map would show it as destroyed");
            faults.AddUnless(location.monster_health < 1 || !HoldsEnergy(molds, location.cache), location,
                "leaves energy for the hunter's allies, so two who hunt would never run out of it");
        }
    }

    /// <summary>
    /// Takes nothing but the subtype from the cache it is given and reads the rewards from the
    /// document found under it. Items are looked up again likewise, and the found document's
    /// category decides. Missing rewards or items count as none.
    /// </summary>
    private static bool HoldsEnergy(MoldManager molds, CacheMold? cache) =>
        (molds.FindMold<CacheMold>(cache?.subtype ?? "")?.rewards ?? [])
            .SelectMany(one => one.GetMold()?.reward?.items ?? Enumerable.Empty<ItemMold?>())
            .Any(item => molds.FindMold<ItemMold>(item!.subtype)?.category?.subtype == HeroEnergy);
}
