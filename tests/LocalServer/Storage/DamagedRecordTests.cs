/*
 * Checks that damage to one stored record stays with that record: others play on, nothing is
 * written over what may still be repaired, and nobody gains or loses troops once it is put right.
 * MeetAsync ties two players together by an alliance, a message and troops. ExchangeAsync then
 * closes the server, swaps the text of a record in the database and starts the server again,
 * handing back the old text so that a test can restore it later. The tests share a collection with
 * others that record the log of the process, so these do not run at the same time.
 */
using Microsoft.Data.Sqlite;

namespace Solvane.LocalServer.Tests;

/// <summary>Joel's record is damaged in the file, as after a fault of the disk or a slip of whoever has edited it.</summary>
[Collection("The log of the process")]
public sealed class DamagedRecordTests : AllianceWorld
{
    /// <summary>
    /// Breaks off within a string, so no JSON parser can read it.
    /// </summary>
    private const string Damaged = "{ \"uid\": 2, \"name\": \"Jo";

    [Theory]
    [InlineData(Realms.Home)]
    [InlineData(Realms.Home + 1)]
    public async Task Everybody_else_plays_on_beside_a_player_whose_record_is_damaged_until_it_is_put_right(long last)
    {
        await MeetAsync();
        (int X, int Y) home = Home(Joel);
        // Begins before the damage, so that the first report of it is caught too.
        using var log = new LogRecorder();
        string whole = await ExchangeAsync(Damaged);

        await DoAsync(Mira, "/player/load");
        await DoAsync(Mira, $"/city/recall?city_uid={Read(Mira, player => player.GetHome()!.GetUniqueId())}&x={home.X}&y={home.Y}");
        // Requests that come upon Joel in lists, in a search or on the map around his city,
        // besides a few that concern others.
        string[] orders =
        [
            "/alliance/rallies", $"/alliance/lookup_members?lookup_uid={Alliance}", "/alliance/chat_alert?chat=Where%20is%20Joel",
            $"/player/lookup?lookup_uid={Joel}", "/player/search?player_name_search=joel",
            $"/player/message?target_uid={PlayerTable.FirstServed}&chat=Hello",
            "/realm/toplist?realm_uid=2&toplist=0", "/realm/capturable?realm_uid=2",
            $"/realm/grid?realm_uid=2&grid_x={home.X / SharedRealmDefines.GridSize}&grid_y={home.Y / SharedRealmDefines.GridSize}",
        ];
        foreach (string order in orders)
            await DoAsync(Mira, order);
        // Joel can be looked up, but a message would have to be kept for him, and it is refused.
        Assert.Equal(Error.LookupNotFound, await RefusedAsync(Mira, $"/player/message?target_uid={Joel}&chat=Hello"));
        // In the second case the region closes after 5 days, within the 9 that pass below, and
        // both players must end up in the next one.
        if (last != Realms.Home)
            Server.Change(store => Server.World.CloseRealm(store, Realms.Home, TimeSpan.FromDays(5)));
        for (int day = 0; day < 9; day += 3)
        {
            Wait(minutes: 3 * 24 * 60);
            await ReturnAsync(Mira);
            await DoAsync(Mira, "/player/load");
        }

        Wait(minutes: 1);
        // The 30 troops that Mira had sent to Joel are home again, though his record could not be
        // read all the while.
        Assert.Equal((last, 50), Read(Mira, player => (player.GetRealmUid(), player.GetHome()!.GetTotalUnitCount())));

        await ReturnAsync(Joel);
        // Only Joel himself gets the error. He asks twice, and still the log may hold a single
        // line about his record.
        Assert.Equal(Error.InternalServerError, await RefusedAsync(Joel, "/player/load"));
        Assert.Equal(Error.InternalServerError, await RefusedAsync(Joel, "/player/load"));
        Assert.Single(log.TakeLines(), line => line.Contains("record of player 2 ", StringComparison.Ordinal));
        // What comes back is the damaged text to the letter, so the server has left it as it was.
        Assert.Equal(Damaged, await ExchangeAsync(whole));
        await ReturnAsync(Joel);
        await DoAsync(Joel, "/player/load");
        Wait(minutes: 1);
        // Joel's old record still tells of Mira's 30 troops in his city. They have gone home
        // meanwhile, so his garrison must be empty, or they would exist twice.
        Assert.Equal((last, Alliance, 0), Read(Joel,
            player => (player.GetRealmUid(), player.GetAllianceUid(), Garrison.ListUnits(player.GetHome()!).Count)));
        // Would be 80 if the 30 came home a second time.
        Assert.Equal(50, Read(Mira, player => player.GetHome()!.GetTotalUnitCount()));
    }

