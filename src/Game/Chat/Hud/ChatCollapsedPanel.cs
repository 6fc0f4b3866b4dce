/*
 * Narrows the base strip to the newest lines of the active room and offers to translate them. The
 * base Refresh draws through the GetLines override, and both the button's visibility and its click
 * ask FindForeignLines anew, so no choice is stored that could go stale.
 */
namespace Solvane.Game.Chats;

/// <summary>The strip as phones show it: two lines, the sign of their room, and a button that translates them.</summary>
public sealed class ChatCollapsedPanel : BaseCollapsedPanel
{
    private const int LineCount = 2;

    [Wired] private Image chatChannelImage = null!;
    [Wired] private Button translateButton = null!;

    public override void Refresh()
    {
        // The base returns early while the strip is hidden, but the sign and the button below are
        // still updated.
        base.Refresh();
        SpriteResourceUtils.SetBundleSprite(ChatManager.GetActiveRoom() switch
        {
            ChatRoomType.Realm => "chat_tab_global_on",
            ChatRoomType.Alliance => "chat_tab_alliance_on",
            _ => "chat_tab_messages_on",
        }, chatChannelImage);
        translateButton.Object.SetActive(FindForeignLines().Any());
    }

    protected override IEnumerable<IMessage> GetLines() => base.GetLines().TakeLast(LineCount);

    /// <summary>
    /// OfType drops whatever is not a Chat.
    /// </summary>
    private IEnumerable<Chat> FindForeignLines() => GetLines().OfType<Chat>().Where(line =>
        Player.GetCurrentPlayer() is { } reader && line.Sender != reader.UniqueId
        && SharedChatLanguageUtils.CanBeTranslated(line) && !SharedChatLanguageUtils.HasContentForLanguage(reader.GetUserLanguage(), line));

    private void OnTranslateClicked()
    {
        // The array settles the choice before the first request goes out.
        foreach (Chat line in FindForeignLines().ToArray())
            ChatLanguageUtils.RequestTranslate(line, ChatManager.GetActiveRoom());
    }
}
