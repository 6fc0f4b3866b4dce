/*
 * Carries times, points and alliance entries from one Location record over to another, and finds
 * names for entries that lack them. MergeAllianceControl and CopySecurableState update or add
 * entries and leave those that only the target has, while FollowAllianceControl rebuilds the
 * target's list in the source's order. CopySecurableState and FollowAllianceControl get missing
 * names from PopulateAllianceControl, which searches the caches of the realm and of the player;
 * MergeAllianceControl asks only the grid. The capital's own record is found through
 * GetCapitalTile and GetCapitalLandmarkFromCache.
 */
namespace Solvane.GameModel.Rules;

/// <summary>Keeps the record of a realm's capital landmark in step with what its grids show.</summary>
public static class SharedWonderUtils
{
    public const string MissileSiloSubtype = "missile_silo";

    public static void CopyLocationState(Location? source, Location? target)
    {
        if (source != null && target != null)
            (target.LockTime, target.LastActivateTime) = (source.LockTime, source.LastActivateTime);
    }

    /// <summary>Takes over the points; an alliance that is new here must be known in the source's grid.</summary>
    public static void MergeAllianceControl(long realmUid, Location? source, Location? target)
    {
        if (source == null || target == null)
            return;
        // An unknown realm or grid gives null here. Alliances that the target already has still
        // get their points then, but no new one is added.
        RealmGridData? grid = RealmCache.Get(realmUid)?.GetGridDataFromTile(source.X, source.Y);
        foreach (AllianceControl control in source.allianceControl)
        {
            // If the target has alliance 7 with 10 points and the source has 7 with 25 and 9 with
            // 5, then 7 goes to 25, and 9 is added only if the grid knows it.
            if (target.GetAllianceControl(control.Alliance) is { } known)
                known.Points = control.Points;
            else if (grid?.GetAlliance(control.Alliance) is { } alliance)
                target.allianceControl.Add(Name(Copy(control), alliance));
        }
    }

    /// <summary>Leaves those who still fight, as the source has them: whoever leads or holds the place stands first.</summary>
    public static void FollowAllianceControl(long realmUid, Location source, Location target)
    {
        // The old entries must be set aside before the list is cleared, since the loop searches
        // them for names that the source lacks.
        AllianceControl[] known = [.. target.allianceControl];
        target.allianceControl.Clear();
        foreach (AllianceControl control in source.allianceControl)
        {
            // The source has the latest name, if it has any.
            AllianceControl one = string.IsNullOrEmpty(control.networkAllianceName)
                ? Array.Find(known, other => other.Alliance == control.Alliance) ?? Copy(control)
                : Copy(control);
            // Only an entry that is still without a name is looked up; one with a name comes back
            // unchanged.
            PopulateAllianceControl(one, realmUid, target.X, target.Y);
            target.allianceControl.Add(one);
        }
    }

    public static void CopySecurableState(Location? source, Location? target, long realmUid)
    {
        // With either record missing, the error is logged and the target keeps all it had.
        if (source == null || target == null)
        {
            LogUtils.LogError("Invalid securable state");
            return;
        }
        (target.LastActivateTime, target.ExpireTime, target.LockTime) = (source.LastActivateTime, source.ExpireTime, source.LockTime);
        // An ally may have fired.
        target.Activates = source.Activates;
        foreach (AllianceControl control in source.allianceControl)
        {
            if (target.GetAllianceControl(control.Alliance) is { } known)
            {
                known.Points = control.Points;
                continue;
            }
            AllianceControl added = Copy(control);
            // Unlike in MergeAllianceControl, a newcomer is added even when no name can be found
            // for it.
            PopulateAllianceControl(added, realmUid, target.X, target.Y);
            target.allianceControl.Add(added);
        }
    }

    /// <summary>Looks for the alliance's name wherever it may be known.</summary>
    public static void PopulateAllianceControl(AllianceControl control, long realmUid, int locationX, int locationY)
    {
        // The name alone decides whether the entry counts as filled; icon and tag are not looked
        // at.
        if (!string.IsNullOrEmpty(control.networkAllianceName))
            return;
        RealmCache? realm = RealmCache.Get(realmUid);
        // Each source is tried only when the one before gave null: the grid around the tile, then
        // the alliance cache without asking the server, then the player's own alliance if the uid
        // matches.
        Alliance? alliance = realm?.GetGridDataFromTile(locationX, locationY)?.GetAlliance(control.Alliance)
            ?? Player.GetAllianceContainer(control.Alliance)?.GetCachedAllianceWithoutLookup()
            ?? (Player.GetCurrentPlayer() is { } player && player.GetAllianceUid() == control.Alliance ? player.NetworkAlliance : null);
        // A march of the alliance is the last resort. It yields name and tag but no icon, so the
        // icon stays as it was. If this fails too, the entry stays nameless and a later call tries
        // again.
        if (alliance != null)
            Name(control, alliance);
        else if (realm?.GetMarchCache().GetMarchByAlliance(control.Alliance)?.march is { NetworkAllianceName.Length: > 0 } march)
            (control.networkAllianceName, control.networkAllianceTag) = (march.NetworkAllianceName, march.NetworkAllianceTag);
    }

    public static Location? GetCapitalLandmarkFromCache(long realmUid) =>
        GetCapitalTile() is { } tile ? SharedDestinationUtils.GetDestinationLocation(RealmCache.Get(realmUid), tile.x, tile.y) : null;

    /// <summary>Where the capital landmark stands; null when realms have none.</summary>
    public static TileMold? GetCapitalTile() =>
        SharedRealmDefines.CapitalLandmarkSubtype is { } capital
            ? MoldManager.Get()?.FindMold<LocationMold>(capital)?.GetValidTile()
            : null;

    /// <summary>
    /// Makes a new entry, so that later changes to the target's points or names do not reach the
    /// source's list.
    /// </summary>
    private static AllianceControl Copy(AllianceControl control) => new("alliance_control", "alliance_control")
    {
        Points = control.Points,
        Alliance = control.Alliance,
        networkAllianceIcon = control.networkAllianceIcon,
        networkAllianceName = control.networkAllianceName,
        networkAllianceTag = control.networkAllianceTag,
    };

    /// <summary>
    /// Changes the entry it is given and returns that same one, so that the call can stand inside
    /// an Add.
    /// </summary>
    private static AllianceControl Name(AllianceControl control, Alliance alliance)
    {
        (control.networkAllianceIcon, control.networkAllianceName) = (alliance.Icon, alliance.Name);
        control.networkAllianceTag = alliance.Tag;
        return control;
    }
}
