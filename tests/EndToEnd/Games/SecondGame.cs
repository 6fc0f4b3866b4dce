namespace Solvane.Tests.EndToEnd;

/// <summary>Another player's whole game beside that of the test. It is a program of its own, as the player exists once in each.</summary>
/// <param name="server">Where both play.</param>
/// <param name="devices">The folder of another game's device: the same player comes from a second one.</param>
internal sealed class SecondGame(string server, params string[] devices) : IDisposable
{
    private readonly OtherProgram program = new([server, .. devices]);

    /// <summary>Lets the other player do one of the deeds of <see cref="AllyDeeds"/>.</summary>
    /// <returns>What has come of it.</returns>
    public string Do(string deed, string about = "") => program.Ask($"{deed} {about}");

    public void Dispose() => program.Dispose();
}
