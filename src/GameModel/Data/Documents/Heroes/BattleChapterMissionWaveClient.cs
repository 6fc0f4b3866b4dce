/*
 * Lists the client actions tied to a wave's start and end, and flags a phase change.
 */
namespace Solvane.GameModel.Data;

[Document("battle_chapter_mission_wave", Client = true)]
public partial class BattleChapterMissionWaveClient : ClientGameMold
{
    [Key] public ClientActionClient[]? start_actions;
    [Key] public ClientActionClient[]? end_actions;
    [Key] public bool phase_change;
}
