/*
 * Checks the realm chat, the alliance chat and private letters: who may speak and how fast, who
 * hears it, what is kept and what neighbours say by themselves. Lines are sent as commands and
 * read back through polls, events or the players' own conversations. Time passes through
 * Clock.Advance or Wait, and both rate limits and the neighbours' answers depend on it. A letter
 * remains on its way until Receive acknowledges it, which decides what deleting a conversation
 * removes.
 */
using Microsoft.Data.Sqlite;

namespace Solvane.LocalServer.Tests;

/// <summary>What is said in the chats that many share.</summary>
public sealed class ChatTests : AllianceWorld
{
    /// <summary>
    /// Ends in an empty chat parameter, so tests append the text, already escaped for a URL.
    /// </summary>
    private static readonly string realmChat = $"/realm/chat?realm_uid={Realms.Home}&chat=";

    [Fact]
    public async Task Whoever_talks_too_fast_or_too_long_is_refused_and_may_go_on_later()
    {
        for (int i = 0; i < 5; i++)
            await DoAsync(Mira, realmChat + i);
        // Five lines in a row pass and the sixth is refused. The limit is counted per player, so
        // Joel can still speak.
        Assert.Equal(Error.SecurityLimit, await RefusedAsync(Mira, realmChat + "more"));
        await DoAsync(Joel, realmChat + "others%20may");
        // Ten seconds give Mira room for at least one more line.
        Clock.Advance(TimeSpan.FromSeconds(10));
        await DoAsync(Mira, realmChat + "again");
        // Lines that are too long or hold a line break (%0A) get a different error from those that
        // come too fast, so waiting would not help them.
        Assert.Equal(Error.LookupNotFound, await RefusedAsync(Mira, realmChat + new string('x', 1000)));
        Assert.Equal(Error.LookupNotFound, await RefusedAsync(Mira, realmChat + "two%0Alines"));

        await FoundAsync();
        await DoAsync(Mira, "/alliance/chat_alert?chat=Fire");
        // Alerts have a tighter limit than plain lines: the second one at once is refused, yet an
        // ordinary line still passes.
        Assert.Equal(Error.SecurityLimit, await RefusedAsync(Mira, "/alliance/chat_alert?chat=Fire%20again"));
        await DoAsync(Mira, "/alliance/chat?chat=Sorry");
    }

    [Fact]
    public async Task Nobody_is_buried_in_letters_by_a_writer_who_throws_their_own_copies_away()
    {
        string letter = $"/player/message?target_uid={Joel}&chat=Hello";
        for (int i = 0; i < 5; i++)
            await DoAsync(Mira, letter);
        await DoAsync(Mira, $"/player/delete_conversation?target_uid={Joel}");
        // Deleting her copies does not reset Mira's count. The next refusal shows that the count
        // spans recipients, since the neighbour has had no letter from her.
        Assert.Equal(Error.SecurityLimit, await RefusedAsync(Mira, letter));
        Assert.Equal(Error.SecurityLimit, await RefusedAsync(Mira, $"/player/message?target_uid={PlayerTable.FirstServed}&chat=Hello"));
        Clock.Advance(TimeSpan.FromSeconds(10));
        await DoAsync(Mira, letter);
    }

