/*
 * Carries a combat type's name and exposes it through INameable.
 */
namespace Solvane.GameModel.Data;

[Document("combat_type", Runtime = typeof(CombatType))]
public partial class CombatTypeMold : JsonGameMold, INameable
{
    [Key] public string? name;

    /// <summary>
    /// Returns the stored string itself, unlike LocationCategoryClient, which returns a translation
    /// tag.
    /// </summary>
    public string? GetName() => name;
}
