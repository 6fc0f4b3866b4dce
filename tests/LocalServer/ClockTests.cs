/*
 * Checks that the server's time follows the time that passes and not the setting of the computer's
 * clock, both while the server runs and across restarts.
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
        foreach (int ahead in new[] { -hours, -2 * hours, 0, -hours })
        {
            // Set moves the clock without letting time pass, so Now must stay; Advance lets five
            // minutes pass, which adds 300 seconds.
            Clock.Set(TimeSpan.FromHours(ahead));
            Assert.Equal(time, Server.Now);
            Clock.Advance(TimeSpan.FromMinutes(5));
            Assert.Equal(time += 300, Server.Now);
            Server.Change(_ => { });
        }

        await Server.DisposeAsync();
        // Time that passes while the server is down counts too.
        Clock.Advance(TimeSpan.FromMinutes(5));
        await InitializeAsync();
        Assert.Equal(time += 300, Server.Now);

        await Server.DisposeAsync();
        Clock.Set(TimeSpan.FromHours(-3 * hours));
        await InitializeAsync();
        Assert.Equal(time, Server.Now);

        await Server.DisposeAsync();
        Clock.Set(TimeSpan.Zero);
        await InitializeAsync();
        Assert.Equal(time, Server.Now);
    }
}
