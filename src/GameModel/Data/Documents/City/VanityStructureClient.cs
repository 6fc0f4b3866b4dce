/*
 * Client-side look of a vanity structure: its texts, sprite, templates and rarity.
 */
namespace Solvane.GameModel.Data;

[Document("vanity_structure", Client = true)]
public partial class VanityStructureClient : ClientGameMold
{
    [Key] public TranslateEntryClient? description;
    [Key] public TranslateEntryClient? procurement_method;
    [Key] public SpriteRefClient? sprite;
    [Key] public StructureTemplateClient? template;
    [Key] public StructureTemplateClient? path_tile_template;
    [Key] public bool path;
    /// <summary>
    /// Starts at -1, so an unset type differs from type 0.
    /// </summary>
    [Key] public int display_type = -1;
    [Key] public int rarity;
}
