/*
 * Names the templates a structure skin uses in city and world.
 */
namespace Solvane.GameModel.Data;

[Document("structure_skin", Client = true)]
public partial class StructureSkinClient : ClientGameMold
{
    [Key] public TemplateRefClient? city_template;
    [Key] public TemplateRefClient? world_template;
}
