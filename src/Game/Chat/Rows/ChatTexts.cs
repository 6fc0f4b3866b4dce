namespace Solvane.Game.Chats;

internal static class ChatTexts
{
    /// <summary>The player has blocked whoever said it, and reads only that there was something.</summary>
    public static bool IsHidden(Chat line) => StoredSettings.HideBlockedPlayersInChannels.Value && Player.IsTargetBlocked(line.Sender);

    /// <summary>
    /// What stands behind a name: in the realm the tag of the alliance, in the alliance the rank. As players have written it.
    /// </summary>
    public static string? GetExtension(Chat line, ChatRoomType room)
    {
        if (room == ChatRoomType.Alliance)
            return string.IsNullOrEmpty(line.AllianceRankSubtype)
                ? null
                : LanguageContextHelper.GetAllianceRankNameFromMold(line.AllianceRankSubtype);
        if (room != ChatRoomType.Realm || !string.IsNullOrEmpty(line.AllianceTag))
            return room == ChatRoomType.Realm ? line.AllianceTag : null;
        return Player.GetCurrentPlayer() is { } reader && reader.UniqueId == line.Sender && reader.HasAlliance()
            ? PlayerTexts.GetAllianceTag(reader)
            : null;
    }
}
