/*
 * Launches a missile from a silo and works out whom it hits. Handle checks the ceasefire and the
 * hold on the silo, runs the task, and then goes over the struck tiles: locations change at once,
 * while Strike queues a visit to each owner of a city or march. The damage is known only within
 * such a visit, so the launcher's score is queued from there.
 */
using static Solvane.GameModel.Net.NotificationWords;

namespace Solvane.LocalServer.Commands;

/// <summary>Fires a missile of a silo that the player's alliance holds, at whatever stands on a tile.</summary>
public sealed class AllianceLaunch() : AllianceCommand(CommandInterface.Alliance + WireWords.ActivateLocation)
{
    protected override ServerReply Handle(CommandCall call, Player player, Alliance alliance)
    {
        if (call.World.IsCeasefire(call.Store.Now))
            return ServerReply.Failure(Error.PvPDisabled, "No missile flies while players cannot attack each other.");
        RealmMap map = call.World.OpenMap(call.Store);
        (int x, int y) = call.Parameters.Tile();
        Location silo = Known(map.FindLocation(call.Parameters.Long(WireWords.LocationUid)), "silo");
        // The silo must be in the player's realm, led by their alliance and not yet expired; at
        // the very second of ExpireTime it is no longer held.
        bool isHeld = silo.IsMissileSilo() && silo.Realm == player.GetRealmUid()
            && silo.GetLeadingAlliance()?.Alliance == alliance.GetUniqueId() && call.Store.Now < silo.ExpireTime;
        if (!isHeld)
            return OutOfStep("The alliance holds no such silo.");
        // Everybody in the realm is shown where it goes.
        map.Reveal(silo.Realm, x, y);
        ServerReply reply = Do(new LaunchNukeTask(silo, x, y));
        if (!reply.IsSuccess)
            return reply;
        map.Change(silo);
        foreach (RealmVectorStruct tile in LaunchNukeTask.ListStruckTiles(x, y))
        {
            // A tile without a location still goes on to Strike, since a city or marches may be
            // there.
            if (map.LocationAt(silo.Realm, tile.x, tile.y) is { } location)
            {
                location.Nuke();
                map.Change(location);
            }

            Strike(call, player, silo, tile.x, tile.y, map.At(silo.Realm, tile.x, tile.y));
        }

        AllianceNews.Tell(call.Store, player, NotificationSource.ActivateLocation, Aim(About(player, alliance), silo, x, y));
        var said = new JsonData
        {
            [Source] = "nuke", [FromX] = silo.X, [FromY] = silo.Y, [TargetX] = x, [TargetY] = y,
            [AllianceName] = alliance.Name, [AllianceTag] = alliance.Tag,
        };
        ChatRooms.Announce(call.Store, call.World.Design, ChatRooms.OfRealm(silo.Realm), player, said);
        return reply;
    }

    /// <summary>Tells those whose city or marches are hit, and lets them bear it.</summary>
    private static void Strike(CommandCall call, Player player, Location silo, int x, int y, Place? place)
    {
        Alliance alliance = player.NetworkAlliance!;
        // The shield is looked up during the visit. A city that is gone by then gives null, which
        // is not false, so it counts as not hit.
        if (place is { IsCity: true })
            Tell(place.Owner, NotificationSource.CityNuked, CityUid, place.Uid, one => one.GetCity(place.Uid)?.HasShield() == false);
        foreach (MarchEntry march in call.Store.Marches.To(silo.Realm, x, y)
            .Where(one => one.IsMarch && one.Stage == MarchStage.Interacting))
            Tell(march.Player, NotificationSource.MarchNuked, MarchId, march.Id, one => one.GetMarch(march.Id) != null);

        // Called for the city and for each march, so a player with several of them on the tile is
        // told about each.
        void Tell(long victim, NotificationSource source, string key, long uid, Predicate<Player> isHit)
        {
            if (victim == player.UniqueId)
                return;
            call.VisitLater(victim, one =>
            {
                // Asked again because the visit comes later, when the city or march may be gone.
                if (!isHit(one))
                    return;
                // Summed before the strike is told and again after the marches are settled; the
                // difference is the damage. From 900 to 650 makes 250 points, and no loss makes
                // none.
                int health = one.cities.Sum(city => city.Health);
                var outside = new MarchesOutside(call, one);
                Inbox.Tell(
                    call.Store, one, NotificationType.Misc, source,
                    Aim(new Report().Add(AllianceUid, alliance.GetUniqueId()).Add(AllianceName, alliance.Name), silo, x, y).Add(key, uid));
                NeighbourAnswers.Hear(call.Store, call.World.Design, one, source, player.UniqueId);
                outside.Settle();
                int damage = health - one.cities.Sum(city => city.Health);
                if (damage > 0 && !one.IsFriendlyWith(player))
                    call.VisitLater(player.UniqueId,
                        launcher => ChallengeBoard.Score(call.Store, launcher, ChallengePoint.DamageCities, damage));
            });
        }
    }

    private static Report Aim(Report report, Location silo, int x, int y) =>
        report.Add(Subtype, silo.subtype).Add(FromX, silo.X).Add(FromY, silo.Y).Add(TargetX, x).Add(TargetY, y);
}
