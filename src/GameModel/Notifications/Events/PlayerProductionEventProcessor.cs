/*
 * Moves healed troops out of the hospital queue and into the city and the shelter. Apply ignores
 * other queues, a missing home and a queue that is marked for collection. The produced list
 * gathers what was really placed, first by Shelter and then by the city branch; power, release
 * from the queue and the final event all work from that list.
 */
namespace Solvane.GameModel.Notifications;

/// <summary>The medical bay releases healed troops; some of them go into the shelter.</summary>
public sealed class PlayerProductionEventProcessor : PlayerEventProcessor<NetworkPlayerProductionEvent>
{
    private const string ShelteredShare = "shelter_hospital_produced_units_modifier";

    protected override void Apply(Player player, NetworkPlayerProductionEvent production)
    {
        if (production.productionQueueSubtype != ProductionQueue.HospitalSubtype
            || player.GetHome() is not { } home
            || home.GetProductionQueue(ProductionQueue.HospitalSubtype) is not { Collection: false } queue)
            return;

        var produced = new List<Unit>();
        // The city's quantity goes along only for the comparison in Shelter; it is null when no
        // troops went to the city, and the comparison is then skipped.
        if (production.shelterUnit is { } sheltered)
            Shelter(player, home, (Unit)sheltered, production.cityUnit?.quantity, produced);
        if (production.cityUnit is { } healed)
        {
            var unit = (Unit)healed;
            home.AddUnits(unit);
            produced.Add(unit);
            Raise(new ProductionQueueEventArgs(queue, unit, ProductionEventType.UnitCompleted, collected: false));
        }

        long power = produced.GetTotalPower();
        if (power > 0)
            player.AddPower(power, contributeToChallenge: false, PowerChangeSource.Hospital);
        // Both parts may be missing, or the shelter may not have been found; then there is nothing
        // to release or announce.
        if (produced.Count == 0)
            return;
        foreach (Unit unit in produced)
            queue.Release(player, unit);
        Raise(new ProductionQueueEventArgs(queue, produced, ProductionEventType.UnitsProduced, collected: false));
    }

    private static void Raise(ProductionQueueEventArgs args) => SharedPlayerUtils.Raise(hub => hub.InvokeUnitProductionEvent(args));

    private static void Shelter(Player player, City home, Unit unit, long? inCity, List<Unit> produced)
    {
        // Returning before the unit joins the list means that it brings no power and is not
        // released from the queue.
        if (home.GetStructureByBuildingSubtype(SharedPlayerUtils.GetService<IStructureService>()?.GetShelterSubtype()) is not { } shelter)
        {
            LogUtils.LogError("Missing cave when producing units");
            return;
        }

        produced.Add(unit);
        shelter.AddUnit(unit);
        SharedPlayerUtils.Raise(hub => hub.InvokeUnitEvent(new ShelterEventArgs(ShelterEventType.Sheltered, shelter, [unit])));
        double share = player.GetStatValue(ShelteredShare);
        if (share > 0 && inCity is { } rest)
            Compare(unit.Quantity, rest, share);
    }

    // The troops are where the server says, but a difference means that both sides count differently.
    private static void Compare(long sheltered, long inCity, double share)
    {
        // The share is taken of the whole batch and rounded up. With a share of 0.25, 3 sheltered
        // and 7 in the city, 2.5 becomes 3 and matches. With 2 sheltered and 8 in the city, the
        // log shows 2 vs 3 and 8 vs 7.
        long expected = GameMath.Ceiling(share * (inCity + sheltered));
        if (expected == sheltered)
            return;
        LogUtils.LogError("Shelter Desync");
        LogUtils.LogError(
            $"Shelter Desync {GameClient.GetManager()?.GetGameInformationProvider()?.GetPlatform()} Server Shelter: {sheltered} vs {expected}"
            + $" Server City: {inCity} vs {inCity + sheltered - expected} percentage: {share}");
    }
}
