/*
 * Points the client to the asset of a structure template.
 */
namespace Solvane.GameModel.Data;

[Document("structure_template", Client = true)]
public partial class StructureTemplateClient : ClientGameMold
{
    [Key] public TemplateRefClient? asset;
}
