/*
 * Lets the player choose goods for the ally who owns the target city, and puts them into the
 * march. PopulatePanel has to run first, since it supplies the march that the other steps read.
 */
namespace Solvane.Game.Marches;

/// <summary>What an ally is sent, as a step of a march.</summary>
public sealed class MarchTradeContentPanel : SolvaneContentPanel
{
    [Wired] private GlobalNetworkSelectResourcesPanel resources = null!;

    private StagingMarch? stagingMarch;

    public MarchTradeContentPanel() => this.FollowOrigin(() => stagingMarch);

    public void PopulatePanel(StagingMarch march)
    {
        stagingMarch = march;
        RefreshTradePanel();
    }

    /// <summary>Nothing is sent any more.</summary>
    public void RefreshTradePanel() => resources.Init(stagingMarch?.GetTarget<City>()?.Owner);

    protected override void SetHeader() => GetWindow()?.SetHeaderText(LanguageContext.GetText("trade_send_resources"), true);

    private void OnContinueClick()
    {
        if (resources.GetLoadedResourceValue() < 1)
            return;
        // Load comes before Confirm, so that the next step gets a march which already holds the
        // goods.
        resources.Load(stagingMarch!.March!);
        MarchSteps.Confirm(stagingMarch);
    }
}
