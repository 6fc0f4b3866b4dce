/*
 * Presents a book of objectives that it lists by subtype string, so the objectives themselves are
 * not nested here.
 */
namespace Solvane.GameModel.Data;

[Document("objective_book", Client = true)]
public partial class ObjectiveBookClient : ClientGameMold, INameable
{
    [Key] public TranslateEntryClient? name;
    [Key] public SpriteRefClient? sprite;
    [Key] public TranslateEntryClient? message;
    [Key] public string?[]? objective_subtypes;

    public string? GetName() => name?.tag;
}
