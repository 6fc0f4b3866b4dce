namespace Solvane.ClientCore.Data;

public partial class Player
{
    public static bool IsValidName(string? value) => throw new NotImplementedException();

    public static string GetDisplayName(long playerId) => throw new NotImplementedException();

    public static string? GetDisplayName(string? name) => throw new NotImplementedException();

    /// <summary>The name, or a readable one for a player who has not chosen any and carries the id as name.</summary>
    public static string? GetDisplayName(string? name, long playerUid) => throw new NotImplementedException();

    public string? GetDisplayName() => GetDisplayName(Name, UniqueId);

    public override string ToString() => GetDisplayName() ?? "";
}