    [Fact]
    public async Task What_members_have_said_stays_however_much_happens()
    {
        await FoundAsync();
        // The id is set by hand because chat_notification names the report by it.
        var report = new Notification("notification", "march") { Id = 7 };
        report.SetData(["source", "intent"], ["attacked", "2"]);
        Visit(Mira, player => player.notifications.Add(report));
        await DoAsync(Mira, "/alliance/chat_notification?notification_id=7");
        await DoAsync(Mira, "/alliance/chat?chat=Meet%20at%20dawn");
        // A hundred pieces of news are twice what the poll below returns, so both member lines
        // would be lost if news counted like talk.
        for (int i = 0; i < 100; i++)
        {
            await DoAsync(Mira, $"/alliance/edit_text?setting=3&setting_text=News%20{i}");
            Clock.Advance(TimeSpan.FromSeconds(1));
        }

        JsonData chat = (await DoAsync(Mira, "/alliance/chat_poll?last_id=0&limit=50"))["chat"]!;
        Assert.Contains(chat.Items, line => (string)line!["content"] == "Meet at dawn");
        Assert.Contains(chat.Items, line => ((string)line!["content"]).Contains("attacked", StringComparison.Ordinal));
        // The newest line comes last, and it must be the latest news: making room may cost older
        // news, not this one.
        Assert.Contains("News 99", (string)chat.Items[^1]!["content"], StringComparison.Ordinal);
    }

    /// <summary>The server reads the whole room with each line, and so does whoever comes back.</summary>
    [Fact]
    public async Task Long_reports_that_a_member_shows_make_room_for_each_other()
    {
        await FoundAsync();
        await TakeInAsync();
        var report = new Notification("notification", "march") { Id = 7 };
        // A name of 30,000 characters makes each report large enough for a few of them to fill the
        // room.
        report.SetData(["source", "intent", "target_name"], ["attacked", "2", new string('x', 30_000)]);
        Visit(Mira, player => player.notifications.Add(report));
        await DoAsync(Mira, "/alliance/chat?chat=Meet%20at%20dawn");
        await DoAsync(Joel, "/alliance/chat?chat=Fine");
        for (int i = 0; i < 12; i++)
        {
            // Spaces the reports out, as DoAsync would fail the test on a refusal for haste.
            Clock.Advance(TimeSpan.FromSeconds(3));
            await DoAsync(Mira, "/alliance/chat_notification?notification_id=7");
        }

        JsonData[] chat = [.. (await DoAsync(Mira, "/alliance/chat_poll?last_id=0&limit=50"))["chat"]!.Items.OfType<JsonData>()];
        // Twelve reports come to more than 360,000 characters. The range leaves room for five or
        // six of them: six make about 180,000, a seventh would pass 200,000. The two short lines,
        // though older than any report, must survive.
        Assert.InRange(chat.Sum(line => ((string)line["content"]).Length), 150_000, 200_000);
        Assert.Contains(chat, line => (string)line["content"] == "Meet at dawn");
        Assert.Contains(chat, line => (string)line["content"] == "Fine");
    }

    [Fact]
    public async Task Whoever_talks_without_end_pushes_out_no_lines_of_others()
    {
        await DoAsync(Joel, realmChat + "Meet%20at%20dawn");
        // Mira's hundred lines alone would fill the poll's limit of 100, so Joel's older line
        // appears only if her own early lines give way.
        for (int i = 0; i < 100; i++)
        {
            await DoAsync(Mira, realmChat + i);
            // Three seconds between lines keep her below the limit that refuses a sixth line in a
            // row.
            Clock.Advance(TimeSpan.FromSeconds(3));
        }

        JsonData[] lines = await HearAllAsync();
        Assert.Contains(lines, line => (string)line["content"] == "Meet at dawn");
        Assert.Equal("99", (string)lines.Last(line => (long)line["sender"] == Mira)["content"]);
    }

    [Fact]
    public async Task What_was_on_its_way_while_its_reader_deleted_the_conversation_is_kept()
    {
        const long neighbour = PlayerTable.FirstServed;
        await DoAsync(Joel, $"/player/message?target_uid={Mira}&chat=First");
        await DoAsync(Mira, $"/player/message?target_uid={neighbour}&chat=Hello");
        // Acknowledges "First" but not "Second", which is sent afterwards. The deletion therefore
        // removes the one and spares the other.
        Receive(Mira);
        await DoAsync(Joel, $"/player/message?target_uid={Mira}&chat=Second");
        await DoAsync(Mira, $"/player/delete_conversation?target_uid={Joel}");
        // Joel's conversation was the first and is now the last, because the deletion ended it and
        // the letter that was kept opened a new one.
        Assert.Equal(["Second"], Read(Mira, player => player.conversations[^1].messages.Select(one => one.Content).ToArray()));
        // There it has begun anew, as in the player's client.
        Assert.Equal([neighbour, Joel], Server.GetPlayer(Mira)["conversations"]!.Items.Select(one => (long)one!["target"]));
    }

