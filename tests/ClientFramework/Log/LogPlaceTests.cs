/*
 * Checks that FrameworkLogger and NetLogger each drop lines below their own level, and that link
 * lines must pass both. The levels are shared state, so Dispose sets them back.
 */
namespace Solvane.ClientFramework.Tests.Log;

public sealed class LogPlaceTests : IDisposable
{
    private readonly FrameworkHost host = new();

    public void Dispose()
    {
        (FrameworkLogger.Instance().LogLevel, NetLogger.LogLevel) = (LogLevel.All, LogLevel.All);
        host.Dispose();
    }

    [Fact]
    public void Lines_below_the_level_of_a_place_are_dropped_and_the_link_passes_two()
    {
        FrameworkLogger.Instance().LogLevel = LogLevel.Warning;
        NetLogger.LogLevel = LogLevel.Error;

        FrameworkLogger.Message("dropped");
        FrameworkLogger.Warning("framework");
        NetLogger.Warning("dropped");
        NetLogger.Error("link");
        // Error still meets NetLogger's own level but no longer the framework's, so the next line
        // is dropped; the exception passes both.
        FrameworkLogger.Instance().LogLevel = LogLevel.Exception;
        NetLogger.Error("dropped");
        NetLogger.Exception(new InvalidOperationException("link"));

        Assert.Equal(["W framework", "E link", "X link"], host.Log);
    }
}
