/*
 * Runs the chat for phones in the scene GalleryChat, on a headless host instead of a whole game.
 * The constructor loads the scene and waits for its messages, so each test begins with the chat
 * folded up. From there the tests click below the path "phone", run the host for a moment and read
 * labels from the folded strip and the unfolded rooms.
 */
namespace Solvane.Game.Tests.Chats;

/// <summary>The chat as phones have it, in its gallery.</summary>
public sealed class PhoneChatTests : IDisposable
{
    private readonly HeadlessHost host = HeadlessHost.Start(content: Repository.Content);

    public PhoneChatTests()
    {
        Scenes.Load("GalleryChat");
        // Until the realm channel exists the count is null, which does not equal 3, so the wait
        // simply goes on.
        host.Until(() => ChatManager.Get()?.RealmChannel?.chat.Count == 3);
        host.Run(1);
    }

    public void Dispose()
    {
        host.Dispose();
        ShippedTexts.Unload();
    }

    [Fact]
    public void Two_lines_stand_beside_signs_for_the_other_rooms_and_a_conversation_has_its_own_field()
    {
        List<ComponentPanelCollapsedChatMessage> lines = [];
        host.Find("phone/chatPanelCollapsed").GetAll(lines);
        Assert.Equal(2, lines.Count);
        Assert.True(host.IsShown("phone/translateButton"));
        Assert.False(host.IsShown("phone/realmButton"));
        Assert.Equal("3", host.Find("phone/messagesButton/countText").Get<Label>()!.Text);

        host.Click("phone/unfoldButton");
        host.Run(0.5f);
        Assert.True(host.IsShown("phone/chatRoomPanel/sendButton"));
        host.Click("phone/messagesButton/roomButton");
        host.Run(0.5f);
        host.Click("phone/conversationButton");
        host.Run(0.5f);
        Assert.False(host.IsShown("phone/chatRoomPanel"));
        Assert.True(host.IsShown("phone/conversationPanel/sendButton"));
        Assert.Empty(host.Errors);
    }

    [Fact]
    public void The_folded_chat_tells_times_as_they_read_when_the_player_comes_back()
    {
        Assert.Contains(':', TellTime());
        host.Platform.Display.Focused = false;
        host.Run(0.1f);
        // The lines grow two days older while the display has no focus. Getting the focus back
        // must make the strip write the times anew, now without the colon of a clock time.
        ChatManager.Get()!.RealmChannel!.chat.ForEach(line => line.SentTime -= 2 * CommonTimeUtils.SecondsPerDay);
        host.Platform.Display.Focused = true;
        host.Run(0.1f);
        Assert.DoesNotContain(':', TellTime());

        string TellTime() => host.Find("phone/chatPanelCollapsed/ComponentPanelCollapsedChatMessage/timeText").Get<Label>()!.Text;
    }

    /// <summary>Else whoever answers what the strip has told would write to somebody else.</summary>
    [Fact]
    public void The_folded_chat_shows_the_conversation_to_which_it_unfolds()
    {
        foreach (string button in (string[])["unfoldButton", "messagesButton/roomButton", "conversationButton[2]", "foldChat"])
        {
            host.Click("phone/" + button);
            host.Run(0.5f);
        }

        // Read before unfolding again. The strip puts something and a colon before the message, so
        // the comparison is with the end of its text.
        string told = host.Find("phone/chatPanelCollapsed/ComponentPanelCollapsedChatMessage/text").Get<Label>()!.Text;
        host.Click("phone/unfoldButton");
        host.Run(0.5f);
        Assert.EndsWith(": " + host.Find("phone/conversationPanel/contentText").Get<Label>()!.Text, told, StringComparison.Ordinal);
    }
}
