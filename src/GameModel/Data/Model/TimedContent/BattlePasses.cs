/*
 * Groups battle passes into past, active and future lists.
 */
namespace Solvane.GameModel.Data;

public partial class BattlePasses : GameData
{
    [From("past")] public readonly List<BattlePass> pastBattlePasses = [];
    [From("active")] public readonly List<BattlePass> activeBattlePasses = [];
    [From("future")] public readonly List<BattlePass> futureBattlePasses = [];

    /// <summary>
    /// Searches future, then active, then past, so a uid present in two lists gives the earlier of
    /// these; null when none matches.
    /// </summary>
    public BattlePass? GetBattlePass(long battlePassUid) =>
        futureBattlePasses.Concat(activeBattlePasses).Concat(pastBattlePasses).FirstOrDefault(pass => pass.UniqueId == battlePassUid);
}
