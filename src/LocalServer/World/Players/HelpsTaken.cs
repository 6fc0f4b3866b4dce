namespace Solvane.LocalServer.World;

/// <summary>
/// How many allies have helped with each upgrade that is under way. Whoever leaves an alliance can ask the next one, and would go on until
/// days of work are done in minutes.
/// </summary>
internal static class HelpsTaken
{
    private const string Kind = "helps_taken";
    private const string Level = "level";
    private const string Count = "count";
    private const string MostHelpers = "help_request_maximum_helpers";

    /// <summary>In place of a request's number: there is none, and there can be none.</summary>
    private const long Closed = 0;

    /// <summary>Whether an alliance has done for the player's work what one can.</summary>
    public static bool IsEnough(StoreChange store, Player player, IBoost work) =>
        work is IUpgradeable upgrade && CountHelps(store.Documents.Read(Kind, player.UniqueId), upgrade) >= player.GetStatValue(MostHelpers);

    /// <summary>
    /// Lets the player's client know of such work, which it would offer to ask for: it knows only what the last alliance has been asked.
    /// </summary>
    public static void Close(StoreChange store, Player player)
    {
        foreach (IBoost work in ListWork().Where(one => IsEnough(store, player, one) && one.HelpRequestId < 0))
            work.HelpRequestId = Closed;
    }

    /// <summary>Notes one more help, and forgets those with work that is done.</summary>
    public static void Note(StoreChange store, Player player, IBoost work)
    {
        if (work is not IUpgradeable helped)
            return;
        JsonData? known = store.Documents.Read(Kind, player.UniqueId);
        JsonData helps = JsonData.NewObject();
        foreach (IUpgradeable one in ListWork().OfType<IUpgradeable>())
        {
            int count = CountHelps(known, one) + (one == helped ? 1 : 0);
            if (count > 0)
                helps[Key(one)] = new JsonData { [Level] = one.GetLevel(), [Count] = count };
        }

        store.Documents.Write(Kind, player.UniqueId, helps);
    }

    private static IEnumerable<IBoost> ListWork() =>
        TimerManager.Instance()!.GetTimers().Select(GameTimerUtils.GetBoostable).OfType<IBoost>();

    private static int CountHelps(JsonData? helps, IUpgradeable work) =>
        helps?[Key(work)] is { } known && (int)known[Level]! == work.GetLevel() ? (int)known[Count]! : 0;

    private static string Key(IUpgradeable work) => work is Structure structure ? $"{structure.GetUniqueId()}" : ((IBoost)work).Subtype;
}
