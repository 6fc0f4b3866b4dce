namespace Solvane.LocalServer.Tests;

/// <summary>Whatever calls gatherers back, their work until then was not in vain.</summary>
public sealed class CalledBackTests : AllianceWorld
{
    /// <summary>What the dropship and its troops can carry.</summary>
    private const int Room = 2000 + (50 * 12);

    [Theory]
    [InlineData("stop")]
    [InlineData("move")]
    [InlineData("fall")]
    [InlineData("leave")]
    [InlineData("kick")]
    public async Task Whoever_is_called_back_from_a_field_brings_what_they_have(string reason)
    {
        await FoundAsync();
        if (reason is "leave" or "kick")
            await TakeInAsync();
        (int, int) field = Put("farm_1", 105, 100);
        await SendAsync(Joel, MarchIntent.Gather, field, units: 50);
        Wait(1);
        switch (reason)
        {
            case "stop":
                await DoAsync(Joel, "/march/stop?march_id=1");
                break;
            case "move":
                await MoveAnywhereAsync(Joel);
                break;
            case "fall":
                Visit(Joel, player => player.GetHome()!.Health = 10);
                await SendAsync(Mira, MarchIntent.AttackPlayerDestroy, Home(Joel), units: 50, hero: true);
                break;
            case "leave":
                await DoAsync(Joel, "/alliance/leave");
                break;
            default:
                await DoAsync(Mira, $"/alliance/kick?target_uid={Joel}");
                break;
        }

        Wait(2);
        Assert.Equal((50, 0), Read(Joel, player => (player.GetHome()!.GetTotalUnitCount(), player.marches.Count)));
        long gathered = Read(Joel, player => player.GetCounterQuantity("currency_gathered"));
        Assert.InRange(gathered, 1, Room - 1);
        Assert.Equal(30_000 - gathered, Find(field)!.CurrencySet.Quantity("currency4"));
    }
}
