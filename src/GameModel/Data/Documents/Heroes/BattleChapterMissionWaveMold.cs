/*
 * Holds the carriers of one wave in a LazyMoldArray, keyed with the Quantifiable and Levelable
 * options.
 */
using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

[Document("battle_chapter_mission_wave", Runtime = typeof(BattleChapterMissionWave))]
public partial class BattleChapterMissionWaveMold : JsonGameMold
{
    [Key(Quantifiable | Levelable)] public LazyMoldArray<CarrierMold>? carriers;
}
