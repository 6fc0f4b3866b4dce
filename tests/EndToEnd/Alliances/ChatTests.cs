/*
 * Plays the HUD chat of a running game and checks what it shows, keeps and sends. Each test gets a
 * freshly settled player from InitializeAsync; where a real partner is needed, StartOther brings
 * up a second game that is steered by named deeds. Other tests write to the server's store, cut or
 * slow the link, or raise chat events by hand. What goes through the region's room waits first
 * until that channel is polled, so that late history does not disturb the check. Rows reads the
 * lines on the screen, while the channel's chat list shows what has arrived whether or not it is
 * drawn.
 */
using Solvane.LocalServer;
using Solvane.LocalServer.World;

namespace Solvane.Tests.EndToEnd;

/// <summary>Two players in their own games talk to each other in the HUD's chat.</summary>
public sealed class ChatTests : PlayedTests
{
    public override async Task InitializeAsync()
    {
        game = await RunningGame.StartNewPlayerAsync();
        game.EnterCity();
        new AllyDeeds(game).Do("settle");
    }

    /// <summary>
    /// Goes through both kinds of talk in one sitting, each step starting from the room and the
    /// blocked state that the step before has left.
    /// </summary>
    [Fact]
    public void What_one_says_to_the_region_or_in_private_the_other_reads()
    {
        StartOther();
        long uid = long.Parse(other.Do("uid"));
        game.Until(() => ChatManager.Get()?.RealmChannel?.IsPolled == true);
        game.Click("unfoldButton");

        // The tags must be drawn as plain characters, so the row is compared with the escaped form
        // and not with the words as sent.
        other.Do("shout", "Is <b>anybody</b> there?");
        game.Until(() => Rows().Contains(Label.Escape("Is <b>anybody</b> there?")));

        // Blocking has to take away a line that is already on the screen, not only those still to
        // come.
        game.Run(new PlayerBlockTask(uid, "Joel", 0));
        game.Run(0.2f);
        Assert.DoesNotContain(Rows(), one => one.Contains("there?"));
        // With another room open, lines in the region's room could count as unread, which the zero
        // below rules out for a blocked writer.
        game.Click("chatPanelExpanded/messagesButton");
        other.Do("shout", "Nobody?");
        // The line is awaited in the channel itself, as it is not drawn here. Without this wait
        // the count could be zero merely because nothing had come yet.
        game.Until(() => ChatManager.Get()!.RealmChannel!.chat.Exists(one => one.Content == "Nobody?"));
        Assert.Equal(0, ChatUtils.Panel!.chatPanelExpanded.roomButtonPanel.Find(ChatRoomType.Realm).NumUnreadMessages);
        game.Run(new PlayerUnblockTask(uid));

        // Whoever turns to a room writes there at once.
        game.Click("chatPanelExpanded/realmButton");
        game.Run(0.2f);
        // The short name in colons must arrive as the sign itself, in the other game as well as in
        // the player's own rows.
        game.Type("I am :star:");
        game.Press(KeyCode.Return);
        game.Until(() => other.Do("heard") == "I am ★");
        game.Until(() => Rows().Contains("I am ★"));

        // The deed takes the receiver's id, a space and then the words. The player is still in the
        // region's room, so the letter stays unread and is counted.
        other.Do("write", $"{Player.GetCurrentPlayer()!.UniqueId} Between us");
        game.Until(() => ChatUtils.Panel!.chatPanelExpanded.roomButtonPanel.Find(ChatRoomType.Message).NumUnreadMessages == 1);
        // The strip shows the latest conversation, and leads to it.
        game.Click("foldChat");
        game.Run(0.2f);
        game.Click("messagesButton");
        game.Run(0.2f);
        game.Click("unfoldButton");
        game.Until(() => game.IsShown("backToList"));
        game.Run(0.2f);
        game.Type("Understood");
        game.Press(KeyCode.Return);
        // The whole sequence is compared, so a doubled line or a wrong order fails too.
        game.Until(() => Rows().SequenceEqual(["Between us", "Understood"]));
        // Opening the conversation through the strip must have taken the count from 1 back to 0.
        Assert.Equal(0, ChatUtils.Panel!.chatPanelExpanded.roomButtonPanel.Find(ChatRoomType.Message).NumUnreadMessages);
        game.Until(() => other.Do("read") == "Understood");
    }

