using System.Collections.Concurrent;
using System.Security.Cryptography;

namespace Solvane.LocalServer.Protocol;

/// <summary>One-time codes that let an authenticated device log in on the link.</summary>
internal sealed class LoginCodes
{
    private readonly ConcurrentDictionary<string, Visitor> visitors = new();

    /// <summary>A new code for a player on a device; earlier ones of the player that were not used no longer count.</summary>
    public string Issue(Visitor visitor)
    {
        foreach (var (old, owner) in visitors)
        {
            if (owner.Player == visitor.Player)
                visitors.TryRemove(old, out _);
        }
        string code = RandomNumberGenerator.GetHexString(32, lowercase: true);
        visitors[code] = visitor;
        return code;
    }

    /// <summary>Whose code it is, which is used up; null for an unknown code.</summary>
    public Visitor? Take(string code) => visitors.TryRemove(code, out Visitor? visitor) ? visitor : null;

    /// <summary>Somebody who wants to play, and the language of their device.</summary>
    public sealed record Visitor(long Player, string Device, string Language);
}
