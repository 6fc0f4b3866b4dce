using static Solvane.GameModel.Rules.SharedLandmarkUtils;

namespace Solvane.LocalServer.World;

/// <summary>
/// Holds ground beside a silo or the capital. Each second there is a point for the march's alliance. Whoever has enough points and more
/// than the others has the place.
/// </summary>
internal static class SecureErrand
{
    private const long SecondsOfSilo = 3 * CommonTimeUtils.SecondsPerDay;
    private const long SecondsOfPeace = CommonTimeUtils.SecondsPerDay;

    /// <summary>
    /// The holders of a place have at most so many times the points that it takes. Else they would pile up while nobody else comes, and
    /// nobody could ever win it.
    /// </summary>
    private const int MostOfHolders = 2;

    /// <summary>Whether alliances can fight for the landmark now.</summary>
    public static bool IsOpen(Location landmark, long now) => landmark.ExpireTime <= 0 && now >= landmark.LockTime;

    /// <summary>The tiles from which it is won.</summary>
    public static IEnumerable<(int X, int Y)> ListGround(Location landmark) => TileArea.Around(landmark.X, landmark.Y, CapitalReach)
        .Where(tile => IsWonFrom(landmark, tile.x, tile.y))
        .Select(tile => (tile.x, tile.y));

    /// <summary>
    /// Ground for one more march beside the same place. Allies who set out in the same moment do not know of each other yet, and would all
    /// go to the same tile, where only the first one could stay. So would all who set out while every tile is held.
    /// </summary>
    /// <param name="store">Knows who is on the way.</param>
    /// <param name="map">Knows the place.</param>
    /// <param name="realm">Where this is.</param>
    /// <param name="wish">The tile that the player's client has chosen; it remains if nobody else goes there, or to all others.</param>
    public static (int X, int Y) FindGround(StoreChange store, RealmMap map, long realm, (int X, int Y) wish)
    {
        return FindEnd(wish) == 0 || FindLandmark(map, realm, wish.X, wish.Y) is not { } landmark ? wish
            : ListGround(landmark).Select(tile => (Tile: tile, End: FindEnd(tile))).Where(one => one.End < long.MaxValue)
                .OrderBy(one => one.End).ThenBy(one => Math.Max(Math.Abs(one.Tile.X - wish.X), Math.Abs(one.Tile.Y - wish.Y)))
                .Select(one => one.Tile)
                .FirstOrDefault(wish);

        // When whoever holds the tile leaves it; 0 for nobody. Where somebody else is going to follow them, there is no end.
        long FindEnd((int X, int Y) tile) => store.Marches.To(realm, tile.X, tile.Y)
            .Select(one => one is { Stage: MarchStage.Marching, Intent: MarchIntent.Secure } ? long.MaxValue
                : one.Stage == MarchStage.Interacting ? one.Time
                : 0)
            .DefaultIfEmpty().Max();
    }

    /// <summary>How long a march stays that has just arrived; 0 when it cannot.</summary>
    public static long GetStay(Journey journey, Player player) =>
        FindLandmark(journey) is { } landmark && GetRefusal(player, landmark, journey.Entry.Time) == Error.None
            ? landmark.SecureSeconds
            : 0;

    /// <summary>Whoever holds the capital hears of an enemy who begins to win it, while there is time to drive them away.</summary>
    public static void WarnHolders(Journey journey, Player player)
    {
        if (FindLandmark(journey) is not { } landmark || landmark.allianceControl.At(0) is not { } holder
            || holder.Points < landmark.PointsRequired || holder.Alliance == player.GetAllianceUid()
            || Pace.Threats.IsTooFast(journey.Store, player.GetAllianceUid(), journey.Entry.Time))
            return;
        journey.AnnounceTo(holder.Alliance, new JsonData
        {
            [NotificationWords.Source] = "capital_threatened",
            [NotificationWords.PlayerName] = player.GetDisplayName(), [NotificationWords.AllianceTag] = player.NetworkAlliance?.Tag,
        });
    }

    public static void Run(Journey journey) => journey.Lead((player, march) =>
    {
        Error refusal = GetRefusal(player, FindLandmark(journey), journey.Entry.Time);
        if (journey.Entry.Stage == MarchStage.Interacting)
            Take(journey, player, march, journey.Entry.Time - march.StageStartTime);
        else
            // A march that could stay but did not has found somebody else on the tile.
            journey.Fail(player, march, refusal == Error.None ? Error.LocationMismatch : refusal);
    });

    /// <summary>Counts what the march has held until now, perhaps before its time, and sends it home.</summary>
    public static void Take(Journey journey, Player player, March march, long seconds)
    {
        Location? landmark = Hold(journey, player, seconds);
        Report report = Report.About(player, march);
        // As long as the fight goes on, nobody has won or lost.
        if (landmark != null && !IsOpen(landmark, journey.Entry.Time))
            report.Add(NotificationWords.Victory, landmark.allianceControl.At(0)?.Alliance == player.GetAllianceUid());
        journey.Tell(player, NotificationSource.InteractSecure, report);
    }

    /// <summary>Counts what has been held until now, also by troops that have fallen.</summary>
    /// <returns>The place; null when it is gone.</returns>
    public static Location? Hold(Journey journey, Player player, long seconds)
    {
        Location? landmark = FindLandmark(journey);
        if (GetRefusal(player, landmark, journey.Entry.Time) == Error.None)
            AddPoints(journey, player.NetworkAlliance!, landmark!, (int)seconds);
        return landmark;
    }

