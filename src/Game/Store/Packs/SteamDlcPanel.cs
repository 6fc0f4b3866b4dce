namespace Solvane.Game.Store;

/// <summary>
/// The content packs of another store: those that one can buy there, claim here, or has claimed with one of one's cities.
/// </summary>
public sealed class SteamDlcPanel : WindowPanel
{
    [Wired] private FetchedList list = null!;
    [Wired] private DLCAccountLinkPanel accountLink = null!;
    [Wired] private ShopPurchaseSteamDlcComponent rowTemplate = null!;

    private readonly RowList<ShopPurchaseSteamDlcComponent, KeyValuePair<int, string>> rows = new();
    private readonly IContentStore store;

    public SteamDlcPanel() => store = GameBuildInfo.serverEnvironment.GetServerType() == ServerType.Live
        ? new PlatformContentStore()
        : new LocalContentStore(this);

    public override bool BlockInput => true;

    /// <summary>Opens the window over the one that leads to it, or closes it.</summary>
    public static void OnSteamDlcButtonClick()
    {
        if (UIController.Window<SteamDlcPanel>() is not { } window)
            return;
        if (window.IsActiveAndEnabled)
            ActivityManager.Back();
        else
            ActivityManager.Show(window, PanelType.Popup, true);
    }

    /// <summary>Asks anew for what the player's account has.</summary>
    public void Refresh()
    {
        bool isLinked = CoreSocialUtils.IsConnected(SocialLinkType.Steam);
        accountLink.Object.SetActive(!isLinked);
        list.Object.SetActive(isLinked);
        if (!isLinked)
            return;
        IReadOnlyDictionary<int, SteamDLCData>? bought = null;
        var task = new SteamFetchDlcTask();
        task.SteamFetchDlcResultEvent.Add((_, args) => bought = args.dlcData);
        list.Retry = Refresh;
        list.Ask(task, () => Fill(bought ?? throw new InvalidDataException("The server did not tell which packs the player has.")));
    }

    public override void OnPanelRefresh() => Refresh();

    protected override void HandleEnabled() => Refresh();

    private int Fill(IReadOnlyDictionary<int, SteamDLCData> bought) =>
        rows.Fill(list.Content, rowTemplate, ContentPacks.Purchases, (row, pack) =>
            row.Init(SharedPlayerUtils.GetInstanceManager()!.Shop.GetPurchase(pack.Value)!, pack.Key,
                bought.GetValueOrDefault(pack.Key), this));

    internal void ShowPage(int id, Purchase pack) => store.ShowPage(id, pack, () =>
    {
        if (!this.IsGone() && IsActiveAndEnabled)
            Refresh();
    });
}
