/*
 * Refers to a template by its guid on the client.
 */
namespace Solvane.GameModel.Data;

[Document("template_ref", Client = true)]
public partial class TemplateRefClient : ClientGameMold
{
    [Key] public string? guid;
}