    private static Location? FindLandmark(Journey journey) =>
        FindLandmark(journey.Map, journey.Entry.Realm, journey.Entry.X, journey.Entry.Y);

    private static Location? FindLandmark(RealmMap map, long realm, int x, int y) => TileArea.Around(x, y, CapitalReach)
        .Select(tile => map.LocationAt(realm, tile.x, tile.y))
        .FirstOrDefault(location => location != null && IsWonFrom(location, x, y));

    /// <summary>Nobody stands on the capital itself, where nobody could attack them.</summary>
    private static bool IsWonFrom(Location landmark, int x, int y)
    {
        int distance = Math.Max(Math.Abs(landmark.X - x), Math.Abs(landmark.Y - y));
        return landmark.IsCapitalLandmark() ? distance == CapitalReach : landmark.IsMissileSilo() && distance <= LandmarkReach;
    }

    private static Error GetRefusal(Player player, Location? landmark, long now) =>
        landmark == null ? Error.MarchDestination
        : player.NetworkAlliance == null ? Error.AllianceRequired
        : IsOpen(landmark, now) ? Error.None
        : Error.LocationSecured;

    private static void AddPoints(Journey journey, Alliance alliance, Location landmark, int points)
    {
        AllianceControl? control = landmark.GetAllianceControl(alliance.GetUniqueId());
        if (control == null)
        {
            control = new AllianceControl("alliance_control", "alliance_control")
            {
                Alliance = alliance.GetUniqueId(),
                networkAllianceName = alliance.Name,
                networkAllianceTag = alliance.Tag,
                networkAllianceIcon = alliance.Icon,
            };
            landmark.allianceControl.Add(control);
        }

        // Its holders defend what they have; that is no new victory.
        AllianceControl holder = landmark.allianceControl[0];
        bool isHeld = holder == control && control.Points >= landmark.PointsRequired;
        control.Points += points;
        holder.Points = Math.Min(holder.Points, landmark.PointsRequired * MostOfHolders);
        // The leading alliance stands first, for all who look at the place.
        AllianceControl leader = landmark.GetLeadingAlliance()!;
        landmark.allianceControl.Remove(leader);
        landmark.allianceControl.Insert(0, leader);
        if (!isHeld && control.Points >= landmark.PointsRequired && leader == control)
            Win(journey, landmark, control, holder != control && holder.Points >= landmark.PointsRequired ? holder : null);
        journey.Map.Change(landmark);
    }

    /// <param name="journey">The march that has brought the last points.</param>
    /// <param name="landmark">What is won.</param>
    /// <param name="winner">Who holds it from now on.</param>
    /// <param name="former">Who has held it until now; null for nobody.</param>
    private static void Win(Journey journey, Location landmark, AllianceControl winner, AllianceControl? former)
    {
        Announce(journey, landmark, winner, former);
        long[] rivals = [.. landmark.allianceControl.Select(control => control.Alliance)];
        landmark.allianceControl.RemoveAll(control => control != winner);
        // The next one needs more than this, however long the fight was.
        winner.Points = landmark.PointsRequired;
        if (landmark.IsMissileSilo())
        {
            landmark.ExpireTime = journey.Entry.Time + SecondsOfSilo;
            journey.Map.RenewAt(landmark, landmark.ExpireTime);
        }
        else
        {
            landmark.LockTime = journey.Entry.Time + SecondsOfPeace;
            journey.Afterwards(() => Throne.Pass(journey, journey.Entry.Player, journey.Entry.Realm, landmark));
            journey.Afterwards(() => ChangeBonuses(journey, rivals));
        }

        journey.Afterwards(() => EndFight(journey, landmark));
    }

    /// <summary>All members of all who have fought for it hear who has it now, wherever they have been looking.</summary>
    private static void Announce(Journey journey, Location landmark, AllianceControl winner, AllianceControl? former)
    {
        var news = new JsonData
        {
            [NotificationWords.Source] = LandmarkNews.Taken,
            [WireWords.Capturable] = landmark.subtype,
            // There are several silos.
            [NotificationWords.TargetX] = landmark.X,
            [NotificationWords.TargetY] = landmark.Y,
        };
        if (former != null)
        {
            news[NotificationWords.Source] = LandmarkNews.Lost;
            Add(LandmarkNews.TakerPrefix, winner);
            Add("", former);
        }
        else
        {
            Add("", winner);
        }

        foreach (AllianceControl one in landmark.allianceControl)
            journey.AnnounceTo(one.Alliance, news);

        // No player holds it alone, and clients complain of news about nobody.
        void Add(string prefix, AllianceControl one) =>
            (news[prefix + NotificationWords.PlayerUid], news[prefix + NotificationWords.PlayerName],
                news[prefix + NotificationWords.AllianceTag]) = (0, one.networkAllianceName, one.networkAllianceTag);
    }

    /// <summary>Sends marches home that still hold ground there: they have nothing more to win.</summary>
    private static void EndFight(Journey journey, Location landmark)
    {
        foreach (Journey other in journey.FindBusy(ListGround(landmark)))
        {
            other.Lead((player, march) => Take(other, player, march, seconds: 0));
            other.VisitOthers();
        }
    }

    /// <summary>
    /// What the capital does for its holders ends for the former ones at once, and begins for all new ones. Nobody else has a part in it.
    /// </summary>
    private static void ChangeBonuses(Journey journey, long[] rivals)
    {
        foreach (long player in journey.Store.People.FindAllies(journey.Entry.Realm, rivals).Where(one => !Neighbours.IsNeighbour(one)))
            journey.Visit(player, _ => { });
    }
}