    /// <summary>What was begun for some is never read by others, and is still there when the player comes back.</summary>
    [Fact]
    public void Words_wait_for_those_for_whom_they_were_begun()
    {
        game.Prepare(player =>
        {
            player.GetHome()!.GetCoreStructure()!.Level = 10;
            // Who can't change it is not asked for a better name.
            player.Inventory.TakeAllItems(SharedItemDefines.PlayerRenameItem);
            player.CurrencySet.SetCurrency(SharedCurrencyDefines.PremiumCurrencySubtype, 5_000, RewardSource.Unknown);
        });
        var own = new AllyDeeds(game);
        own.Do("found", "SRD");
        game.Until(() => ChatManager.Get()?.RealmChannel?.IsPolled == true);
        game.Click("unfoldButton");
        // This one field serves all the rooms, so words can only return to it if they are kept for
        // each room and, among letters, for each partner.
        InputField field = game.Find("chatPanelExpanded/chatField").Get<InputField>()!;
        (string Words, Action Turn)[] turns =
        [
            ("For all", () => Enter(ChatRoomType.Realm)),
            ("For Mira", () => Write(7, "Mira")),
            ("For Oskar", () => Write(8, "Oskar")),
            ("For allies", () => Enter(ChatRoomType.Alliance)),
        ];
        // On the first round each turn must find the field empty, which shows that the words of
        // the turn before were put aside. Mira follows Oskar's pattern within the same room, so
        // the room alone cannot be the key.
        foreach (var (words, turn) in turns)
        {
            turn();
            Assert.Equal("", field.Text);
            field.Text = words;
        }

        // On the second round the same turns must bring back their own words: after the allies the
        // region shows "For all" again, and so on.
        foreach (var (words, turn) in turns)
        {
            turn();
            Assert.Equal(words, field.Text);
        }

        // An alert that is not confirmed stays with the allies.
        game.Click("toggleAlertButton");
        // The last turn has left the alliance's room open with "For allies" in the field, which is
        // what the question needs.
        AskAboutAlert();
        // The question was about other words.
        field.Text = "For allies and friends";
        // No frame is run in between, so the question must close as soon as the text changes.
        Assert.False(game.IsShown("sendAlert"));
        // Nobody sends what they cannot read to the end.
        field.Text = string.Join(' ', Enumerable.Repeat("For allies", 18));
        // Eighteen times ten letters and seventeen spaces make 197 characters, and the review of
        // the panel must still find nothing to report.
        AskAboutAlert();
        Assert.Empty(WindowReview.Find(game.Find("pushAlertConfirmPanel")));
        field.Text = "For allies";
        AskAboutAlert();
        // Turning to another room closes the question, but the words must neither be sent nor
        // follow the player there.
        Enter(ChatRoomType.Realm);
        Assert.False(game.IsShown("sendAlert"));
        Assert.Equal("For all", field.Text);
        Enter(ChatRoomType.Alliance);
        Assert.Equal("For allies", field.Text);

        // Nobody is asked any more who has just lost the rank for it.
        AskAboutAlert();
        // The rank is kept so that it can be put back once the demotion has been played.
        AllianceRank? rank = Player.AllianceRank;
        // The rank is set before the event is fired, so that whoever hears the event already reads
        // the lower one.
        Player.AllianceRank = AllianceRank.Create("member");
        CorePlayerEvents.FireAllianceEvent(new AllianceMemberEventArgs(Player.NetworkAlliance, AllianceEventType.MemberDemote, Player));
        game.Run(0.2f);
        // Both are compared together: the question has gone, but the words have not gone with it.
        Assert.Equal((false, "For allies"), (game.IsShown("sendAlert"), field.Text));
        Player.AllianceRank = rank;

        // Out of the alliance, the player presses Enter all the same.
        own.Do("leave");
        // The event is raised directly, as if Enter had been pressed with the allies' words still
        // in the field.
        field.EndEdit.Raise(new EndOfEdit("For allies", Submitted: true));
        game.Run(1);
        // The field now belongs to the region and shows what was begun there. The allies' words
        // must not have been said to the region in their place.
        Assert.Equal("For all", field.Text);
        Assert.DoesNotContain(ChatManager.Get()!.RealmChannel!.chat, one => one.Content == "For allies");

        // In another region the first letter would be put aside with the words for the old one.
        Player.realmUID.SetUniqueId(Player.NetworkRealm!.relocateAllowed[0].Realm);
        // A few frames let the chat notice the new region before the field is read.
        game.Run(0.2f);
        Assert.Equal("", field.Text);

        // Submits the words and expects the question instead of a sent alert. It needs the
        // alliance's room to be open with the alert switched on.
        void AskAboutAlert()
        {
            field.EndEdit.Raise(new EndOfEdit("For allies", Submitted: true));
            game.Run(0.2f);
            Assert.True(game.IsShown("sendAlert"));
        }

        // Sets the room through the manager instead of a button, then runs some frames so that the
        // panel and its field follow.
        void Enter(ChatRoomType room)
        {
            ChatManager.Get()!.SetActiveRoom(room);
            game.Run(0.2f);
        }

        // The partner is made here from an id and a name, so nobody has to play Mira or Oskar. The
        // message room must be open before the conversation begins.
        void Write(long uid, string name)
        {
            Enter(ChatRoomType.Message);
            MessageConversationPanel.BeginConversation(this, (Player)new PlayerMold { uid = uid, name = name });
            game.Run(0.2f);
        }
    }

