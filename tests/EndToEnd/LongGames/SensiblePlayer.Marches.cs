/*
 * Chooses the marches of a careful player, as two of the wishes that LookIn works through. March
 * and CallRally offer tasks, the preferred ones first; LookIn plays the first that validates and
 * then asks again, so each choice sees what the last one has changed. LookAround lists the targets
 * by distance and gets them from Look, which asks the server for a part of the map once in a
 * visit. Send turns a target into a task, or into null when no carrier is free or nobody would go.
 */
namespace Solvane.Tests.EndToEnd;

/// <content>What the player does outside.</content>
internal sealed partial class SensiblePlayer
{
    private const int HitsOfAHunt = 5;
    private const int SecondsOfARally = 300;
    private const int SecondsBetweenRaids = 3 * 86_400;

    /// <summary>A battle against half as strong an enemy costs little.</summary>
    private const int Caution = 2;

    /// <summary>
    /// The parts of the map already asked for in this visit. LookIn empties it, so each visit sees
    /// the map anew.
    /// </summary>
    private readonly HashSet<RealmVectorStruct> seen = [];
    /// <summary>
    /// The first raid comes three days of game time after the player is created, not at once.
    /// </summary>
    private long nextRaid = game.Now + SecondsBetweenRaids;

    private static Structure? Room => Home.GetStructureByBuildingSubtype("war_room");

    private IEnumerable<BaseTask> March()
    {
        // Asked again after each march that is sent, so the marches stop when the most allowed are
        // under way.
        if (!Player.realmUID.HasUniqueId() || SharedMarchUtils.GetActiveMarches(Player) >= SharedMarchUtils.GetMarchMaximum(Player))
            yield break;
        // Fills the player's own rally, whose meeting place is the home. It does so only while the
        // room has no group in it and no joining march is on its way, so that troops are sent
        // once. They must fit both the room and the march.
        if (Room is { RallyStartTime: > 0, unitGroups.Count: 0 } && !Player.marches.Exists(one => one.Intent == MarchIntent.JoinRally)
            && Send(MarchIntent.JoinRally, Home.X, Home.Y, march =>
                TakeTroops(march, Math.Min(Room.RallyCapacity, march.GetMarchCapacity()))) is { } joining)
            yield return joining;
        if (game.Now >= nextRaid && Raid() is { } raid)
        {
            // Set before the task is handed over, because code after a yield return runs only if
            // the caller wants another. When no target is found it stays as it is, and the next
            // call looks again.
            nextRaid = game.Now + SecondsBetweenRaids;
            yield return raid;
        }

        // Whoever may have two or more marches keeps one for gathering, ahead of hunts and
        // battles. With a single march this is skipped, and gathering comes last.
        if (SharedMarchUtils.GetMarchMaximum(Player) > 1 && !Player.marches.Exists(one => one.Intent == MarchIntent.Gather)
            && LookAround().Select(Gather).OfType<MarchTask>().FirstOrDefault() is { } gathering)
            yield return gathering;

        // Hunts and battles bring what cannot be gathered, so the other marches have them first.
        foreach (Func<Location, MarchTask?> plan in new[] { Hunt, Fight, Gather })
        {
            // Goes through all places for one plan before the next plan begins, so a far monster
            // comes before a near field. Marches are prepared one by one, only as far as the
            // caller asks.
            foreach (MarchTask march in LookAround().Select(plan).OfType<MarchTask>())
                yield return march;
        }
    }

    /// <summary>A rally against the nearest camp.</summary>
    private IEnumerable<BaseTask> CallRally()
    {
        // A start time below 1 means that no rally is gathering. The player also waits until the
        // march of the last rally is gone.
        if (Room is not { RallyStartTime: < 1 } room || Home.GetTotalDeployableUnitCount() == 0 || Player.GetRallyMarch() != null
            || FindCarrier() is not { } carrier || LookAround().FirstOrDefault(one => one.HasUnits()) is not { } camp)
            return [];
        var target = new RallyTarget(camp.X, camp.Y, "location", camp.subtype, 0);
        return [new CreateRallyTask(room, [new AssignedCarrier(carrier)], target, SecondsOfARally)];
    }

    /// <summary>Robs the nearest neighbour who has no shield.</summary>
    private MarchTask? Raid()
    {
        // Looks only at the part of the map that holds the home. Members of the same alliance and
        // outposts are passed over; with nobody left, MinBy gives null and there is no raid.
        City? target = Look(RealmController.GetGrid(Home.X, Home.Y))!.GetPlayers()!.Where(
            one => one.UniqueId != Player.UniqueId && one.GetAllianceUid() != Player.GetAllianceUid())
            .SelectMany(one => one.cities).Where(one => one.IsHome() && !one.HasShield())
            .MinBy(one => Math.Max(Math.Abs(one.X - Home.X), Math.Abs(one.Y - Home.Y)));
        return target == null ? null
            : Send(MarchIntent.AttackPlayerRaid, target.X, target.Y, march => TakeTroops(march, march.GetMarchCapacity()));
    }

