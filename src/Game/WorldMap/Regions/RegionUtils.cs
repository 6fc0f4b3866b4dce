namespace Solvane.Game.WorldMap;

/// <summary>What the player may do about other regions.</summary>
public static class RegionUtils
{
    /// <summary>Whether the player's city may move there, now or with an item for newcomers.</summary>
    public static bool CanRelocateTo(Realm realm)
    {
        if (Player.GetCurrentPlayer() is not { } player || player.GetRealmUid() < 1 || realm.Shutdown)
            return false;
        if (player.Inventory.HasItem("city_relocate_newbie")
            && !(player.GetHome()?.GetHighestLevelStructureByBuildingType(StructureType.Headquarters)?.Level >= Realm.GetMaxCrossRealmLevel()))
            return true;
        return RealmController.Get()?.GetRealmCache(player.GetRealmUid(), autoRequestRealm: true).Realm?.CanRelocateTo(realm.UniqueId) == true;
    }

    public static bool IsClosedRegion(Realm realm) => !CanRelocateTo(realm);
}
