namespace Solvane.Widgets;

/// <summary>What the signed-in player may do about rallies.</summary>
public static class RallyUtils
{
    /// <summary>A rally of the player gathers, or is on its way to its target: there is something to call off.</summary>
    public static bool IsOwnRallyOut =>
        SharedRallyUtils.IsRallyInProgress() && Player.GetCurrentPlayer()?.GetRallyMarch()?.Stage != MarchStage.Returning;

    /// <summary>The player can still add to it, or call it off before anybody has left.</summary>
    public static bool IsOwnRallyGathering =>
        Player.GetCurrentPlayer() is { } player && SharedRallyUtils.FindRoom(player)?.HasRallyInProgress() == true;

    public static bool HasAlreadySentJoinMarch(int x, int y) => Player.GetCurrentPlayer()?.marches.Exists(march =>
        march is { Intent: MarchIntent.JoinRally, Stage: not MarchStage.Returning }
        && (march.DestinationX, march.DestinationY) == (x, y)) == true;

    /// <summary>The player's troops wait there, or are on their way.</summary>
    public static bool HasJoined(Rally rally) =>
        rally.GetUnitGroup(Player.GetCurrentPlayer()?.UniqueId ?? 0) != null
        || (rally.GetSituationRoom()?.City is { } city && HasAlreadySentJoinMarch(city.X, city.Y));

    /// <summary>The player's troops wait to attack another player, or are on their way to an ally who leads them there.</summary>
    public static bool HasJoinedAttack => Player.GetCurrentPlayer()?.Controller?.GetRallyCache()?.GetRallies()?.Exists(rally =>
        rally.GetSituationRoom()?.IsRallyAgainstPlayer == true && HasJoined(rally)) == true;

    /// <summary>
    /// The rally against that tile, while it still gathers. If nobody has asked for the rallies yet, their event tells when they are known.
    /// </summary>
    public static Rally? FindGathering(int targetX, int targetY)
    {
        AllianceRallyCache? known = Player.GetCurrentPlayer()?.Controller?.GetRallyCache();
        if (known?.HasRallies() == false)
            known.RequestRallies();
        return known?.GetRallies()?.Find(rally =>
            rally.GetState() == Rally.RallyState.Briefing
            && (rally.GetTargetDestinationX(), rally.GetTargetDestinationY()) == (targetX, targetY));
    }

    /// <summary>Whether the rally still gathers, has room, and the player's troops are not there already.</summary>
    public static bool CanJoin(Rally rally) =>
        Player.GetCurrentPlayer() is { } player
        && rally.GetState() == Rally.RallyState.Briefing
        && rally.IsInProgress()
        && !rally.IsFull()
        && rally.GetRealmUid() == player.GetRealmUid()
        && rally.GetSituationRoom()?.City != null
        && !HasJoined(rally);

    /// <summary>Asks for what stands at a rally's target, unless that is known: others may have been there since the call.</summary>
    public static void ScoutTarget(Rally rally)
    {
        if (rally.GetSituationRoom() != null && FindTargetGrid(rally) == null)
            (RealmController.Get() as RealmController)?.RequestGridSingle(
                rally.GetRealmUid(), rally.GetTargetDestinationX(), rally.GetTargetDestinationY(), force: false);
    }

    /// <summary>
    /// Why nobody will leave: others have beaten all enemies at the target, or these have moved away or joined the alliance. None while
    /// that is not known, and when somebody else holds the place now: the rally fights them.
    /// </summary>
    public static RallyTargetLoss FindTargetLoss(Rally rally)
    {
        (int x, int y) = (rally.GetTargetDestinationX(), rally.GetTargetDestinationY());
        if (rally.GetSituationRoom() is not { } room || FindTargetGrid(rally) is not { } grid)
            return RallyTargetLoss.None;
        Player? holder = grid.GetRealmCityAt(x, y)?.city.Owner ?? grid.GetPlayers()?.Find(player => player.marches.Exists(march =>
            march.Stage == MarchStage.Interacting && (march.DestinationX, march.DestinationY) == (x, y)));
        return holder != null ? holder.IsFriendlyWith(Player.GetCurrentPlayer()) ? RallyTargetLoss.Befriended : RallyTargetLoss.None
            : room.RallyPlace == null ? RallyTargetLoss.Gone
            : grid.GetLocationAt(x, y)?.HasUnits() == true ? RallyTargetLoss.None
            : RallyTargetLoss.Beaten;
    }

    /// <summary>
    /// The player's own while it gathers, and those of allies and former allies that have troops of the player. Who leads a rally on
    /// its way has it among the marches.
    /// </summary>
    public static IEnumerable<Rally> GetJoined() => Player.GetCurrentPlayer() is { } player
        ? (player.Controller?.GetRallyCache()?.GetRallies() ?? []).Where(rally => rally.GetOwnerUid() == player.UniqueId
            ? rally.GetState() == Rally.RallyState.Briefing
            : rally.GetUnitGroup(player.UniqueId) != null)
            .UnionBy(player.Controller?.LeftRallies ?? [], rally => rally.GetOwnerUid())
        : [];

    public static bool HasAlliancePermission() =>
        Alliance.CheckPermission(Player.GetCurrentPlayer(), Alliance.RallyPermission);

    private static RealmGridData? FindTargetGrid(Rally rally) =>
        RealmCache.Get(rally.GetRealmUid())?.GetGridDataFromTile(rally.GetTargetDestinationX(), rally.GetTargetDestinationY()) is { } grid
        && !grid.IsExpired()
            ? grid
            : null;
}
