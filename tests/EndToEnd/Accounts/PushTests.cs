/*
 * Starts the game with test pushes, waits until the active device has an endpoint, and checks
 * after a restart that the endpoint is still known and no registration was logged again.
 */
namespace Solvane.Tests.EndToEnd;

public sealed class PushTests
{
    [Fact]
    public async Task A_device_that_takes_messages_is_known_to_the_server_from_then_on()
    {
        PushNotificationManager before = PushService.Manager;
        try
        {
            TestPushes.Install();
            await using RunningGame game = await RunningGame.StartSamplePlayerAsync();
            game.Until(() => !string.IsNullOrEmpty(Player.GetCurrentPlayer()!.GetActiveDevice()!.SnsEndpointArn));
            game.AssertInStep();

            // Without this the registration of the first start would be found below.
            game.Log.Clear();
            game.Restart(seconds: 60);
            game.Until(() => GameScene.Get() != null && (GameClient.Session as CoreGameSession)?.IsPlayerInitialised() == true);
            game.Run(2);
            Assert.Contains("endpoint", Player.GetCurrentPlayer()!.GetActiveDevice()!.SnsEndpointArn);
            Assert.DoesNotContain(game.Log, line => line.Contains("Push: Register"));
        }
        finally
        {
            // The manager is static and would otherwise stay in place for later tests, even after
            // a failure.
            PushService.Manager = before;
        }
    }
}
