namespace Solvane.Game.Rankings;

/// <summary>Leads to one ranking.</summary>
public sealed class RankingsCategoryButton : Component
{
    [Wired] private RealmTopListType toplistType;
    [Wired] private Label categoryName = null!;
    [Wired] private RankingTypeComponent topRank = null!;

    public RealmTopListType ToplistType => toplistType;

    /// <param name="leader">A player or an alliance; null for nobody.</param>
    /// <param name="isKnown">False while the server has not told.</param>
    public void ShowLeader(GameData? leader, bool isKnown) => topRank.Init(leader as Player, leader as Alliance, isKnown);

    protected override void HandleEnabled() => categoryName.Text = LanguageContext.GetText(RealmTopListTypeConverter.GetName(toplistType));

    private void OnCategoryButtonClick() => UIController.Show<RankingsPanel>(window => window.Init(RankingsPanel.FindRealm(), toplistType));
}
