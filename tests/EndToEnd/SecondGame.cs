using System.Diagnostics;

namespace Solvane.Tests.EndToEnd;

/// <summary>Another player's whole game beside that of the test. It is a program of its own, as the player exists once in each.</summary>
internal sealed class SecondGame : IDisposable
{
    private readonly Process program;

    /// <param name="server">Where both play.</param>
    public SecondGame(string server)
    {
        program = Process.Start(new ProcessStartInfo("dotnet")
        {
            ArgumentList = { typeof(SecondGame).Assembly.Location, server },
            RedirectStandardInput = true,
            RedirectStandardOutput = true,
        })!;
        Read();
    }

    /// <summary>Lets the other player do one of the deeds of <see cref="AllyDeeds"/>.</summary>
    /// <returns>What has come of it.</returns>
    public string Do(string deed, string about = "")
    {
        program.StandardInput.WriteLine($"{deed} {about}");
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

        throw new IOException("The other game has ended.");
    }
}

/// <summary>The other player's program. It does what it is told, line by line.</summary>
public static class Program
{
    internal const string Answer = "answer: ";
    internal const string Failure = "failure: ";

    public static async Task Main(string[] arguments)
    {
        await using RunningGame game = RunningGame.Join(arguments[0]);
        game.Until(() => GameSession.GetCurrentSession()?.IsPlayerInitialised() == true);
        var deeds = new AllyDeeds(game);
        Console.WriteLine(Answer);
        while (Console.ReadLine() is { } line)
        {
            try
            {
                string[] words = line.Split(' ', 2);
                Console.WriteLine(Answer + deeds.Do(words[0], words[1]));
            }
            catch (Exception fault)
            {
                Console.WriteLine(Failure + fault.ToString().ReplaceLineEndings(" | "));
            }
        }
    }
}
