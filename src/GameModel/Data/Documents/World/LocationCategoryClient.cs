/*
 * Describes a category of locations for display and search, and answers as a named item and as a
 * data target.
 */
using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

[Document("location_category", Client = true)]
public partial class LocationCategoryClient : ClientGameMold, INameable, IDataTarget
{
    [Key] public TranslateEntryClient? name;
    [Key(Lenient | Quiet)] public string? gather_currency_subtype;
    [Key] public SpriteRefClient? sprite;
    [Key(Lenient)] public bool show_in_search;

    /// <summary>
    /// The target is the gathered currency's subtype, so it is null for a category that has none.
    /// </summary>
    public string? GetTargetSubtype() => gather_currency_subtype;

    /// <summary>
    /// Gives the translation entry's tag, not translated text, and null when there is no entry.
    /// </summary>
    public string? GetName() => name?.tag;
}
