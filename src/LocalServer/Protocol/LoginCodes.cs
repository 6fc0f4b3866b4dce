using System.Collections.Concurrent;
using System.Security.Cryptography;

namespace Solvane.LocalServer.Protocol;

/// <summary>One-time codes that let an authenticated device log in on the link.</summary>
internal sealed class LoginCodes
{
    private readonly ConcurrentDictionary<string, long> players = new();

    /// <summary>A new code for the player; earlier ones that were not used no longer count.</summary>
    public string Issue(long player)
    {
        foreach (var (old, owner) in players)
        {
            if (owner == player)
                players.TryRemove(old, out _);
        }
        string code = RandomNumberGenerator.GetHexString(32, lowercase: true);
        players[code] = player;
        return code;
    }

    /// <summary>The player of a code, which is used up; null for an unknown code.</summary>
    public long? Take(string code) => players.TryRemove(code, out long player) ? player : null;
}