    [Fact]
    public async Task Nobody_comes_back_to_an_alliance_that_all_others_have_left()
    {
        await FoundAsync();
        await TakeInAsync();
        Visit(Mira, player => Build(player, "securitystation"));
        await SendAsync(Joel, MarchIntent.Assist, Home(Mira), units: 30);
        Wait(minutes: 2);
        // The record is taken out while Joel is a member and has 30 troops with Mira, so all of
        // this comes back with it later.
        string whole = await ExchangeAsync(Damaged);
        // Mira is the only member left whose record can be read, so the alliance ends with her
        // leaving.
        await DoAsync(Mira, "/alliance/leave");

        await ExchangeAsync(whole);
        await ReturnAsync(Joel);
        await DoAsync(Joel, "/player/load");
        Wait(minutes: 2);
        // The restored record names an alliance that is gone. Joel must be free of it and have all
        // 50 units, the 30 from Mira's city included.
        Assert.Equal((false, 50), Read(Joel, player => (player.HasAlliance(), player.GetHome()!.GetTotalUnitCount())));
        await FoundOtherAsync();
    }

    /// <param name="isLost">Nobody knows any more what stood there.</param>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task Everybody_plays_on_beside_an_alliance_whose_record_is_damaged_until_it_is_put_right(bool isLost)
    {
        await MeetAsync();
        string whole = await ExchangeAsync(Damaged, AllianceRegister.Kind, Alliance);
        await ReturnAsync(Joel);
        foreach (long player in new[] { Mira, Joel })
            await DoAsync(player, "/player/load");
        await DoAsync(Mira, "/realm/toplist?realm_uid=2&toplist=1");
        Wait(minutes: 3 * 24 * 60);
        await ReturnAsync(Mira);
        await DoAsync(Mira, "/player/load");
        // The least that somebody could write by hand: who the alliance is and where, but nothing
        // of its members or ranks.
        string least = $$"""{ "uid": {{Alliance}}, "name": "Salt Road", "tag": "SALT", "realm": 2 }""";
        // By now the record is kept under another kind, "damaged_alliance", with the same id. That
        // is where a repaired text has to be put, and the next start takes it up from there.
        await ExchangeAsync(isLost ? least : whole, "damaged_alliance", Alliance);
        await DoAsync(Mira, "/player/load");
        Assert.Equal("Salt Road", Read(Mira, player => player.NetworkAlliance?.Name));
        await DoAsync(Mira, "/alliance/leave");
        Assert.False(Read(Mira, player => player.HasAlliance()));
    }

    [Theory]
    [InlineData(Realms.Home)]
    [InlineData(Realms.Home + 1)]
    public async Task Everybody_plays_on_in_a_region_whose_record_is_damaged(long realm)
    {
        await MeetAsync();
        // The whole text is kept to compare the name with, as the region must still bear it
        // afterwards.
        JsonData whole = JsonData.Parse(await ExchangeAsync(Damaged, "realm", realm))!;
        await DoAsync(Mira, "/player/load");
        Assert.Equal((string)whole["name"], Server.Change(store => (string)Realms.Read(store, realm)!["name"]));
    }

