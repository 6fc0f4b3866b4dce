/*
 * Settles a scouting march that has reached its tile. The scout's player is visited first, and
 * what the place itself shows goes into a report. Then the owner of a city or march there is
 * visited, who either refuses with an error or adds to that same report and is told of the scout.
 * Only after that does the scout get the report, or the journey fails with the refusal.
 */
using static Solvane.GameModel.Net.NotificationWords;

namespace Solvane.LocalServer.World;

/// <summary>Looks at a tile. Whoever has something there hears of it, or is hidden from the scouts.</summary>
internal static class ScoutErrand
{
    public static void Run(Journey journey)
    {
        (Player scout, ScoutReport seen) = journey.Lead((player, march) => (player, SeePlace(journey, player, march)));
        // A city goes before a march; with neither, nobody can refuse and the scout still gets a
        // report of the ground.
        Error refusal = journey.Destination.FindOtherCity() is { } place
            ? journey.Visit(place.Owner, owner => SeeCity(owner, owner.GetCity(place.X, place.Y)))
            : journey.Destination.FindOtherMarch() is { } found
            ? journey.Visit(found.Player, owner => SeeMarch(owner, owner.GetMarch(found.Id)!))
            : Error.None;
        if (refusal != Error.None)
            journey.Fail(refusal);
        else
            journey.Lead((player, _) => journey.Tell(player, NotificationSource.InteractScout, seen.Report));

        Error SeeCity(Player owner, City? city)
        {
            if (city == null)
                return Error.LocationMismatch;
            // The first refusal that fits wins: a shielded ally gives TargetIsAlly, not
            // TargetShielded. The report and the owner's news wait until all checks have passed.
            if (owner.IsFriendlyWith(scout))
                return Error.TargetIsAlly;
            if (city.HasShield())
                return Error.TargetShielded;
            if (city.HasAntiScout())
                return Error.TargetAntiScout;
            seen.Add(owner, city);
            TellScouted(journey, owner, scout);
            return Error.None;
        }

        Error SeeMarch(Player owner, March march)
        {
            if (owner.IsFriendlyWith(scout))
                return Error.TargetIsAlly;
            seen.Add(owner, march);
            TellScouted(journey, owner, scout);
            return Error.None;
        }
    }

    private static ScoutReport SeePlace(Journey journey, Player scout, March march)
    {
        var seen = new ScoutReport(Report.About(scout, march), (int)scout.GetStatValue("scout_level"));
        seen.AddGround(journey);
        if (journey.Destination.FindLocation() is { } location)
            seen.Add(location);
        return seen;
    }

    private static void TellScouted(Journey journey, Player player, Player scout)
    {
        March march = scout.GetMarch(journey.Entry.Id)!;
        Report seen = Report.From(scout, march).AddTarget(player);
        // Names the first carrier only; a march without carriers leaves both fields out.
        if (march.carriers.FirstOrDefault() is { } carrier)
            seen.Add(CarrierSubtype, carrier.carrierSubtype).Add(NotificationWords.CarrierLevel, carrier.carrierLevel);
        journey.Tell(player, NotificationSource.Scouted, seen);
    }
}
