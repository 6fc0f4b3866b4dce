/*
 * Takes structures, research, carriers and objectives to the level that the server knows.
 * FollowLevel handles one structure at a time for the city's correction, while the others go
 * through a whole list of the player's. Listeners are told only where something was really
 * changed.
 */
namespace Solvane.GameModel.Rules;

/// <content>
/// What rises level by level. The player may have paid to have it at once, or built on what was refused, and the server knows of none of it.
/// </content>
internal sealed partial class PlayerCorrection
{
    private static void FollowLevel(Structure structure, Structure other, City known)
    {
        if (!structure.Follow(other))
            return;
        // A level may have allowed more structures.
        structure.City!.structureAllowances.Clear();
        // The server city's list is taken over whole, so the allowances fit the corrected level
        // without being worked out again.
        structure.City.structureAllowances.AddRange(known.structureAllowances);
        SharedPlayerUtils.Raise(
            hub => hub.InvokeStructureEvent(new StructureEventArgs(structure, StructureEventType.StructureUpgradeTakenBack)));
    }

    private void FollowResearch()
    {
        foreach (Research research in player.research)
        {
            if (research.Follow(known.research.Get(research.subtype)))
                SharedPlayerUtils.Raise(hub => hub.InvokeResearchEvent(new ResearchEventArgs(research, ResearchEventType.ResearchTakenBack)));
        }
    }

    private void FollowCarriers()
    {
        foreach (Carrier carrier in player.marchCarriers)
        {
            // A carrier that the server does not know is left as it is.
            if (known.GetCarrier(carrier.Id) is not { } other || (other.subtype, other.Level) == (carrier.subtype, carrier.Level))
                continue;
            // The mold changes only with the subtype: a carrier of the same kind at level 4
            // against 3 keeps its mold and just takes the 3.
            if (other.subtype != carrier.subtype)
                carrier.Mold = other.Mold;
            carrier.Level = other.Level;
            SharedPlayerUtils.Raise(
                hub => hub.InvokeCarrierEvent(new CarrierEventArgs(carrier, CarrierEventType.ClassChanged, firstUnlock: false)));
        }
    }

    private void FollowObjectives()
    {
        // Both lists are added up so that one event covers them: one objective removed and two
        // levels changed give 3, and a single event. A missing list counts as empty.
        int corrected = Follow(player.objectives, known.objectives) + Follow(player.tempObjectives ?? [], known.tempObjectives ?? []);
        if (corrected > 0)
            SharedPlayerUtils.Raise(hub => hub.InvokeObjectiveEvent(new ObjectiveEventArgs(null, null, ObjectiveEventType.TakenBack)));

        static int Follow(List<Objective> own, List<Objective> known)
        {
            int count = own.RemoveAll(one => known.Get(one.subtype) == null);
            foreach (Objective objective in own)
            {
                // Never null here, because RemoveAll has just dropped whatever the server does not
                // have.
                int level = known.Get(objective.subtype)!.Level;
                if (level == objective.Level)
                    continue;
                objective.Level = level;
                count++;
            }

            return count;
        }
    }
}