    /// <summary>
    /// The name is checked in the list and in the folded strip, the portrait within the open
    /// conversation.
    /// </summary>
    [Fact]
    public void Letters_bear_the_name_and_the_portrait_that_their_writer_has_now()
    {
        StartOther();
        game.Click("unfoldButton");
        game.Click("chatPanelExpanded/messagesButton");
        other.Do("write", $"{Player.GetCurrentPlayer()!.UniqueId} Who am I?");
        game.Until(() => game.IsShown("ComponentPanelConversation"));
        other.Do("rename", "Joel Younger");
        other.Do("write", $"{Player.GetCurrentPlayer()!.UniqueId} Guess again");
        // The first letter came under the old name, so the entry has to change its name and not
        // just be made with the right one.
        game.Until(() => game.Text("ComponentPanelConversation/playerNameText") == "Joel Younger");
        game.Click("ComponentPanelConversation/conversationButton");
        game.Until(() => game.IsShown("conversationPanel/portraitImage"));
        Image portrait = game.Find("conversationPanel/portraitImage").Get<Image>()!;
        // The old picture is kept for comparison, since only a different sprite shows that the new
        // icon has come.
        Sprite? before = portrait.Sprite;
        // The icon is changed on the server and no letter follows, so the open conversation has to
        // learn of it by itself.
        game.Visit(long.Parse(other.Do("uid")), writer => writer.FindHero()!.Icon++);
        game.Wait(61);
        game.Until(() => portrait.Sprite != before);
        game.Click("foldChat");
        game.Until(() => game.IsShown("ComponentPanelCollapsedChatMessage")
            && game.Text("ComponentPanelCollapsedChatMessage").Contains("Joel Younger", StringComparison.Ordinal));
    }

