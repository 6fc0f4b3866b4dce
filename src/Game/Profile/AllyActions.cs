/*
 * Makes the buttons of a player's card: write, send goods, send troops, visit. Each action carries
 * its label, what a click does, and the text of what stands in its way, or null when nothing does.
 * Obstacles are worked out when the action is made, but the home city is looked up only on the
 * click, so that marches and map jumps go to where the player lives by then. FindHome serves all
 * three that need the city, and SendMarch the two that march.
 */
namespace Solvane.Game.Profile;

/// <summary>What one can do for another player, as the buttons of cards say it.</summary>
[LanguageKeys]
internal static class AllyActions
{
    public const string OtherRealm = "player_profile_other_realm";

    private const string SendMessageText = "send_message_text";
    private const string TradeText = "trade_text";
    private const string ReinforceText = "reinforce_player";
    private const string GoToText = "player_profile_go_to";
    private const string AlreadyBlocked = "chat_blocked_message_description";
    private const string NeedsStructure = "player_profile_needs_structure";
    private const string OnlyAmongAllies = "target_not_ally_error";

    /// <summary>
    /// A block is named before any other obstacle to chatting is looked for.
    /// </summary>
    public static ProfileAction Write(Component owner, Player player) => new(
        ProfileButtonType.SendMessage,
        LanguageContext.GetText(SendMessageText),
        () => ChatUtils.BeginConversation(owner, player),
        Player.IsTargetBlocked(player.UniqueId) ? LanguageContext.GetText(AlreadyBlocked) : ChatUtils.FindObstacle());

    /// <summary>
    /// FindMarchObstacle names only the first obstacle, in the order alliance, structure, realm.
    /// For an ally in another realm, a player whose GlobalNetwork is missing or at level 0 reads
    /// about the structure, and about the realm only once it has level 1.
    /// </summary>
    public static ProfileAction SendGoods(Component owner, Player player) => new(
        ProfileButtonType.Trade,
        LanguageContext.GetText(TradeText),
        () => FindHome(owner, player, (latest, city) => SendMarch(latest, city, MarchIntent.Delivery)),
        FindMarchObstacle(StructureType.GlobalNetwork, player));

    /// <summary>
    /// Goes through the same checks as goods, but with SecurityStation as the structure needed.
    /// </summary>
    public static ProfileAction SendTroops(Component owner, Player player) => new(
        ProfileButtonType.Reinforce,
        LanguageContext.GetText(ReinforceText),
        () => FindHome(owner, player, (latest, city) => SendMarch(latest, city, MarchIntent.Assist)),
        FindMarchObstacle(StructureType.SecurityStation, player));

    /// <summary>
    /// Looking needs neither alliance nor structure, so the realm is the only obstacle.
    /// </summary>
    public static ProfileAction Visit(Component owner, Player player) => new(
        ProfileButtonType.GoTo,
        LanguageContext.GetText(GoToText),
        () => FindHome(owner, player, (_, city) => MapJump.To(city)),
        IsElsewhere(player) ? LanguageContext.GetText(OtherRealm) : null);

    /// <summary>No march gets there, and no map shows it.</summary>
    public static bool IsElsewhere(Player player) => Player.GetCurrentPlayer()!.GetRealmUid() != player.GetRealmUid();

    /// <summary>Whoever is shown may have left the alliance meanwhile.</summary>
    private static string? FindMarchObstacle(StructureType needed, Player player) =>
        !Player.GetCurrentPlayer()!.IsFriendlyWith(player) ? LanguageContext.GetText(OnlyAmongAllies)
        : Player.GetCurrentHome()?.GetHighestLevelStructureByBuildingType(needed) is not { Level: > 0 }
            ? LanguageContext.GetText(NeedsStructure, LanguageContextHelper.GetStructureNameFromMold(needed))
        : IsElsewhere(player) ? LanguageContext.GetText(OtherRealm)
        : null;

    /// <summary>Where they live now. The card has asked for that when it opened.</summary>
    private static void FindHome(Component owner, Player player, Action<Player, City> found)
    {
        // A player without a container cannot be asked for, so the click ends here without a word.
        if (Player.GetContainer(player.UniqueId) is not { } known)
            return;
        owner.AwaitLatest(known.Player, ActivityManager.WhileHere<Player?>(latest =>
        {
            // The answer may be null or have no home. Then only the log tells of it and found is
            // not called; otherwise it gets the latest player, not the one the card was made with.
            if (latest?.GetHome() is { } city)
                found(latest, city);
            else
                LogUtils.LogWarning("HOME CITY IS NULL!");
        }));
    }

    /// <summary>
    /// The march is made in the callback given to the map jump, from the city that FindHome has
    /// just found.
    /// </summary>
    private static void SendMarch(Player player, City city, MarchIntent intent) => MapJump.To(city, () =>
    {
        var march = new StagingMarch(player, new RealmVector(city.X, city.Y), intent, rally: null);
        // Troops that assist are also given the city to be stationed in; a delivery has its
        // coordinates only.
        if (intent == MarchIntent.Assist)
            march.SetStationCity(city);
        MarchUIUtils.OpenMarchUI(march, animate: false);
    });
}
