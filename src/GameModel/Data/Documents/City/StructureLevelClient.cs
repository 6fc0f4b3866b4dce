/*
 * Carries the display-only stats of a structure level to the client.
 */
namespace Solvane.GameModel.Data;

[Document("structure_level", Client = true)]
public partial class StructureLevelClient : ClientGameMold
{
    [Key] public DisplayStatClient[]? fake_stats;
}
