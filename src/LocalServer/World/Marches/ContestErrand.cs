using static Solvane.GameModel.Net.NotificationWords;

namespace Solvane.LocalServer.World;

/// <summary>
/// Wins a tile beside the ground of the march's alliance, a point each second. Research and the right dropships help.
/// </summary>
internal static class ContestErrand
{
    private const string SpeedStat = "march_contest_modifier";

    /// <summary>How long a march stays that has just arrived, and how much there is to win; nothing where it cannot.</summary>
    public static (long Seconds, int Points) GetStay(Journey journey, Player player, March march)
    {
        if (GetRefusal(journey, player) != Error.None)
            return (0, 0);
        int points = journey.Map.Ground.GetResistance(journey.Entry.Realm, journey.Entry.X, journey.Entry.Y, player.GetAllianceUid());
        return (GameMath.Ceiling(points / GetSpeed(march)), points);
    }

    public static void Run(Journey journey) => journey.Lead((player, march) =>
    {
        Error refusal = GetRefusal(journey, player);
        if (journey.Entry.Stage == MarchStage.Interacting)
            Take(journey, player, march, journey.Entry.Time - march.StageStartTime);
        else
            // A march that could stay but did not has found somebody else on the tile.
            journey.Fail(player, march, refusal == Error.None ? Error.LocationMismatch : refusal);
    });

    /// <summary>Ends the work after so many seconds, perhaps before the whole tile is won.</summary>
    public static void Take(Journey journey, Player player, March march, long seconds)
    {
        if (GetRefusal(journey, player) is var refusal and not Error.None)
        {
            journey.Fail(player, march, refusal);
            return;
        }

        (int before, int left) = Win(journey, player, march, seconds);
        journey.Tell(player, NotificationSource.InteractContest,
            Report.About(player, march).Add(Remaining, left).Add(Points, before - left));
    }

    /// <summary>The same for troops that have fallen there: nobody comes home, but the ground was theirs until then.</summary>
    public static void Hold(Journey journey, Player player, March fallen, long seconds)
    {
        if (GetRefusal(journey, player) == Error.None)
            Win(journey, player, fallen, seconds);
    }

    private static (int Before, int Left) Win(Journey journey, Player player, March march, long seconds)
    {
        (long realm, int x, int y) = (journey.Entry.Realm, journey.Entry.X, journey.Entry.Y);
        int before = journey.Map.Ground.GetResistance(realm, x, y, player.GetAllianceUid());
        long owner = journey.Map.Ground.GetOwner(realm, x, y);
        int left = journey.Map.Ground.Win(realm, x, y, player.GetAllianceUid(), (int)Math.Round(seconds * GetSpeed(march)));
        if (journey.Map.Ground.GetOwner(realm, x, y) == player.GetAllianceUid())
            ChallengeBoard.Score(journey.Store, player, ChallengePoint.TerritoryFlip, 1);
        if (owner > 0 && journey.Map.Ground.GetOwner(realm, x, y) != owner)
        {
            journey.AnnounceTo(owner, new JsonData
            {
                [Source] = "territory_lost", [PlayerName] = player.GetDisplayName(),
                [AllianceTag] = player.NetworkAlliance?.Tag, [TargetX] = x, [TargetY] = y,
            });
        }

        return (before, left);
    }

    private static double GetSpeed(March march) => 1 + march.GetMarchStatValue(SpeedStat);

    private static Error GetRefusal(Journey journey, Player player)
    {
        (long realm, int x, int y) = (journey.Entry.Realm, journey.Entry.X, journey.Entry.Y);
        if (!player.HasAlliance())
            return Error.AllianceRequired;
        journey.Map.Reveal(realm, x, y);
        RealmCache seen = RealmController.Get()!.GetRealmCache(realm, autoRequestRealm: false);
        return seen.GetTerritoryFromTile(x, y) is not { } tile
            || !player.CanCaptureTerritory() || !seen.CanSupply(x, y) ? Error.MarchDestination
            : tile.IsFriendlyTerritory(player.GetAllianceUid()) ? Error.TargetIsAlly
            : seen.IsLocked(x, y) ? Error.BlockedTile
            : Error.None;
    }
}
