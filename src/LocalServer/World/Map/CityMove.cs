using static Solvane.GameModel.Net.NotificationWords;

namespace Solvane.LocalServer.World;

/// <summary>Moves a player's home, within its realm or to another one, while the player is visited.</summary>
internal sealed class CityMove(StoreChange store, GameWorld world, Player player)
{
    private const int MostTries = 100;

    private readonly RealmMap map = world.OpenMap(store);

    /// <summary>A tile somewhere in the player's realm.</summary>
    public JsonData ChooseTile()
    {
        long realm = player.GetRealmUid();
        int size = MoldManager.Get()!.FindMold<RealmMold>(RealmMold.DefaultRealmMold)!.size;
        for (int i = 0; i < MostTries; i++)
        {
            if (map.FindFree(realm, Luck.Dice.Next(size), Luck.Dice.Next(size), RealmMap.RoomOfCity) is { } tile)
                return new JsonData { [WireWords.X] = tile.X, [WireWords.Y] = tile.Y };
        }

        throw new RefusedException(Error.LookupNotFound, $"Realm {realm} is full.");
    }

    /// <summary>The move that a player pays for with the item; it knows what stands at the tile.</summary>
    /// <param name="item">What the player spends.</param>
    /// <param name="x">The tile's column.</param>
    /// <param name="y">The tile's row.</param>
    /// <param name="otherRealm">The realm to move to; 0 for the player's own.</param>
    public BaseTask To(string item, int x, int y, long otherRealm)
    {
        long realm = otherRealm > 0 ? otherRealm : player.GetRealmUid();
        if (Realms.Read(store, realm) is not { } document)
            throw new RefusedException(Error.LookupNotFound, $"There is no realm {realm}.");
        if (otherRealm > 0 && Realms.IsClosing(store, realm))
            throw new RefusedException(Error.LocationBlocked, $"Realm {realm} closes.");
        world.EnterRealm(store, realm);
        map.Reveal(realm, x, y);
        string kind = (string)document["subtype"];
        // Others may have been there first. No march finds a city on an alliance's node, or on the ground around the capital.
        if (SharedWorldMapUtils.IsTeleportDestinationValid(player, x, y, realm, validateWorldBlocking: true) != TeleportValidation.Success
            || map.At(realm, x, y)?.IsNode == true
            || SharedLandmarkUtils.FindCapital(RealmCache.Get(realm), x, y) != null)
            throw new RefusedException(Error.BlockedTile, "A city cannot stand there.");
        return otherRealm == 0 && Item.TeleportItems.Contains(item)
            ? new CityTeleportTask(item, x, y, realm, kind, validateWorldBlocking: true)
            : new CityRelocateTask(item, x, y, realm, kind);
    }

    /// <summary>Lets the home, which has set out, stand at its new place. Its player's client hears of it and does the same.</summary>
    /// <param name="item">What the player spent; null for a home that an enemy has destroyed.</param>
    public void Arrive(string? item)
    {
        City home = player.GetHome()!;
        if (item != null && home.Capturable is { } given)
            new LandmarkNews(store, world.Design, player).TellGivenUp(given);
        (long left, string? title) = (player.GetRealmUid(), player.Title?.subtype);
        bool changesRealm = home.TeleportRealm != left;
        Report news = Report.By(player)
            .Add(FromRealmUid, left).Add(FromX, home.X).Add(FromY, home.Y)
            .Add(DestinationRealmUid, home.TeleportRealm).Add(DestinationX, home.TeleportX).Add(DestinationY, home.TeleportY);
        var arrival = new JsonData
        {
            [WireWords.RealmUid] = home.TeleportRealm,
            ["realm_subtype"] = SharedRealmUtils.GetRealmSubtype(home.TeleportRealm),
            [WireWords.X] = home.TeleportX,
            [WireWords.Y] = home.TeleportY,
        };
        if (home.TeleportCapturable is { } landmark)
            arrival[WireWords.Capturable] = landmark;
        // A player who has driven another one from a landmark meets no new guards there.
        if (map.LocationAt(home.TeleportRealm, home.TeleportX, home.TeleportY) is { } guards)
            map.Remove(guards);
        PlayerNews.Tell(store, player, WireWords.PlayerTeleport, arrival);
        if (player.HasAlliance())
            AllianceNews.Tell(store, player, NotificationSource.Teleport, news);
        // The title is free again for others there.
        if (changesRealm && title != null)
            ChatRooms.Announce(store, world.Design, ChatRooms.OfRealm(left), player,
                ChatRooms.DescribeTitle(ChatRooms.TitleRevoked, player, title, default));
        if (!changesRealm || item != SharedPlayerUtils.GetService<IItemService>()!.GetRelocateItemSubtype())
            return;
        WelcomeGift.Give(player, WelcomeGift.AfterMove);
        // Only the game in which the home arrives welcomes its player, and nobody may sit there.
        store.Players.AddUnseen(player.UniqueId, JsonData.NewArray([Goods.Of(WelcomeGift.Describe(WelcomeGift.AfterMove))]));
    }
}