    [Fact]
    public async Task Players_know_at_their_return_what_those_are_called_with_whom_they_have_to_do()
    {
        Visit(Joel, player =>
        {
            Build(player, "hostilecontainment");
            // The prisoner, the conversation and the block are all set up while Mira has her old
            // name and no alliance. "Miranda" and "SRD" can show up in them only if the server
            // brings stored names up to date.
            var prisoner = (Hero)MoldManager.Get()!.CloneMold<HeroMold>(Hero.DefaultHeroSubtype)!;
            (prisoner.OwnerUniqueId, prisoner.NetworkOwnerName) = (Mira, "Mira");
            player.GetHome()!.AddCapturedHero(prisoner);
        });
        await DoAsync(Mira, $"/player/message?target_uid={Joel}&chat=Hello");
        await DoAsync(Joel, $"/player/block?target_uid={Mira}");
        Visit(Mira, player => player.Inventory.AddItem("player_rename", 1, ignoreMax: true));
        await DoAsync(Mira, "/player/item?item_subtype=player_rename&player_name=Miranda");
        await FoundAsync();
        JsonData joel = (await DoAsync(Joel, "/player/load"))["result"]!;
        Assert.Equal(("Miranda", "Miranda"),
            ((string)joel["conversations"]![0]!["_target_name"], (string)joel["blocked_players"]![0]!["_target_name"]));
        Assert.Equal(("Miranda", "SRD"), Read(Joel,
            player => (player.GetCapturedHeroes().Single().NetworkOwnerName, player.GetCapturedHeroes().Single().NetworkOwnerAllianceTag)));
    }

    [Fact]
    public async Task Whoever_is_written_to_sees_whether_the_others_vip_time_runs_and_so_does_whoever_writes_first()
    {
        Visit(Mira, player =>
        {
            // Level 3 needs both the points for it and VIP time that is still running.
            player.VipPoints = player.GetVipLevelAt(3)!.PointsRequired;
            player.AddVipTime(3600);
        });
        await DoAsync(Mira, $"/player/message?target_uid={Joel}&chat=Hello");
        JsonData seen = (await DoAsync(Joel, $"/player/lookup_list?lookup_uid={Mira}"))["result"]!;
        Assert.Equal((3, 3), Read(Joel, player =>
        {
            // Stands for a conversation that Joel opens himself: the client's own code fills it
            // from the lookup reply. The other value comes from the conversation that Mira's
            // letter created, and both must show level 3.
            var begun = new Conversation("conversation", "conversation");
            PlayerMessageEventProcessor.SetConversationPlayerDetails(begun, MoldManager.Get()!.ParsePlayer<PlayerMold>(seen)!);
            return (player.conversations.Single().TargetVipLevel, begun.TargetVipLevel);
        }));
    }

