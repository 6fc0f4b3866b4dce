namespace Solvane.Game.Rankings;

/// <summary>How far somebody has risen or fallen in a ranking since last week.</summary>
public sealed class RankChangeComponent : Component
{
    private const string Same = "--";

    [Wired] private Image rankChangeArrow = null!;
    [Wired] private Label rankChangeValue = null!;
    [Wired] private SceneObject newEntrantIndicator = null!;

    /// <param name="rank">The place now, from 1.</param>
    /// <param name="before">The place last week; null for somebody new.</param>
    public void Init(int rank, ToplistPosition? before)
    {
        newEntrantIndicator.SetActive(before == null);
        rankChangeValue.Object.SetActive(before != null);
        int risen = before == null ? 0 : before.Position - rank;
        rankChangeArrow.Object.SetActive(risen != 0);
        if (risen != 0)
            SpriteResourceUtils.SetBundleSprite(risen > 0 ? "glyph_up" : "glyph_down", rankChangeArrow);
        rankChangeValue.Text = risen == 0 ? Same : SharedTextUtils.ToString(Math.Abs(risen));
        rankChangeValue.Colour = rankChangeArrow.Colour =
            risen == 0 ? TextUtils.inactiveColor : risen > 0 ? TextUtils.successColor : TextUtils.problemColor;
    }
}
