namespace Solvane.Tests.EndToEnd;

/// <summary>
/// Another player's whole game beside that of the test. It runs in a program of its own, as the player exists once in each.
/// </summary>
internal sealed class SecondGame : IDisposable
{
    /// <summary>Programs without a game. To start one takes longer than many a test.</summary>
    private static readonly Stack<OtherProgram> idle = new();

    private readonly OtherProgram program = idle.TryPop(out OtherProgram? known) ? known : new OtherProgram(Program.Guest);
    private bool hasFailed = true;

    /// <param name="server">Where both play.</param>
    /// <param name="device">The folder of another game's device: the same player comes from a second one.</param>
    public SecondGame(string server, string? device = null) => Ask(device == null ? server : $"{server} {device}");

    /// <summary>Lets the other player do one of the deeds of <see cref="AllyDeeds"/>.</summary>
    /// <returns>What has come of it.</returns>
    public string Do(string deed, string about = "") => Ask($"{deed} {about}");

    public void Dispose()
    {
        if (hasFailed)
        {
            program.Dispose();
            return;
        }

        Ask("");
        idle.Push(program);
    }

    private string Ask(string line)
    {
        hasFailed = true;
        string answer = program.Ask(line);
        hasFailed = false;
        return answer;
    }
}
