/*
 * Wraps one biome id, so that a location can list several.
 */
namespace Solvane.GameModel.Data;

public partial class LocationBiome : GameData
{
    [From("biome_id")] public int BiomeId { get; set; }
}
