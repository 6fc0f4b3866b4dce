using static Solvane.GameModel.Net.NotificationWords;

namespace Solvane.LocalServer.World;

/// <summary>Founds an outpost where a march has brought the vehicle for it.</summary>
internal static class OutpostErrand
{
    public static void Build(Journey journey) => journey.Lead((player, march) =>
    {
        Location? field = journey.Destination.FindLocation();
        Error refusal = GetRefusal(journey, player, field);
        if (refusal != Error.None)
        {
            journey.Fail(player, march, refusal);
            return;
        }

        var structures = SharedPlayerUtils.GetService<IStructureService>()!;
        string core = field == null ? structures.GetOutpostStrategicSubtype() : structures.GetOutpostHarvestSubtype();
        if (field != null)
            journey.Map.Remove(field);
        journey.Tell(player, NotificationSource.InteractBuild, Report.About(player, march)
            .Add(CityUid, GameWorld.NextId(journey.Store))
            .Add(StructureUid, GameWorld.NextId(journey.Store))
            .Add(StructureSubtype, core));
        if (player.HasAlliance())
        {
            journey.TellAlliance(player, NotificationSource.OutpostCreated, Report.By(player)
                .Add(Subtype, core).Add(DestinationX, journey.Entry.X).Add(DestinationY, journey.Entry.Y));
        }
    });

    /// <summary>
    /// Whether the ground is no other alliance's, and no city stands beside it. Others may have come there while the march was on its way.
    /// A field has the room that it needs.
    /// </summary>
    public static bool HasRoom(RealmMap map, Player player, int x, int y)
    {
        long realm = player.GetRealmUid();
        long owner = map.Ground.GetOwner(realm, x, y);
        return (owner < 1 || owner == player.GetAllianceUid()) && (map.At(realm, x, y) != null || !map.HasCityAround(realm, x, y));
    }

    private static Error GetRefusal(Journey journey, Player player, Location? field) =>
        !journey.Destination.IsFree() && field?.IsHarvestTile() != true ? Error.LocationMismatch
        : !HasRoom(journey.Map, player, journey.Entry.X, journey.Entry.Y) ? Error.MarchDestination
        : player.GetNumOutposts() >= SharedMarchUtils.GetOutpostMaximum(player) ? Error.OutpostCapacity
        : player.Inventory.GetQuantityAll(SharedItemDefines.MobileOutpostVehicleItem) < 1 ? Error.ItemMissing
        : Error.None;
}
