namespace Solvane.GameModel.Tasks;

/// <summary>Asks the alliance for items of a kind.</summary>
public class RequestItemHelpTask(string itemSubtype) : BaseTask
{
    /// <summary>The kind of the alliance's requests that ask for items, and not for time.</summary>
    public const string ItemRequest = "item";

    private long askedBefore;

    public override bool Validate()
    {
        if (Player.GetCurrentPlayer()?.HasAlliance() == true)
            return true;
        LogUtils.LogError("Attempted to request help, but player is not in an alliance.");
        return false;
    }

    protected virtual int GetItemLimit(ItemMold item) => 1;

    protected override bool OnExecute()
    {
        Player player = Player.GetCurrentPlayer()!;
        (askedBefore, player.ItemHelpTimeStamp) = (player.ItemHelpTimeStamp, TimerManager.GetServerTimeSeconds());
        return true;
    }

    protected override NetCommand CreateNetCommand() =>
        TaskCommand.Player(WireWords.RequestHelp).Add(WireWords.ItemSubtype, itemSubtype).Recoverable().Build();

    /// <summary>After a failure the player need not wait a day to ask again.</summary>
    protected override void OnRequestFailed(NetCommandRequest request) => Player.GetCurrentPlayer()?.ItemHelpTimeStamp = askedBefore;

    protected override void OnRequestReceived(NetCommandRequest request)
    {
        if (Player.GetCurrentPlayer() is not { } player)
            return;
        if (request.Answer is not { } data)
        {
            LogUtils.LogWarning("No data attached to response");
            return;
        }

        Alliance? alliance = player.RetrieveAlliance();
        // There is one at a time, and yesterday's is over.
        alliance?.RemoveHelpRequest(player.ItemHelpID);
        player.ItemHelpID = data.Get(WireWords.HelpRequestId).GetLong();
        var asked = (AllianceHelpRequest)new AllianceHelpRequestMold
        {
            subtype = ItemRequest,
            id = player.ItemHelpID,
            player = player.UniqueId,
            limit = MoldManager.Get()?.FindMold<ItemMold>(itemSubtype) is { } item ? GetItemLimit(item) : 0,
            target_subtype = itemSubtype,
            _player_name = player.Name,
            _player_icon = player.PlayerIcon,
        };
        alliance?.AddHelpRequest(asked);
        CorePlayerEvents.FireAllianceEvent(new AllianceHelpRequestEventArgs(alliance, AllianceEventType.HelpRequested, asked));
    }
}

/// <summary>How many may be asked for depends on how rare they are.</summary>
public sealed class RequestItemHelpTaskSLV(string itemSubtype) : RequestItemHelpTask(itemSubtype)
{
    protected override int GetItemLimit(ItemMold item) => SharedAllianceUtils.GetMaxRequest(item);
}
