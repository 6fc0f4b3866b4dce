/*
 * Holds an objective with its levels and works out power and rewards from them. A reward comes
 * from the level itself or, for structures and research, from a share of the currency costs behind
 * its requirements. The CalculateReward overloads lead from the objective to one level and then to
 * its requirements.
 */
namespace Solvane.GameModel.Data;

public partial class Objective : GameData, INameable, IPowerContributor
{
    /// <summary>
    /// Turns configured percentages into factors: 15 becomes 0.15.
    /// </summary>
    private const double Percent = 100;

    [From("category")] public ObjectiveCategory? Category { get; set; }
    [From("name")] public string Name { get; set; } = "";
    [From("level")] public int Level { get; set; }
    [From("temporary")] public bool Temporary { get; set; }
    [From("levels", IsFixed = true)] public readonly List<ObjectiveLevel> levels = [];
    [From("priority")] public int Priority { get; set; }

    public List<ObjectiveLevel> Levels => levels;

    public string? GetName() => Name;

    /// <summary>
    /// The level number is the list index, so level 1 is the second entry.
    /// </summary>
    public ObjectiveLevel? GetLevelAt(int index) => levels.At(index);

    /// <summary>
    /// Eleven entries give 10, and an empty list gives -1.
    /// </summary>
    public int GetMaxLevel() => levels.Count - 1;

    public long GetCurrentPower() => GetLevelAt(Level)?.Power ?? 0;

    /// <summary>What a level is worth more than the one before.</summary>
    public long GetPowerGain(int level) => (GetLevelAt(level)?.Power ?? 0) - (level > 1 ? GetLevelAt(level - 1)?.Power ?? 0 : 0);

    public static double GetStructureObjectiveRewardPercentage() => ServerConfigKeys.StructureObjectiveReward.Value / Percent;

    public static double GetResearchObjectiveRewardPercentage() => ServerConfigKeys.ResearchObjectiveReward.Value / Percent;

    /// <summary>The reward of the level that was reached last.</summary>
    public Reward? CalculateReward() => CalculateReward(Level);

    /// <summary>The reward of a level; one that names none pays back a part of what the structure or research has cost.</summary>
    public Reward? CalculateReward(int level)
    {
        ObjectiveLevel? current = GetLevelAt(level);
        // A reward of the level's own wins, and the configured share is then not looked at.
        if (current?.Reward is { } reward)
            return reward;
        // A subtype that the converter does not know comes back as Structure and so gets the
        // structure share.
        double? share = ObjectiveCategoryTypeConverter.Get(Category?.subtype) switch
        {
            ObjectiveCategoryType.Structure => GetStructureObjectiveRewardPercentage(),
            ObjectiveCategoryType.Research => GetResearchObjectiveRewardPercentage(),
            _ => null,
        };
        // The other categories have no share, so they end in the warning and a null reward.
        if (share != null)
            return CalculateReward(current, level, share.Value);
        LogUtils.LogWarning("Attempted to calculate reward with an invalid percentage");
        return null;
    }

    /// <summary>
    /// Gives null for a missing level or a negative number before any costs are looked up.
    /// </summary>
    public static Reward? CalculateReward(ObjectiveLevel? objectiveLevel, int level, double percentage) =>
        objectiveLevel == null || level < 0 ? null : CalculateReward(objectiveLevel.requirements, level, percentage);

    public static Reward? CalculateReward(IReadOnlyList<Requirement> requirements, int level, double percentage)
    {
        // Sums up currency only; costs of another subtype are skipped.
        var paid = new CurrencySet();
        foreach (CostMold cost in requirements.SelectMany(one => GetCosts(one, level)).Where(one => one.subtype == "currency"))
        {
            // Each cost is rounded down by itself: at 0.15 a cost of 250 gives 37, while one of 5
            // gives 0 and is left out.
            long amount = GameMath.Floor(cost.quantity * percentage);
            if (amount > 0 && cost.target_subtype != null)
                paid.Add(cost.target_subtype, amount, RewardSource.Objective);
        }
        // Null instead of an empty reward lets callers tell that nothing is paid back.
        return paid.ContainsCurrency() ? Reward.Create(paid.GetCurrencies()) : null;
    }

    /// <summary>
    /// Costs are taken at the objective's level number. Other requirements, and molds or levels
    /// that are not found, add an empty array.
    /// </summary>
    private static CostMold[] GetCosts(Requirement requirement, int level) => requirement.subtype switch
    {
        "structure" => MoldManager.Get()?.GetMold<StructureMold>(requirement.TargetSubtype)?.GetLevelAt(level)?.costs,
        "research" => MoldManager.Get()?.GetMold<ResearchMold>(requirement.TargetSubtype)?.GetLevelAt(level)?.costs,
        _ => null,
    } ?? [];
}
