namespace Solvane.Game.Challenges;

/// <summary>A tier on the bar of a challenge, and the points for it.</summary>
public sealed class ChallengeTierMark : Component
{
    [Wired] private Image tierIcon = null!;
    [Wired] private Label pointsText = null!;

    /// <param name="bracket">Has the tiers; null for none.</param>
    /// <param name="index">Which one; beyond the last the mark is hidden.</param>
    public void Show(ChallengeBracket? bracket, int index)
    {
        ChallengeTier? tier = bracket?.tiers.ElementAtOrDefault(index);
        Object.SetActive(tier != null);
        if (tier == null)
            return;
        SpriteResourceUtils.SetEventSprite(index + ChallengeUIUtils.GetFirstTier(bracket!), tierIcon);
        pointsText.Text = TextUtils.DisplayShortenedValue(tier.PointsRequired);
    }
}
