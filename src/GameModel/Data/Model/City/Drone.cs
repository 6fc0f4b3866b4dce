namespace Solvane.GameModel.Data;

/// <summary>Flies missions for a structure: out, waiting with its reward, recharging, idle.</summary>
public partial class Drone : GameData
{
    [From("missions", IsFixed = true)] public readonly List<DroneMission> missions = [];
    public GameTimer? droneTimer;

    public enum DroneState
    {
        OnCooldown = 0,
        OnMission = 1,
        Waiting = 2,
        Idle = 3,
    }

    /// <summary>The end of the mission or of the recharging.</summary>
    [From("complete_ts")] public long? CompleteTime { get; set; }

    /// <summary>The mission that is being flown, or whose reward waits.</summary>
    [From("target_mission_subtype")] public string? TargetMissionSubtype { get; set; }

    private bool HasMission => TargetMissionSubtype != null;

    /// <summary>Below 0 once the time has passed.</summary>
    public long GetTimeRemaining() => HasMission || CompleteTime != null ? CompleteTime!.Value - TimerManager.GetServerTimeSeconds() : 0;

    public bool IsWaitingWithReward() => HasMission && GetTimeRemaining() < 1;

    /// <summary>How long a drone rests after each mission.</summary>
    public static long GetRechargeSeconds() => (long)(Player.GetCurrentPlayer()?.GetStatValue("drone_recharge_seconds") ?? 0);

    public DroneState GetState() => (HasMission, GetTimeRemaining() > 0) switch
    {
        (true, true) => DroneState.OnMission,
        (true, false) => DroneState.Waiting,
        (false, true) => DroneState.OnCooldown,
        _ => DroneState.Idle,
    };

    public DroneMission? GetCurrentMission() => missions.Get(TargetMissionSubtype);

    /// <summary>Lets the running mission or recharging be shown; the drone's state follows from its times alone.</summary>
    public void Start(DroneTimerType timerType)
    {
        long duration = timerType == DroneTimerType.Mission
            ? GetCurrentMission()!.Seconds
            : GetRechargeSeconds();
        droneTimer = new DroneTimer(CompleteTime!.Value, duration, timerType);
    }

    /// <inheritdoc cref="Start"/>
    public void Resume(DroneTimerType timerType) => Start(timerType);

    /// <summary>Goes on with what was running when the player left; a drone that waits with its reward needs no timer.</summary>
    public void ResumeWork()
    {
        if (GetTimeRemaining() > 0)
            Resume(HasMission ? DroneTimerType.Mission : DroneTimerType.Cooldown);
    }
}
