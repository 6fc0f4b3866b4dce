/*
 * Handles content bought on Steam in two steps that share one server command. SteamFetchDlcTask
 * sends it bare and turns the answer into a dictionary of packs by app id. SteamClaimDlcTask sends
 * it with an app id to claim that one pack. Both need a connected Steam account to validate, and
 * both report through the game-wide shop event; the fetch also posts to its own slot first.
 */
namespace Solvane.GameModel.Tasks;

/// <summary>Asks which content the player has bought in another store, and whether it can still be claimed in the game.</summary>
public sealed class SteamFetchDlcTask : AnsweredTask
{
    public EventSlot<SteamFetchDlcEventArgs> SteamFetchDlcResultEvent { get; } = new();

    public override bool Validate() => CoreSocialUtils.IsConnected(SocialLinkType.Steam);

    public override void ClearEvents()
    {
        base.ClearEvents();
        SteamFetchDlcResultEvent.Clear();
    }

    protected override NetCommand CreateNetCommand() => TaskCommand.Player(WireWords.PurchaseSteamDlc).Build();

    protected override void OnRequestReceived(NetCommandRequest request)
    {
        if (Player.GetCurrentPlayer() == null)
            return;
        if (request.Answer.Get(WireWords.Available) is not { IsArray: true } available)
        {
            LogUtils.Log("Steam DLC: Request data invalid: Array not found");
            return;
        }

        LogUtils.Log("Steam DLC: available.Count = " + available.Count);
        // Keyed by app id, so if two entries name the same id, the later one replaces the earlier.
        var packs = new Dictionary<int, SteamDLCData>();
        foreach (JsonData? pack in available.Items)
        {
            // An entry without an app id is filed under -1, and several such entries share that
            // one key.
            int id = pack.Get(WireWords.AppId) is { } number ? number.GetInt() : -1;
            string? purchase = pack.Get(WireWords.PurchaseSubtype).GetString();
            LogUtils.Log("Steam DLC: purchaseSubtype = " + purchase);
            // The owner's name stays null when the entry has no player or the player cannot be
            // parsed; the pack is listed either way.
            string? owner = pack.Get(WireWords.Player) is { } player ? MoldManager.Get()?.ParsePlayer<PlayerMold>(player)?.Name : null;
            packs[id] = new SteamDLCData(id, purchase ?? "", pack.Get(WireWords.Available).GetBoolean(), owner);
        }

        Announce(new SteamFetchDlcEventArgs(SteamDlcResult.Success, packs));
    }

    protected override void OnRequestFailed(NetCommandRequest request)
    {
        // A failure carries null in place of the dictionary, so listeners have to look at the
        // result before they read the packs.
        if (Player.GetCurrentPlayer() != null)
            Announce(new SteamFetchDlcEventArgs(SteamDlcResult.Failed, null));
    }

    private void Announce(SteamFetchDlcEventArgs args)
    {
        SteamFetchDlcResultEvent.Post(this, args);
        CorePlayerEvents.FirePremiumShopEvent(args);
    }
}

/// <summary>Claims one piece of that content for this player.</summary>
public sealed class SteamClaimDlcTask(string purchaseSubtype, int steamDLCid) : AnsweredTask
{
    public override bool Validate() => CoreSocialUtils.IsConnected(SocialLinkType.Steam);

    /// <summary>
    /// Only the app id goes to the server. The purchase subtype stays here and is handed back in
    /// the event, to tell listeners which content the result is about.
    /// </summary>
    protected override NetCommand CreateNetCommand() =>
        TaskCommand.Player(WireWords.PurchaseSteamDlc).Add(WireWords.AppId, steamDLCid).Build();

    protected override void OnRequestReceived(NetCommandRequest request) =>
        CorePlayerEvents.FirePremiumShopEvent(new SteamClaimDlcEventArgs(SteamDlcResult.Success, purchaseSubtype));

    protected override void OnRequestFailed(NetCommandRequest request)
    {
        if (Player.GetCurrentPlayer() == null)
            return;
        LogUtils.Log("OnRequestFailed Steam DLC Claim Error = " + request.Error);
        CorePlayerEvents.FirePremiumShopEvent(new SteamClaimDlcEventArgs(SteamDlcResult.Failed, purchaseSubtype));
    }
}
