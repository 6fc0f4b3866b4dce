namespace Solvane.Game.Realms;

/// <summary>
/// Where the ruler of the realm gives somebody a title. For the title that is chosen there is one thing to do: to grant it, to take it from
/// whoever has it, or to wait until that is possible.
/// </summary>
public sealed class WonderTitleApplicationPanel : WindowPanel, IPlayerPanel
{
    [Wired] private TabSet tabs = null!;
    [Wired] private ToggleGroup choices = null!;
    [Wired] private FetchedList titleList = null!;
    [Wired] private ScrollElementTitleBuff scrollingElement = null!;
    [Wired] private SceneObject titleDetails = null!;
    [Wired] private Image medalIcon = null!;
    [Wired] private Image medalGlow = null!;
    [Wired] private Label titleName = null!;
    [Wired] private Label statsLabel = null!;
    [Wired] private WonderTitleCooldownPanel cooldownPanel = null!;
    [Wired] private WonderTitleRemovePanel removePanel = null!;
    [Wired] private WonderTitleAssignPanel assignPanel = null!;

    private readonly RowList<ScrollElementTitleBuff, Title> rows = new();
    private Player targetPlayer = null!;

    public WonderTitleApplicationPanel()
    {
        this.CloseWithoutAlliance();
        // A player who has lost the capital grants nothing any more.
        this.ListenAlways(hub => hub.TitleEvent, (_, args) =>
        {
            if (args.eventType == TitleEventType.Revoked)
                ActivityManager.Remove(GetType(), includeContentPanels: false);
        });
        // Several members of the alliance may grant titles.
        this.Follow(() => CorePlayerEvents.Get()?.TitleEvent, AskForHolders, args => args is TitleChatEventArgs);
    }

    /// <summary>The numbers of the tabs.</summary>
    public enum PanelState
    {
        Buffs = 0,
        Debuffs = 1,
    }

    public override bool BlockInput => true;

    void IPlayerPanel.SetPlayer(Player player) => Init(player);

    public void Init(Player player)
    {
        targetPlayer = player;
        rows.Clear();
        titleDetails.SetActive(false);
        tabs.Select((int)PanelState.Buffs);
        // Titles are granted in the name of the capital, which may have been taken since anybody looked at it.
        SecurableController.Get()?.RequestSecurables();
        titleList.Retry = () => Init(player);
        titleList.ShowWaiting();
        AskForHolders();
    }

    /// <summary>Shows the titles that help, or those that harm, each list with its own choice.</summary>
    public void ToggleTab(PanelState state)
    {
        List<ScrollElementTitleBuff> shown = [.. rows.Rows.Where(row => row.IsBuff == (state == PanelState.Buffs))];
        // First the others go: of the rows that are there only one can be chosen.
        foreach (ScrollElementTitleBuff row in rows.Rows.Except(shown))
            row.Object.SetActive(false);
        shown.ForEach(static row => row.Object.SetActive(true));
        if (shown.Count > 0)
            (shown.Find(row => row.IsChosen) ?? shown[0]).Choose();
    }

    /// <summary>Shows a title, and what can be done with it now.</summary>
    /// <param name="holder">Who has it; null for nobody.</param>
    /// <param name="title">The title that was chosen.</param>
    public void UpdateTitleInfo(Player? holder, Title title)
    {
        titleDetails.SetActive(true);
        (string sprite, Colour colour) = TitleUtils.GetLook(title);
        titleName.Text = TitleUtils.GetName(title);
        titleName.Colour = colour;
        statsLabel.Text = string.Join('\n', TitleUtils.GetEffects(title));
        SpriteResourceUtils.SetTitleSprite(sprite, medalIcon);
        medalGlow.Colour = TitleUtils.IsBuff(title) ? TextUtils.titleBuffMedalGlow : TextUtils.titleDebuffMedalGlow;

        bool isTargets = holder == null || holder.UniqueId == targetPlayer.UniqueId;
        Title? old = (holder ?? targetPlayer).Title;
        bool isLocked = SharedTitleUtils.IsLocked(old);
        foreach (ScrollElementTitleBuff row in rows.Rows)
            row.ShowLock();
        cooldownPanel.Object.SetActive(isLocked);
        assignPanel.Object.SetActive(!isLocked && holder == null);
        removePanel.Object.SetActive(!isLocked && holder != null);
        medalGlow.Object.SetActive(!isLocked && holder == null);
        if (isLocked)
            cooldownPanel.Init(old!, isTargets, () => UpdateTitleInfo(holder, title));
        else if (holder == null)
            assignPanel.Init(targetPlayer, title.subtype);
        else
            removePanel.Init(holder, isTargets);
    }

    private void AskForHolders() =>
        titleList.Ask(new RealmRetrieveTitlesTask(targetPlayer.GetRealmUid()), reply => Fill(reply.players ?? []));

    private int Fill(List<Player> titled)
    {
        string? chosen = rows.Rows.FirstOrDefault(row => row.IsChosen && row.Object.ActiveSelf)?.Subtype;
        // The list is newer than what the player's card knows.
        targetPlayer.Title = titled.Find(player => player.UniqueId == targetPlayer.UniqueId)?.Title;
        int count = rows.Fill(titleList.Content, scrollingElement, WonderPlayerTitlesPanel.FindGrantable(), (row, title) =>
            row.Init(this, choices, targetPlayer.UniqueId, titled.Find(player => player.Title?.subtype == title.subtype), title));
        rows.Rows.FirstOrDefault(row => row.Subtype == chosen)?.Choose();
        ToggleTab((PanelState)tabs.SelectedIndex);
        return count;
    }

    private void OnTab(int tab) => ToggleTab((PanelState)tab);
}