    /// <summary>Nobody could know any more what stood there.</summary>
    [Theory]
    [InlineData("challenge_round")]
    [InlineData("challenge_levels")]
    [InlineData("challenges_announced")]
    [InlineData("challenges_settled")]
    [InlineData("clock")]
    public async Task Everybody_plays_on_when_what_is_noted_of_events_or_the_time_is_damaged(string kind)
    {
        await DoAsync(Mira, "/player/load");
        // Makes sure that there was such a record at all. Otherwise the UPDATE would change no row
        // and the test would prove nothing.
        Assert.NotNull(await ExchangeAsync(Damaged, kind, id: 0));
        await DoAsync(Mira, "/player/load");
        // A week goes by, so that the damaged notes are needed again and not just read at the
        // start.
        Wait(minutes: 7 * 24 * 60);
        await ReturnAsync(Mira);
        await DoAsync(Mira, "/player/load");
    }

    /// <summary>Mira's troops are still with Joel, and would be at home as well if her alliance were taken for gone.</summary>
    [Fact]
    public async Task Whoever_is_put_right_before_the_alliance_still_belongs_to_it()
    {
        await MeetAsync();
        // Counted while 30 of the troops are with Joel, so this number must not change below.
        long home = Read(Mira, player => player.GetHome()!.GetTotalUnitCount());
        string player = await ExchangeAsync(Damaged, id: Mira);
        string alliance = await ExchangeAsync(Damaged, AllianceRegister.Kind, Alliance);
        // Mira's record is whole again while the alliance's is still damaged. Her membership must
        // survive this, since losing it would call her troops home.
        await ExchangeAsync(player, id: Mira);
        Assert.Equal((true, home), Read(Mira, back => (back.HasAlliance(), back.GetHome()!.GetTotalUnitCount())));
        await ExchangeAsync(alliance, "damaged_alliance", Alliance);
        Assert.Equal("Salt Road", Read(Mira, back => back.NetworkAlliance?.Name));
    }

    /// <summary>They write to each other, and Mira's troops are with Joel.</summary>
    private async Task MeetAsync()
    {
        await FoundAsync();
        await TakeInAsync();
        await DoAsync(Mira, $"/player/message?target_uid={Joel}&chat=Hello");
        Visit(Joel, player => Build(player, "securitystation"));
        // The station stands in Joel's city before the troops set out for it.
        await SendAsync(Mira, MarchIntent.Assist, Home(Joel), units: 30);
        Wait(minutes: 2);
        Server.GetPlayer(Joel);
    }

    /// <summary>Puts another text in the place of Joel's record, or another one, while the server is closed.</summary>
    /// <returns>What stood there.</returns>
    private async Task<string> ExchangeAsync(string record, string kind = "player", long id = Joel)
    {
        // An open server could write over the change or still hold the file.
        await Server.DisposeAsync();
        string before;
        // Without pooling the file is really closed at the end of the block, before the server
        // opens it again.
        using (var file = new SqliteConnection($"Data Source={DataFolder}/game.db;Pooling=False"))
        {
            file.Open();
            using var sql = new Sql(file);
            // Read before the update, since this is the only copy of the old text.
            before = sql.First("SELECT json FROM documents WHERE kind = $1 AND id = $2", row => row.GetString(0), kind, id)!;
            sql.Run("UPDATE documents SET json = $1 WHERE kind = $2 AND id = $3", record, kind, id);
            // So are those of some whom the server plays.
            sql.Run("UPDATE documents SET json = $1 WHERE kind = 'player' AND id >= $2 AND id % 5 = 1", Damaged, PlayerTable.FirstServed);
        }

        // Starts the server alone and not through InitializeAsync, so no override can set up the
        // world a second time.
        await InitializeServerAsync();
        // Only Mira is brought back. A test that goes on with Joel has to call ReturnAsync for
        // him.
        await ReturnAsync(Mira);
        return before;
    }
}
