using static Solvane.GameModel.Net.NotificationWords;

namespace Solvane.LocalServer.World;

/// <summary>Founds an outpost where a march has brought the vehicle for it.</summary>
internal static class OutpostErrand
{
    public static void Build(Journey journey) => journey.Lead((player, march) =>
    {
        Location? field = journey.FindLocation();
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
            .Add(CityUid, journey.NextId())
            .Add(StructureUid, journey.NextId())
            .Add(StructureSubtype, core));
        if (player.HasAlliance())
        {
            journey.TellAlliance(player, NotificationSource.OutpostCreated, Report.By(player)
                .Add(Subtype, core).Add(DestinationX, journey.Entry.X).Add(DestinationY, journey.Entry.Y));
        }
    });

    private static Error GetRefusal(Journey journey, Player player, Location? field) =>
        !journey.IsFree() && field?.IsHarvestTile() != true ? Error.LocationMismatch
        : player.GetNumOutposts() >= SharedMarchUtils.GetOutpostMaximum(player) ? Error.OutpostCapacity
        : player.Inventory.GetQuantityAll(SharedItemDefines.MobileOutpostVehicleItem) < 1 ? Error.ItemMissing
        : Error.None;
}
