/*
 * Takes the battle passes from the answer and lets SeasonDates compare them with the season the
 * player already holds, before they replace it.
 */
namespace Solvane.GameModel.Tasks;

/// <summary>Fetches the battle passes. With a new season, its calendar begins.</summary>
public sealed class BattlePassRefreshTask() : PlayerReloadTask("_battle_passes")
{
    protected override void Replace(Player player, JsonData? result)
    {
        BattlePasses? passes = Read<BattlePassesMold>(result.Get("_battle_passes")) is { } found ? (BattlePasses)found : null;
        // Read before SetBattlePasses puts in the new passes; without an active one, long.MaxValue
        // stands in.
        long known = player.GetActiveBattlePasses() is [{ StartTime: var start }, ..] ? start : long.MaxValue;
        if (SeasonDates.Follow(MoldManager.Get()!, passes, known))
            player.tempObjectives = null;
        player.SetBattlePasses(passes);
    }
}
