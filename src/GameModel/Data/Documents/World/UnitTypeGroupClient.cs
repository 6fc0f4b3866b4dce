/*
 * Client-side document that gathers unit types, by subtype text, under a translatable name and tab
 * name.
 */
namespace Solvane.GameModel.Data;

[Document("unit_type_group", Client = true)]
public partial class UnitTypeGroupClient : ClientGameMold, INameable
{
    [Key] public TranslateEntryClient? name;
    [Key] public string?[]? unit_types;
    [Key] public bool defense_group;
    [Key] public TranslateEntryClient? tab_name;

    /// <summary>
    /// The name is a translation entry, so this returns its tag, or null without an entry.
    /// </summary>
    public string? GetName() => name?.tag;
}
