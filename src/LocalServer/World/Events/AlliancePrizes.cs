namespace Solvane.LocalServer.World;

/// <summary>
/// What challenges of alliances have paid to each player: a few lines a month. The player's own record of it goes with the alliance, and
/// whoever claims to have joined the next one before the end would be paid once more.
/// </summary>
internal static class AlliancePrizes
{
    private const string Kind = "alliance_prizes";

    /// <param name="store">Keeps it.</param>
    /// <param name="player">Whom a challenge may have paid.</param>
    /// <param name="challenge">Which one.</param>
    /// <param name="prize">The command with which it is collected.</param>
    public static bool IsPaid(StoreChange store, Player player, Challenge challenge, string prize) =>
        challenge.RequireAlliance && Read(store, player).Contains(Key(challenge, prize));

    /// <inheritdoc cref="IsPaid"/>
    public static void Note(StoreChange store, Player player, Challenge challenge, string prize)
    {
        if (!challenge.RequireAlliance)
            return;
        JsonData paid = Read(store, player);
        paid[Key(challenge, prize)] = store.Now;
        store.Documents.Write(Kind, player.UniqueId, paid);
    }

    private static JsonData Read(StoreChange store, Player player) => store.Documents.Read(Kind, player.UniqueId) ?? JsonData.NewObject();

    private static string Key(Challenge challenge, string prize) => $"{challenge.UniqueId} {prize}";
}
