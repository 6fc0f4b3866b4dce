namespace Solvane.Game.Heroes;

/// <summary>A value of the hero: what a new level adds, and what it comes to.</summary>
public sealed class HeroLevelUpStatComponent : Component
{
    [Wired] private Label label = null!;
    [Wired] private Label increase = null!;
    [Wired] private Label total = null!;

    public void Init(string? name, long previous, long current)
    {
        label.Text = name ?? "";
        increase.Text = TextUtils.Gain(current - previous);
        total.Text = $"{current}";
    }
}
