/*
 * Reports low memory twice to one handler and expects a single line in the session log, so
 * repeated warnings add nothing.
 */
namespace Solvane.Game.Tests.Boot;

public sealed class LowMemoryTests
{
    [Fact]
    public void A_machine_without_memory_is_noted_once()
    {
        using TestGame game = TestGame.With();
        LowMemoryHandler handler = new SceneObject("Memory").Add<LowMemoryHandler>();
        handler.HandleLowMemory();
        handler.HandleLowMemory();
        Assert.Single(game.Session.Log, one => one.Contains("Low Memory [pUID="));
    }
}
