namespace Solvane.Game.Tests.WorldMap;

internal static class OpenMap
{
    private static readonly TimeSpan patience = TimeSpan.FromSeconds(20);

    /// <summary>Steps until the map is on the screen. Its terrain is read by another thread, in real time.</summary>
    public static void Await(Action step)
    {
        DateTime end = DateTime.UtcNow + patience;
        while (WorldMapController.Get()?.IsActive != true)
        {
            Assert.True(DateTime.UtcNow < end, "The world map did not open.");
            step();
            Thread.Sleep(1);
        }
    }
}
