using System.Diagnostics;

namespace Solvane.Tests.EndToEnd;

/// <summary>These tests' own program, run once more beside them: see <see cref="Program"/>.</summary>
internal sealed class OtherProgram : IDisposable
{
    private readonly Process program;

    public OtherProgram(params string[] arguments)
    {
        program = Process.Start(new ProcessStartInfo("dotnet", [typeof(OtherProgram).Assembly.Location, .. arguments])
        {
            RedirectStandardInput = true,
            RedirectStandardOutput = true,
        })!;
        Read();
    }

    /// <summary>Lets the program do what a line says, and returns what it answers.</summary>
    public string Ask(string line)
    {
        program.StandardInput.WriteLine(line);
        return Read();
    }

    public void Dispose()
    {
        // The program ends with its input.
        program.StandardInput.Close();
        if (!program.WaitForExit(TimeSpan.FromSeconds(10)))
            program.Kill();
        program.Dispose();
    }

    private string Read()
    {
        while (program.StandardOutput.ReadLine() is { } line)
        {
            if (line.StartsWith(Program.Answer, StringComparison.Ordinal))
                return line[Program.Answer.Length..];
            Assert.False(line.StartsWith(Program.Failure, StringComparison.Ordinal), line);
        }

        throw new IOException("The other program has ended.");
    }
}
