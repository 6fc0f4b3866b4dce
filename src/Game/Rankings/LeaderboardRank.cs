/*
 * Draws what the rows of player and alliance rankings have in common. A subclass's Init feeds
 * ShowRank, ShowName and ShowValue, and its View decides what a press on the row opens. MarkOwn
 * comes on top of that, for a single row.
 */
namespace Solvane.Game.Rankings;

/// <summary>A place in a ranking: a medal or a number, who has it, and for what.</summary>
public abstract class LeaderboardRank : Component
{
    private static readonly Colour[] medals = [TextUtils.goldMedal, TextUtils.silverMedal, TextUtils.bronzeMedal];

    [Wired] private Label rankText = null!;
    [Wired] private Image medalImage = null!;
    [Wired] private RankChangeComponent rankChange = null!;
    [Wired] private Label nameText = null!;
    [Wired] private Label tagText = null!;
    [Wired] private Label valueText = null!;
    [Wired] private SceneObject powerIcon = null!;
    [Wired] private SceneObject ownMark = null!;

    /// <summary>Lets the player find their own place at once.</summary>
    public void MarkOwn()
    {
        ownMark.SetActive(true);
        nameText.Bold = tagText.Bold = true;
    }

    protected void ShowRank(int rank, ToplistPosition? before)
    {
        // Ranks count from 1, and 0 would read before the start of the array. With three medals,
        // rank 3 takes medals[2] and rank 4 shows its number instead.
        bool hasMedal = rank <= medals.Length;
        medalImage.Object.SetActive(hasMedal);
        rankText.Object.SetActive(!hasMedal);
        if (hasMedal)
            medalImage.Colour = medals[rank - 1];
        rankText.Text = SharedTextUtils.ToString(rank);
        rankChange.Init(rank, before);
    }

    /// <summary>
    /// The name is written as it comes, so a caller escapes a raw one first. The tag is escaped
    /// here, brackets included.
    /// </summary>
    protected void ShowName(string name, string? tag, long allianceUid)
    {
        nameText.Text = name;
        tagText.Object.SetActive(!string.IsNullOrEmpty(tag));
        tagText.Text = Label.Escape($"[{tag}]");
        tagText.Colour = AllianceUtils.ColorOf(Player.GetCurrentPlayer()?.GetAlignmentWith(allianceUid));
    }

    protected void ShowValue(string value, bool isPower)
    {
        valueText.Text = value;
        powerIcon.SetActive(isPower);
    }

    protected abstract void View();

    private void OnViewButtonPress() => View();
}
