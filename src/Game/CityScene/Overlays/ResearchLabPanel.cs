namespace Solvane.Game.CityScene;

/// <summary>What the laboratory researches.</summary>
public sealed class ResearchLabPanel : WorkWorldPanel
{
    public ResearchLabPanel() => this.Listen(hub => hub.ResearchEvent, (_, _) => Refresh());

    protected override void Refresh()
    {
        if (ResearchUtils.GetCurrentResearch() is { } research)
            ShowWork(LanguageContext.GetServerLanguageEntry(research.Name), research.GetUpgradeTimeRemaining, research.GetUpgradeDuration);
        else
            ShowIdle();
    }
}
