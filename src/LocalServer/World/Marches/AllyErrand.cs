/*
 * Carries out errands that end peacefully at a city. Assist and Deliver share Meet, which visits
 * the sender for the march and a report, then the ally, who accepts or refuses, and at last the
 * sender again with the outcome. Transfer needs a single visit, because both ends belong to the
 * same player.
 */
using static Solvane.GameModel.Net.NotificationWords;

namespace Solvane.LocalServer.World;

/// <summary>Brings troops or goods to an ally, or to another city of the player.</summary>
internal static class AllyErrand
{
    /// <summary>The troops stay, and defend the ally's city as their own.</summary>
    public static void Assist(Journey journey)
    {
        // Listed before Meet, so that troops arriving now cannot make their player look like an
        // earlier guest.
        long[] guests = Garrison.FindOwners(journey);
        // Who has troops there already was warned with them.
        if (Meet(journey, NotificationSource.ReceivedAssist, NotificationSource.InteractAssist, HasRoom)
            && !guests.Contains(journey.Entry.Player))
            Radar.WarnGuest(journey);
    }

    public static void Deliver(Journey journey) =>
        Meet(journey, NotificationSource.ReceivedDelivery, NotificationSource.InteractDelivery, (_, _) => true);

    public static void Transfer(Journey journey) => journey.Lead((player, march) =>
    {
        // The city is looked up among the player's own, so a destination that is no longer theirs
        // fails here.
        if (player.GetCity(march.DestinationX, march.DestinationY) is not { } city)
        {
            journey.Fail(player, march, Error.TargetNotSelf);
            return;
        }

        journey.Tell(player, NotificationSource.InteractTransfer, Report.About(player, march)
            .Add(CityUid, city.GetUniqueId())
            .Add(Subtype, city.GetCoreStructure()?.subtype));
    });

    /// <summary>Whether the ally has taken it.</summary>
    private static bool Meet(Journey journey, NotificationSource received, NotificationSource delivered, Func<City, March, bool> isWelcome)
    {
        (Player owner, March march, Report report) = journey.Lead((player, own) => (player, own, Report.About(player, own)));
        // With no other player's city at the destination, nobody is visited and the refusal is
        // LocationMismatch.
        Error refusal = journey.Destination.FindOtherCity() is { } place
            ? journey.Visit(place.Owner, ally => Receive(ally, ally.GetCity(place.X, place.Y)))
            : Error.LocationMismatch;
        if (refusal != Error.None)
            journey.Fail(refusal);
        else
            journey.Lead((player, _) => journey.Tell(player, delivered, report));
        return refusal == Error.None;

        // Runs within the ally's visit. The checks go from place to friendship to room, the first
        // failure is returned, and the ally is told only after all have passed.
        Error Receive(Player ally, City? city)
        {
            if (journey.Destination.IsStranger(city))
                return Error.LocationMismatch;
            if (!ally.IsFriendlyWith(owner))
                return Error.TargetNotAlly;
            if (!isWelcome(city, march))
                return Error.StationOverflow;
            journey.Tell(ally, received, report);
            // The sender's notification uses this same report, so it names the ally too.
            report.AddTarget(ally);
            return Error.None;
        }
    }

    /// <summary>
    /// An exact fit is welcome: with a capacity of 500 and 420 units stationed, a march of 80 may
    /// stay and one of 81 is refused.
    /// </summary>
    private static bool HasRoom(City city, March march) =>
        city._station_capacity - city._station_unit_count >= march.units.GetTotalCount();
}
