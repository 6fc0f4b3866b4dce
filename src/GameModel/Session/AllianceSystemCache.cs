/*
 * Fits RecentCache to alliances: it makes the container for an alliance uid, names the player's
 * own alliance as the protected one, and takes in alliances through AddAlliance.
 */
namespace Solvane.GameModel.Session;

/// <summary>The alliances that this session knows.</summary>
public sealed class AllianceSystemCache : RecentCache<AllianceContainer>
{
    public const int RefreshSeconds = 300;

    protected override long? ProtectedUid =>
        Player.GetCurrentPlayer() is { } player && player.HasAlliance() ? player.GetAllianceUid() : null;

    public override AllianceContainer GetContainer(long uid, long refreshTime)
    {
        // An invalid uid is only logged; the call still goes on to the base class.
        if (uid < 1)
            LogUtils.LogError("Alliance UID is invalid");
        return base.GetContainer(uid, refreshTime);
    }

    /// <summary>
    /// Setting the alliance on its container also posts Retrieved to those who listen there.
    /// </summary>
    public void AddAlliance(Alliance? alliance)
    {
        if (alliance == null)
            LogUtils.LogWarning("Attempted to add null alliance to the alliance cache");
        else
            GetContainer(alliance.UID.GetUniqueId(), RefreshSeconds).SetAlliance(alliance);
    }

    protected override AllianceContainer CreateContainer(long uid, long refreshTime) => new(uid);
}
