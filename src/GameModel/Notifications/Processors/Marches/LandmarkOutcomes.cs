/*
 * Handles a landmark the player has won, in one of two ways. IsOnlyBurnt tells callers which
 * applies: SetAblaze locks the place and gives realm war points, while TryCapture moves the
 * player's home onto it. Both change local state at once and work from the landmark's document.
 */
namespace Solvane.GameModel.Notifications;

/// <summary>Landmarks that the player has won: their home moves there, or the place burns.</summary>
internal static class LandmarkOutcomes
{
    /// <summary>
    /// Both are base values, multiplied by the landmark's own multiplier; the smaller is for a
    /// place held by nobody.
    /// </summary>
    private const int AblazePoints = 1000;
    private const int UndefendedAblazePoints = 200;

    /// <summary>Whether a victory there only sets the place on fire: guests of a realm cannot settle in it.</summary>
    public static bool IsOnlyBurnt(Player player, LocationMold? location) =>
        location != null
        && SharedLandmarkUtils.IsLocationLandmark(location.subtype)
        && location.spawn_realm_subtype == RealmMold.DefaultRealmMold
        && player.IsInvader();

    public static void SetAblaze(Player player, LocationMold landmark, March? march, bool isNpc)
    {
        long lockedUntil = TimerManager.GetServerTimeSeconds() + SharedLandmarkUtils.GetAblazeLockTime();
        // The lock is set on the capturable and again on the location shown at its tile, as either
        // may be absent.
        if (CapturableController.Get()?.GetCapturable(landmark.subtype)?.Location is { } capturable)
            capturable.LockTime = lockedUntil;
        if (landmark.GetValidTile() is { } tile && MarchPlaces.GetLocation(player, tile.x, tile.y) is { } shown)
            shown.LockTime = lockedUntil;
        // Without an active entry in the realm war the lock stays, but no points are given.
        if (player.RealmWar?.GetActiveSubtype(landmark.subtype) is not { } active)
            return;
        // The multiplier loses its fraction first: 2.7 counts as 2, giving 400 points undefended
        // or 2000 otherwise.
        long points = GameMath.Truncate(active.Multiplier) * (isNpc ? UndefendedAblazePoints : AblazePoints);
        MarchGains.AddPoints(player, march, ChallengePoint.RealmWar, points, multiplier: "lock_capturable");
    }

    /// <summary>False for any other location.</summary>
    public static bool TryCapture(Player player, bool surrender, LocationMold? location)
    {
        if (location == null || !SharedLandmarkUtils.IsLocationLandmark(location.subtype))
            return false;
        Capture(player, surrender, location);
        return true;
    }

    /// <summary>The player's home moves onto the landmark, which is in ruins.</summary>
    private static void Capture(Player player, bool surrender, LocationMold landmark)
    {
        // Without a home or a valid tile nothing changes, yet TryCapture still answers true, as
        // the place was a landmark.
        if (player.GetHome() is not { } home || landmark.GetValidTile() is not { } tile)
            return;
        long now = TimerManager.GetServerTimeSeconds();
        (home.Capturable, home.CapturableTime, home.Activates) = (landmark.subtype, now, landmark.activates);
        home.CancelShield();
        home.CancelAntiScout();
        // Dividing by 100f keeps the fraction, and the result is rounded up: 25 percent of 1001
        // gives 251.
        home.Health = (int)GameMath.Ceiling(SharedLandmarkUtils.GetLandmarkHealthPercentage() / 100f * home.MaxHealth);
        // A landmark taken by surrender is marked with the present time, any other with -1.
        home.AbdicateTime = surrender ? now : -1;
        player.Controller!.BeginTeleportCity(home, tile.x, tile.y, landmark.subtype);
        IShownLocations.Current?.UpdateLandmarkCity(landmark.subtype, home);
        var conquered = LandmarkPlayerStateEventArgs.Of(player, LandmarkEventType.Conquered, landmark.subtype);
        SharedPlayerUtils.Raise(hub => hub.InvokeLandmarkEvent(conquered));
    }
}
