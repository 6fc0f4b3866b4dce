namespace Solvane.Game.CityScene;

/// <summary>What the laboratory researches.</summary>
public sealed class ResearchLabPanel : WorkWorldPanel
{
    public ResearchLabPanel() => this.Listen(hub => hub.ResearchEvent, (_, _) => Refresh());

    public static Research? GetRunningResearch() => Player.GetCurrentPlayer()?.research.Find(one => one.IsUpgrading());

    protected override void Refresh()
    {
        if (GetRunningResearch() is { } research)
            ShowWork(LanguageContext.GetServerLanguageEntry(research.Name), research.GetUpgradeTimeRemaining, research.GetUpgradeDuration);
        else
            ShowIdle();
    }
}
