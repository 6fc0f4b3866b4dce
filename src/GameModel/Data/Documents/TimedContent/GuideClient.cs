/*
 * Roots the guide tree: a guide holds subgroups, and these hold the contents.
 */
namespace Solvane.GameModel.Data;

[Document("guide", Client = true)]
public partial class GuideClient : ClientGameMold, INameable
{
    [Key] public TranslateEntryClient? name;
    [Key] public GuideSubgroupClient[]? guide_subgroups;

    /// <summary>
    /// Returns the translation entry's tag, or null when name is null.
    /// </summary>
    public string? GetName() => name?.tag;
}
