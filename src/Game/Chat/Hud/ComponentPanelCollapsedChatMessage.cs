namespace Solvane.Game.Chats;

/// <summary>
/// A line of the HUD's strip: "Mira [NWT]: Good morning" and the time. What is longer ends with an ellipsis, so that each
/// line of the strip is a message.
/// </summary>
[LanguageKeys]
public sealed class ComponentPanelCollapsedChatMessage : Component, ILineRow<IMessage>
{
    private const string AdminName = "chat_admin_name";
    private const string Blocked = "chat_blocked_message_description";

    /// <summary>Whatever the script: some keep much room above and below their letters.</summary>
    private const float LineHeight = 32;

    private static readonly Dictionary<ChatRoomType, string> nameColours = new()
    {
        [ChatRoomType.Realm] = "#ffac4b",
        [ChatRoomType.Alliance] = "#50d8ff",
        [ChatRoomType.Message] = "#9ad5fe",
    };

    [Wired] private Label text = null!;
    [Wired] private Label timeText = null!;

    float ILineRow<IMessage>.Show(IMessage item)
    {
        timeText.Text = TimeUtils.GetMomentText(item.SentTime, Player.GetCurrentPlayer()?.GetUserLanguage());
        text.Text = Describe(item);
        return text.Text.Length == 0 ? 0 : LineHeight;
    }

    private static string Describe(IMessage message)
    {
        Player? reader = Player.GetCurrentPlayer();
        string said = Label.Escape(message.GetCorrectLanguageContent(reader?.UniqueId ?? 0, reader?.GetUserLanguage()));
        if (message is not Chat line)
            return Join(Name(Label.Escape(GetPartnerName(message)), ChatRoomType.Message, message.Sender == reader?.UniqueId), said);
        if (ChatTexts.IsHidden(line))
            return TextUtils.ColorTag(LanguageContext.GetText(Blocked), ColorDefines.MinorOrDisabledHex);
        if (line.Display == ChatDisplayType.System)
            return SystemStory.Read(line.Content) is { } story
                ? TextUtils.ColorTag(story.ShortText, story.IsAlarm ? "#eb4e1d" : "#6fe29a")
                : "";
        string mark = line.Admin ? $"<b>{TextUtils.ColorTag("[Game Admin]", "#1CFFFF")}</b> " : "";
        // Only the game's team may write tags.
        if (line.Display == ChatDisplayType.Admin)
            return TextUtils.Named(
                $"{mark}<b>{TextUtils.ColorTag(LanguageContext.GetText(AdminName), TextUtils.successHex)}</b>", line.Content);

        ChatRoomType room = ChatManager.GetActiveRoom();
        string name = Player.GetDisplayName(line.SenderName) ?? "";
        if (ChatTexts.GetExtension(line, room) is { Length: > 0 } extension)
            name += $" [{extension}]";
        return Join(mark + Name(Label.Escape(name), room, line.Sender == reader?.UniqueId), said);
    }

    /// <summary>
    /// Words from right to left take the whole line with them. Within a line from the left, their numbers would stand at the wrong end.
    /// </summary>
    private static string Join(string name, string said) =>
        (said.FirstOrDefault(char.IsLetter) is >= '\u0590' and <= '\u08ff' ? "\u200f" : "") + TextUtils.Named(name, said);

    private static string Name(string name, ChatRoomType room, bool isOwn) => isOwn
        ? $"<b>{TextUtils.ColorTag(name, "#d0c0ff")}</b>"
        : TextUtils.ColorTag(name, nameColours[room]);

    private static string GetPartnerName(IMessage message) => Player.GetCurrentPlayer() is { } reader && message.Sender != reader.UniqueId
        ? reader.conversations.Find(one => one.Target == message.Sender)?.GetTargetName() ?? Player.GetDisplayName(message.Sender)
        : Player.GetCurrentPlayer()?.GetDisplayName() ?? "";
}
