namespace Solvane.GameModel.Tasks;

/// <summary>Fetches the battle passes. With a new season, its calendar begins.</summary>
public sealed class BattlePassRefreshTask() : PlayerReloadTask("_battle_passes")
{
    protected override void Replace(Player player, JsonData? result)
    {
        BattlePasses? passes = Read<BattlePassesMold>(result.Get("_battle_passes")) is { } found ? (BattlePasses)found : null;
        if (passes?.activeBattlePasses is [{ StartTime: var start }, ..] && SeasonDates.Move(MoldManager.Get()!, start - SeasonDates.Length, start))
            player.tempObjectives = null;
        player.SetBattlePasses(passes);
    }
}
