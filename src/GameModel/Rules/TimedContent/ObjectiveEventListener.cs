/*
 * Listens to the structure, research and counter events of the player between Attach and Detach,
 * and raises a Complete event for objectives that they fulfil. For a finished structure or
 * research, FindSingle or FindMultiple picks one objective from the cache and Announce works out
 * its level. For a counter, AnnounceLevels compares the quantities before and after the change and
 * may raise several events. When something is taken back, the index of the cache is recalculated
 * instead. The handlers do nothing while the cache is not initialised.
 */
namespace Solvane.GameModel.Rules;

/// <summary>
/// Announces a completed objective as soon as the change that completes it is seen. The server has the last word, so nothing is
/// changed here.
/// </summary>
public sealed class ObjectiveEventListener : IController<Player>
{
    /// <summary>
    /// Requirements of this kind are checked against the quantities in the event when they concern
    /// the changed counter.
    /// </summary>
    private const string CounterRequirement = "counter";

    /// <summary>
    /// Kept so that Detach removes the handlers from the same hub that Attach added them to.
    /// </summary>
    private CorePlayerEvents? hub;
    private Player? player;

    private static IObjectiveCache? Cache =>
        SharedPlayerUtils.GetInstanceManager()?.ObjectiveCache is { } cache && cache.IsInitialised() ? cache : null;

    public void Attach(Player target)
    {
        player = target;
        hub = CorePlayerEvents.Get();
        hub?.ResearchEvent.Add(OnResearchEvent);
        hub?.StructureEvent.Add(OnStructureEvent);
        hub?.CounterEvent.Add(OnCounterEvent);
    }

    public void Detach()
    {
        hub?.ResearchEvent.Remove(OnResearchEvent);
        hub?.StructureEvent.Remove(OnStructureEvent);
        hub?.CounterEvent.Remove(OnCounterEvent);
        (hub, player) = (null, null);
    }

    private void OnStructureEvent(object? sender, StructureEventArgs args)
    {
        if (Cache is not { } cache)
            return;
        if (args.EventType is StructureEventType.StructureDemolished or StructureEventType.StructureUpgradeTakenBack)
            cache.RecalculateIndex();
        else if (args.EventType == StructureEventType.StructureConstructionCompleted && player != null)
        {
            Structure built = args.Structure;
            // The first structure at its level can begin an objective; a further one can only
            // matter to objectives that ask for several.
            Announce(player, IsFirstAtLevel(built) ? FindSingle(cache, player, built) : FindMultiple(cache, player, built));
        }
    }

    private void OnResearchEvent(object? sender, ResearchEventArgs args)
    {
        if (Cache is not { } cache)
            return;
        if (args.EventType == ResearchEventType.ResearchTakenBack)
            cache.RecalculateIndex();
        else if (args.EventType == ResearchEventType.ResearchCompleted && player != null)
            Announce(player, FindSingle(cache, player, args.Research));
    }

    private void OnCounterEvent(object? sender, CounterEventArgs args)
    {
        // Counters that no objective asks for end here.
        if (player == null || Cache is not { } cache || cache.GetCounterObjectives(args.counter.subtype) is not { } objectives)
            return;
        // What was counted for an order that the server has refused.
        if (args.quantity < args.previousQuantity)
            cache.RecalculateIndex();
        foreach (string subtype in objectives)
            AnnounceLevels(player, subtype, args);
    }

    /// <summary>A change of a counter may complete several levels at once.</summary>
    private static void AnnounceLevels(Player player, string objectiveSubtype, CounterEventArgs args)
    {
        Objective? own = player.GetObjective(objectiveSubtype);
        ObjectiveMold? mold = MoldManager.Get()?.GetMold<ObjectiveMold>(objectiveSubtype);
        // Starts after the level that the player has, or at 1 without an own objective, and ends
        // where the mold has no further level. With levels at 10, 20 and 50, a change from 5 to 25
        // raises levels 1 and 2 and stops at 3.
        for (int level = (own?.Level ?? 0) + 1; mold?.GetLevelAt(level) is { } entry; level++)
        {
            // Complete before this change already, so it is not news. The levels above it may
            // still be.
            if (IsComplete(entry, args.previousQuantity))
                continue;
            if (!IsComplete(entry, args.quantity))
                return;
            Raise(own ?? new PriorityObjective(objectiveSubtype, level).GetObjective(), level);
        }

        // Takes the quantity as a parameter so that one test answers for before and after the
        // change. Requirements other than the changed counter are checked against the player's
        // present state both times. A level without requirements counts as complete, and so is
        // passed over.
        bool IsComplete(ObjectiveLevelMold entry, long quantity) => (entry.requirements ?? []).All(requirement =>
            requirement.subtype == CounterRequirement && requirement.target_subtype == args.counter.subtype
                ? quantity >= requirement.quantity
                : RequirementUtils.CheckRequirementMet(player, player.GetHome(), requirement));
    }

