namespace Solvane.Game.Profile;

/// <summary>A group of lines with a heading. It is there only when it has lines.</summary>
public sealed class ProfileSection : Component
{
    [Wired] private UIRect sectionRows = null!;
    [Wired] private PlayerProfileStatComponent statTemplate = null!;

    private readonly RowList<PlayerProfileStatComponent, ProfileStat> rows = new();

    public void Fill(IEnumerable<ProfileStat> stats) =>
        Object.SetActive(rows.Fill(sectionRows, statTemplate, stats, (row, stat) => row.Init(stat)) > 0);
}
