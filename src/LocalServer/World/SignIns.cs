using System.Collections.Concurrent;
using System.Security.Cryptography;

namespace Solvane.LocalServer.World;

/// <summary>Sign-ins with accounts elsewhere that are under way in the browser: one for each player, known by a secret code.</summary>
public sealed class SignIns
{
    private readonly ConcurrentDictionary<string, (long Player, OuterAccount? Account)> known = new();

    /// <summary>A new code for the player; earlier ones no longer count.</summary>
    /// <param name="player">Who is about to sign in.</param>
    /// <param name="account">With what, if that is clear already.</param>
    public string Begin(long player, OuterAccount? account = null)
    {
        foreach (var (old, entry) in known)
        {
            if (entry.Player == player)
                known.TryRemove(old, out _);
        }

        string code = RandomNumberGenerator.GetHexString(32, lowercase: true);
        known[code] = (player, account);
        return code;
    }

    /// <summary>Whose sign-in a code is for; null for an unknown one.</summary>
    public long? FindPlayer(string code) => known.TryGetValue(code, out var entry) ? entry.Player : null;

    /// <summary>The browser is done.</summary>
    public void Complete(string code, OuterAccount account)
    {
        if (known.TryGetValue(code, out var entry))
            known[code] = (entry.Player, account);
    }

    /// <summary>The account with which this player has signed in, and only this one.</summary>
    public OuterAccount? Find(string code, long player) =>
        known.TryGetValue(code, out var entry) && entry.Player == player ? entry.Account : null;

    /// <summary>What was to be done with it is done.</summary>
    public void End(string code) => known.TryRemove(code, out _);
}
