/*
 * Shows one stat of a unit as a name, a number and a bar, which compares it with the highest value
 * in the unit cache among defenses or among other troops.
 */
using static Solvane.GameModel.Localization.LanguageContext;

namespace Solvane.Game.CityPanels;

/// <summary>What one of the troops can do, and how that compares with the best there are.</summary>
public sealed class UnitStatRow : Component
{
    [Wired] private Label statName = null!;
    [Wired] private Label statValue = null!;
    [Wired] private Slider comparison = null!;

    /// <summary>
    /// Stats without a case of their own are named as power.
    /// </summary>
    public static string NameOf(UnitStatType stat) => GetText(stat switch
    {
        UnitStatType.Attack => "attack_stat_caps_text",
        UnitStatType.Defense => "defense_stat_caps_text",
        UnitStatType.Health => "health_stat_caps_text",
        UnitStatType.Speed => "speed_stat_caps_text",
        UnitStatType.Load => "load_stat_caps_text",
        _ => "power_stat_caps_text",
    });

    public void Init(Unit unit, UnitStatType stat)
    {
        long value = unit.GetStatValue(stat);
        long best = SharedPlayerUtils.GetInstanceManager()?.UnitCache.GetMaxValue((int)stat, unit.IsDefenseUnit()) ?? 0;
        statName.Text = NameOf(stat);
        statValue.Text = SharedCostUtils.LargeValueFormat(value);
        // Without a best value the bar stays at 0, which avoids dividing by zero. The cast keeps
        // the fraction: 150 of 200 gives 0.75.
        comparison.SetSilently(best < 1 ? 0 : value / (float)best);
    }
}