    /// <summary>
    /// Whether no other structure of the same subtype in the city stands at this level or higher. A
    /// level 5 structure beside one of level 4 is the first; beside another of level 5 or 6 it is
    /// not. A structure without a city counts as the first.
    /// </summary>
    private static bool IsFirstAtLevel(Structure built) =>
        built.City?.structures.Exists(one => one != built && one.subtype == built.subtype && one.Level >= built.Level) != true;

    /// <summary>The first objective that begins with this structure or research.</summary>
    private static PriorityObjective? FindSingle(IObjectiveCache cache, Player player, GameData done)
    {
        ObjectiveCategoryType category = done is Research ? ObjectiveCategoryType.Research : ObjectiveCategoryType.Structure;
        // Looks only at level 1 of each objective, and one requirement that this structure or
        // research meets is enough.
        return cache.GetObjectiveCategory(category)?.FirstOrDefault(objective =>
            objective.GetObjectiveMold()?.GetLevelAt(1)?.requirements?.Any(requirement => IsMetBy(done, player, requirement)) == true);
    }

    /// <summary>The first objective that asks for exactly as many structures of the kind as there are now.</summary>
    private static PriorityObjective? FindMultiple(IObjectiveCache cache, Player player, Structure built)
    {
        int count = player.GetHome()?.GetStructureCount(built.subtype, built.Level) ?? 0;
        // Leaves out the first level and reads the requirements of the others as one sequence, up
        // to the first that asks for fewer than 2. With quantities 2, 3, 1 and 4, only 2 and 3 are
        // looked at, so the order of levels and requirements matters.
        return cache.GetObjectiveCategory(ObjectiveCategoryType.Structure)?.FirstOrDefault(objective =>
            (objective.GetObjectiveMold()?.levels ?? []).Skip(1)
                .SelectMany(level => level.requirements ?? [])
                .TakeWhile(requirement => requirement.quantity >= 2)
                .Any(one => one.level == built.Level && one.quantity == count && IsMetBy(built, player, one)));
    }

    /// <summary>
    /// The cheap comparisons come first, so the full check runs only for requirements that concern
    /// what was just finished.
    /// </summary>
    private static bool IsMetBy(GameData done, Player player, RequirementMold requirement) =>
        requirement.subtype == done.type
        && requirement.target_subtype == done.subtype
        && RequirementUtils.CheckRequirementMet(player, player.GetHome(), requirement);

    private static void Announce(Player player, PriorityObjective? found)
    {
        // The player's own objective is preferred; the one built from the cache entry serves when
        // the player has none yet.
        if (found == null || (player.GetObjective(found.objectiveSubtype) ?? found.GetObjective()) is not { } objective)
            return;
        List<ObjectiveLevel> levels = objective.levels;
        // Takes the index of the first complete level that is followed by an incomplete one:
        // complete, complete, incomplete gives 1. A missing next level counts as incomplete, so
        // the last level can be chosen too.
        Raise(objective, Enumerable.Range(0, levels.Count).FirstOrDefault(i => IsComplete(levels[i]) && !IsComplete(levels.At(i + 1))));

        bool IsComplete(ObjectiveLevel? level) =>
            level != null && level.requirements.All(one => RequirementUtils.CheckRequirementMet(player, player.GetHome(), one));
    }

    private static void Raise(Objective? objective, int level) => SharedPlayerUtils.Raise(hub =>
        hub.InvokeObjectiveEvent(new ObjectiveEventArgs(objective, null, ObjectiveEventType.Complete, level)));
}