    [Fact]
    public async Task Neighbours_have_talked_before_answer_and_fall_silent_when_nobody_listens()
    {
        // Comes before the first poll, so that the neighbours' lines reach Mira in her language.
        Server.Change(store => PlayerLanguages.Set(store, Mira, "de-DE"));
        JsonData[] first = await HearAllAsync();
        Assert.Equal(3, first.Length);
        Assert.All(first, one => Assert.Equal(("de-DE", 4), ((string)one["language"], one["translations"]!.Count)));
        Assert.Equal(3, first.Select(one => (long)one["sender"]).Distinct().Count());
        // The talk is spread over time instead of bearing a single timestamp.
        Assert.True((long)first[0]["sent_ts"] < (long)first[2]["sent_ts"]);

        await DoAsync(Mira, realmChat + "Hello");
        Wait(1);
        JsonData answer = (await HearAllAsync())[^1];
        Assert.True(Neighbours.IsNeighbour((long)answer["sender"]));

        long partner = (long)answer["sender"];
        await DoAsync(Mira, $"/player/message?target_uid={partner}&chat=How%20are%20you");
        // Two letters sent before the neighbour has answered bring one reply, after both, not one
        // for each.
        await DoAsync(Mira, $"/player/message?target_uid={partner}&chat=Still%20there");
        Wait(1);
        Assert.Equal([Mira, Mira, partner],
            Read(Mira, player => player.conversations.Single().messages.Select(one => one.Sender).ToArray()));

        // A month without a word brings a handful of lines, not thousands.
        long before = (long)answer["id"];
        for (int day = 0; day < 30; day++)
            Wait(24 * 60);
        // Line ids serve as the counter here: thirty days may raise the last id by 5 to 40.
        Assert.InRange((long)(await HearAllAsync())[^1]["id"] - before, 5, 40);
    }

    [Fact]
    public async Task Nobody_has_small_talk_for_a_question_but_the_first_one_is_heard()
    {
        // An open alliance lets neighbours join during the wait, so there is somebody in its chat
        // who could answer.
        await FoundAsync(AllianceStatus.Open);
        Wait(4);
        long neighbour = (long)(await HearAllAsync())[0]["sender"];
        // Whoever was about to answer the greeting would seem to answer the question.
        foreach (string chat in new[] { realmChat, "/alliance/chat?chat=", $"/player/message?target_uid={neighbour}&chat=" })
        {
            await DoAsync(Mira, chat + "Hello");
            // %3F is the question mark. The question follows the greeting at once, before any
            // neighbour has had time to reply.
            await DoAsync(Mira, chat + "Who%20can%20lend%20me%20troops%3F");
        }

        Wait(1);
        JsonData[] heard = await HearAllAsync();
        // The greeting gets no reply of its own. Mira's question stands second to last, and the
        // one line after it must be among the texts for talk_question_1 to talk_question_4, in
        // whatever language.
        Assert.Equal(Mira, (long)heard[^2]["sender"]);
        Assert.Contains((string)heard[^1]["content"]!, Enumerable.Range(1, 4)
            .SelectMany(number => Server.World.Design.Translate($"~talk_question_{number}")!.Values));
        await DoAsync(Mira, realmChat + "Anybody%3F");
        Wait(1);
        // A second question in the realm stays unanswered. In the alliance and in the letters,
        // even the first one did.
        Assert.Equal(Mira, (long)(await HearAllAsync())[^1]["sender"]);
        Assert.Equal(Mira, (long)(await DoAsync(Mira, "/alliance/chat_poll?last_id=0&limit=50"))["chat"]!.Items.Last()!["sender"]);
        Assert.All(Read(Mira, player => player.conversations.Single().messages.ToArray()), one => Assert.Equal(Mira, one.Sender));
    }

