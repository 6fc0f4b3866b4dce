/*
 * Changes a player's title through the realm's capital. The base class checks what granting and
 * revoking have in common and leaves the title itself to MayChange; Write builds the shared part
 * of the command. Each subclass finishes that command and, after the answer, updates both the
 * target object and the cached player.
 */
namespace Solvane.GameModel.Tasks;

/// <summary>Grants or takes a title in the name of the alliance that holds the realm's capital.</summary>
public abstract class AllianceTitleTask(string verb, Location? location, Player? targetPlayer, string titleSubtype) : AnsweredTask
{
    protected readonly Player? targetPlayer = targetPlayer;
    protected readonly string titleSubtype = titleSubtype;

    /// <summary>
    /// The null checks come first because the later conditions use those values. MayChange runs
    /// last, with the target's current title, which may be null.
    /// </summary>
    public override bool Validate() =>
        Player.GetCurrentPlayer() is { } player
        && location != null
        && targetPlayer != null
        && Alliance.CheckPermission(player, Alliance.AllianceLocationTitlePermission)
        && SharedPlayerUtils.GetService<IAllianceService>() is { } service
        && location.IsCapitalLandmark()
        && service.IsRealmLeaderLocationCapturedBy(location, player.GetAllianceUid())
        && MayChange(player, targetPlayer.Title, service);

    protected abstract bool MayChange(Player player, Title? title, IAllianceService service);

    /// <summary>
    /// Returned before Build, so that a subclass can still add options, as revoking does with
    /// Recoverable.
    /// </summary>
    protected TaskCommand Write() => TaskCommand.Alliance(verb)
        .Add(WireWords.LocationUid, location!.UniqueId)
        .Add(WireWords.TargetUid, targetPlayer!.UniqueId)
        .Add(WireWords.TitleSubtype, titleSubtype);
}

public sealed class AllianceGrantTitleTask(Location? location, Player? targetPlayer, string titleSubtype)
    : AllianceTitleTask(WireWords.ActivateLocationGrant, location, targetPlayer, titleSubtype)
{
    /// <summary>
    /// A target without a title passes. One who already holds this title is refused, and so is the
    /// holder of the realm leader's title, which cannot be replaced this way.
    /// </summary>
    protected override bool MayChange(Player player, Title? title, IAllianceService service) =>
        title == null || (title.subtype != titleSubtype && title.subtype != service.GetRealmLeaderTitleSubtype());

    protected override NetCommand CreateNetCommand() => Write().Build();

    protected override void OnRequestReceived(NetCommandRequest request)
    {
        if (Player.GetCurrentPlayer() is not { } player
            || SharedPlayerUtils.GetService<IPlayerService>() is not { } service
            || (Title?)MoldManager.Get()?.GetMold<TitleMold>(titleSubtype) is not { } title)
            return;
        service.GrantTitle(targetPlayer!, title, player.GetAllianceUid());
        // The cached player may be another object than targetPlayer, so the title is set there
        // too.
        service.ModifyCachedPlayer(targetPlayer!.UniqueId, known => known.Title = title);
    }
}

public sealed class AllianceRevokeTitleTask(Location? location, Player? targetPlayer, string titleSubtype)
    : AllianceTitleTask(WireWords.ActivateLocationRevoke, location, targetPlayer, titleSubtype)
{
    /// <summary>
    /// The signed-in player must hold a title as well as the target. The target's title is locked
    /// for a time after it was granted: with a lock of 3600 and a grant at 1000, it can be revoked
    /// from 4600 on, but not at 4599.
    /// </summary>
    protected override bool MayChange(Player player, Title? title, IAllianceService service) =>
        player.Title != null && title != null && TimerManager.GetServerTimeSeconds() - service.GetTitleLockTime() >= title.GrantedTime;

    protected override NetCommand CreateNetCommand() => Write().Recoverable().Build();

    protected override void OnRequestReceived(NetCommandRequest request)
    {
        targetPlayer!.Title = null;
        SharedPlayerUtils.GetService<IPlayerService>()?.ModifyCachedPlayer(targetPlayer.UniqueId, known => known.Title = null);
    }
}
