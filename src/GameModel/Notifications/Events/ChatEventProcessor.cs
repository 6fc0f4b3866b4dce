/*
 * Picks the system lines out of the chats and turns those with a known source into landmark and
 * title events on the hub. HandleEvent passes a system line to HandleSystem, which looks up the
 * handler by the source text. Each handler reads the fields it needs from the line and raises its
 * event last; the title handlers first bring the cached player up to date.
 */
namespace Solvane.GameModel.Notifications;

/// <summary>
/// Acts on what the server announces in chats: landmarks that change hands, and titles. What players write is the windows' concern.
/// </summary>
public sealed class ChatEventProcessor : IChatEventProcessor
{
    /// <summary>
    /// Keys are matched exactly, case included; a source without an entry here is passed over
    /// without a log.
    /// </summary>
    private static readonly Dictionary<string, Action<SystemLine>> handlers = new(StringComparer.Ordinal)
    {
        ["capturable_taken"] = line => RaiseLandmark(line, LandmarkEventType.Taken),
        ["capturable_abdicated"] = line => RaiseLandmark(line, LandmarkEventType.AbdicatedChat),
        ["capturable_lost"] = HandleCapturableLost,
        ["title_granted"] = HandleTitleGranted,
        ["title_revoked"] = HandleTitleRevoked,
    };

    public void HandleEvent(object? sender, NetworkChatEventArgs args)
    {
        if (args.chat.display == (int)ChatDisplayType.System)
            HandleSystem(args.chat);
    }

    private static void HandleSystem(ChatMold chat)
    {
        // Without a current player, or when the line names no source, nothing happens.
        if (Player.GetCurrentPlayer() != null && SystemLine.Read(chat.content) is { Source: { } source } line)
            handlers.GetValueOrDefault(source)?.Invoke(line);
    }

    private static void RaiseLandmark(SystemLine line, LandmarkEventType type)
    {
        var args = new LandmarkPlayerStateEventArgs(type, line.Text("capturable", warn: true), GetEventPlayerData(line));
        SharedPlayerUtils.Raise(hub => hub.InvokeLandmarkEvent(args));
    }

    private static void HandleCapturableLost(SystemLine line)
    {
        // The prefix separates the two players told of in one line: "march_player_uid" is the
        // taker's, "player_uid" the other's. Only the taker gets a home realm from the line;
        // GetEventPlayerData sets it to 0.
        LandmarkEventPlayerData taker = GetEventPlayerData(line, "march_") with
        {
            homeRealmUid = line.Long("march_player_home_realm_uid"),
        };
        var args = new LandmarkLostStateEventArgs(
            LandmarkEventType.Lost, line.Text("capturable", warn: true), GetEventPlayerData(line), taker);
        SharedPlayerUtils.Raise(hub => hub.InvokeLandmarkEvent(args));
    }

    private static void HandleTitleGranted(SystemLine line)
    {
        long targetUid = line.Long("target_uid", warn: true);
        string? title = line.Text("title_subtype", warn: true);
        var (allianceUid, playerUid) = (line.Long("alliance_uid"), line.Long("player_uid"));
        // The player's own title comes with an inbox entry.
        if (title != null && !Player.IsCurrentPlayer(targetUid))
            SharedPlayerUtils.ModifyCachedPlayer(targetUid, target => SharedTitleUtils.GrantTitle(target, title, allianceUid, playerUid));
        // Listeners are told in every case, also of the player's own title and when title is null,
        // where the cached player was left alone.
        var args = new TitleGrantedChatEventArgs(targetUid, title, allianceUid, playerUid);
        SharedPlayerUtils.Raise(hub => hub.InvokeTitleEvent(args));
    }

    private static void HandleTitleRevoked(SystemLine line)
    {
        long targetUid = line.Long("target_uid", warn: true);
        // Unlike a grant, this makes no exception for the player's own title.
        SharedPlayerUtils.ModifyCachedPlayer(targetUid, target => target.Title = null);
        SharedPlayerUtils.Raise(hub => hub.InvokeTitleEvent(new TitleChatEventArgs(TitleEventType.ChatRevoked, targetUid)));
    }

    /// <summary>
    /// A negative faction is raised to 0, so -1 is passed on as 0.
    /// </summary>
    private static LandmarkEventPlayerData GetEventPlayerData(SystemLine line, string prefix = "") => new(
        line.Long(prefix + "player_uid", warn: true),
        Player.GetDisplayName(line.Text(prefix + "player_name", warn: true)),
        line.Long(prefix + "alliance_uid"),
        line.Text(prefix + "alliance_name"),
        line.Text(prefix + "alliance_tag"),
        Math.Max(0, line.Int(prefix + "alliance_faction")),
        homeRealmUid: 0);
}
