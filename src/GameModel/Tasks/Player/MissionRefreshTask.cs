/*
 * Hands the answered missions to the player, while IsListUnknown tells whether a new list is still
 * awaited.
 */
namespace Solvane.GameModel.Tasks;

/// <summary>Fetches the missions that are offered now.</summary>
public sealed class MissionRefreshTask() : PlayerReloadTask("missions")
{
    /// <inheritdoc cref="PlayerReloadTask.IsOnItsWay"/>
    public static bool IsListUnknown => IsOnItsWay("missions");

    protected override void Replace(Player player, JsonData? result)
    {
        // When GetList gives null, the missions held so far stay.
        if (this.GetList<Mission, MissionMold>(result.Get("missions")) is { } missions)
            player.SetMissions(missions);
    }
}
