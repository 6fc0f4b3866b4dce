/*
 * Tells how the client shows a structure: description, categories, sprite, templates and levels.
 */
using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

[Document("structure", Client = true)]
public partial class StructureClient : ClientGameMold
{
    [Key] public TranslateEntryClient? description;
    [Key] public StructureCategoryClient[]? categories;
    /// <summary>
    /// A value of another kind counts as null, without a warning.
    /// </summary>
    [Key(Lenient | Quiet)] public string? required_tutorial;
    [Key] public SpriteRefClient? sprite;
    [Key] public StructureTemplateClient? template;
    /// <summary>
    /// A second template of the same class, kept apart from the one above.
    /// </summary>
    [Key] public StructureTemplateClient? construction;
    [Key] public StructureLevelClient[]? levels;
}
