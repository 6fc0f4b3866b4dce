using static Solvane.GameModel.Net.NotificationWords;

namespace Solvane.LocalServer.World;

/// <summary>
/// Tells players what has been finished while they were busy with something else: what was built, researched, trained and healed, and what
/// their drones have done. Whoever finishes something by hand sees it, and needs no news of it.
/// </summary>
internal sealed class FinishedWork
{
    private readonly Player player;
    private readonly (Structure Structure, int Level)[] structures;
    private readonly (Research Research, int Level)[] research;
    private readonly (City City, ProductionQueue Queue, string LastUnit)[] batches;
    private readonly (Structure Home, string? Mission)[] drones;

    /// <summary>Notes what is under way.</summary>
    public FinishedWork(Player player)
    {
        this.player = player;
        Structure[] all = [.. player.cities.SelectMany(city => city.structures)];
        structures = [.. all.Where(structure => structure.IsUpgrading()).Select(structure => (structure, structure.Level))];
        research = [.. player.research.Where(research => research.IsUpgrading()).Select(research => (research, research.Level))];
        batches =
        [
            .. player.cities.SelectMany(city =>
                city.productionQueues.Where(one => !one.IsEmpty()).Select(one => (city, one, one.units[^1].subtype))),
        ];
        drones = [.. all.Where(structure => structure.Drone?.GetTimeRemaining() > 0).Select(one => (one, one.Drone!.TargetMissionSubtype))];
    }

    /// <summary>Tells what has ended since.</summary>
    public void Tell(TellClient tell)
    {
        // Rubble is cleared away by its last level, and stands there no more.
        foreach (var (structure, _) in structures.Where(
            one => one.Structure.Level > one.Level && one.Structure.City?.structures.Contains(one.Structure) == true))
        {
            Tell(NotificationType.Progress, NotificationSource.StructureLevelup, new Report()
                .Add(Subtype, structure.subtype).Add(Uid, structure.GetUniqueId()).Add(Level, structure.Level));
        }

        foreach (var (one, _) in research.Where(one => one.Research.Level > one.Level))
            Tell(NotificationType.Progress, NotificationSource.ResearchLevelup,
                new Report().Add(Subtype, one.subtype).Add(Level, one.Level));
        foreach (var (city, queue, lastUnit) in batches.Where(one => one.Queue.IsEmpty()))
        {
            Tell(NotificationType.Progress, NotificationSource.ProductionComplete, new Report()
                .Add(CityUid, city.GetUniqueId()).Add(ProductionQueueSubtype, queue.subtype).Add(LastUnitSubtype, lastUnit));
        }

        foreach (var (home, mission) in drones.Where(one => one.Home.Drone?.GetTimeRemaining() <= 0))
        {
            Tell(
                NotificationType.Misc, mission == null ? NotificationSource.DroneReady : NotificationSource.DroneReturned,
                new Report().Add(StructureUid, home.GetUniqueId()).Add(MissionSubtype, mission));
        }

        void Tell(NotificationType type, NotificationSource source, Report report) => Inbox.Tell(player, type, source, report, tell);
    }
}
