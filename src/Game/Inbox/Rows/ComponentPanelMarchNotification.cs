namespace Solvane.Game.Inbox;

/// <summary>A line about a march: from where to where, who marched and what it brought. Troops and rewards unfold with a tap.</summary>
[LanguageKeys]
public sealed class ComponentPanelMarchNotification : NotificationRow, IFoldingRow
{
    private const string RewardsTitle = "notification_march_rewards";
    private const string HeroTitle = "hero_title";

    [Wired] private UIRect expandIndicator = null!;
    [Wired] private UIRect additionalInfoPanel = null!;
    [Wired] private Label additionalInfoText = null!;
    [Wired] private UIRect sections = null!;
    [Wired] private UIRect marchUnitsSection = null!;
    [Wired] private Label marchUnitsHeader = null!;
    [Wired] private UIRect marchUnitsContainer = null!;
    [Wired] private UIRect marchRewardsSection = null!;
    [Wired] private Label marchRewardsHeader = null!;
    [Wired] private UIRect marchRewardsContainer = null!;
    [Wired] private RewardItemPanel rewardTemplate = null!;

    /// <summary>With the reason or result, where the line has one.</summary>
    public override (string Title, string Info) Words =>
        additionalInfoPanel.Object.ActiveSelf ? (base.Words.Title, $"{base.Words.Info}\n{additionalInfoText.Text}") : base.Words;

    public long Owner => Entry.Id;

    public bool IsUnfolded
    {
        get => marchUnitsContainer.Object.ActiveSelf;
        set => SetExpanded(value);
    }

    /// <param name="text">What has happened.</param>
    /// <param name="march">The march.</param>
    /// <param name="isHomeward">The march is told of from its end: it starts where it had gone.</param>
    public void Init(string text, MarchNotification march, bool isHomeward = false)
    {
        var (start, end) = (TextUtils.MarchTile(march.startX, march.startY), TextUtils.MarchTile(march.destinationX, march.destinationY));
        Icon.Sprite = ResourceManager.GetMarchResources().GetIconForMarch(march.intent, march.locationSubtype);
        string way = start == end ? start : isHomeward ? $"{end} › {start}" : $"{start} › {end}";
        SetTexts(text, $"{MarchResources.GetOperationText(march.intent)}  {way}");
    }

    public void SetAdditionalInfo(string? text)
    {
        additionalInfoPanel.Object.SetActive(!string.IsNullOrEmpty(text));
        additionalInfoText.Text = text ?? "";
    }

    /// <summary>A hero who was out alone.</summary>
    public void ShowHero(MarchHero? hero, string title)
    {
        ShowTroops(hero, []);
        marchUnitsHeader.Text = title;
    }

    public void ShowTroops(MarchHero? hero, IReadOnlyCollection<Unit> units)
    {
        long count = units.Sum(one => one.Quantity) + (hero == null ? 0 : 1);
        if (hero != null)
            AddCell(marchUnitsContainer, EnumUtils.GetHeroThumbnailAvatarSpriteName((HeroAvatarType)hero.icon),
                LanguageContext.GetText(HeroTitle));
        foreach (Unit unit in units)
            AddCell(marchUnitsContainer, EnumUtils.GetTroopSpriteName(unit.subtype), TextUtils.DisplayShortenedValue(unit.Quantity));
        marchUnitsHeader.Text = InboxTexts.Counted(LanguageContext.GetText(TextUtils.unitsListTitle),
            TextUtils.DisplayShortenedValue(count));
        Show(marchUnitsSection, count);
    }

    /// <param name="lines">What the march has brought.</param>
    /// <param name="title">In place of the usual one, which counts them.</param>
    /// <param name="count">How much of it counts, where that is told.</param>
    public void ShowRewards(IReadOnlyCollection<RewardLine> lines, string? title = null, long? count = null)
    {
        foreach (RewardLine line in lines)
            AddCell(marchRewardsContainer, line.SpriteName, line.ShortQuantity, line.Details);
        marchRewardsHeader.Text = title
            ?? InboxTexts.Counted(LanguageContext.GetText(RewardsTitle), TextUtils.DisplayShortenedValue(count ?? lines.Count));
        Show(marchRewardsSection, lines.Count);
    }

    public void SetExpanded(bool isExpanded) =>
        EngineUIUtils.Unfold(isExpanded, expandIndicator, marchUnitsContainer, marchRewardsContainer);

    private void ToggleExpand() => SetExpanded(!IsUnfolded);

    private void Show(UIRect section, long count)
    {
        section.Object.SetActive(count > 0);
        bool hasAny = marchUnitsSection.Object.ActiveSelf || marchRewardsSection.Object.ActiveSelf;
        sections.Object.SetActive(hasAny);
        expandIndicator.Object.SetActive(hasAny);
    }

    private void AddCell(UIRect container, string sprite, string text, Action? details = null) =>
        EngineUtils.InstantiateFromTemplate(rewardTemplate, container).Init(sprite, text, details);
}
