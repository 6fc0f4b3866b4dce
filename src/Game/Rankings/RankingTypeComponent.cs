namespace Solvane.Game.Rankings;

/// <summary>A ranking with the player who is first in it.</summary>
public sealed class RankingTypeComponent : Component
{
    [Wired] private SceneObject topRankContainer = null!;
    [Wired] private SceneObject emptyNote = null!;
    [Wired] private Label topRankTag = null!;
    [Wired] private Label topRankName = null!;

    /// <param name="player">Who leads; null in a ranking of alliances.</param>
    /// <param name="alliance">Which one leads; null in a ranking of players.</param>
    /// <param name="isKnown">With nobody in the lead this says that the place is free.</param>
    public void Init(Player? player, Alliance? alliance, bool isKnown = true)
    {
        topRankContainer.SetActive(player != null || alliance != null);
        emptyNote.SetActive(isKnown && player == null && alliance == null);
        topRankTag.Object.SetActive(alliance != null);
        if (alliance != null)
        {
            topRankTag.Text = Label.Escape($"[{alliance.Tag}]");
            topRankTag.Colour = AllianceUtils.AllianceColor(Player.GetCurrentPlayer(), alliance.Tag);
            topRankName.Text = Label.Escape(alliance.Name);
        }
        else if (player != null)
        {
            topRankName.Text = PlayerTexts.GetName(player);
        }
    }
}
