/*
 * Edits the signed-in player's block list in OnExecute, without waiting for the server's reply,
 * and raises an event so that listeners can follow. Both tasks find entries by target uid and rely
 * on Validate having passed, because OnExecute does not check again for a player. A block whose
 * request fails is taken back with the opposite event.
 */
namespace Solvane.GameModel.Tasks;

/// <summary>Hides what another player says.</summary>
public sealed class PlayerBlockTask(long targetUid, string? name, int icon) : BaseTask
{
    /// <summary>
    /// The count is taken before the new entry is added, so with a limit of 50 a list of 49 passes
    /// and one of 50 does not. Refusing a listed target keeps it from being entered twice.
    /// </summary>
    public override bool Validate() =>
        Player.GetCurrentPlayer() is { } player
        && player.blockedPlayers.Count < SharedPlayerUtils.GetBlockedPlayerLimit(0)
        && !player.blockedPlayers.Exists(one => one.Target == targetUid);

    protected override bool OnExecute()
    {
        var blocked = (BlockedPlayer)new BlockedPlayerMold
        {
            target = targetUid,
            blocked_ts = TimerManager.GetServerTimeSeconds(),
            _target_name = name,
            _target_icon = icon,
        };
        Player.GetCurrentPlayer()!.blockedPlayers.Add(blocked);
        SharedPlayerUtils.Raise(hub => hub.InvokeBlockEvent(new BlockEventArgs(BlockEventType.Block, blocked)));
        return true;
    }

    protected override NetCommand CreateNetCommand() =>
        TaskCommand.Player(WireWords.Block).Add(WireWords.TargetUid, targetUid).Recoverable().Build();

    /// <summary>
    /// Searches the list anew, because the entry may be gone by now, for instance through
    /// PlayerUnblockTask; then there is nothing to undo and no event is raised.
    /// </summary>
    protected override void OnRequestFailed(NetCommandRequest request)
    {
        List<BlockedPlayer>? list = Player.GetCurrentPlayer()?.blockedPlayers;
        if (list?.Find(one => one.Target == targetUid) is not { } blocked)
            return;
        list.Remove(blocked);
        // The chats have hidden their lines by now.
        SharedPlayerUtils.Raise(hub => hub.InvokeBlockEvent(new BlockEventArgs(BlockEventType.Unblock, blocked)));
    }
}

/// <summary>Listens to another player again.</summary>
public sealed class PlayerUnblockTask(long targetUid) : BaseTask
{
    public override bool Validate() => Player.GetCurrentPlayer()?.blockedPlayers.Exists(one => one.Target == targetUid) == true;

    protected override bool OnExecute()
    {
        List<BlockedPlayer> list = Player.GetCurrentPlayer()!.blockedPlayers;
        // Relies on Validate having found an entry for this target.
        BlockedPlayer blocked = list.Find(one => one.Target == targetUid)!;
        list.Remove(blocked);
        SharedPlayerUtils.Raise(hub => hub.InvokeBlockEvent(new BlockEventArgs(BlockEventType.Unblock, blocked)));
        return true;
    }

    protected override NetCommand CreateNetCommand() => TaskCommand.Player(WireWords.Unblock).Add(WireWords.TargetUid, targetUid).Build();
}
