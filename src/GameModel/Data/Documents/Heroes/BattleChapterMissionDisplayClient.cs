/*
 * Selects the scenery for a mission by combining a map template reference with lighting, biome and
 * a position index.
 */
using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

[Document("battle_chapter_mission_display", Client = true)]
public partial class BattleChapterMissionDisplayClient : ClientGameMold
{
    [Key] public TemplateRefClient? map_reference;
    [Key] public string? lighting;
    [Key] public int position_index;
    [Key(Lenient | Quiet)] public string? biome;
}
