/*
 * Drives a running game through two of its debugging windows, by clicks, as a developer would. One
 * test goes on as a new player, returns to the first and chooses whom the next start takes; the
 * other skips the tutorial. Both wait for the city before they go on, and both end in a restart
 * that shows what was kept.
 */
using Solvane.Game.Gallery;

namespace Solvane.Tests.EndToEnd;

public sealed class DeveloperTests
{
    /// <summary>
    /// No session, or one of another type, gives null here, which is not true, so waits go on while
    /// players are being exchanged.
    /// </summary>
    private static bool IsInCity => GameScene.Get() != null && (GameClient.Session as CoreGameSession)?.IsPlayerInitialised() == true;

    /// <summary>
    /// Gives 0 while no player is loaded, which differs from any real first player too; the wait
    /// below therefore asks for IsInCity as well.
    /// </summary>
    private static long Self => Player.GetCurrentPlayer()?.UniqueId ?? 0;

    [Fact]
    public async Task A_developer_goes_on_as_a_new_player_and_comes_back()
    {
        await using RunningGame game = await RunningGame.StartNewPlayerAsync();
        game.Until(() => IsInCity);
        long first = Self;
        WindowPreview.Show(nameof(ProfilePanelDebug));
        game.Run(0.5f);

        game.Click("newPlayerButton");
        game.Run(0.5f);
        game.Click("NotificationBoxButton[2]/button");
        game.Until(() => IsInCity && Self != first);
        long second = Self;

        WindowPreview.Show(nameof(ProfilePanelDebug));
        game.Run(0.5f);
        Assert.False(game.IsEnabled("currentPlayerButton"));
        game.Click("loadButton");
        game.Run(0.5f);
        game.Click("NotificationBoxButton[2]/button");
        game.Until(() => IsInCity && Self == first);

        // The default button must not touch the login of the running game; only the restart brings
        // the second player.
        string? key = GameInformation.Get()!.GetLoginKey();
        WindowPreview.Show(nameof(ProfilePanelDebug));
        game.Run(0.5f);
        game.Click("defaultButton[2]");
        game.Run(0.5f);
        game.Click("NotificationBoxButton[2]/button");
        Assert.Equal(key, GameInformation.Get()!.GetLoginKey());
        StoredFile.WaitForSaves();
        game.Restart();
        game.Until(() => IsInCity);
        Assert.Equal(second, Self);
    }

    [Fact]
    public async Task The_first_session_can_be_skipped_and_stays_so()
    {
        await using RunningGame game = await RunningGame.StartNewPlayerAsync(hasTutorial: true);
        game.Until(() => IsInCity && UIController.IsTutorialInProgress());
        game.Run(2);
        DebugMenuLauncher.ShowDebugMenu();
        game.Run(0.5f);
        game.Click("skipTutorialButton");
        game.Run(1);
        Assert.False(UIController.IsTutorialInProgress());

        NetCommandHandler commands = GameManager.Instance.GetNetworkHandler().CommandHandler;
        // Restarting while the skip is still queued or being processed would leave open whether
        // the server had heard of it.
        game.Until(() => commands.GetCommandQueue().Count() == 0 && commands.GetRequestQueue().NumRequestsProcessing() == 0);
        game.Restart();
        game.Until(() => IsInCity);
        game.Run(1);
        Assert.False(UIController.IsTutorialInProgress());
    }
}
