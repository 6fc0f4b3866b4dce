/*
 * Pairs a rarity name with an integer weight, as nested in MissionMold.rarity.
 */
namespace Solvane.GameModel.Data;

[Document("mission_rarity", Runtime = typeof(MissionRarity))]
public partial class MissionRarityMold : JsonGameMold, INameable
{
    [Key] public string? name;
    [Key] public int weight;

    public string? GetName() => name;
}
