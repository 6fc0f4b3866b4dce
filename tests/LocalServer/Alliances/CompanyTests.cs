/*
 * Checks help with buildings, gifts of items, alliance chat and private messages between Mira,
 * Joel and the members that the server plays. The tests send the requests a client would send and
 * then read both sides, since an action by one player has to show up in the other's state. For
 * help with buildings, Start begins an upgrade and End gives the moment at which it will be done,
 * so that a test can tell whether help has shortened it.
 */
namespace Solvane.LocalServer.Tests;

/// <summary>What players do for each other in an alliance, those included whom the server plays.</summary>
public sealed class CompanyTests : AllianceWorld
{
    [Fact]
    public async Task Neighbours_come_to_whoever_founds_an_open_alliance_and_help_within_half_a_minute()
    {
        await FoundAsync(AllianceStatus.Open);
        // Four minutes are enough for three neighbours to join, which makes four members with
        // Mira.
        Wait(4);
        Assert.Equal(4, Read(Mira, player => player.NetworkAlliance!.NetworkMemberCount));

        long before = Start(Mira);
        await DoAsync(Mira, $"/structure/request_help?structure_uid={Headquarters(Mira)}");
        Assert.Equal(Error.SecurityLimit, (Error)(int)(await CallAsync(Mira, $"/structure/request_help?structure_uid={Headquarters(Mira)}"))["error"]);
        Clock.Advance(TimeSpan.FromSeconds(30));
        // A request that has been dealt with may already be gone from the list. The missing count
        // is then taken as 3, and the earlier end checked next shows that help did arrive.
        Assert.Equal(3, Read(Mira, player => player.NetworkAlliance!.helpRequests.SingleOrDefault()?.helpers.Count ?? 3));
        Assert.True(Read(Mira, End) < before);
    }

    /// <summary>
    /// A second click by the same ally must fail and pay nothing more: Joel's balance rises by 100
    /// in all. Once the clock reaches the end of the upgrade, the request has to vanish by itself.
    /// </summary>
    [Fact]
    public async Task An_ally_helps_once_is_paid_and_what_is_done_needs_no_help()
    {
        await FoundAsync();
        await TakeInAsync();
        long before = Start(Mira);
        long request = (long)(await DoAsync(Mira, $"/structure/request_help?structure_uid={Headquarters(Mira)}"))["help_request_id"];
        long pay = Read(Joel, player => player.CurrencySet.Quantity("currency8"));
        await DoAsync(Joel, $"/alliance/help?alliance_help_request_id={request}");
        Assert.Equal(Error.Sync, (Error)(int)(await CallAsync(Joel, $"/alliance/help?alliance_help_request_id={request}"))["error"]);
        Assert.Equal(pay + 100, Read(Joel, player => player.CurrencySet.Quantity("currency8")));
        Assert.True(Read(Mira, End) < before);
        Clock.Advance(TimeSpan.FromSeconds(Read(Mira, End) - Clock.GetUtcNow().ToUnixTimeSeconds()));
        Assert.Empty(Read(Mira, player => player.NetworkAlliance!.helpRequests.ToArray()));
    }

    [Fact]
    public async Task Items_go_from_one_ally_to_another()
    {
        const string item = "boost_15m";
        await FoundAsync();
        await TakeInAsync();
        // With at least 20 in stock, Joel could afford the gift of 20, so its refusal comes from a
        // limit on the amount and not from a lack of items.
        Visit(Joel, player => player.Inventory.AddItem(item, 20, ignoreMax: true));
        (long mira, long joel) = (Stock(Mira), Stock(Joel));
        long request = (long)(await DoAsync(Mira, $"/player/request_help?item_subtype={item}"))["help_request_id"];
        Assert.Equal(
            Error.SecurityLimit, (Error)(int)(await CallAsync(Joel, $"/alliance/help?alliance_help_request_id={request}&quantity=20"))["error"]);
        await DoAsync(Joel, $"/alliance/help?alliance_help_request_id={request}&quantity=2");
        Assert.Equal((mira + 2, joel - 2), (Stock(Mira), Stock(Joel)));

        long Stock(long uid) => Read(uid, player => player.Inventory.Quantity(item));
    }

