/*
 * Shows whatever ResearchUtils reports as the current research, without consulting the bound
 * structure, and reads it anew on each research event.
 */
namespace Solvane.Game.CityScene;

/// <summary>What the laboratory researches.</summary>
public sealed class ResearchLabPanel : WorkWorldPanel
{
    public ResearchLabPanel() => this.Follow(hub => hub.ResearchEvent, Refresh);

    protected override void Refresh()
    {
        if (ResearchUtils.GetCurrentResearch() is { } research)
            ShowWork(LanguageContext.GetServerLanguageEntry(research.Name), research.GetUpgradeTimeRemaining, research.GetUpgradeDuration);
        else
            ShowIdle();
    }
}
