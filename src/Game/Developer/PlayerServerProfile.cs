namespace Solvane.Game.Developer;

/// <summary>A name for the two values that lead to a player on a server. Whoever has both is that player.</summary>
public sealed class PlayerServerProfile(string? name, string? key, string? hwid)
{
    private const int Shown = 4;

    public string? GetName() => name;

    public string? GetKey() => key;

    public string? GetHardwareId() => hwid;

    public void SetName(string? value) => name = value;

    public void SetKey(string? value) => key = value;

    public void SetHardwareId(string? value) => hwid = value;

    /// <summary>The first letters of such a value, enough to tell it from others.</summary>
    public static string Hint(string? secret) => secret is { Length: > Shown * 2 } ? secret[..Shown] + "…" : "…";
}
