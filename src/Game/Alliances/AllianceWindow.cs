namespace Solvane.Game.Alliances;

/// <summary>An alliance and its members, be it the player's own or one that they look at.</summary>
[LanguageKeys]
public abstract class AllianceWindow : WindowPanel, IReusedPanel
{
    private const string Retrieving = "retrieving_text";
    private const string Disbanded = "alliance_disbanded";
    private const string Sectors = "sectors_text";
    private const string Pacts = "pacts_count";
    private const string PactsWindow = nameof(AllianceNapPanel);

    [Wired] private Label allianceName = null!;
    [Wired] private Label alliancePower = null!;
    [Wired] private Label allianceNumMembers = null!;
    [Wired] private Label allianceMembershipType = null!;
    [Wired] private Image allianceMembershipTypeIcon = null!;
    [Wired] private SceneObject allianceFacts = null!;
    [Wired] private Label allianceDescription = null!;
    [Wired] private Label allianceSectors = null!;
    [Wired] private Label allianceNumPacts = null!;
    [Wired] private Image allianceImage = null!;
    [Wired] private SceneObject allianceImageSpinner = null!;
    [Wired] private Button napButton = null!;
    [Wired] private AllianceMothershipButton mothershipButton = null!;
    [Wired] private FetchedList memberList = null!;
    [Wired] private AllianceMemberRow allianceMemberScrollTemplate = null!;

    /// <summary>How long the list of members counts as new.</summary>
    [Wired] private int updateRateMinutes = 1;

    private readonly RowList<AllianceMemberRow, Player> rows = new() { Shades = (TextUtils.allianceEvenColor, TextUtils.allianceOddColor) };
    private AllianceContainer? container;
    private (AllianceContainer? Container, long Time) lastFetch;

    protected AllianceWindow()
    {
        this.Listen(hub => hub.AllianceEvent, (_, args) => OnAllianceEvent(args));
        this.Listen(hub => hub.TitleEvent, (_, args) =>
        {
            if (args is TitleChatEventArgs { targetPlayerUid: var changed } && rows.Items.Any(member => member.UniqueId == changed))
                RefreshMembers();
        });
    }

    public override bool BlockInput => true;

    /// <summary>Null until it is known.</summary>
    protected Alliance? Alliance { get; private set; }

    /// <summary>Below 1 while none is set.</summary>
    protected long AllianceUid { get; private set; }

    /// <summary>Name and tag as this window writes them.</summary>
    protected abstract string NameFormat { get; }

    private bool AreMembersOutdated =>
        lastFetch.Container != container || TimerManager.GetServerTimeSeconds() - lastFetch.Time > updateRateMinutes * 60;

    /// <summary>Says which alliance is meant; then show the window.</summary>
    public void SetAlliance(long allianceUid)
    {
        (AllianceUid, Alliance) = (allianceUid, null);
        // The window is open already when the player goes from one alliance to the next.
        if (IsActiveAndEnabled)
            Load();
    }

    Action IReusedPanel.KeepSubject()
    {
        long shown = AllianceUid;
        return () => SetAlliance(shown);
    }

    protected override void HandleEnabled()
    {
        Load();
        Repeat(nameof(RefreshAll), updateRateMinutes * 60, updateRateMinutes * 60, RefreshAll);
    }

    protected override void HandleDisabled()
    {
        Cancel(nameof(RefreshAll));
        Forget();
    }

    /// <summary>Something has happened in an alliance.</summary>
    protected virtual void OnAllianceEvent(AllianceEventArgs args)
    {
        if (args.Alliance is { } changed && changed.GetUniqueId() == AllianceUid && Alliance != null)
            ShowDetails(changed);
    }

    /// <summary>Writes the list of members anew from what is known of them.</summary>
    protected void RewriteMembers()
    {
        if (container?.Members.Value is { } members)
            ShowMembers(members);
    }

    protected void RemoveMember(long playerUid)
    {
        if (rows.Items.FirstOrDefault(player => player.UniqueId == playerUid) is { } gone)
            rows.Remove(gone);
        ShowStrength();
    }

    /// <summary>A member has another rank or name. Who rises in rank rises in the list.</summary>
    protected void RewriteMember(Player changed)
    {
        if (container?.Members.Value?.Find(one => one.UniqueId == changed.UniqueId) is { } listed)
            (listed.AllianceRank, listed.Name) = (changed.AllianceRank, changed.Name);
        RewriteMembers();
    }

    /// <summary>Calls with the leader, now or when the members are known.</summary>
    protected void FindLeader(Action<Player> found)
    {
        if (container == null)
            return;
        this.Await(container.Members, members =>
        {
            if (members?.Find(player => player.AllianceRank?.subtype == AllianceRank.GetLeaderRankSubtype()) is { } leader)
                found(leader);
        });
    }

    /// <summary>Shows everything but the members. Runs again whenever something of it has changed.</summary>
    protected virtual void ShowDetails(Alliance shown)
    {
        Alliance = shown;
        allianceName.Text = Label.Escape(StringUtils.SafeFormat(NameFormat, shown.Name, shown.Tag));
        SpriteResourceUtils.SetAllianceEmblemSprite(shown.Icon, allianceImage);
        ShowEmblem(true);
        (allianceMembershipType.Text, string icon) = MembershipLook.Of(shown.Status);
        SpriteResourceUtils.SetBundleSprite(icon, allianceMembershipTypeIcon);
        allianceSectors.Text = $"{SharedCostUtils.LargeValueFormat(shown.Territory)} {CountedNoun.After(shown.Territory, Sectors)}";
        allianceNumPacts.Text = LanguageContext.GetText(Pacts, shown.napAlliances.Count);
        allianceDescription.Text = string.IsNullOrEmpty(shown.Description) ? "..." : Label.Escape(shown.Description);
        ShowStrength();
    }

