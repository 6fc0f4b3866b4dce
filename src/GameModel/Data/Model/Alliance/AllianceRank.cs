/*
 * Describes a rank and its permissions, and offers the ways to find one by subtype or position.
 * Lookups and permission checks are passed on to AllianceRankUtils; Promote and Demote step one
 * position up or down from a given rank.
 */
namespace Solvane.GameModel.Data;

public partial class AllianceRank : GameData, INameable
{
    [From("name")] public string Name { get; set; } = "";
    /// <summary>
    /// A larger number is a higher rank. It also decides equality and the hash code, so it must not
    /// change while the rank is a key in a hash table.
    /// </summary>
    [From("position")] public int Position { get; set; }
    [From("permissions")] public readonly List<AlliancePermission> permissions = [];

    /// <summary>The rank of that subtype; null, and logged, when there is none.</summary>
    public static AllianceRank? Create(string subtype)
    {
        // Looks up an existing definition; no new rank is constructed here.
        AllianceRank? rank = GetRankBySubtype(subtype);
        if (rank == null)
            LogUtils.LogError("Unable to create rank of subtype: " + subtype);
        return rank;
    }

    public static string GetLeaderRankSubtype() => "leader";

    public static AllianceRank? GetLeaderRank() => GetRankBySubtype(GetLeaderRankSubtype());

    public static AllianceRank? GetRankBySubtype(string subtype) => AllianceRankUtils.GetRankBySubtype(subtype);

    public static AllianceRank? GetRankAtPosition(int position) => AllianceRankUtils.GetRankAtPosition(position);

    /// <summary>The next higher rank.</summary>
    public static AllianceRank? Promote(AllianceRank? rank) => rank == null ? null : GetRankAtPosition(rank.Position + 1);

    /// <summary>The next lower rank.</summary>
    public static AllianceRank? Demote(AllianceRank? rank) => rank == null ? null : GetRankAtPosition(rank.Position - 1);

    public string? GetName() => Name;

    public bool HasPermission(string permissionSubtype) => AllianceRankUtils.HasPermission(this, permissionSubtype);

    /// <summary>
    /// Two ranks at the same position are equal even if their subtypes or permissions differ.
    /// </summary>
    public override bool Equals(object? other) => other is AllianceRank rank && rank.Position == Position;

    public override int GetHashCode() => Position;
}