    [Fact]
    public void Two_who_begin_to_write_at_the_same_moment_share_one_conversation()
    {
        StartOther();
        Player? partner = null;
        // The callback may come only after the server has answered, hence the wait for the partner
        // to be set.
        Player.GetContainer(long.Parse(other.Do("uid")))!.Player.WhenKnown(one => partner = one);
        game.Until(() => partner != null);
        game.Click("unfoldButton");
        game.Click("chatPanelExpanded/messagesButton");
        // Words typed beside a field would be taken for keys of the game.
        game.Until(() => !game.IsShown("chatField"));
        // The player's side is opened before the partner's letter is sent, and nothing has been
        // written in it yet.
        MessageConversationPanel.BeginConversation(this, partner);
        game.Until(() => game.IsShown("backToList"));

        other.Do("write", $"{Player.GetCurrentPlayer()!.UniqueId} You first");
        // The letter must land in the conversation that is already open, and the field must still
        // be there for the answer.
        game.Until(() => Rows().SequenceEqual(["You first"]) && game.IsShown("chatField"));
        game.Click("chatField");
        game.Type("No, you");
        game.Press(KeyCode.Return);
        game.Until(() => Rows().SequenceEqual(["You first", "No, you"]));
        // Single fails on none as well as on two, so both letters have to lie in one conversation.
        Assert.Equal(2, Assert.Single(Player.GetCurrentPlayer()!.conversations).messages.Count);
    }

    [Fact]
    public async Task What_was_said_while_the_link_was_down_is_heard_afterwards()
    {
        game.Until(() => ChatManager.Get()?.RealmChannel?.IsPolled == true);
        game.Click("unfoldButton");
        // The channel is taken before the break, and its list is the one searched for doubled
        // lines at the end.
        Channel region = ChatManager.Get()!.RealmChannel!;
        // Nothing is done while the server is away; the break of the link is all that is wanted.
        await game.WithoutServer(() => { });
        // The game has no frame in which it could come back before.
        game.Server.Change(store => ChatRooms.Say(
            store, game.Server.World.Design, region.UniqueId,
            new Chat("chat", "chat") { Sender = 7, SenderName = "Joel", Content = "Did you hear that?" }));
        game.Until(() => Rows().Contains("Did you hear that?"));
        game.Run(1);
        // A line heard both live and in the history would appear twice: ids 5, 6, 6 would differ
        // from their distinct 5, 6.
        Assert.Equal(region.chat.Select(one => one.Id).Distinct(), region.chat.Select(one => one.Id));
    }

    /// <summary>Over a slow link the player looks there before the lines have come.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(3)]
    public void Words_that_have_arrived_are_not_back_in_the_field_though_their_answer_was_lost(int delay)
    {
        game.Until(() => ChatManager.Get()?.RealmChannel?.IsPolled == true);
        game.Click("unfoldButton");
        // The answer to anything else would be lost in place of this one.
        game.Settle();
        // The server takes the line in but its answer is dropped, so the game cannot know that the
        // words have arrived.
        game.Server.Switches.RepliesToLose = 1;
        game.Click("chatField");
        game.Type("Anybody here?");
        game.Press(KeyCode.Return);
        // The count falls to zero once an answer has been lost. Only then is the next line begun,
        // so it is a draft and no part of the first.
        game.Until(() => game.Server.Switches.RepliesToLose == 0);
        game.Type("I am");

        // A different session object later shows that the game has really loaded anew.
        CoreGameSession before = GameSession.GetCurrentSession()!;
        // The delay applies each way, so 3 means six seconds for a question and its answer.
        game.Server.Switches.Link = new SlowLink(up: TimeSpan.FromSeconds(delay), down: TimeSpan.FromSeconds(delay));
        game.Sleep(130);
        game.Until(() => GameSession.GetCurrentSession() != before && game.IsShown("unfoldButton"));
        game.Click("unfoldButton");
        game.Until(() => game.IsShown("chatField") && ChatManager.Get()?.RealmChannel?.IsPolled == true);
        game.Run(0.2f);
        Assert.Equal("I am", game.Find("chatField").Get<InputField>()!.Text);
    }

