/*
 * Answers the requests that UIController leaves open with the windows, tutorials and reminders of
 * the game scene. Code that knows only the base class can thus open the shop or explain a feature,
 * while Get gives the scene's own controllers to code that needs them.
 */
using Solvane.Game.Tutorials;

namespace Solvane.Game.Hud;

/// <summary>What stands on the screen of the game scene, from the HUD to the tutorials.</summary>
public sealed class GameUI : UIController
{
    [Wired] public TutorialController? tutorialController;
    [Wired] public CityBuffController? cityBuffController;
    [Wired] public PlayerRewardToastController? playerRewardToastController;
    [Wired] public BuildConfirmController? buildConfirmController;
    [Wired] public ResearchConfirmController? researchConfirmController;
    [Wired] public Component? marchUI;

    /// <summary>
    /// A missing controller counts as no tutorial.
    /// </summary>
    protected override bool IsLedByTutorial => tutorialController?.IsTutorialInProgress() == true;

    public override void OpenShop(ShopShelf shelf) => ShopPanel.Open(shelf);

    /// <summary>
    /// A purchase that is found decides the shelf by its style. If none is found, or there is no
    /// instance manager, the shop opens at the bundles.
    /// </summary>
    public override void OpenShop(string? purchaseSubtype) => ShopPanel.Open(
        SharedPlayerUtils.GetInstanceManager()?.Shop.GetPurchase(purchaseSubtype ?? "") is { } purchase
            ? PurchaseLooks.GetShelf(purchase.GetPurchaseStyle())
            : ShopShelf.Bundles);

    public override void OpenSupplies(CurrencyType currency) => Window<ItemsResourcePanel>()?.OnHeaderButtonPressClick(currency);

    public override void OpenAccountSettings() => SettingsPanel.Open(SettingsPanel.SettingsTab.Account);

    public override void PlanReminder(PushPreferenceType type) => DeviceReminders.Plan(type);

    public override void Explain(ExplainedFeature feature)
    {
        // Every feature but Vip gets the world map tutorial, so a new one needs its own case here.
        FeatureTutorial explanation = feature switch
        {
            ExplainedFeature.Vip => new Tutorial11VIP(),
            _ => new Tutorial10WorldMap(),
        };
        explanation.Activate();
    }

    /// <summary>Null outside the game scene.</summary>
    public static GameUI? Get() => GetUIController() as GameUI;
}
