/*
 * Checks that ProgramLog.Warning returns normally when a listener throws or the error stream
 * cannot be written. Written and Console.Error are shared by the whole process, so Dispose removes
 * both handlers and restores the stream.
 */
namespace Solvane.ClientFramework.Tests.Log;

/// <summary>Lines are written where nobody catches anything, so nothing that happens to them may reach the writer.</summary>
public sealed class ProgramLogTests : IDisposable
{
    private readonly TextWriter console = Console.Error;
    private readonly List<string> heard = [];

    public ProgramLogTests()
    {
        // Fail is added before Hear on purpose: in a plain event call its exception would keep
        // Hear from running.
        ProgramLog.Written += Fail;
        ProgramLog.Written += Hear;
    }

    public void Dispose()
    {
        ProgramLog.Written -= Fail;
        ProgramLog.Written -= Hear;
        Console.SetError(console);
    }

    [Fact]
    public void A_listener_that_fails_keeps_neither_the_others_nor_the_writer()
    {
        ProgramLog.Warning("a line");
        Assert.Equal(["a line"], heard);
    }

    [Fact]
    public void A_full_disk_costs_the_lines_but_not_the_program()
    {
        Console.SetError(new FullDisk());
        ProgramLog.Warning("lost");
        // The second line shows that the log goes on telling its listeners after a failed write.
        ProgramLog.Warning("heard");
        Assert.Equal(["lost", "heard"], heard);
    }

    private static void Fail(LogLevel level, string text, string? stack) => throw new InvalidOperationException("The listener is broken.");

    private void Hear(LogLevel level, string text, string? stack) => heard.Add(text);

    private sealed class FullDisk : StringWriter
    {
        public override void WriteLine(string? value) => throw new IOException("No space left on device");
    }
}
