/*
 * Starts the game with two arguments, checks that only the link among them is kept as a deep link,
 * and then follows the intro through the loading scene into the game.
 */
namespace Solvane.Tests.EndToEnd;

/// <summary>What may stand before the first scene of the game.</summary>
public sealed class WaysInTests
{
    [Fact]
    public async Task A_link_that_has_led_here_is_kept_and_an_intro_goes_on_to_the_game()
    {
        IReadOnlyList<string> before = Application.Arguments;
        try
        {
            Application.Arguments = ["--fast", "solvane://alliance/7"];
            await using RunningGame game = await RunningGame.StartAsync();
            game.Until(() => GameInformation.Get() != null);
            Assert.Equal(["solvane://alliance/7"], GameInformation.Get()!.DeepLinks);
            // The name has to be given with its dashes.
            Assert.True(CoreEngineLoader.HasArgument("--fast") && !CoreEngineLoader.HasArgument("fast"));

            Scenes.Load("Intro");
            game.Until(() => IntroScene.Get() != null);
            game.Until(() => LoadingScene.Get() != null);
            game.Until(() => GameScene.Get() != null);
        }
        finally
        {
            // The arguments are static, so they are put back even if a wait fails.
            Application.Arguments = before;
        }
    }
}
