/*
 * Describes one level of an item: its requirements and costs, and the attributes and stats it has.
 */
namespace Solvane.GameModel.Data;

[Document("item_level", Runtime = typeof(ItemLevel))]
public partial class ItemLevelMold : JsonGameMold
{
    [Key] public RequirementMold[]? requirements;
    [Key] public CostMold[]? costs;
    [Key] public AttributeMold[]? attributes;
    [Key] public StatMold[]? stats;
}
