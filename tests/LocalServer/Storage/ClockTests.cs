/*
 * Checks that the time of the world keeps its pace when the computer's clock is wrong, is set anew
 * or jumps between two starts. The tests move the clock with Set and Advance, close and start the
 * server around it, and compare Server.Now with the seconds that should have passed.
 */
namespace Solvane.LocalServer.Tests;

public sealed class ClockTests : ServedWorld
{
    [Theory]
    [InlineData(2)]
    [InlineData(10_000)]
    public async Task The_world_goes_on_evenly_however_the_computers_clock_is_set(int hours)
    {
        long time = Server.Now;
        // Clock.Set moves only the time of day, and the world must not notice. Advance lets time
        // really pass, and 5 minutes are 300 seconds.
        foreach (int ahead in new[] { -hours, -2 * hours, 0, -hours })
        {
            Clock.Set(TimeSpan.FromHours(ahead));
            Assert.Equal(time, Server.Now);
            Clock.Advance(TimeSpan.FromMinutes(5));
            Assert.Equal(time += 300, Server.Now);
            Server.Change(_ => { });
        }

        await Server.DisposeAsync();
        // Time that passes while the server is closed counts as well.
        Clock.Advance(TimeSpan.FromMinutes(5));
        await InitializeAsync();
        Assert.Equal(time += 300, Server.Now);

        await Server.DisposeAsync();
        // Set back while the server is away, the clock offers less than the world has already
        // seen. The world then stays where it was.
        Clock.Set(TimeSpan.FromHours(-3 * hours));
        await InitializeAsync();
        Assert.Equal(time, Server.Now);

        await Server.DisposeAsync();
        // For the case of 2 the clock leaps 6 hours ahead here, and none of them may count as time
        // away.
        Clock.Set(TimeSpan.Zero);
        await InitializeAsync();
        Assert.Equal(time, Server.Now);
    }

    /// <summary>The world is ahead since the clock was once. Nobody can tell how long the server was away, but it were not years.</summary>
    [Fact]
    public async Task A_clock_that_was_years_behind_and_is_right_again_at_the_next_start_leads_no_world_years_ahead()
    {
        long time = 0;
        foreach (int days in new[] { 3, -400, 0 })
        {
            Clock.Set(TimeSpan.FromDays(days));
            await RestartAsync();
            Server.Change(_ => { });
            // The world may neither go back nor run more than a day beyond the later of its own
            // time and the clock's. At the last start the clock leaps 400 days ahead, and a world
            // that added them all would be far over the bound.
            Assert.InRange(Server.Now, time, Math.Max(time, Clock.GetUtcNow().ToUnixTimeSeconds()) + CommonTimeUtils.SecondsPerDay);
            time = Server.Now;
        }
    }

    /// <summary>Without a battery it believes that it is 1970.</summary>
    [Fact]
    public async Task A_world_begins_on_a_computer_that_has_lost_the_time()
    {
        // The distance from now back to one minute after the epoch, hence negative.
        Clock.Set(DateTimeOffset.UnixEpoch.AddMinutes(1) - Clock.GetUtcNow());
        // A world of its own, since the one of the base class has already begun at the right time.
        using var folder = new TempFolder();
        await using GameServer server = await GameServer.StartAsync(
            new ServerOptions { DataFolder = folder.Path, ContentFolder = Repository.Content, Clock = Clock });
        server.Change(store =>
        {
            long player = store.Players.Enter("device", "key");
            Assert.NotEmpty(server.World.TakeSnapshot(store, player)["_challenges"]!["active"]!.Items);
        });
    }
}
