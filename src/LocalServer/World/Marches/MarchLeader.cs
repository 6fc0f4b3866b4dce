namespace Solvane.LocalServer.World;

/// <summary>
/// Leads the marches of all players from stage to stage, each when its time has come and in that order, whether anybody is here or not.
/// </summary>
internal sealed class MarchLeader(GameWorld world, StoreChange store)
{
    private static readonly Dictionary<MarchIntent, Action<Journey>> errands = new()
    {
        [MarchIntent.AttackScout] = ScoutErrand.Run,
        [MarchIntent.AttackMarch] = journey => AttackErrand.OnMarch(journey),
        [MarchIntent.AttackPlayerRaid] = journey => AttackErrand.OnCity(journey),
        [MarchIntent.AttackPlayerDestroy] = journey => AttackErrand.OnCity(journey),
        [MarchIntent.AttackPlayerCapture] = journey => AttackErrand.OnCity(journey),
        [MarchIntent.AttackNpc] = AtLocation(errand => errand.Attack(NotificationSource.InteractAttackNpc)),
        [MarchIntent.AttackNpcCapturable] = AtLocation(errand => errand.Attack(NotificationSource.InteractAttackNpc)),
        [MarchIntent.Assist] = AllyErrand.Assist,
        [MarchIntent.Delivery] = AllyErrand.Deliver,
        [MarchIntent.Gather] = AtLocation(errand => errand.Gather()),
        [MarchIntent.Contest] = ContestErrand.Run,
        [MarchIntent.Transfer] = AllyErrand.Transfer,
        [MarchIntent.Build] = OutpostErrand.Build,
        [MarchIntent.Secure] = SecureErrand.Run,
        [MarchIntent.JoinRally] = RallyErrand.Join,
        [MarchIntent.Rally] = RallyBattle.Fight,
        [MarchIntent.Hunt] = AtLocation(errand => errand.Hunt()),
        [MarchIntent.Collect] = AtLocation(errand => errand.Collect()),
    };

    /// <summary>Whether this server knows what to do when such a march arrives.</summary>
    public static bool Knows(MarchIntent intent) => errands.ContainsKey(intent);

    /// <summary>The player's marches that are under way, with the ends of their stages.</summary>
    public static IEnumerable<MarchEntry> ListMarches(Player player)
    {
        IEnumerable<MarchEntry> entries = player.marches.Select(one => MarchEntry.Of(player, one)).Concat(Captivity.ListPrisoners(player));
        return FindRally(player) is { } rally ? entries.Append(rally) : entries;
    }

    /// <summary>The rally that gathers in the player's city; null for none.</summary>
    public static MarchEntry? FindRally(Player player) => SharedRallyUtils.FindRoom(player) is not { RallyStartTime: > 0 } room ? null
        : new MarchEntry(
            player.UniqueId, 0, room.RallyStartTime, MarchStage.Staging, MarchIntent.Rally, player.GetRealmUid(),
            player.GetHome()!.X, player.GetHome()!.Y, room.RallyTargetX, room.RallyTargetY);

    /// <summary>Lets everything happen that is due until a second.</summary>
    public void LeadTo(long now)
    {
        while (store.Marches.Next() is { } next && next.Time <= now)
        {
            var journey = new Journey(world, store, next);
            if (TryDo(next, () => Lead(journey)) || (next.IsMarch && TryDo(next, journey.ComeHome)))
                continue;
            // Whatever cannot go on waits until something else happens to its player.
            store.Marches.Write(next.Player, []);
        }
    }

    /// <summary>Whether the march could go on. One that cannot must not stop the world.</summary>
    private bool TryDo(MarchEntry entry, Action step) => store.TryAlone(step) && store.Marches.Next() != entry;

    private void Lead(Journey journey)
    {
        MarchEntry entry = journey.Entry;
        world.TakeDownOutposts(store, entry.Player, entry.Time);
        // Whoever works at the destination may have been called back in the same way.
        if (entry.Stage == MarchStage.Marching && store.Marches.FindOther(entry.Player, entry.Realm, entry.X, entry.Y) is { } other)
            world.TakeDownOutposts(store, other.Player, entry.Time);
        if (store.Marches.Next() == entry)
            GoOn(journey);
        journey.VisitOthers();
        world.GivenUp.SendHome(journey);
    }

    private void GoOn(Journey journey)
    {
        MarchEntry entry = journey.Entry;
        switch (entry.Stage)
        {
            case MarchStage.Staging when entry.Intent == MarchIntent.Prisoner:
                Captivity.End(journey);
                break;
            case MarchStage.Staging:
                RallyErrand.Start(journey);
                break;
            case MarchStage.Marching when journey.TryStay():
                break;
            case MarchStage.Marching or MarchStage.Interacting:
                if (SharedMarchUtils.IsCombatIntent(entry.Intent))
                    journey.Allies.Ask();
                errands[entry.Intent](journey);
                break;
            case MarchStage.Returning when entry.Intent == MarchIntent.Rally:
                RallyErrand.ComeHome(journey);
                break;
            default:
                journey.ComeHome();
                break;
        }
    }

    private static Action<Journey> AtLocation(Action<LocationErrand> errand) =>
        journey => journey.Lead((player, march) => errand(new LocationErrand(journey, player, march)));
}
