namespace Solvane.Game.Marches;

/// <summary>The windows that a march goes through before it leaves. All of them fill the same <see cref="StagingMarch"/>.</summary>
internal static class MarchSteps
{
    /// <summary>Whoever comes from the city may not know the map yet; it is loaded first.</summary>
    public static void ChooseDropship(StagingMarch stagingMarch) => Open<MarchDropshipContentPanel>(
        factory => factory.GetMarchDropshipSelectionWindow(),
        content =>
        {
            content.SetContentLoader(new DestinationContentLoader(stagingMarch));
            content.PopulatePanel(stagingMarch);
        });

    public static void ChooseTroops(StagingMarch stagingMarch) =>
        Open<MarchDeployContentPanel>(factory => factory.GetMarchDeployWindow(), content => content.PopulatePanel(stagingMarch));

    public static void ChooseResources(StagingMarch stagingMarch) =>
        Open<MarchTradeContentPanel>(factory => factory.GetMarchTradeWindow(), content => content.PopulatePanel(stagingMarch));

    public static void Confirm(StagingMarch stagingMarch) =>
        Open<MarchConfirmContentPanel>(factory => factory.GetMarchConfirmWindow(), content => content.PopulatePanel(stagingMarch));

    /// <summary>The step after the dropship.</summary>
    /// <param name="stagingMarch">Knows its dropship.</param>
    /// <param name="isLoaded">What an ally gets was chosen before the dropship.</param>
    public static void AfterDropship(StagingMarch stagingMarch, bool isLoaded)
    {
        if (SharedMarchUtils.IntentRequiresTroops(stagingMarch.Intent))
            ChooseTroops(stagingMarch);
        else if (stagingMarch.Intent == MarchIntent.Delivery && !isLoaded)
            ChooseResources(stagingMarch);
        else if (stagingMarch.Intent is MarchIntent.AttackScout or MarchIntent.Hunt or MarchIntent.Delivery)
            Confirm(stagingMarch);
        else
            LogUtils.LogWarning("Intent not handled: " + stagingMarch.Intent);
    }

    private static void Open<T>(Func<GlobalWindowFactory, SolvaneWindow> find, Action<T> fill)
        where T : SolvaneContentPanel
    {
        if (GlobalWindowFactory.Instance is not { } factory)
            return;
        SolvaneWindow window = find(factory);
        fill(window.GetContentPanel<T>()!);
        ActivityManager.Show(window, false);
    }
}
