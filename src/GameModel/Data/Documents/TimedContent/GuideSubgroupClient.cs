/*
 * Forms the middle level of the guide tree, grouping contents under a name and sprite.
 */
namespace Solvane.GameModel.Data;

[Document("guide_subgroup", Client = true)]
public partial class GuideSubgroupClient : ClientGameMold, INameable
{
    [Key] public TranslateEntryClient? name;
    [Key] public SpriteRefClient? sprite;
    [Key] public GuideContentClient[]? guide_contents;

    /// <summary>
    /// A null name gives null instead of throwing.
    /// </summary>
    public string? GetName() => name?.tag;
}