    [Fact]
    public async Task Nobody_repeats_what_was_said_and_some_of_it_is_true()
    {
        string flag = "";
        Server.Change(store =>
        {
            (long uid, JsonData alliance) = store.Documents.ReadAll(AllianceRegister.Kind)[0];
            Place silo = store.Places.OfKinds(Realms.Home, ["missile_silo"])[0];
            JsonData held = JsonData.Parse(silo.Json)!;
            // Puts the expiry ahead of the present, so that the silo counts as held while the
            // neighbours talk.
            held["expire_ts"] = store.Now + 1_000_000;
            held["alliance_control"] = JsonData.NewArray([new JsonData { ["points"] = 5, ["alliance"] = uid }]);
            store.Places.Write(silo with { Json = held.ToJson() });
            flag = $"The flag of {(string)alliance["name"]} flies over {silo.X}, {silo.Y}.";

            // That is no news to those whose flag it is.
            JsonData holder = AllianceRegister.FindMembers(store, uid)[0].Document;
            // The same holder is asked twice. The flag is a topic among strangers and is left out
            // among allies.
            bool Tells(bool isAmongAllies) =>
                Gossip.Find(store, Server.World.Design, holder, isAmongAllies).Any(one => one.Topic == "flag");
            Assert.Equal((true, false), (Tells(isAmongAllies: false), Tells(isAmongAllies: true)));
        });
        string[] said = [];
        // Each round hears the realm and then lets three minutes pass, until forty lines have
        // gathered. If the neighbours stopped talking, this loop would not end.
        while (said.Length < 40)
        {
            JsonData[] lines = await HearAllAsync();
            said = [.. lines.Select(one => (string)one["content"])];
            Wait(3);
        }

        Assert.Equal(said.Length, said.Distinct().Count());
        // A brace would betray a placeholder that was not filled in.
        Assert.DoesNotContain(said, one => one.Contains('{'));
        // Compares the beginning only, since more words may follow the flag's position.
        Assert.Contains(said, one => one.StartsWith(flag, StringComparison.Ordinal));
        JsonData[] all = await HearAllAsync();
        // At least one speaker names the coordinates of their own home, which is looked up by the
        // sender's uid.
        Assert.Contains(all, one => Home((long)one["sender"]) is var (x, y) && ((string)one["content"]).Contains($"{x}, {y}"));
    }

    [Fact]
    public async Task Everyone_in_an_alliance_reads_who_comes_and_goes_and_allies_say_hello()
    {
        await FoundAsync(AllianceStatus.Open);
        // Three neighbours join in this time, before Joel does, which makes four "join" lines in
        // the news.
        Wait(4);
        await TakeInAsync();
        await DoAsync(Mira, "/alliance/edit_text?setting=3&setting_text=Meet%20at%20dawn");
        await DoAsync(Mira, $"/alliance/kick?target_uid={Joel}");
        Wait(1);
        JsonData[] said = [.. (await DoAsync(Mira, "/alliance/chat_poll?last_id=0&limit=50"))["chat"]!.Items.OfType<JsonData>()];
        // News lines carry the System display and a structured content, whose source tells the
        // event. What members say has no display, and that is how the greetings are counted below.
        string[] news = [.. said.Where(one => one["display"].GetInt(warn: false) == (int)ChatDisplayType.System)
            .Select(one => SystemLine.Read((string)one["content"])!.Source!)];
        Assert.Equal(["join", "join", "join", "join", "motd", "kick"], news);
        Assert.Equal(4, said.Count(one => one["display"] == null && Neighbours.IsNeighbour(one["sender"].GetLong(warn: false))));
    }

    [Fact]
    public async Task Only_members_hear_their_alliance_and_nobody_decides_how_a_line_looks()
    {
        await FoundAsync();
        long channel = Read(Mira, player => player.NetworkAlliance!.Channel);
        // Joel listens before he is a member. If "Alone" reached him, it would be the first chat
        // event he hears, in place of "Welcome".
        Listen(Joel, channel);
        await DoAsync(Mira, "/alliance/chat?chat=Alone&display=2");
        await TakeInAsync();
        JsonData said = await DoAsync(Mira, "/alliance/chat_alert?chat=Welcome");
        JsonData heard = (await HearAsync(Joel, "chat"))["chat"]!;
        // The event carries the same id as the reply to the sender, and an alert has display 1.
        Assert.Equal(("Welcome", 1, (long)said["id"]), ((string)heard["content"], (int)heard["display"], (long)heard["id"]));
        JsonData history = await DoAsync(Joel, "/alliance/chat_poll?last_id=0&limit=50");
        // Joel's coming stands between the two.
        Assert.Equal((3, channel), (history["chat"]!.Count, (long)history["uid"]));
        // Mira asked for display 2, but the server ignores the wish and stores the line as a plain
        // one.
        Assert.Null(history["chat"]![0]!["display"]);
        string translate = $"/channel/translate?channel_uid={channel}&chat_id=1&language=de-DE";
        // Nobody translates here, and the server does not pretend that somebody did.
        Assert.Equal(Error.LookupNotFound, await RefusedAsync(Joel, translate));

        await DoAsync(Mira, $"/alliance/kick?target_uid={Joel}");
        // The same command had LookupNotFound as its answer while Joel was a member. Sync shows
        // that membership is checked first.
        Assert.Equal(Error.Sync, await RefusedAsync(Joel, translate));
        Assert.Null(Rank(Joel));
    }

