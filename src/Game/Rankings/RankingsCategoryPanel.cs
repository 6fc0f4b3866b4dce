namespace Solvane.Game.Rankings;

/// <summary>All rankings of the region that is looked at, and who leads each.</summary>
public sealed class RankingsCategoryPanel : WindowPanel, IGuardedWindow
{
    private readonly List<RankingsCategoryButton> buttons = [];

    public override bool BlockInput => true;

    /// <summary>Opens the window, or closes it. A city without a place in the world gets one first.</summary>
    public static void OnRankingsButtonClick() => HudPlace.ToggleWindow(nameof(RankingsCategoryPanel));

    public bool CheckEntry()
    {
        if (!RealmUIStateController.CanPlace())
            return true;
        HudStateManager.Get()?.realmUIStateController?.Place(CityPlaceSource.Ranking, OnRankingsButtonClick);
        return false;
    }

    protected override void HandleCreated() => Object.GetAll(buttons, inactive: true);

    protected override void HandleEnabled()
    {
        buttons.ForEach(button => button.ShowLeader(null, isKnown: false));
        this.Await(new Fetched<TopListFirstEventArgs>(() => new RealmFetchTopRanking(RankingsPanel.FindRealm())), ShowLeaders);
    }

    private void ShowLeaders(TopListFirstEventArgs? leaders)
    {
        foreach (RankingsCategoryButton button in buttons)
            button.ShowLeader(leaders?.TopRanks.GetValueOrDefault(button.ToplistType), leaders != null);
    }
}
