namespace Solvane.LocalServer.Commands;

/// <summary>
/// Lists the content that the player's linked account has bought in another store, or delivers one piece of it, to one player. What such
/// accounts own stands in documents of the kind "content_pack", numbered as that store does it; this server sells none.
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
            [WireWords.Available] = JsonData.NewArray(call.Store.Documents.ReadAll(Kind)
                .Where(one => Owns(player, one.Document)).Select(one => Describe(call, one.Id, one.Document))),
        });
    }

    private static ServerReply Claim(CommandCall call, Player player, int id)
    {
        JsonData? pack = call.Store.Documents.Read(Kind, id);
        if (pack == null || !Owns(player, pack)
            || call.World.Design.Instances.Shop.GetPurchases().GetValueOrDefault((string)pack[WireWords.PurchaseSubtype]) is not { } purchase)
            return ServerReply.Failure(Error.SaleNotFound, "The player does not own this.");
        if (pack[WireWords.Player] != null)
            return ServerReply.Failure(Error.SalePurchased, "Somebody has claimed this.");
        pack[WireWords.Player] = player.UniqueId;
        call.Store.Documents.Write(Kind, id, pack);
        Delivery.Send(call, player, purchase);
        return ServerReply.Success();
    }

    private static bool Owns(Player player, JsonData pack) => pack["steam_id"].GetString(warn: false) == player.SteamId;

    private static JsonData Describe(CommandCall call, long id, JsonData pack)
    {
        var described = new JsonData
        {
            [WireWords.AppId] = id,
            [WireWords.PurchaseSubtype] = pack[WireWords.PurchaseSubtype],
            [WireWords.Available] = pack[WireWords.Player] == null,
        };
        if (pack[WireWords.Player] is { } owner)
            described[WireWords.Player] = PublicProfile.Of(call.Store.Documents.Read(WireWords.Player, (long)owner)!);
        return described;
    }
}
