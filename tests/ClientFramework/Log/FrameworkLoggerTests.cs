/*
 * Checks the level filter and the forwarding of FrameworkLogger. Both settings belong to one
 * shared instance, so Dispose has to reset them.
 */
namespace Solvane.ClientFramework.Tests.Log;

public sealed class FrameworkLoggerTests : IDisposable
{
    private readonly FrameworkHost host = new();

    public void Dispose()
    {
        FrameworkLogger.Instance().LogLevel = LogLevel.All;
        FrameworkLogger.Instance().ForwardingLogger = null;
        host.Dispose();
    }

    [Fact]
    public void Lines_below_the_level_are_dropped_and_the_second_logger_gets_what_may_be_forwarded()
    {
        FrameworkLogger.Instance().LogLevel = LogLevel.Error;
        FrameworkLogger.Instance().ForwardingLogger = host;

        FrameworkLogger.Warning("dropped");
        FrameworkLogger.Error("twice");
        FrameworkLogger.Exception(new InvalidOperationException("once"), forward: false);

        // The host hears the error twice, as normal log and as forwarding logger; the exception
        // asks not to be forwarded.
        Assert.Equal(["E twice", "E twice", "X once"], host.Log);
    }
}
