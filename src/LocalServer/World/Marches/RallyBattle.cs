namespace Solvane.LocalServer.World;

/// <summary>
/// What happens when the march of a rally arrives: everyone fights, bears their own losses and has their part of what is found.
/// </summary>
internal static class RallyBattle
{
    public static void Fight(Journey journey)
    {
        bool isCity = journey.Destination.FindOtherCity() != null;
        (Player leader, March rally, bool isMarch, List<(long Owner, long Power)> before) = journey.Lead((player, march) => (
            player,
            march,
            march.DestinationSubtype == null || journey.Destination.FindRalliedMarch(march.DestinationSubtype) != null,
            march.unitGroups.ConvertAll(one => (one.Owner, one.GetCurrentPower()))));
        (NotificationSource source, Report? report) = isCity ? (NotificationSource.InteractRally, AttackErrand.OnCity(journey))
            : isMarch ? (NotificationSource.InteractRallyMarch, AttackErrand.OnMarch(journey))
            : (NotificationSource.InteractRallyNPC, AttackLocation(journey));
        if (report == null)
            return;

        March? left = leader.GetMarch(journey.Entry.Id);
        if (left != null)
            report.AddTimes(left);
        journey.TellAlliance(leader, source, report.AddActor(leader), others: before.Select(one => one.Owner));
        before.ForEach(one => TakeLosses(journey, leader, rally, one.Owner, one.Power));
        Share(journey, rally, source, report, [.. before.Select(one => one.Owner)]);
        // The winner of a landmark lives there now, and with the way home the rally is over.
        if (left == null && rally.unitGroups.Exists(one => one.GetUnitCount() > 0))
            RallyErrand.End(journey, leader, rally);
    }

    private static Report? AttackLocation(Journey journey) => journey.Lead((player, march) =>
        new LocationErrand(journey, player, march).Attack(NotificationSource.InteractRallyNPC));

    private static void TakeLosses(Journey journey, Player leader, March rally, long owner, long power) => journey.Visit(owner, member =>
    {
        UnitGroup? survivors = rally.GetUnitGroup(owner);
        // The leader has a report of its own, which counts the leader's losses.
        if (owner != leader.UniqueId)
            member.SubtractPower(power - (survivors?.GetCurrentPower() ?? 0), PowerChangeSource.RallyCombat);
        if (leader.GetMarch(rally.Id) == null)
            member.RemoveRalliedUnits(leader.UniqueId);
        else
            member.GetRalliedUnits(leader.UniqueId)?.Keep(subtype => survivors?.GetUnitCount(subtype) ?? 0);
    });

    /// <summary>
    /// Tells those who joined of the battle, and gives them their part of what was found and of what it counts in events.
    /// </summary>
    private static void Share(Journey journey, March rally, NotificationSource source, Report report, List<long> fighters)
    {
        foreach (long owner in fighters.Where(one => one != rally.GetOwnerUid()))
        {
            journey.Visit(owner, member =>
            {
                journey.Tell(member, source, report);
                rally.PointsOfAllies.ForEach(
                    one => ChallengeBoard.Score(journey.Store, member, one.Source, one.Points, one.Race, one.Multiplier));
                if (source != NotificationSource.InteractRallyNPC)
                    return;
                var fight = new InteractRallyNPCNotification(member.notifications[^1]);
                RallySpoils.ShareFinds(journey, member, fight, fighters);
                if (SharedMarchDefines.NPCDeadToHospital)
                    Wounded.Save(journey, member, fight.combatResult.attacker.GetByOwner(owner)?.deadUnits ?? []);
            });
        }
    }
}
