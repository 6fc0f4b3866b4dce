/*
 * Holds the labels and backgrounds that alliance and player rows share; a subclass works out the
 * values, passes them to Show and handles the tap itself.
 */
using System.Globalization;

namespace Solvane.Game.Challenges;

/// <summary>A place in the ranking of a challenge. A tap tells who has it.</summary>
public abstract class EventRankRow : Component
{
    [Wired] private Label rankPosition = null!;
    [Wired] private Label rankName = null!;
    [Wired] private Label rankAllianceTag = null!;
    [Wired] private Label rankScore = null!;
    [Wired] private Image background = null!;
    [Wired] private Image ownBackground = null!;
    [Wired] private Button leaderboardButton = null!;

    protected void Show(int position, string name, string? tag, Colour tagColour, long score, bool isOwn, bool isShaded)
    {
        rankPosition.Text = position.ToString(CultureInfo.CurrentCulture);
        // The name is written as it comes, with bold tags around the own one, whereas the tag is
        // escaped below.
        rankName.Text = isOwn ? TextUtils.AddBoldTags(name) : name;
        rankAllianceTag.Text = string.IsNullOrEmpty(tag) ? "" : Label.Escape($"[{tag}]");
        rankAllianceTag.Colour = tagColour;
        rankScore.Text = SharedCostUtils.LargeValueFormat(score);
        background.Enabled = isShaded;
        ownBackground.Object.SetActive(isOwn);
        // The own row cannot be tapped.
        leaderboardButton.Interactable = !isOwn;
    }
}
