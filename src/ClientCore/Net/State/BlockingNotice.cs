namespace Solvane.ClientCore.Net;

/// <summary>A message that stops the game until the player answers it with a button, or closes it.</summary>
/// <param name="Title">Above the message.</param>
/// <param name="Message">Why the game cannot go on.</param>
/// <param name="Style">How serious it is.</param>
/// <param name="ButtonKey">The language key of the button.</param>
public sealed record BlockingNotice(string Title, string Message, NotificationBoxStyle Style, string ButtonKey)
{
    /// <summary>The language key of a second button, which cancels.</summary>
    public string? CancelKey { get; init; }

    /// <summary>Counts down under the message; 0 does not.</summary>
    public int CountdownSeconds { get; init; }

    /// <summary>The line that counts down, with "{0}" for the time.</summary>
    public string? CountdownFormat { get; init; }
}

/// <summary>Shows what the player must know when the game cannot go on.</summary>
public interface IBlockingNotices
{
    /// <summary>Shows the message over everything, in whatever scene; the answer comes once.</summary>
    /// <returns>The box; null when there was no place to show it. A destroyed one no longer blocks anything.</returns>
    ILiving? Show(BlockingNotice notice, Action<NotificationBoxResult> answered);

    /// <summary>Closes a box as its button does.</summary>
    void Answer(ILiving box);

    /// <summary>Whether there is anyone to write to.</summary>
    bool HasSupport { get; }

    /// <summary>Lets the player write to support; false when that is not possible here.</summary>
    bool OpenSupport(Action closed);
}
