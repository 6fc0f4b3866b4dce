/*
 * Describes a mission's presentation on the client: map settings, waves, star requirements and
 * restrictions. It shares the "battle_chapter_mission" document name with
 * BattleChapterMissionMold, which carries progress, costs and rewards.
 */
namespace Solvane.GameModel.Data;

[Document("battle_chapter_mission", Client = true)]
public partial class BattleChapterMissionClient : ClientGameMold
{
    [Key] public BattleChapterMissionDisplayClient? display_settings;
    [Key] public int x;
    [Key] public int y;
    [Key] public bool show_reward;
    [Key] public BattleChapterMissionWaveClient[]? waves;
    [Key] public string?[]? race_restrictions;
    [Key] public string?[]? mission_variants;
    [Key] public BattleChapterMissionStarClient[]? star_requirements;
    [Key] public bool skip_end_ui;
}
