/*
 * Drives the list of private messages through the chat panel: finding a player by name, opening a
 * conversation, and deleting one or several. The constructor gives the player conversations with
 * 7, 8 and 9 and unfolds the chat at its message room, so each test starts from that list. Tests
 * click by scene path, let the game step, then compare what is shown, what was sent and what is
 * left in the player's conversations. Server answers are given by hand, which lets a test choose
 * when they come.
 */
namespace Solvane.Game.Tests.Chats;

/// <summary>The list of private messages: finding somebody to write to, and deleting what is old.</summary>
public sealed class ConversationListTests : IDisposable
{
    private const string Otto = """{"results": [{"uid": 20, "name": "Otto"}]}""";

    private readonly TestGame game = NewCity.Open();

    public ConversationListTests()
    {
        game.Session.ServerMolds.SetSchema(SchemaParser.Parse(NewCity.Read("schema")), 1);
        game.Server.RefuseAll();
        game.Player.realmUID.SetUniqueId(1);
        game.Home().GetStructureByBuildingSubtype("headquarters")!.Level = 10;
        // The tests count on this order: a path without an index finds the entry of 7, while [2]
        // finds 8 and [3] finds 9.
        foreach (long target in (long[])[7, 8, 9])
            game.Player.conversations.Add((Conversation)new ConversationMold { target = target, _target_name = "Friend " + target });
        ChatUtils.Panel!.ShowChatPanel();
        ChatUtils.Panel!.ExpandChatPanel();
        ChatUtils.Panel!.chatPanelExpanded.messageRoomPanel!.ParentAwake();
        ChatUtils.Panel!.chatPanelExpanded.ActivateRoom(ChatRoomType.Message);
        game.Run(0.5f);
        // Read for its effect: what the setup has sent is taken off the record, so that tests can
        // compare Sent with exact lists.
        _ = game.Server.Sent;
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_player_is_found_by_name_and_written_to()
    {
        game.Click("findButton");
        game.Step(3);
        Assert.True(game.IsShown("viewAlliancesButton"));
        InputField field = game.Find("searchInputField").Get<InputField>()!;
        // One space inside a name is let through and two are not. The last text stays in the
        // field, so the search below starts from " Mira " and must go out without the outer
        // spaces.
        foreach ((string text, bool isPossible) in ((string, bool)[])[("", false), ("a b c", false), ("Mi ra", true), (" Mira ", true)])
        {
            field.Text = text;
            Assert.Equal(isPossible, game.IsEnabled("searchPanel/searchButton"));
        }

        game.Click("searchPanel/searchButton");
        Assert.Equal(["/player/search?player_name_search=Mira"], game.Server.Sent);
        // The one result carries the player's own UniqueId. It is left out, which makes the answer
        // count as an empty one.
        game.Server.Reply($$"""{"results": [{"uid": {{game.Player.UniqueId}}, "name": "Mira"}]}""");
        game.Step(3);
        Assert.Equal("We found nobody by that name.", game.Text("errorText"));
        Assert.False(game.IsShown("loadingSwirl"));

        field.Text = "Miranda";
        game.Click("searchPanel/searchButton");
        game.Server.Refuse(Error.LookupNotFound);
        game.Run(0.5f);
        Assert.False(game.IsShown("loadingSwirl"));
        // The refusal is told in place of the chat.
        Assert.True(game.IsShown("NotificationBox"));
        ActivityManager.Close(false);
        game.Run(0.5f);
        ChatUtils.Panel!.ExpandChatPanel();
        game.Run(0.5f);

        // Who was looked for before the player thought of somebody else is not shown any more.
        LookFor("Otto");
        // Reset while the request is still open: the answer that follows must neither show Otto
        // nor leave the swirl turning. The button for alliances is back, as it was when the search
        // was opened.
        game.Click("resetInputButton");
        game.Server.Reply(Otto);
        game.Step(3);
        Assert.True(game.IsShown("viewAlliancesButton"));
        Assert.False(game.IsShown("loadingSwirl"));

        // The same name is looked for once more before the first answer is there.
        LookFor("Otto");
        game.Click("resetInputButton");
        LookFor("Otto");
        // Two requests are open, so two answers are given. The first belongs to the search that
        // was reset; the second must still bring up Otto.
        game.Server.Reply(Otto);
        game.Server.Reply(Otto);
        game.Step(3);
        Assert.Equal("Otto", game.Text("resultList/playerNameText"));

        field.Text = "Mir";
        game.Click("searchPanel/searchButton");
        _ = game.Server.Sent;
        game.Server.Reply("""{"results": [{"uid": 21, "name": "Mira <b>"}, {"uid": 22, "name": "Miro"}]}""");
        game.Step(3);
        // A label could take part of this name for markup, so the escaped form is expected here
        // and in the conversation it opens.
        Assert.Equal(Label.Escape("Mira <b>"), game.Text("resultList/playerNameText"));
        game.Click("resultList/selectButton");
        game.Step(3);
        Assert.Equal(Label.Escape("Mira <b>"), game.Text("conversationPanel/playerNameText"));

        void LookFor(string name)
        {
            field.Text = name;
            game.Click("searchPanel/searchButton");
        }
    }

    [Fact]
    public void Chosen_conversations_are_deleted_together_once_the_player_agrees()
    {
        game.Click("ComponentPanelConversation/deleteButton");
        game.Step(3);
        Assert.Contains("(1)", game.Text("checkboxText"), StringComparison.Ordinal);
        game.Click("deleteMessagesPanel/cancelButton");
        game.Step(3);
        Assert.False(game.IsShown("selectToggle"));

        // Cancelling closes the box but keeps 7 chosen. Choosing 8 therefore counts (2), and
        // agreeing deletes both.
        game.Click("ComponentPanelConversation[2]/deleteButton");
        game.Step(3);
        Assert.Contains("(2)", game.Text("checkboxText"), StringComparison.Ordinal);
        game.Click("deleteMessagesPanel/deleteButton");
        game.Step(3);
        Assert.Equal(["/player/delete_conversation?target_uid=7", "/player/delete_conversation?target_uid=8"], SentInAll());
        Assert.Equal(9, Assert.Single(game.Player.conversations).Target);
        Assert.Equal("Friend 9", game.Text("conversationListPanel/playerNameText"));
    }

    [Fact]
    public void What_was_chosen_on_an_earlier_visit_is_not_deleted_with_another_conversation()
    {
        game.Click("ComponentPanelConversation/deleteButton");
        game.Step(3);
        // Opening a conversation ends the visit to the list and with it the choice of 7. On return
        // 8 is chosen alone, so the count is (1) and 7 stays.
        game.Click("ComponentPanelConversation[3]/conversationButton");
        game.Step(3);
        game.Click("conversationPanel/backToList");
        game.Step(3);
        game.Click("ComponentPanelConversation[2]/deleteButton");
        game.Step(3);
        Assert.Contains("(1)", game.Text("checkboxText"), StringComparison.Ordinal);
        game.Click("deleteMessagesPanel/deleteButton");
        game.Step(3);
        Assert.Equal([7, 9], game.Player.conversations.Select(one => one.Target));
    }

    [Fact]
    public void Several_conversations_are_chosen_and_deleted_once_the_box_is_ticked()
    {
        game.Click("manageButton");
        game.Step(3);
        game.Click("conversationManagePanel/deleteButton");
        Assert.False(game.IsShown("conversationManagePanel/deleteMessagesPanel"));

        game.Click("conversationManagePanel/ComponentPanelConversation/conversationButton");
        game.Click("conversationManagePanel/ComponentPanelConversation[3]/selectToggle");
        Assert.Equal("2 selected", game.Text("conversationManagePanel/selectedText"));
        game.Click("conversationManagePanel/deleteButton");
        game.Step(3);
        // Two clicks tick the box and untick it again, so the deletion that follows must do
        // nothing. The third click below leaves it ticked, and then 7 and 9 go.
        game.Click("deleteMessagesPanel/checkbox");
        game.Click("deleteMessagesPanel/checkbox");
        game.Click("conversationManagePanel/deleteMessagesPanel/deleteButton");
        game.Step(3);
        Assert.Equal(3, game.Player.conversations.Count);

        game.Click("deleteMessagesPanel/checkbox");
        game.Click("conversationManagePanel/deleteMessagesPanel/deleteButton");
        game.Step(3);
        Assert.Equal(["/player/delete_conversation?target_uid=7", "/player/delete_conversation?target_uid=9"], SentInAll());
        Assert.Equal(8, Assert.Single(game.Player.conversations).Target);
        Assert.Equal("0 selected", game.Text("conversationManagePanel/selectedText"));
        game.Click("conversationManagePanel/backToList");
        game.Step(3);
        Assert.Equal("Friend 8", game.Text("conversationListPanel/playerNameText"));
    }

    [Fact]
    public void Who_was_blocked_while_the_chat_was_folded_up_cannot_be_written_to()
    {
        game.Click("conversationButton");
        game.Step(3);
        Assert.False(game.IsShown("blockedListElement"));
        ChatUtils.Panel!.CollapseChatPanel();
        // The list is changed without a word to the panel, which is folded up at the time.
        // Unfolding has to look again at who is blocked.
        game.Player.blockedPlayers.Add((BlockedPlayer)new BlockedPlayerMold { target = 7 });
        ChatUtils.Panel!.ExpandChatPanel();
        game.Step(3);
        Assert.True(game.IsShown("blockedListElement"));
    }

    [Fact]
    public void A_message_that_comes_while_its_conversation_opens_is_shown_once()
    {
        var message = new Message("message", "message") { Sender = 7, Target = game.Player.UniqueId, Content = "Hello" };
        game.Player.conversations[0].messages.Add(message);
        game.Click("conversationButton");
        game.Step(3);
        // The conversation being opened already holds this same message object, so the panel meets
        // it twice and must show it once.
        ChatUtils.Panel!.chatPanelExpanded.messageRoomPanel!.AddMessage(message);
        game.Step(3);
        Assert.True(game.IsShown("conversationPanel/contentText"));
        Assert.False(game.IsShown("conversationPanel/contentText[2]"));
    }

    [Fact]
    public void A_reply_stands_below_the_players_message_though_the_servers_answer_to_that_came_later()
    {
        Conversation conversation = game.Player.conversations[0];
        conversation.Limit = 10;
        game.Click("conversationButton");
        game.Step(3);
        // The reply with time 20 is handed over first and the player's own message with time 10
        // second. SentTime has to decide the order, not the arrival.
        Say(7, game.Player.UniqueId, time: 20, "Good morning");
        Say(game.Player.UniqueId, 7, time: 10, "Hello");
        game.Step(3);
        Assert.Equal(["Hello", "Good morning"], conversation.messages.Select(one => one.Content));
        SceneObject[] shown = [game.Find("conversationPanel/contentText"), game.Find("conversationPanel/contentText[2]")];
        // The order on the screen is read from the positions, not from the order in which Find
        // meets the texts. A greater Y is higher up.
        Assert.Equal(["Hello", "Good morning"], shown
            .OrderByDescending(text => text.GetInParents<ComponentMessageMessage>()!.UIRect!.AnchoredPosition.Y)
            .Select(text => text.Get<Label>()!.Text));

        void Say(long sender, long target, long time, string content)
        {
            var message = new Message("message", "message") { Sender = sender, Target = target, SentTime = time, Content = content };
            conversation.AddMessage(message);
            ChatUtils.Panel!.chatPanelExpanded.messageRoomPanel!.AddMessage(message);
        }
    }

    [Fact]
    public void An_ally_who_has_come_since_the_alliance_was_last_looked_at_is_here()
    {
        var alliance = (Alliance)new AllianceMold();
        alliance.UID.SetUniqueId(5);
        game.Player.JoinAlliance(alliance);
        SharedAllianceUtils.GetAllianceContainer(5)!.SetMembers([(Player)new PlayerMold { uid = 7, name = "Mira" }]);
        _ = SentInAll();
        game.Click("conversationButton");
        game.Step(3);
        // The stored member was given no online state, hence Offline at first. Opening the
        // conversation asks the server, whose answer replaces that.
        Assert.Equal("Offline", game.Text("conversationPanel/onlineText"));
        Assert.Equal(["/player/lookup?lookup_uid=7"], game.Server.Sent);
        game.Server.Reply("""{"result": {"uid": 7, "name": "Mira", "alliance": 5, "_online": true}}""");
        game.Step(3);
        Assert.Equal("Online", game.Text("conversationPanel/onlineText"));
    }

    /// <summary>One after the other, each once the last was answered.</summary>
    private List<string> SentInAll()
    {
        List<string> all = [];
        // Reading Sent takes the requests out, and the reply lets the next one go. For two
        // deletions the first pass finds uid 7, the second uid 8, and the third finds nothing and
        // ends the loop.
        while (game.Server.Sent is { Length: > 0 } sent)
        {
            all.AddRange(sent);
            game.Server.Reply();
            game.Step(3);
        }

        return all;
    }
}
