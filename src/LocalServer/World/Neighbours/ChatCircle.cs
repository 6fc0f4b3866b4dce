namespace Solvane.LocalServer.World;

/// <summary>A chat in which neighbours talk, because somebody listens.</summary>
/// <param name="Channel">The chat.</param>
/// <param name="Listener">Whose language is spoken.</param>
/// <param name="Alliance">Whose chat it is; 0 for a realm's.</param>
internal readonly record struct ChatCircle(long Channel, long Listener, long Alliance = 0)
{
    public bool IsAmongAllies => Alliance > 0;
}
