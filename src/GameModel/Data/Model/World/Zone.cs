/*
 * Describes an area made up of triangles, with a required level and an instagib flag.
 */
namespace Solvane.GameModel.Data;

public partial class Zone : GameData
{
    [From("triangles")] public readonly List<ZoneTriangle> triangles = [];
    [From("instagib")] public bool Instagib { get; set; }
    [From("level_required")] public int LevelRequired { get; set; }
}
