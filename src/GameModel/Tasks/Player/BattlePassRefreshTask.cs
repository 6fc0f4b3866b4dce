namespace Solvane.GameModel.Tasks;

/// <summary>Fetches the battle passes.</summary>
public sealed class BattlePassRefreshTask() : PlayerReloadTask("_battle_passes")
{
    protected override void Replace(Player player, JsonData? result) =>
        player.SetBattlePasses(Read<BattlePassesMold>(result.Get("_battle_passes")) is { } passes ? (BattlePasses)passes : null);
}