    [Fact]
    public async Task Private_lines_reach_one_player_until_they_block_the_other()
    {
        await DoAsync(Mira, $"/player/message?target_uid={Joel}&chat=Hello");
        await DoAsync(Joel, $"/player/message?target_uid={Mira}&chat=Who%20are%20you");
        Assert.Equal(["Hello", "Who are you"], Read(Joel, Lines));
        // Joel's own line is not counted as unread, so of the two only Mira's is.
        Assert.Equal(1, Read(Joel, player => player.conversations.Single().UnreadMessageCount()));
        Receive(Joel);
        await DoAsync(Joel, $"/player/mark_conversation_read?target_uid={Mira}");
        Assert.False(Read(Joel, player => player.conversations.Single().HasUnreadMessages()));
        await DoAsync(Joel, $"/player/block?target_uid={Mira}");
        // Mira's letter is accepted without an error and stays in her own copy, hence her three
        // lines against Joel's two.
        await DoAsync(Mira, $"/player/message?target_uid={Joel}&chat=Still%20there");
        Assert.Equal(2, Read(Joel, Lines).Length);
        // Without this, letters still on their way to Joel would outlast the deletion, and the
        // count of conversations would not be 0.
        Receive(Joel);
        await DoAsync(Joel, $"/player/delete_conversation?target_uid={Mira}");
        Assert.Equal((0, 3), (Read(Joel, player => player.conversations.Count), Read(Mira, Lines).Length));

        static string[] Lines(Player player) => [.. player.conversations.Single().messages.Select(one => one.Content)];
    }

    /// <summary>A player's document is written with every order. Years of letters in it would make everybody wait each time.</summary>
    [Fact]
    public async Task Letters_are_kept_beside_the_player_and_those_of_an_older_game_are_taken_along()
    {
        const long neighbour = PlayerTable.FirstServed;
        await DoAsync(Mira, $"/player/message?target_uid={neighbour}&chat=Hello");
        await DoAsync(Joel, $"/player/message?target_uid={Mira}&chat=Who%20are%20you");
        // Taken through the server, so it holds the conversations although the stored document
        // does not.
        JsonData before = Server.GetPlayer(Mira);
        Server.Change(store =>
        {
            Assert.Null(store.Documents.Read(WireWords.Player, Mira)!["conversations"]);
            // Writes the conversations back into the player's document, which is where an older
            // game kept them.
            store.Documents.Write(WireWords.Player, Mira, before);
        });
        // The server has to let go of the data folder before the store in it is changed by hand.
        await Server.DisposeAsync();
        OlderStore.Put(DataFolder, unknown: "standings");
        // Without pooling, the connection really closes at the end of this block, before the
        // server opens the file again.
        using (var file = new SqliteConnection($"Data Source={DataFolder}/game.db;Pooling=False"))
        {
            file.Open();
            // The inserted JSON breaks off inside a string, so it cannot be parsed. The server
            // must start all the same and still take over Mira's letters.
            using var sql = new Sql(file);
            // Somebody else's record is damaged, which keeps nobody out.
            sql.Run("INSERT INTO documents (kind, id, json) VALUES ('player', 3, '{ \"conversations')");
        }

        await InitializeAsync();
        Assert.Equal(before["conversations"]!.ToJson(), Server.GetPlayer(Mira)["conversations"]!.ToJson());

        // Acknowledged letters can be deleted, so after the restart the neighbour's conversation
        // must be gone and Joel's must still be marked as read.
        Receive(Mira);
        await DoAsync(Mira, $"/player/mark_conversation_read?target_uid={Joel}");
        await DoAsync(Mira, $"/player/delete_conversation?target_uid={neighbour}");
        await RestartAsync();
        Conversation kept = Read(Mira, player => player.conversations.Single());
        Assert.Equal((Joel, "Who are you", false), (kept.Target, kept.messages.Single().Content, kept.HasUnreadMessages()));
    }