    [Fact]
    public async Task Words_that_no_server_has_heard_are_back_in_the_field_once_the_game_has_loaded_anew()
    {
        game.Until(() => ChatManager.Get()?.RealmChannel?.IsPolled == true);
        game.Click("unfoldButton");
        // Everything is typed while the server is away, so neither the sent line nor the draft can
        // have reached it.
        await game.WithoutServer(() =>
        {
            game.Click("chatField");
            game.Type("Anybody here?");
            game.Press(KeyCode.Return);
            game.Run(0.2f);
            game.Type("I am");
            // A notice shows that the game has found the link broken; the longer frames get there
            // in fewer steps.
            game.Until(() => game.Notices.Count > 0, frame: 0.25f);
            // A server that is back before the game looks for it is not noticed.
            game.Wait(20);
        });
        game.Until(() => game.IsShown("unfoldButton"), frame: 0.25f);
        game.Click("unfoldButton");
        game.Until(() => game.IsShown("chatField") && ChatManager.Get()?.RealmChannel?.IsPolled == true);
        game.Run(0.2f);
        // The unsent line comes first and the draft after it, joined by a space, so nothing has to
        // be typed again.
        Assert.Equal("Anybody here? I am", game.Find("chatField").Get<InputField>()!.Text);
    }

    [Fact]
    public void What_is_said_around_the_moment_at_which_the_server_tells_the_history_is_heard()
    {
        // The real history has to be in before the channel is reset, or it could arrive among the
        // lines made up here.
        game.Until(() => ChatManager.Get()?.RealmChannel?.IsPolled == true);
        Channel region = ChatManager.Get()!.RealmChannel!;
        region.isPolled = false;
        region.chat.Clear();

        // The neighbours talk, too, and their lines have the first numbers.
        const int Id = 1000;
        // The simple case: the history brings 1000, then 1001 is spoken.
        Tell(Id);
        Say(Id + 1);
        Assert.Equal([Id, Id + 1], Heard());

        // After the link was lost, somebody speaks before the missed lines have come.
        Say(Id + 4);
        Tell(Id, Id + 1, Id + 2, Id + 3, Id + 4);
        Assert.Equal([Id, Id + 1, Id + 2, Id + 3, Id + 4], Heard());

        // Raises the event that a spoken line causes, without asking the server, so the test alone
        // decides the order.
        void Say(int id)
        {
            ((CoreGameSession)GameClient.Session!).NetProcessor.ChatEvents.RaiseNow(
                this, new NetworkChatEventArgs((int)region.UniqueId, new ChatMold { id = id, sender = 7, content = "Hello" }));
            game.Run(0.2f);
        }

        // Hands over a history as the answer to a poll would; the ids are given from old to new.
        void Tell(params int[] history)
        {
            var room = new ChatRoom(ChatRoomType.Realm, ChatDisplayRoomType.HomeRealm, -1, region.UniqueId);
            CorePlayerEvents.Get()!.InvokeChatEvent(
                new ChatPollEventArgs([.. history.Select(id => new Chat("chat", "chat") { Id = id, Sender = 7 })], room));
            game.Run(0.2f);
        }

        // Keeps the channel's own order, so that the comparison checks the order as well as the
        // ids.
        IEnumerable<int> Heard() => region.chat.Select(one => (int)one.Id).Where(id => id >= Id);
    }

    /// <summary>Over a slow link that takes a while.</summary>
    [Fact]
    public void Nobody_reads_that_a_room_is_quiet_before_the_server_has_told_what_was_said_there()
    {
        game.Until(() => ChatManager.Get()?.RealmChannel?.IsPolled == true);
        Channel region = ChatManager.Get()!.RealmChannel!;
        BaseCollapsedPanel strip = ChatUtils.Panel!.chatPanelCollapsed;
        region.Forget();
        // The strip is refreshed by hand and no frame is run, so the server's real answer cannot
        // come in between.
        strip.Refresh();
        Assert.False(game.IsShown("chatPanelCollapsed/emptyNote"));
        // An empty history is an answer too: now it is known that nobody has spoken, and the note
        // may appear.
        region.SetPolled([]);
        strip.Refresh();
        Assert.True(game.IsShown("chatPanelCollapsed/emptyNote"));
    }

