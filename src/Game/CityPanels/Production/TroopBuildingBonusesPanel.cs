/*
 * Lists the bonuses that apply to one unit. Find puts together stat names from the unit's type and
 * tier, Read fetches the player's values, and bonuses without a value are left out, so the number
 * of rows differs from unit to unit.
 */
using static Solvane.GameModel.Localization.LanguageContext;

namespace Solvane.Game.CityPanels;

/// <summary>What the player has gained for troops of a kind, in battle and in training.</summary>
public sealed class TroopBuildingBonusesPanel : Component
{
    [Wired] private ScrollElementUnitBonus bonusComponent = null!;

    private readonly RowList<ScrollElementUnitBonus, (string Name, double Share)> scrollElements = new();

    public void Populate(Unit unit) =>
        scrollElements.Fill(UIRect!, bonusComponent, Find(unit), (row, bonus) => row.Init(bonus.Name, bonus.Share));

    private static IEnumerable<(string Name, double Share)> Find(Unit unit)
    {
        string? type = unit.UnitType?.subtype;
        // Null passes through the subtraction and the negation, so an unknown bonus is still null
        // when the filter drops it. Production speed has a base of 1, so 1.25 is shown as 0.25.
        // Cost is turned round, so -0.1 appears as a gain of 0.1. Defenses get the save bonus of
        // their tier in place of a speed.
        return new (string Name, double? Share)[]
        {
            (GetText("unit_bonus_attack_name"), Read($"{type}_attack_modifier")),
            (GetText("unit_bonus_defense_name"), Read($"{type}_defense_modifier")),
            (GetText("unit_bonus_health_name"), Read($"{type}_health_modifier")),
            unit.IsDefenseUnit()
                ? (GetText("unit_bonus_save_name"), Read($"static_tier{unit.Tier}_unit_save_modifier"))
                : (GetText("unit_bonus_unit_speed_name"), Read($"{type}_speed_modifier")),
            (GetText("unit_bonus_production_speed_name"), Read($"{type}_produce_speed_modifier") - 1),
            (GetText("unit_bonus_cost_name"), -Read($"{type}_t{unit.Tier}_cost_modifier")),
        }.Where(bonus => bonus.Share != null).Select(bonus => (bonus.Name, bonus.Share!.Value));
    }

    /// <summary>Null where the game knows no such bonus.</summary>
    private static double? Read(string stat) =>
        MoldManager.Get()?.FindMold<StatMold>(stat) == null ? null : Player.GetCurrentPlayer()?.GetStatValue(stat);
}
