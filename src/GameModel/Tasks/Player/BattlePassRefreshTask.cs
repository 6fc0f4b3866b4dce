namespace Solvane.GameModel.Tasks;

/// <summary>Fetches the battle passes. With a new season, its calendar begins.</summary>
public sealed class BattlePassRefreshTask() : PlayerReloadTask("_battle_passes")
{
    protected override void Replace(Player player, JsonData? result)
    {
        BattlePasses? passes = Read<BattlePassesMold>(result.Get("_battle_passes")) is { } found ? (BattlePasses)found : null;
        if (passes?.activeBattlePasses is [{ StartTime: var start }, ..])
        {
            // A device may have slept over several seasons.
            long last = player.GetActiveBattlePasses() is [{ StartTime: var known }, ..] ? known : start;
            for (long season = Math.Min(last, start - SeasonDates.Length); season < start; season += SeasonDates.Length)
            {
                if (SeasonDates.Move(MoldManager.Get()!, season, start))
                    player.tempObjectives = null;
            }
        }

        player.SetBattlePasses(passes);
    }
}
