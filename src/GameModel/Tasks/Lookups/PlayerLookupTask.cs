namespace Solvane.GameModel.Tasks;

/// <summary>Fetches what others may know of a player.</summary>
public class PlayerLookupTask(long lookupUid) : QueryTask<Player>
{
    /// <summary>The player is both sender and argument.</summary>
    public EventSlot<Player?> PlayerReceived => Answered;

    protected override bool AnswersAtOnce => true;

    protected virtual string GetCall() => WireWords.Lookup;

    protected override NetCommand CreateNetCommand() => TaskCommand.Player(GetCall()).Add(WireWords.LookupUid, lookupUid).Build();

    protected override void Read(JsonData? data)
    {
        if (Player.GetCurrentPlayer() is not { } own)
            return;
        if (data.Get(LinkWords.Result) is not { IsObject: true } result
            || MoldManager.Get()?.MergeWithMold<PlayerMold>(result) is not { } document)
        {
            LogUtils.LogError($"Did not receive expected Player [jsonResult={data.Get(LinkWords.Result)?.ToJson()}]");
            Answer(null);
            return;
        }

        var player = (Player)document;
        // The signed-in player is one and the same object everywhere, and may have left the alliance since the server wrote this.
        Player known = player.UniqueId == own.UniqueId ? own : player;
        PlayerUpdateEventType kind = KindOf(known, own);
        if (kind != PlayerUpdateEventType.ArbitraryPlayer)
            UpdateMemberList(known);
        SharedPlayerUtils.Raise(hub => hub.InvokePlayerUpdateEvent(new PlayerUpdateEventArgs(player, kind)));
        Answer(player);
    }

    private static PlayerUpdateEventType KindOf(Player player, Player own)
    {
        if (!player.HasAlliance())
            return PlayerUpdateEventType.ArbitraryPlayer;
        return own.IsFriendlyWith(player)
            ? PlayerUpdateEventType.AllianceMember
            : PlayerUpdateEventType.OtherAllianceMember;
    }

    /// <summary>The alliance's list shows what has just been learnt.</summary>
    private static void UpdateMemberList(Player player)
    {
        if (Player.GetAllianceContainer(player.GetAllianceUid())?.Members.Value is not { } members)
            return;
        int index = members.FindIndex(one => one.UniqueId == player.UniqueId);
        if (index < 0)
            members.Add(player);
        else
            members[index] = player;
    }
}

/// <summary>The same in the shorter form that lists need.</summary>
public sealed class PlayerLookupListTask(long lookupUid) : PlayerLookupTask(lookupUid)
{
    protected override string GetCall() => WireWords.LookupList;
}
