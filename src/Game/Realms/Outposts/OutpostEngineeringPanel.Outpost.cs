/*
 * Fills and serves the details of the selected place when an outpost stands there. ShowPlace in
 * the other half of the class calls ShowOutpost after stopping the demolition timer, and
 * ShowOutpost starts it again if this city is being demolished. The click handlers take the city
 * or structure from Selected at the moment of the click, and do nothing if the place has none.
 */
using static Solvane.GameModel.Localization.LanguageContext;

namespace Solvane.Game.Realms;

/// <content>The outpost that stands at the selected place.</content>
public sealed partial class OutpostEngineeringPanel
{
    [Wired] private Label outpostName = null!;
    [Wired] private Label outpostLocation = null!;
    [Wired] private Slider outpostHealth = null!;
    [Wired] private Label levelLabel = null!;
    [Wired] private Label troopsStationedValue = null!;
    [Wired] private Button upgradeButton = null!;
    [Wired] private Button demolishButton = null!;
    [Wired] private UIRect demolishContainer = null!;
    [Wired] private Slider demolishSlider = null!;
    [Wired] private Label demolishTimerLabel = null!;
    [Wired] private UIRect valuesPanel = null!;
    [Wired] private ValueRow valueTemplate = null!;

    private readonly RowList<ValueRow, (string Name, string Value)> values = new();
    /// <summary>
    /// Assigned in the constructor, because it needs the window itself and a field initializer
    /// cannot refer to that.
    /// </summary>
    private readonly Countdown demolishTimer;

    private static string Format(long value) => SharedCostUtils.LargeValueFormat(value);

    /// <summary>
    /// Yields the rows as the list asks for them: hourly production, capacity, and how full the
    /// store is.
    /// </summary>
    private static IEnumerable<(string Name, string Value)> DescribeHarvest(Structure core)
    {
        StructureLevel? level = core.GetCurrentLevel();
        long income = OutpostTexts.GetOwnIncomePerHour(level);
        // Green marks an income above the plain value of the level. With a base of 600 an hour,
        // 660 is green, while 600 or 540 keeps the highlighted colour.
        string colour = income > OutpostTexts.GetIncomePerHour(level)
            ? ColorUtils.ToHexRGB(TextUtils.greenColor)
            : TextUtils.highlightedHex;
        yield return (GetText("neutronium_production_text"), TextUtils.ColorTag(Format(income), colour));
        long limit = OutpostTexts.GetLimit(level);
        yield return (GetText("neutronium_capacity_text"), Format(limit));
        // Counts only the currency that this outpost produces; without any production it is 0.
        long stored = core.GetResourceProduction() is { } made ? core.CurrencySet.Quantity(made.subtype) : 0;
        // The cast avoids integer division: 250 stored of 1000 gives 0.25, where whole numbers
        // would give 0. A limit of 0 shows as 0 and is not divided by.
        yield return (GetText("outpost_stored_text"), FormatUtils.DisplayDoublePercentageFloor1DP(limit > 0 ? (double)stored / limit : 0));
    }

    private static IEnumerable<(string Name, string Value)> DescribeDefence(Structure core)
    {
        yield return (GetGuiLanguageEntry("~gui_turret_attack") ?? "", Format(core.GetCurrentLevel()?.GetAttack() ?? 0));
        // The capacity is worked out for the current player, not read from the structure alone.
        yield return (GetText("troop_capacity_text"), Format(core.GetUnitCapacity(Player.GetCurrentPlayer())));
    }

    private void ShowOutpost(City city, Structure core)
    {
        outpostName.Text = OutpostTexts.NameOf(city);
        outpostLocation.Text = OutpostTexts.PlaceOf(city);
        // The share of health from 0 up; a city with a maximum of 0 shows an empty bar instead of
        // dividing by zero.
        outpostHealth.SetSilently(city.MaxHealth > 0 ? (float)city.GetDisplayHealth() / city.MaxHealth : 0);
        levelLabel.Text = $"{OutpostTexts.LevelOf(core)} - {OutpostTexts.KindOf(core)}";
        // Units are held in two places, the city and its core structure, and both count here.
        troopsStationedValue.Text = TextUtils.DisplayShortenedValue(city.GetTotalUnitCount() + core.GetTotalUnitCount());
        values.Fill(
            valuesPanel, valueTemplate, core.IsHarvestOutpost() ? DescribeHarvest(core) : DescribeDefence(core),
            (row, line) => row.Init(line.Name, line.Value));

        bool isDemolishing = city.IsDemolishing();
        demolishButton.Object.SetActive(!isDemolishing);
        // There is no upgrade during a demolition, nor at the highest level: at level 5 of 5 the
        // button is hidden.
        upgradeButton.Object.SetActive(!isDemolishing && core.Level < core.GetMaxLevel());
        demolishContainer.Object.SetActive(isDemolishing);
        if (isDemolishing)
        {
            demolishTimer.Start(
                () => city.DemolitionCompleteTime - TimerManager.GetServerTimeSeconds(),
                () => city.DemolitionDuration, demolishTimerLabel, demolishSlider);
        }
    }

    private void OnLevelInfoClick()
    {
        if (Selected.Outpost is { } core)
            OutpostTexts.ShowLevels(core);
    }

    private void OnTroopsClick()
    {
        if (Selected.Outpost is not { } core)
            return;
        UIController.Show<OutpostTroopPanel>(window => window.SetOutpost(core), PanelType.Popup);
    }

    private void OnGoToClick()
    {
        if (Selected.City is { } city)
            GoTo(city);
    }

    private void OnUpgradeClick()
    {
        if (Selected.Outpost is not { } core)
            return;
        UIController.Show<UpgradeOutpost>(window => window.SetOutpost(core), PanelType.Popup);
    }

    private void OnDemolishClick()
    {
        if (Selected.Outpost is not { } core)
            return;
        UIController.Show<DemolishOutpostPanel>(window => window.SetOutpost(core), PanelType.Popup);
    }
}
