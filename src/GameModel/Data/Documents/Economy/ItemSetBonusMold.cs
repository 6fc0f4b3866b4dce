/*
 * Lists the attributes and stats that one item set bonus gives.
 */
namespace Solvane.GameModel.Data;

[Document("item_set_bonus", Runtime = typeof(ItemSetBonus))]
public partial class ItemSetBonusMold : JsonGameMold
{
    [Key] public AttributeMold[]? attributes;
    [Key] public StatMold[]? stats;
}
