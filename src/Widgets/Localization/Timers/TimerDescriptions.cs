/*
 * Picks the description object that suits a timer's type and asks it for the text. The constructor
 * fills the table, and nothing changes it afterwards. Types that are not in it get a default
 * description.
 */
namespace Solvane.Widgets.Localization;

/// <summary>How running timers read: what is being done ("Upgrading"), and to what ("Barracks").</summary>
public sealed class TimerDescriptions
{
    /// <summary>
    /// One object may serve several types, so a description must not keep state about a single
    /// timer.
    /// </summary>
    private readonly Dictionary<TimerType, ITimerDescription> descriptions = [];
    /// <summary>
    /// Its texts are literals, not language keys.
    /// </summary>
    private readonly GenericTimerDescription defaultDescription = new("Timer", "Missing Description");

    /// <summary>
    /// The pairing matters: each description checks for its own timer class, and a type registered
    /// with the wrong one would show empty texts and log errors.
    /// </summary>
    public TimerDescriptions()
    {
        Describe(new DroneTimerDescription(), TimerType.Drone);
        Describe(new MissionTimerDescription(), TimerType.Mission);
        Describe(new TroopTimerDescription(), TimerType.Healing, TimerType.TrainingDefences,
            TimerType.TrainingTroops, TimerType.TrainingVehicle);
        Describe(new UpgradeTimerDescription(), TimerType.Build, TimerType.Upgrade, TimerType.Research);
    }

    public string GetTimerName(GameTimer timer) => GetTimerDescriptionHelper(timer).GetTimerActionName(timer);

    public string GetTimerDescription(GameTimer timer) => GetTimerDescriptionHelper(timer).GetTimerActionDescription(timer);

    /// <summary>
    /// Name and description each come through here, so an unregistered type logs its warning for
    /// both.
    /// </summary>
    public ITimerDescription GetTimerDescriptionHelper(GameTimer timer)
    {
        TimerType type = timer.GetTimerType();
        if (descriptions.TryGetValue(type, out var description))
            return description;
        LogUtils.LogWarning($"Falling back to default timer description for timer: {timer} timer type: {type}");
        return defaultDescription;
    }

    /// <summary>
    /// Add throws on a type that is already present, so a double registration fails during
    /// construction.
    /// </summary>
    private void Describe(ITimerDescription description, params ReadOnlySpan<TimerType> types)
    {
        foreach (TimerType type in types)
            descriptions.Add(type, description);
    }
}
