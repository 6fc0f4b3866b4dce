/*
 * Listens as an analytics handler while the game is loaded anew twice, and checks that one
 * critical-health event is heard once and brings an offer.
 */
using Solvane.Game.Analytics;

namespace Solvane.Tests.EndToEnd;

/// <summary>What the game measures, and the offers that follow from it, in the game as it wires itself.</summary>
public sealed class MeasuringTests : PlayedTests, IAnalyticsHandler
{
    private int heard;

    public override async Task InitializeAsync() => game = await RunningGame.StartSamplePlayerAsync();

    [Fact]
    public void A_city_that_is_nearly_lost_brings_one_offer_also_after_the_game_was_loaded_anew()
    {
        AnalyticsEventsManager.Get()!.AddAnalyticsHandler(this);
        Reload();
        Reload();
        // Counted after both reloads, so that only the event can raise it.
        int offers = Player.sales.Count;
        CorePlayerEvents.Get()!.InvokeCityEvent(new CityEventArgs(Home, CityEventType.CriticalHealth));
        game.Until(() => Player.sales.Count > offers);
        // A listener wired again by each reload would make this more than 1.
        Assert.Equal(1, heard);
    }

    void ICoreAnalyticsHandler.SendCriticalHealth() => heard++;

    private void Reload()
    {
        GameManager.Instance.RestartGame();
        game.Run(0.5f);
        game.EnterCity();
    }
}