    /// <summary>
    /// What stands around the home, the nearest first; farther parts of the map are looked at when nearer ones are empty.
    /// </summary>
    private IEnumerable<Location> LookAround()
    {
        (int x, int y) = (Home.X, Home.Y);
        RealmVectorStruct home = RealmController.GetGrid(x, y);
        // Makes two groups of the parts: the one with the home and the rest. True sorts above
        // false, so descending order puts the home's part first. The rest is fetched only when the
        // caller goes on past it.
        foreach (var ring in TileArea.Box(home.x, home.y, 3, 3).GroupBy(part => part == home).OrderByDescending(one => one.Key))
        {
            // Places that a march is already heading for are left out, so that no two go to the
            // same one. The list is sorted within its group only.
            Location[] free =
            [
                .. ring.SelectMany(part => Look(part)?.GetLocations() ?? [])
                    .Where(one => !Player.marches.Exists(march => march.DestinationX == one.X && march.DestinationY == one.Y))
                    .OrderBy(one => Math.Max(Math.Abs(one.X - x), Math.Abs(one.Y - y))),
            ];
            foreach (Location one in free)
                yield return one;
        }
    }

    /// <summary>A part of the map as it was when the player came.</summary>
    private RealmGridData? Look(RealmVectorStruct part)
    {
        RealmCache realm = RealmController.Get()!.GetRealmCache(Player.GetRealmUid(), autoRequestRealm: false);
        // Add returns false for a part that was asked for before, and the cached view is used. The
        // part is noted before the question is sent, so a failed one is not repeated in this
        // visit.
        if (!seen.Add(part))
            return realm.GetGridData(part.x, part.y);
        var look = new RealmRetrieveGridTask(realm.Realm, realm.RealmUid, part.x, part.y);
        // The answer reaches the cache through this handler, so it has to be added before game.Do;
        // the view is then read back from the cache.
        look.GridResponseEvent.Add((_, grid) => realm.UpdateGridData(grid!));
        return game.Do(look) ? realm.GetGridData(part.x, part.y) : null;
    }

    private static MarchTask? Hunt(Location monster)
    {
        // The hero needs energy for all five hits, not only for the first.
        if (!monster.IsMonsterTile() || Home.GetDeployableHero() is not { } hero
            || hero.Energy < SharedHuntUtils.GetEnergyCost(Player, monster, HitsOfAHunt))
            return null;
        return Send(MarchIntent.Hunt, monster.X, monster.Y, march => march.Hero = hero, HitsOfAHunt);
    }

    private static MarchTask? Fight(Location camp)
    {
        if (!camp.HasUnits())
            return null;
        long enemy = camp.units.GetTotalPower();
        // Fills the march first, because only then is its power known. Against a camp of 1000 it
        // needs 2000; with less the troops are taken out again, and Send returns null for the
        // empty march.
        return Send(MarchIntent.AttackNpc, camp.X, camp.Y, march =>
        {
            TakeTroops(march, march.GetMarchCapacity());
            if (march.units.GetTotalPower() < enemy * Caution)
                march.units.Clear();
        });
    }

    /// <summary>
    /// Takes half of what the march can hold, so that troops remain for others.
    /// </summary>
    private static MarchTask? Gather(Location field) => !field.IsResourceTile() ? null
        : Send(MarchIntent.Gather, field.X, field.Y, march => TakeTroops(march, march.GetMarchCapacity() / 2));

    /// <summary>The strongest first.</summary>
    private static void TakeTroops(March march, long room)
    {
        // Fills up from the highest tier down: with room for 500, 300 of tier 3 and 400 of tier 2
        // give 300 and 200. When the room is used up, the remaining kinds add nothing.
        foreach (Unit unit in Home.GetDeployableUnits().OrderByDescending(one => one.Tier))
        {
            long taken = Math.Min(room, unit.Quantity);
            if (taken > 0)
                march.AdjustUnit(unit.subtype, taken);
            room -= taken;
        }
    }

    private static Carrier? FindCarrier() =>
        Player.marchCarriers.Find(one => SharedCarrierUtils.ValidateCarriersAvailable(Player, [new AssignedCarrier(one)]));

    private static MarchTask? Send(MarchIntent intent, int x, int y, Action<March> fill, int hits = 0)
    {
        if (FindCarrier() is not { } carrier)
            return null;
        var staging = new StagingMarch(Player.GetRealmUid(), new RealmVector(x, y), intent, (Player?)null);
        staging.SetOrigin(Home);
        staging.SetChainAttacks(hits);
        March march = staging.CreateMarch()!;
        march.carriers.Add(new AssignedCarrier(carrier));
        // The march belongs to the staging that the task gets, so what fill puts in goes along.
        fill(march);
        // The callers drop the null, so a target for which there are no troops or hero is simply
        // passed over.
        return march.HasUnits() || march.HasHero() ? new MarchTask(staging, ActionLocation.March) : null;
    }
}
