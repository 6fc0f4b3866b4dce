namespace Solvane.GameModel.Rules;

/// <summary>Lets the offered missions expire at their hours and fetches new ones.</summary>
public sealed class MissionController : IController<Player>
{
    private readonly RefreshWindow window = new(() => GetMissionRefreshSeconds(), () => Raise(MissionEventType.Expired));
    private readonly OneRequest request = new();

    public static int GetMissionRefreshSeconds() => ServerConfigKeys.MissionRefresh.Value;

    /// <summary>How many missions of a category the player's list holds.</summary>
    public static int CountPlaces(Player player, string category) =>
        player.GetCurrentVipLevel()?.missionGenerate.Get(category)?.Quantity
        ?? MoldManager.Get()?.FindMold<MissionCategoryMold>(category)?.quantity ?? 0;

    /// <summary>Whether new missions would find a place. What has been started stays until it is collected.</summary>
    public static bool HasRoomForNew(Player player, string category)
    {
        List<Mission> listed = player.missions.FindAll(mission => mission.Category?.subtype == category);
        return listed.Count < CountPlaces(player, category) || listed.Exists(mission => !mission.IsStarted());
    }

    public void Attach(Player target)
    {
        TimerManager.Instance()?.TickDelegate += window.Update;
        window.Update();
    }

    public void Detach() => TimerManager.Instance()?.TickDelegate -= window.Update;

    public bool IsExpired() => window.IsExpired;

    public long GetNextMissionRefresh() => window.Next;

    /// <summary>New missions are here.</summary>
    public void Refresh()
    {
        window.Renew();
        Raise(MissionEventType.Refresh);
    }

    public void RequestMissions() => request.Run(new MissionRefreshTask());

    private static void Raise(MissionEventType type) =>
        SharedPlayerUtils.Raise(hub => hub.InvokeMissionEvent(new MissionEventArgs(null, type)));
}
