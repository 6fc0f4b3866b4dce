/*
 * Lists the carriers that make up one wave of a mission.
 */
namespace Solvane.GameModel.Data;

public partial class BattleChapterMissionWave : GameData
{
    [From("carriers")] public readonly List<Carrier> carriers = [];
}