    /// <summary>Shows that the alliance is being asked for.</summary>
    protected virtual void ShowUnknown()
    {
        allianceName.Text = allianceMembershipType.Text = LanguageContext.GetText(Retrieving);
        foreach (Label label in (Label[])[alliancePower, allianceNumMembers, allianceSectors, allianceNumPacts, allianceDescription])
            label.Text = "";
        ShowEmblem(false);
        ShowFacts(true);
        napButton.Object.SetActive(true);
    }

    /// <summary>Asks how the alliance is by now. Without an answer, what is remembered has to do.</summary>
    protected void LookAgain()
    {
        var latest = new Fetched<Alliance>(() => new AllianceLookupTask(AllianceUid));
        this.Await(latest, found => Remember(found, latest.IsGone));
    }

    /// <summary>Opens the window of that name for the alliance.</summary>
    protected void OpenFor(string window, PanelType type)
    {
        if (Alliance == null || UIController.Window(window) is not { } panel)
            return;
        (panel as IAlliancePanel)?.Init(Alliance);
        ActivityManager.Show(panel, type, true);
    }

    private void ShowEmblem(bool isKnown)
    {
        allianceImage.Object.SetActive(isKnown);
        allianceImageSpinner.SetActive(!isKnown);
    }

    private void ShowFacts(bool isThere)
    {
        allianceFacts.SetActive(isThere);
        allianceMembershipTypeIcon.Object.SetActive(isThere);
    }

    private void Load()
    {
        Forget();
        ShowUnknown();
        memberList.ShowWaiting();
        if (AllianceUid < 1)
        {
            LogUtils.LogError("Alliance UID has not been set!");
            return;
        }

        mothershipButton.Init(AllianceUid);
        container = SharedAllianceUtils.GetAllianceContainer(AllianceUid);
        container?.AllianceRetrieved.Add(OnAllianceRetrieved);
        container?.MembersRetrieved.Add(OnMembersRetrieved);
        container?.Members.Failed.Add(OnMembersFailed);
        memberList.Retry = Load;
        if (container == null)
            return;
        bool isRemembered = container.HasAllianceCached();
        this.Await(container.Alliance, OnAllianceAnswered);
        // The alliance may have won ground since.
        if (isRemembered && IsOpening)
            LookAgain();
    }

    private void Forget()
    {
        container?.AllianceRetrieved.Remove(OnAllianceRetrieved);
        container?.MembersRetrieved.Remove(OnMembersRetrieved);
        container?.Members.Failed.Remove(OnMembersFailed);
        (container, Alliance) = (null, null);
        rows.Clear();
    }

    private void OnAllianceAnswered(Alliance? found)
    {
        if (found == null)
        {
            ShowAbsent(container?.Alliance.IsGone == true);
            return;
        }

        ShowDetails(found);
        RewriteMembers();
        if (rows.Rows.Count == 0 || AreMembersOutdated)
            RefreshMembers();
    }

    /// <summary>Old invitations, rankings and the like lead to alliances that may be no more.</summary>
    private void ShowAbsent(bool isGone)
    {
        allianceName.Text = allianceMembershipType.Text = "";
        allianceImageSpinner.SetActive(false);
        ShowFacts(false);
        if (isGone)
            memberList.Retry = null;
        memberList.ShowRefused(isGone ? LanguageContext.GetText(Disbanded) : null);
    }

    private void Remember(Alliance? found, bool isGone)
    {
        if (found != null)
        {
            container?.SetAlliance(found);
        }
        else if (isGone && Player.GetCurrentPlayer()?.GetAllianceUid() != AllianceUid)
        {
            container?.Alliance.Forget();
            Forget();
            ShowUnknown();
            ShowAbsent(isGone: true);
        }
    }

    /// <summary>The alliance was asked for again.</summary>
    private void OnAllianceRetrieved(object? sender, Alliance found)
    {
        if (Alliance != null)
            ShowDetails(found);
    }

    /// <summary>The alliance wins and loses ground, of which the server tells nobody.</summary>
    private void RefreshAll()
    {
        if (Alliance != null)
            LookAgain();
        RefreshMembers();
    }

    private void RefreshMembers() => container?.ForceMemberRefresh();

    private void OnMembersRetrieved(object? sender, List<Player> members)
    {
        lastFetch = (container, TimerManager.GetServerTimeSeconds());
        if (Alliance is not { } shown)
            return;
        // They come again each minute, and what the alliance says of itself tells its age, too.
        ShowDetails(shown);
        ShowMembers(members);
    }

    private void OnMembersFailed(object? sender, EventArgs? args)
    {
        if (rows.Rows.Count == 0)
            memberList.ShowRefused();
        else
            // It may be no more.
            LookAgain();
    }

    private void ShowMembers(List<Player> members)
    {
        members.Sort(SharedAllianceUtils.SortPlayerByRankAndPower);
        ShowStrength();
        memberList.Show(rows.Fill(memberList.Content, allianceMemberScrollTemplate, members, (row, member) => row.SetPlayer(member)));
    }

    private void ShowStrength()
    {
        if (container?.Members.Value is not { } members)
            return;
        // Alliances that have come far with their caches have room for more members.
        int maximum = Math.Max((int)(MoldManager.Get()?.GetMold<StatMold>(Alliance.MaximumMembers)?.value ?? 0),
            Alliance?.NetworkMaxMemberCount ?? 0);
        alliancePower.Text = SharedCostUtils.LargeValueFormat(SharedAllianceUtils.GetPower(members));
        allianceNumMembers.Text = $"{members.Count}/{maximum}";
    }

    private void OnNapAllianceButtonClick() => OpenFor(PactsWindow, PanelType.Window);
}
