/*
 * Forms a leaf of the guide tree, with a translated name, description and sprite.
 */
namespace Solvane.GameModel.Data;

[Document("guide_content", Client = true)]
public partial class GuideContentClient : ClientGameMold, INameable
{
    [Key] public TranslateEntryClient? name;
    [Key] public TranslateEntryClient? description;
    [Key] public SpriteRefClient? sprite;

    /// <summary>
    /// Yields the tag, not the name entry itself.
    /// </summary>
    public string? GetName() => name?.tag;
}
