/*
 * Answers whether a player and city meet one requirement or a whole set. CheckRequirementMet takes
 * a single one, as a Requirement, a RequirementMold or its separate parts, while
 * CheckRequirementsMet takes several, and their collection may be null.
 */
namespace Solvane.ClientCore.Rules;

/// <summary>Whether a player meets what is asked for. Without a player named, the current one is asked about.</summary>
public static partial class RequirementUtils
{
    /// <summary>
    /// Quantity and level are both int and stand side by side, as do the two subtypes, so swapped
    /// arguments compile without complaint. Naming them at the call avoids that.
    /// </summary>
    public static bool CheckRequirementMet(Player? player, City? city, string? subtype, string? targetSubtype, int quantity, int level) =>
        throw new NotImplementedException();

    public static bool CheckRequirementMet(Player? player, City? city, Requirement requirement) => throw new NotImplementedException();

    public static bool CheckRequirementMet(Player? player, City? city, RequirementMold requirement) => throw new NotImplementedException();

    public static bool CheckRequirementMet(RequirementMold requirement) => throw new NotImplementedException();

    /// <summary>
    /// A bare null fits this overload and the array one alike, so callers should pass a typed
    /// value.
    /// </summary>
    public static bool CheckRequirementsMet(IReadOnlyList<Requirement>? requirements) => throw new NotImplementedException();

    public static bool CheckRequirementsMet(Player? player, City? city, RequirementMold[]? requirements) => throw new NotImplementedException();

    public static bool CheckRequirementsMet(RequirementMold[]? requirements) => throw new NotImplementedException();
}
