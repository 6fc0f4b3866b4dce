namespace Solvane.Game.Marches;

/// <summary>What a dropship adds to its march.</summary>
public sealed class HangarDropshipStatPanel : Component
{
    [Wired] private Label labelText = null!;
    [Wired] private Label valueText = null!;

    /// <param name="stat">Of one level.</param>
    /// <param name="before">What the level before it adds; null to show one value alone.</param>
    public void Init(Stat stat, string? before = null)
    {
        labelText.Text = LanguageContext.GetServerLanguageEntry(stat.Name) ?? "";
        valueText.Text = before == null ? CarrierTexts.Bonus(stat) : $"<color=#8FA9C4>{before}</color>  {CarrierTexts.Bonus(stat)}";
    }
}
