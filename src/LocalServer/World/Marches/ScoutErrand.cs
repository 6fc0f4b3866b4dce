using static Solvane.GameModel.Net.NotificationWords;

namespace Solvane.LocalServer.World;

/// <summary>Looks at a tile. Whoever has something there hears of it, or is hidden from the scouts.</summary>
internal static class ScoutErrand
{
    public static void Run(Journey journey)
    {
        Player scout = null!;
        ScoutReport seen = null!;
        journey.Lead((player, march) =>
        {
            scout = player;
            seen = new ScoutReport(Report.About(player, march), (int)player.GetStatValue("scout_level"));
            seen.AddGround(journey);
            if (journey.FindLocation() is { } location)
                seen.Add(location);
        });

        Error refusal = Error.None;
        if (journey.FindOtherCity() is { } place)
        {
            journey.Visit(place.Owner, player =>
            {
                City? city = player.GetCity(place.X, place.Y);
                refusal = city == null ? Error.LocationMismatch
                    : player.IsFriendlyWith(scout) ? Error.TargetIsAlly
                    : city.HasShield() ? Error.TargetShielded
                    : city.HasAntiScout() ? Error.TargetAntiScout
                    : Error.None;
                if (refusal != Error.None)
                    return;
                seen.Add(player, city!);
                TellScouted(journey, player, scout);
            });
        }
        else if (journey.FindOtherMarch() is { } found)
        {
            journey.Visit(found.Player, player =>
            {
                if (player.IsFriendlyWith(scout))
                {
                    refusal = Error.TargetIsAlly;
                    return;
                }

                seen.Add(player, player.GetMarch(found.Id)!);
                TellScouted(journey, player, scout);
            });
        }

        if (refusal != Error.None)
            journey.Fail(refusal);
        else
            journey.Lead((player, _) => journey.Tell(player, NotificationSource.InteractScout, seen.Report));
    }

    private static void TellScouted(Journey journey, Player player, Player scout)
    {
        March march = scout.GetMarch(journey.Entry.Id)!;
        Report seen = Report.From(scout, march);
        if (march.carriers.FirstOrDefault() is { } carrier)
            seen.Add(CarrierSubtype, carrier.carrierSubtype).Add(NotificationWords.CarrierLevel, carrier.carrierLevel);
        journey.Tell(player, NotificationSource.Scouted, seen);
    }
}