    [Fact]
    public async Task Members_who_are_away_find_alerts_among_their_messages()
    {
        await FoundAsync();
        await TakeInAsync();
        // Joel is connected at this point, so this alert must not turn up among his letters.
        await DoAsync(Mira, "/alliance/chat_alert?chat=All%20here");
        Close(Joel);
        // After two minutes without a connection Joel counts as away. The pause also lets Mira
        // send another alert.
        Clock.Advance(TimeSpan.FromMinutes(2));
        await DoAsync(Mira, "/alliance/chat?chat=Hello");
        await DoAsync(Mira, "/alliance/chat_alert?chat=Fire");
        // With push=0 the new text stays in the alliance. With push=1 it also goes to those who
        // are away, and a second such push at once is refused.
        await DoAsync(Mira, "/alliance/edit_text?setting=3&setting_text=Nothing%20new&push=0");
        await DoAsync(Mira, "/alliance/edit_text?setting=3&setting_text=Meet%20at%20dawn&push=1");
        Assert.Equal(Error.SecurityLimit, await RefusedAsync(Mira, "/alliance/edit_text?setting=3&setting_text=Or%20dusk&push=1"));
        Conversation letters = Read(Joel, player => player.conversations.Single());
        // The plain line "Hello" is missing too: being away turns alerts and pushed texts into
        // letters, not ordinary talk.
        Assert.Equal(["Fire", "Meet at dawn"], letters.messages.Select(one => one.Content));
        Assert.Equal(2, letters.UnreadMessageCount());
    }

    /// <summary>With years of letters, it takes as long as a hundred orders. Over a bad link, honest players often begin anew.</summary>
    [Fact]
    public async Task Only_who_loads_the_game_again_and_again_without_a_pause_waits_for_it()
    {
        // Forty loads with two seconds between them all pass without waiting.
        for (int i = 0; i < 40; i++)
        {
            await DoAsync(Mira, "/player/load?fields[]=conversations");
            Clock.Advance(TimeSpan.FromSeconds(2));
        }

        for (int i = 0; i < 30; i++)
            await DoAsync(Mira, "/player/load?fields[]=notifications");
        // Not awaited yet, because the load is held back until the clock moves and the test itself
        // moves it further down.
        Task<JsonData> next = DoAsync(Mira, "/player/load?all=1");
        // Joel's load completes meanwhile, so the delay concerns Mira and does not block the
        // server for others.
        await DoAsync(Joel, "/player/load");
        Assert.False(next.IsCompleted);
        Clock.Advance(TimeSpan.FromSeconds(2));
        await next;
    }

    /// <summary>The player's client gets everything that was on its way.</summary>
    private void Receive(long uid) =>
        Server.Change(store => store.Events.Acknowledge(uid, store.Events.Waiting(uid).Select(one => one.Id)));

    /// <summary>
    /// Reads the realm chat as Mira from the beginning, up to 100 lines with the newest last. Texts
    /// therefore come in her language.
    /// </summary>
    private async Task<JsonData[]> HearAllAsync() =>
        [.. (await DoAsync(Mira, $"/realm/chat_poll?realm_uid={Realms.Home}&last_id=0&limit=100"))["chat"]!.Items.OfType<JsonData>()];
}
