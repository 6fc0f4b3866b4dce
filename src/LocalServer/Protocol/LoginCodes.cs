using System.Collections.Concurrent;
using System.Security.Cryptography;

namespace Solvane.LocalServer.Protocol;

/// <summary>One-time codes that let an authenticated device log in on the link.</summary>
internal sealed class LoginCodes
{
    /// <summary>
    /// Clients use their code within seconds. Of those who never do, anybody can send any number, and they would take more and more room.
    /// </summary>
    private const int MostUnused = 10_000;

    private readonly ConcurrentDictionary<string, Visitor> visitors = new();
    private readonly ConcurrentDictionary<long, string> newest = new();
    private readonly ConcurrentQueue<string> issued = new();

    /// <summary>A new code for a player on a device; earlier ones of the player that were not used no longer count.</summary>
    public string Issue(Visitor visitor)
    {
        if (newest.TryGetValue(visitor.Player, out string? earlier))
            Take(earlier);
        string code = RandomNumberGenerator.GetHexString(32, lowercase: true);
        visitors[code] = visitor;
        newest[visitor.Player] = code;
        issued.Enqueue(code);
        while (issued.Count > MostUnused && issued.TryDequeue(out string? oldest))
            Take(oldest);
        return code;
    }

    /// <summary>Whose code it is, which is used up; null for an unknown code.</summary>
    public Visitor? Take(string code)
    {
        if (!visitors.TryRemove(code, out Visitor? visitor))
            return null;
        newest.TryRemove(KeyValuePair.Create(visitor.Player, code));
        return visitor;
    }

    /// <summary>Somebody who wants to play, and the language of their device.</summary>
    public sealed record Visitor(long Player, string Device, string Language);
}
