/*
 * Carries the display-only stats of an item level to the client.
 */
namespace Solvane.GameModel.Data;

[Document("item_level", Client = true)]
public partial class ItemLevelClient : ClientGameMold
{
    [Key] public DisplayStatClient[]? fake_stats;
}
