/*
 * Pairs a number of granted stars with the translated text describing them.
 */
namespace Solvane.GameModel.Data;

[Document("battle_chapter_mission_star", Client = true)]
public partial class BattleChapterMissionStarClient : ClientGameMold
{
    [Key] public int stars_granted;
    [Key] public TranslateEntryClient? description;
}
