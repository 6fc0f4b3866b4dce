namespace Solvane.Widgets.Audio;

/// <content>The base speaks up for buildings that could be put to use.</content>
public sealed partial class SoundManager
{
    public static readonly float PAStartWaitSecsMin = 30;
    public static readonly float PAStartWaitSecsMax = 120;
    public static readonly float PAWaitSecsMin = 1800;
    public static readonly float PAWaitSecsMax = 3600;

    /// <summary>What is said of a building, and for those that are looked at again and again, when.</summary>
    private static readonly Dictionary<StructureType, (string Line, Func<Player, City, bool>? IsIdle)> reminders = new()
    {
        [StructureType.Barracks] = ("vo_pa_barracks", null),
        [StructureType.Factory] = ("vo_pa_factory", null),
        [StructureType.MedicalBay] = ("vo_pa_medical_bay", null),
        [StructureType.Wall] = ("vo_pa_walls", null),
        [StructureType.ResearchLab] = ("vo_pa_research_lab", (player, _) => CouldResearch(player)),
        [StructureType.CommandPost] = ("vo_pa_command_post", (player, _) => NeedsAttention(player.GetHero())),
        [StructureType.Headquarters] = ("vo_pa_headquarters", (player, _) => HasAvailableOperationsBuff(player)),
        [StructureType.SatelliteUplink] = ("vo_pa_satellite_uplink", (_, home) => HasIdleDrone(home)),
    };

    private readonly Dictionary<StructureType, Routine> reminderRoutines = [];

    /// <summary>The player is reminded of a building.</summary>
    public static event Action<StructureType>? Reminded;

    /// <summary>False while spoken lines are off or at no volume.</summary>
    public static bool ShouldPlayVoiceOverPA() => AudioMixer.Get(VoiceParameter) != Silence;

    /// <summary>Whether an operation could be started that is not running already.</summary>
    public static bool HasAvailableOperationsBuff(Player? player)
    {
        long now = TimerManager.GetServerTimeSeconds();
        return player != null && EnumUtils.Operations.Any(type =>
            player.research.Get(EnumUtils.GetResearchSubtype(type)) is { Level: > 0 } research
            && research.CooldownTime < now
            && !PlayerBuffsContainsActiveResearchBuff(player.BuffManager.GetBuffs(), research, now));
    }

    public static bool PlayerBuffsContainsActiveResearchBuff(IEnumerable<Buff> playerBuffs, Research research, long now) =>
        research.GetCurrentLevel()?.GetBuffs() is { } own
        && playerBuffs.Any(buff => buff.Source == BuffSourceType.Research && buff.ExpireTime >= now && own.Get(buff.subtype) != null);

    /// <summary>Reminds of a building, in words if these are on; what floats over it flashes.</summary>
    public void PlayReminder(StructureType type)
    {
        if (ShouldPlayVoiceOverPA())
            Say(reminders[type].Line);
        Reminded?.Invoke(type);
    }

    /// <summary>Looks at a building from now on, every half to whole hour, instead of when it did before.</summary>
    /// <param name="type">One that is looked at again and again.</param>
    /// <param name="delay">Seconds before the first look.</param>
    public void StartReminderRoutine(StructureType type, float delay = 0)
    {
        StopRoutine(reminderRoutines.GetValueOrDefault(type));
        reminderRoutines[type] = StartRoutine(ReminderRoutine(type, delay));
    }

    /// <summary>What is said after a building was finished.</summary>
    internal void PlayBuilt(City home, Structure structure, StructureType type)
    {
        if (type == StructureType.Headquarters)
            PlayBuildingFacilityAdvancedVoiceFX();
        bool isFirst = type == StructureType.Headquarters ? structure.Level == 1 : home.HasOneLevelOneStructure(type);
        if (!isFirst || !reminders.TryGetValue(type, out var reminder))
            return;
        if (reminder.IsIdle == null)
            PlayReminder(type);
        else
            StartReminderRoutine(type);
    }

    private static bool CouldResearch(Player player) =>
        !player.research.Exists(research => research.IsUpgrading()) && player.research.Exists(research => !research.IsUpgradedToMax());

    private static bool NeedsAttention(Hero? hero) =>
        hero?.GetCurrentLevel() is { } level && (level.GetAttributeValue("health") == 0 || hero.GetAvailableGeneralSkillPoints() > 0);

    private static bool HasIdleDrone(City home) =>
        home.GetStructureByType(StructureTypeConverter.Get(StructureType.SatelliteUplink), 0)?.Drone?.GetState() == Drone.DroneState.Idle;

    /// <summary>A player has come, whose buildings may stand idle.</summary>
    internal void StartReminders()
    {
        foreach (StructureType type in new[] { StructureType.ResearchLab, StructureType.Headquarters, StructureType.SatelliteUplink })
        {
            if (Player.GetCurrentHome()?.HasStructure(type) == true)
                StartReminderRoutine(type, Chance.Range(PAStartWaitSecsMin, PAStartWaitSecsMax));
        }
    }

    private IEnumerator<Wait> ReminderRoutine(StructureType type, float delay)
    {
        if (delay > 0)
            yield return Wait.Seconds(delay);
        while (Player.GetCurrentPlayer() is { } player && player.GetHome() is { } home && home.HasStructure(type))
        {
            if (reminders[type].IsIdle!(player, home))
                PlayReminder(type);
            yield return Wait.Seconds(Chance.Range(PAWaitSecsMin, PAWaitSecsMax));
        }
    }
}
