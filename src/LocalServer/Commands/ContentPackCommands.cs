namespace Solvane.LocalServer.Commands;

/// <summary>
/// Lists the content packs that the player's linked account has bought in the store that sells them, or delivers one to the player. Whose
/// they are stands in one document for each pack: the accounts, each with the player who has claimed it, or 0.
/// </summary>
public sealed class PlayerPurchaseSteamDlc : PlayerCommand
{
    public const string Kind = "content_pack";

    public override string Path => CommandInterface.Player + WireWords.PurchaseSteamDlc;

    protected override ServerReply Handle(CommandCall call, Player player)
    {
        if (!CoreSocialUtils.IsConnected(player, SocialLinkType.Steam))
            return ServerReply.Failure(Error.LookupNotFound, "The player has linked no such account.");
        if (call.Parameters.Has(WireWords.AppId))
            return Claim(call, player, call.Parameters.Int(WireWords.AppId));
        return ServerReply.Success(new JsonData
        {
            [WireWords.Available] = JsonData.NewArray(ContentPacks.Purchases
                .Select(pack => Describe(call, pack.Key, pack.Value, FindBuyer(call, player, pack.Key))).OfType<JsonData>()),
        });
    }

    /// <summary>The player who has claimed this account's copy of a pack: 0 for nobody, null when the account has none.</summary>
    private static long? FindBuyer(CommandCall call, Player player, int id) =>
        call.Store.Documents.Read(Kind, id)?[player.SteamId!] is { } claimer ? (long)claimer : null;

    private static ServerReply Claim(CommandCall call, Player player, int id)
    {
        if (FindBuyer(call, player, id) is not { } claimer
            || call.World.Design.Instances.Shop.GetPurchases()
                .GetValueOrDefault(ContentPacks.Purchases.GetValueOrDefault(id, "")) is not { } purchase)
            return ServerReply.Failure(Error.SaleNotFound, "The player does not own this.");
        if (claimer > 0)
            return ServerReply.Failure(Error.SalePurchased, "Somebody has claimed this.");
        JsonData pack = call.Store.Documents.Read(Kind, id)!;
        pack[player.SteamId!] = player.UniqueId;
        call.Store.Documents.Write(Kind, id, pack);
        Delivery.Send(call, player, purchase, sale: null, call.Store.Now);
        return ServerReply.Success();
    }

    private static JsonData? Describe(CommandCall call, int id, string purchase, long? claimer)
    {
        if (claimer == null)
            return null;
        var described = new JsonData { [WireWords.AppId] = id,
            [WireWords.PurchaseSubtype] = purchase, [WireWords.Available] = claimer == 0 };
        if (claimer > 0)
            described[WireWords.Player] = PublicProfile.Of(call.Store.Documents.Read(WireWords.Player, claimer.Value)!);
        return described;
    }
}

/// <summary>Stands in for the store that sells those packs, and takes no money.</summary>
public sealed class StorePayContent : PlayerCommand
{
    public override string Path => WireWords.Store + WireWords.PayContent;

    protected override ServerReply Handle(CommandCall call, Player player)
    {
        int id = call.Parameters.Int(WireWords.AppId);
        if (call.World.Design.IsLive || !ContentPacks.Purchases.ContainsKey(id))
            return ServerReply.Failure(Error.SaleNotFound, $"This server does not sell pack {id}.");
        if (!CoreSocialUtils.IsConnected(player, SocialLinkType.Steam))
            return ServerReply.Failure(Error.LookupNotFound, "The player has linked no account that could own it.");
        JsonData pack = call.Store.Documents.Read(PlayerPurchaseSteamDlc.Kind, id) ?? JsonData.NewObject();
        if (pack[player.SteamId!] != null)
            return ServerReply.Failure(Error.SalePurchased, "The account has this pack.");
        pack[player.SteamId!] = 0;
        call.Store.Documents.Write(PlayerPurchaseSteamDlc.Kind, id, pack);
        return ServerReply.Success();
    }
}
