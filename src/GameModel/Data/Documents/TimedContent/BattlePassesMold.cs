/*
 * Groups battle passes into past, active and future arrays, any of which may be null.
 */
namespace Solvane.GameModel.Data;

[Document("_battle_passes", Runtime = typeof(BattlePasses))]
public partial class BattlePassesMold : JsonGameMold
{
    [Key] public BattlePassMold[]? past;
    [Key] public BattlePassMold[]? active;
    [Key] public BattlePassMold[]? future;
}
