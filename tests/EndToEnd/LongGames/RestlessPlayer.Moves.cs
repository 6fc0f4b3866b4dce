/*
 * Offers a table of rarer actions on the map: moving the home within or between realms, the
 * closing of a realm, attacks on landmarks, and help for allies. FindFree serves both kinds of
 * move by finding a tile on the server's map and handing out missing tickets, for which it may
 * enter the game again. TakeLandmark and CloseRegion also change the server's world first and then
 * let the player act or look. An empty text again means that nothing was done.
 */
using Solvane.LocalServer.World;

namespace Solvane.Tests.EndToEnd;

/// <content>The home moves, and what else players do seldom on the map.</content>
internal sealed partial class RestlessPlayer
{
    /// <summary>
    /// FindFree hands these out together: if one is missing, the player gets one more of each.
    /// </summary>
    private static readonly string[] tickets = ["city_teleport", "city_relocate", "city_relocate_newbie"];

    private (string, Func<string>)[] Moves =>
    [
        ("move to a tile", () => FindFree(Player.GetRealmUid()) is { } to
            ? Do(new CityTeleportTask("city_teleport", to.X, to.Y, Player.GetRealmUid(), "generic", false)) : ""),
        ("move to another region", MoveAway),
        ("the region closes", CloseRegion),
        ("take a landmark", TakeLandmark),
        ("inbox gift", () =>
            With(Player.notifications.Where(one => one.Reward != null), one => new CollectNotificationRewardTask(one.Id, null))),
        ("raise an ally's outpost", () => With(
            FindNeighbours().Where(one => one.IsFriendlyWith(Player)).SelectMany(one => one.cities)
                .Where(one => one.IsOutpost()).SelectMany(one => one.structures),
            one => new UpgradeAllyStructureTask(one, one.City!.Owner!.UniqueId, ActionLocation.Map))),
    ];

    /// <summary>Few are left to defend it, if nobody lives there.</summary>
    private string TakeLandmark()
    {
        // The capital is left out of the draw.
        LocationMold place = Pick(SharedPlayerUtils.GetInstanceManager()!.LocationCache.LandmarkLocations
            .Where(one => one.subtype != SharedRealmDefines.CapitalLandmarkSubtype))!;
        (int x, int y) = (place.GetValidTile()!.x, place.GetValidTile()!.y);
        (long realm, bool isFree) = (Player.GetRealmUid(), false);
        game.Do((store, world) =>
        {
            RealmMap map = world.OpenMap(store);
            // With nothing on the map at that tile, isFree stays false and the march below gets
            // the other intent.
            if (map.LocationAt(realm, x, y) is not { } landmark)
                return;
            isFree = true;
            // Each kind of unit is set to 1 to 19, whatever it was before, and map.Change then
            // hands the altered landmark back to the map.
            landmark.units.ForEach(one => one.Quantity = dice.Next(1, 20));
            map.Change(landmark);
        });
        game.Look(x, y);
        return March(isFree ? MarchIntent.AttackNpcCapturable : MarchIntent.AttackPlayerDestroy, (x, y));
    }

    private string MoveAway()
    {
        // One turn in four goes on, towards the first realm allowed. FindFree stands last because
        // it may hand out tickets and enter the game again, which should happen only if a move is
        // possible.
        if (dice.Next(4) > 0 || Player.NetworkRealm?.relocateAllowed is not [var next, ..] || FindFree(next.Realm) is not { } to)
            return "";
        if (CityRelocateTask.Create(to.X, to.Y, next.Realm, "generic") is not { } move)
            return "no ticket";
        // The map of the region is open, and the window that welcomes the player there books the gift.
        RealmController.Get()!.GetRealmCache(next.Realm, autoRequestRealm: true);
        game.Settle();
        string told = Do(move);
        game.Settle();
        // Checked after settling: the gift is given only if the home has really arrived in the new
        // realm.
        if (Player.GetRealmUid() == next.Realm)
            WelcomeGift.Give(Player, WelcomeGift.AfterMove);
        // What a landmark has done for the player ends a second later.
        Wait(1);
        return $"{next.Realm} {told}";
    }

    /// <summary>Everybody moves to the next region, also those who are away.</summary>
    private string CloseRegion()
    {
        if (dice.Next(3) > 0 || Player.NetworkRealm?.relocateAllowed is not [var next, ..])
            return "";
        // Remembered now, because the player's realm should be another one by the time it is
        // compared and reported.
        long realm = Player.GetRealmUid();
        game.Do((store, world) =>
        {
            // Only this player counts as present, so the others are treated as away when the realm
            // closes.
            world.IsPresent = uid => uid == Uid;
            world.CloseRealm(store, next.Realm, left: null);
            world.CloseRealm(store, realm, TimeSpan.Zero);
            world.LeadWorld(store);
        });
        // Half of the time the player is back at once, otherwise after up to 30,000 seconds. Time
        // then passes to ten seconds after the next full minute: from 1000 it goes to 960 + 70 =
        // 1030, just past 1020.
        game.EnterAt(game.Now + (dice.Next(2) * dice.Next(30_000)));
        // The home arrives while its player looks.
        game.PassTo(game.Now - (game.Now % 60) + 70);
        // The one check of this action: a home still elsewhere is recorded in Refused, while the
        // returned text stays the same.
        if (Player.GetRealmUid() != next.Realm)
            Refused.Add($"the region closes: the player was left behind in {realm}");
        return $"{realm} to {next.Realm}";
    }

    /// <summary>
    /// Looks for a free tile from a random start, -30 to 29 tiles from the home on each axis. The
    /// home's coordinates are used for another realm too. Null means that no tile was found.
    /// </summary>
    private (int X, int Y)? FindFree(long realm)
    {
        (int X, int Y)? free = null;
        (int x, int y) = (Home.X + dice.Next(-30, 30), Home.Y + dice.Next(-30, 30));
        bool lacks = !Array.TrueForAll(tickets, one => Player.Inventory.HasItem(one));
        game.Do((store, world) =>
        {
            free = world.OpenMap(store).FindFree(realm, x, y, room: 1);
            // Tickets are added on the server and past the maximum, so a full stack of one does
            // not keep the others from being handed out.
            if (lacks)
                RestlessOthers.Visit(world, store, Uid,
                    (player, _) => Array.ForEach(tickets, one => player.Inventory.AddItem(one, 1, ignoreMax: true)));
        });
        // The client learns of the new tickets only by entering again; otherwise the tasks would
        // not find them in the inventory.
        if (lacks)
            game.EnterAt(game.Now);
        return free;
    }
}
