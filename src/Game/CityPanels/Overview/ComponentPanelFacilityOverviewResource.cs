/*
 * Fills one resource row: the stock against its storage limit, the total income and, in a part
 * that folds out, what the income consists of. Init recomputes the whole row and can run again on
 * a row in use, as FacilityOverviewResourcesPanel does when bonuses, power or money change. It
 * leaves the fold alone; that changes in ExpansionToggle.
 */
namespace Solvane.Game.CityPanels;

/// <summary>A resource; unfolded, it tells what its income is made of.</summary>
public sealed class ComponentPanelFacilityOverviewResource : Component
{
    [Wired] private Image resourceIcon = null!;
    [Wired] private Label resourceOwnedLabel = null!;
    [Wired] private Label resourceOwnedValue = null!;
    [Wired] private Label totalIncomeValue = null!;
    [Wired] private SceneObject extendedValues = null!;
    [Wired] private Image expandArrow = null!;
    [Wired] private Label basicIncomeValue = null!;
    [Wired] private Label researchBonusValue = null!;
    [Wired] private Label heroBonusValue = null!;
    [Wired] private Label boostBonusValue = null!;
    [Wired] private Label vipBonusValue = null!;
    [Wired] private Label nuclearPenaltyValue = null!;
    [Wired] private Label titleEffectText = null!;
    [Wired] private Label heroEquipmentValue = null!;
    [Wired] private Label structureBonusValue = null!;
    [Wired] private SceneObject upkeep = null!;
    [Wired] private Label upkeepValue = null!;

    public void Init(CurrencyType currency)
    {
        SpriteResourceUtils.SetCurrencySprite(currency, resourceIcon);
        resourceOwnedLabel.Text = LanguageContext.GetText(EnumUtils.GetOverviewNameFromCurrencyType(currency));
        // Icon and name are set by now; without a player or a home city the numbers keep what they
        // showed before.
        if (Player.GetCurrentPlayer() is not { } player || player.GetHome() is not { } home)
            return;
        string subtype = CurrencyTypeConverter.Get(currency);
        resourceOwnedValue.Text =
            $"{SharedCostUtils.LargeValueFormat(player.CurrencySet.Quantity(subtype))} / {SharedCostUtils.LargeValueFormat(player.GetStorageLimit(subtype))}";
        long income = SharedStructureUtils.GetTotalCityWideResourceGeneration(home, subtype);
        basicIncomeValue.Text = SharedCostUtils.LargeValueFormat(income);
        // IncomeShares derives the parts from this basic income. The total below is asked for
        // separately and is not the sum of these labels, so a part added here does not change it.
        var shares = new IncomeShares(currency, income);
        Show(researchBonusValue, shares.Research);
        Show(heroBonusValue, shares.Hero);
        Show(boostBonusValue, shares.Boost);
        Show(vipBonusValue, shares.Vip);
        Show(nuclearPenaltyValue, shares.Penalty);
        Show(titleEffectText, shares.Title);
        Show(heroEquipmentValue, shares.Equipment);
        Show(structureBonusValue, shares.Structures);
        long eaten = ResourceAndUpkeepGenerator.GetUpkeepPerHour(player, subtype);
        upkeep.SetActive(eaten > 0);
        // Upkeep comes as a positive amount and is negated to read as a loss: 300 eaten becomes
        // -300 in the problem colour.
        Show(upkeepValue, -eaten);
        totalIncomeValue.Text = SharedCostUtils.LargeValueFormat(SharedStructureUtils.GetIncomePerHour(home, subtype));
    }

    private static void Show(Label text, long amount)
    {
        text.Text = SharedCostUtils.LargeValueFormat(amount);
        text.Colour = amount > 0 ? TextUtils.successColor : amount < 0 ? TextUtils.problemColor : TextUtils.secondary1Color;
    }

    private void ExpansionToggle()
    {
        extendedValues.SetActive(!extendedValues.ActiveSelf);
        // Read after the switch above, so the arrow follows the new state: 180 degrees when
        // unfolded, 0 when folded.
        expandArrow.Transform.LocalAngles = new Vector3(0, 0, extendedValues.ActiveSelf ? 180 : 0);
    }
}
