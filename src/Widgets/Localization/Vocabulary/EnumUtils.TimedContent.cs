/*
 * Covers challenges, mission rarities, news contents and timers, turning subtypes into enum values
 * and enum values into icon names. Unknown subtypes throw, while a missing icon gives a default or
 * an empty string. The challenge table is filled from ChallengeVocabulary when the class is
 * initialised; the others are written or derived in place.
 */
namespace Solvane.Widgets.Localization;

public static partial class EnumUtils
{
    private static readonly SubtypeTable<ChallengeType> challenges = ListChallenges();

    /// <summary>
    /// Easy has the value 0 and becomes "rarity1"; Brutal, at 5, becomes "rarity6".
    /// </summary>
    private static readonly SubtypeTable<MissionRarityType> missionRarities = new SubtypeTable<MissionRarityType>(
        OnUnknown.Throw<MissionRarityType>("{0}Invalid Resource Category"))
        .AddRest(rarity => $"rarity{(int)rarity + 1}");

    private static readonly SubtypeTable<NewsContentType> newsContents = new(
        OnUnknown.Throw<NewsContentType>("Subtype [{0}] not mapped to a news content type!"))
    {
        { NewsContentType.Text, "text" },
        { NewsContentType.Bullets, "bullets" },
    };

    /// <summary>
    /// Other and Training share Upgrade's icon, which is also the fallback in GetTimerSpriteName.
    /// </summary>
    private static readonly SubtypeTable<TimerType> timerSprites = new()
    {
        { TimerType.Research, "icon_research" },
        { TimerType.Healing, "icon_healing" },
        { TimerType.Upgrade, "icon_upgrade" },
        { TimerType.Build, "icon_build" },
        { TimerType.Mission, "icon_mission" },
        { TimerType.Other, "icon_upgrade" },
        { TimerType.Drone, "icon_drone" },
        { TimerType.Training, "icon_upgrade" },
        { TimerType.TrainingTroops, "icon_training" },
        { TimerType.TrainingVehicle, "icon_production" },
        { TimerType.TrainingDefences, "icon_defenses" },
        { TimerType.Crafting, "icon_crafting" },
    };

    public static ChallengeType GetChallengeType(string? challengeSubType) => challenges.Get(challengeSubType);

    /// <summary>
    /// Runs inside a static field initialiser, so an exception here makes the whole of EnumUtils
    /// unusable with a TypeInitializationException. It should not read other static fields of this
    /// class, as their order across partial files is not defined.
    /// </summary>
    private static SubtypeTable<ChallengeType> ListChallenges()
    {
        var table = new SubtypeTable<ChallengeType>(OnUnknown.Throw<ChallengeType>("Sub type [{0}] not mapped to a challenge type!"));
        foreach (ChallengeKind one in ChallengeVocabulary.Challenges.Values)
            table.Add(one.Type, one.Subtypes);
        return table;
    }

    public static MissionRarityType GetMissionRarityType(string? subtype) => missionRarities.Get(subtype);

    public static string GetMissionRaritySpriteName(MissionRarityType rarityType, MissionCategoryType categoryType)
    {
        // Stops a value outside the enum from producing the name of an icon by arithmetic: 6 would
        // otherwise give "icon_mission_daily7".
        if (missionRarities.Find(rarityType) == null)
            return "";
        var family = categoryType == MissionCategoryType.Solo ? "daily" : "alliance";
        // The number matches the one in the rarity's subtype: a Solo mission of rarity Risky (1)
        // gives "icon_mission_daily2", and any other category gives "icon_mission_alliance2".
        return $"icon_mission_{family}{(int)rarityType + 1}";
    }

    public static NewsContentType GetNewsContentType(string? subtype) => newsContents.Get(subtype);

    public static string GetTimerSpriteName(TimerType timerType) => timerSprites.Find(timerType) ?? "icon_upgrade";
}
