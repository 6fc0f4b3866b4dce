/*
 * Carries a biome's numeric id; LocationMold holds a list of these.
 */
namespace Solvane.GameModel.Data;

[Document("location_biome", Runtime = typeof(LocationBiome))]
public partial class LocationBiomeMold : JsonGameMold
{
    [Key] public int biome_id;
}