    [Fact]
    public void The_empty_field_tells_that_words_are_on_their_way_until_the_server_has_them()
    {
        game.Until(() => ChatManager.Get()?.RealmChannel?.IsPolled == true);
        game.Click("unfoldButton");
        // The usual hint is remembered, so the test depends on its change and return and not on
        // its wording.
        string hint = game.Text("hintText");
        game.Server.Switches.Link = SlowLink.Far(2000);
        game.Click("chatField");
        game.Type("Anybody here?");
        game.Press(KeyCode.Return);
        game.Until(() => game.Text("hintText") != hint);
        // While the hint is different, the line must not yet be shown as said.
        Assert.DoesNotContain(ChatManager.Get()!.RealmChannel!.chat, one => one.Content == "Anybody here?");
        game.Until(() => game.Text("hintText") == hint);
        Assert.Contains(ChatManager.Get()!.RealmChannel!.chat, one => one.Content == "Anybody here?");
    }

    [Fact]
    public void Words_that_come_too_fast_are_not_lost()
    {
        game.Until(() => ChatManager.Get()?.RealmChannel?.IsPolled == true);
        game.Click("unfoldButton");
        game.Click("chatField");
        // Six lines follow each other at a tenth of a second, which is too fast for the last of
        // them.
        for (int line = 1; line <= 6; line++)
        {
            game.Type($"Line {line}");
            game.Press(KeyCode.Return);
            game.Run(0.1f);
        }

        game.Until(() => game.IsShown("NotificationBoxButton"));
        game.Run(0.5f);
        game.Click("NotificationBoxButton");
        game.Until(() => game.IsShown("chatField"));
        // After the notice is closed, the refused line is back in the field, ready to be sent
        // again.
        Assert.Equal("Line 6", game.Find("chatField").Get<InputField>()!.Text);
    }

    [Fact]
    public void A_first_letter_that_comes_too_fast_costs_no_older_conversation()
    {
        // Fills the list up to its limit, so that one more conversation would have to push out
        // another. The partners are 101 and up, each with one letter a minute later than the one
        // before.
        game.Prepare(player =>
        {
            for (int partner = 1; partner <= SharedPlayerUtils.GetConversationLimit(); partner++)
            {
                var known = new Conversation("conversation", "conversation") { Target = 100 + partner, Limit = 9 };
                long sent = TimerManager.GetServerTimeSeconds() + (partner * 60);
                known.messages.Add(new Message("message", "message") { Sender = player.UniqueId, Target = known.Target, SentTime = sent });
                player.conversations.Add(known);
            }
        });
        long[] partners = Partners();
        game.Click("unfoldButton");
        game.Click("chatPanelExpanded/messagesButton");
        game.Run(0.2f);
        // Partner 7 is not among those prepared, so this letter would begin a new conversation.
        MessageConversationPanel.BeginConversation(this, (Player)new PlayerMold { uid = 7, name = "Mira" });
        game.Until(() => game.IsShown("chatField"));
        game.Click("chatField");
        game.Type("Hello");
        game.Press(KeyCode.Return);
        game.Until(() => game.IsShown("NotificationBoxButton"));
        // Neither may an old partner be missing nor the new one be there, since the letter was
        // refused.
        Assert.Equal(partners, Partners());

        // Sorted by id, so that a mere change of order in the list does not count as a loss.
        static long[] Partners() => [.. Player.GetCurrentPlayer()!.conversations.Select(one => one.Target).Order()];
    }

    /// <summary>The lines in sight, from above.</summary>
    private static string[] Rows()
    {
        // Searches the whole chat panel, whichever room is open. Heights are measured in the
        // panel's own space, where a greater Y lies higher, so the first entry is the topmost
        // line.
        List<Label> labels = [];
        ChatUtils.Panel!.Object.GetAll(labels);
        return [.. labels.Where(one => one.Object.Name == "contentText")
            .OrderByDescending(one => ChatUtils.Panel.Transform.ToLocal(one.Transform.ToWorld(default)).Y).Select(one => one.Text)];
    }
}
