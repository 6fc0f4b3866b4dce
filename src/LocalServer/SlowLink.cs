namespace Solvane.LocalServer;

/// <summary>How long everything is on its way between clients and server.</summary>
/// <param name="up">To the server.</param>
/// <param name="down">To the clients.</param>
/// <param name="hiccup">Now and then something takes so long instead, and what follows it arrives together with it.</param>
/// <param name="dice">Decide when.</param>
public sealed class SlowLink(TimeSpan up, TimeSpan down, TimeSpan hiccup = default, Random? dice = null)
{
    private const int Steadiness = 12;

    private readonly Random dice = dice ?? Luck.Dice;

    /// <summary>The link of somebody far away, by mobile network.</summary>
    /// <param name="milliseconds">Each way.</param>
    /// <param name="dice">Decide when it hangs.</param>
    public static SlowLink Far(int milliseconds = 300, Random? dice = null) =>
        new(TimeSpan.FromMilliseconds(milliseconds), TimeSpan.FromMilliseconds(milliseconds), TimeSpan.FromSeconds(3), dice);

    public TimeSpan DrawUp() => Draw(up);

    public TimeSpan DrawDown() => Draw(down);

    private TimeSpan Draw(TimeSpan usual) => hiccup > TimeSpan.Zero && dice.Next(Steadiness) == 0 ? hiccup : usual;
}