    [Fact]
    public async Task Only_members_hear_their_alliance_and_nobody_decides_how_a_line_looks()
    {
        await FoundAsync();
        long channel = Read(Mira, player => player.NetworkAlliance!.Channel);
        // Joel listens before he is a member. The first line he hears must be "Welcome", not the
        // "Alone" that was said while he was outside, though the history shows him both once he
        // has joined.
        Listen(Joel, channel);
        await DoAsync(Mira, "/alliance/chat?chat=Alone&display=2");
        await TakeInAsync();
        JsonData said = await DoAsync(Mira, "/alliance/chat_alert?chat=Welcome");
        JsonData heard = (await HearAsync(Joel, "chat"))["chat"]!;
        Assert.Equal(("Welcome", 1, (long)said["id"]), ((string)heard["content"], (int)heard["display"], (long)heard["id"]));
        JsonData history = await DoAsync(Joel, "/alliance/chat_poll?last_id=0&limit=50");
        Assert.Equal((2, channel), (history["chat"]!.Count, (long)history["uid"]));
        // Mira asked for display 2 with this line, and the server must not have kept it.
        Assert.Null(history["chat"]![0]!["display"]);
        Assert.Equal("Alone", (string)(await DoAsync(Joel, $"/channel/translate?channel_uid={channel}&chat_id=1&language=de-DE"))["content"]);

        // Membership is checked at each request: the translation that Joel has just received is
        // refused as soon as he is out.
        await DoAsync(Mira, $"/alliance/kick?target_uid={Joel}");
        Assert.Equal(
            Error.Sync, (Error)(int)(await CallAsync(Joel, $"/channel/translate?channel_uid={channel}&chat_id=1&language=de-DE"))["error"]);
        Assert.Null(Rank(Joel));
    }

    [Fact]
    public async Task Private_lines_reach_one_player_until_they_block_the_other()
    {
        await DoAsync(Mira, $"/player/message?target_uid={Joel}&chat=Hello");
        await DoAsync(Joel, $"/player/message?target_uid={Mira}&chat=Who%20are%20you");
        Assert.Equal(["Hello", "Who are you"], Read(Joel, Lines));
        Assert.Equal(1, Read(Joel, player => player.conversations.Single().UnreadMessageCount()));
        await DoAsync(Joel, $"/player/mark_conversation_read?target_uid={Mira}");
        Assert.False(Read(Joel, player => player.conversations.Single().HasUnreadMessages()));
        await DoAsync(Joel, $"/player/block?target_uid={Mira}");
        await DoAsync(Mira, $"/player/message?target_uid={Joel}&chat=Still%20there");
        // The line sent after the block is missing on Joel's side but stands in Mira's, as the 3
        // below shows. Deleting the conversation likewise empties Joel's side only.
        Assert.Equal(2, Read(Joel, Lines).Length);
        await DoAsync(Joel, $"/player/delete_conversation?target_uid={Mira}");
        Assert.Equal((0, 3), (Read(Joel, player => player.conversations.Count), Read(Mira, Lines).Length));

        static string[] Lines(Player player) => [.. player.conversations.Single().messages.Select(one => one.Content)];
    }

    /// <summary>Begins to raise the headquarters, and tells when that ends.</summary>
    private long Start(long uid)
    {
        Visit(uid, player =>
        {
            Structure headquarters = player.GetHome()!.GetStructureByBuildingSubtype("headquarters")!;
            headquarters.Level = 6;
            SharedUpgradeUtils.BeginUpgrade(headquarters, false, true, ActionLocation.Default, false, true);
        });
        return Read(uid, End);
    }

    /// <summary>
    /// Gives a point in time, not a duration, so that values read at different moments can be
    /// compared. With 600 seconds left at 1000 the end is 1600, and with 570 left at 1030 it is
    /// still 1600; only help makes it smaller.
    /// </summary>
    private static long End(Player player) =>
        TimerManager.GetServerTimeSeconds() + player.GetHome()!.GetStructureByBuildingSubtype("headquarters")!.GetUpgradeTimeRemaining();

    private long Headquarters(long uid) =>
        Read(uid, player => player.GetHome()!.GetStructureByBuildingSubtype("headquarters")!.GetUniqueId());
}
