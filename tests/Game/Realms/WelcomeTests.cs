/*
 * Follows the welcome of a returning player through one game: a city placement that is not the
 * first prepares the window, the next change of view shows it, and collecting pays the gift. The
 * two local functions raise the placement event and switch the view, and each lets the game run
 * briefly before anything is checked.
 */
namespace Solvane.Game.Tests.Realms;

public sealed class WelcomeTests : IDisposable
{
    private readonly TestGame game = NewCity.Open();

    public void Dispose() => game.Dispose();

    [Fact]
    public void Who_comes_back_is_welcomed_once_with_a_gift_after_the_next_change_of_view()
    {
        long shards = game.Player.CurrencySet.Quantity(CurrencyType.Shards);
        // A first placement is no return, so the view change after it must show nothing.
        Place(isFirst: true);
        ChangeView(HudState.WorldMap);
        Assert.False(game.IsShown("ReturningMovingPlayer"));
        ChangeView(HudState.PlayerBase);

        Place(isFirst: false);
        Assert.False(game.IsShown("ReturningMovingPlayer"));
        ChangeView(HudState.WorldMap);
        Assert.True(game.IsShown("ReturningMovingPlayer"));

        game.Click("collectButton");
        game.Run(0.5f);
        // Compared with the amount noted at the start, so whatever a new city owns does not
        // matter.
        Assert.Equal(shards + 1000, game.Player.CurrencySet.Quantity(CurrencyType.Shards));
        Assert.Equal(1, game.Player.Inventory.Quantity("returning_player_pack"));
        // Another change of view proves that the welcome is not repeated.
        ChangeView(HudState.PlayerBase);
        Assert.False(game.IsShown("ReturningMovingPlayer"));

        void Place(bool isFirst)
        {
            CorePlayerEvents.Get()!.InvokeCityEvent(new CityEventArgs(game.Home(), CityEventType.CityPlacedInRealm, isFirst));
            game.Run(0.2f);
        }

        void ChangeView(HudState state)
        {
            ((GameViews)HudStateManager.Get()!).SetHudState(state, force: true, delayed: false);
            game.Run(0.5f);
        }
    }
}
