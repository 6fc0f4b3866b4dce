namespace Solvane.Game.CityPanels;

/// <summary>Celebrates the headquarters' new level and shows what it brings.</summary>
public sealed class HeadquartersUpgradePanel : WindowPanel
{
    private const string MarchCapacity = "march_unit_capacity";
    private const string MarchSlots = "march_maximum";
    private const float Begin = 0.2f;
    private const float SlamSeconds = 0.4f;
    private const float FirstTile = 2.2f;
    private const float BetweenTiles = 0.2f;

    /// <summary>What is far off the screen needs no entrance.</summary>
    private const int AnimatedTiles = 7;

    [Wired] private Label levelText = null!;
    [Wired] private Label eventInfo = null!;
    [Wired] private Image headquartersImage = null!;
    [Wired] private Label capacityIncrease = null!;
    [Wired] private Label capacityTotal = null!;
    [Wired] private Label slotsIncrease = null!;
    [Wired] private Label slotsTotal = null!;
    [Wired] private UIRect scrollview = null!;
    [Wired] private ScrollView scrollViewArea = null!;
    [Wired] private HeadquartersUpgradeAllowanceComponent scrollingComponent = null!;
    [Wired] private Image leftArrow = null!;
    [Wired] private Image rightArrow = null!;
    [Wired] private CanvasGroup continueButton = null!;

    /// <summary>Falls into place one after the other.</summary>
    [Wired] private List<CanvasGroup> slams = [];

    /// <summary>When each of them does.</summary>
    [Wired] private List<float> slamTimes = [];

    private readonly RowList<HeadquartersUpgradeAllowanceComponent, LevelGain> scrollingElements = new();
    private Sequence? openSequence;
    private int? celebrated;

    public override bool DarkBlur => true;

    public IReadOnlyList<HeadquartersUpgradeAllowanceComponent> Tiles => scrollingElements.Rows;

    /// <summary>Opens now or when the player has closed all other windows. A scripted tutorial is not interrupted.</summary>
    /// <param name="level">
    /// What the player has just seen it reach, which comes before all else that waits. It may have grown further by then.
    /// Null for its level of then.
    /// </param>
    public void Show(int? level = null)
    {
        if (UIController.IsTutorialInProgress())
            return;
        if (level == null)
            ActivityQueue.ShowActivityQueued(Open);
        else
            ActivityQueue.ShowActivityNext(Open);

        bool Open()
        {
            // What is done at once can still be refused.
            if (Player.GetCurrentHome().GetStructureByBuildingType(StructureType.Headquarters)?.Level < level)
                return false;
            celebrated = level;
            ActivityManager.NewActivity(this, false);
            return true;
        }
    }

    protected override void HandleEnabled()
    {
        if (Player.GetCurrentHome().GetStructureByBuildingType(StructureType.Headquarters) is not { } headquarters)
            return;
        Fill(headquarters, celebrated ?? headquarters.Level);
        Play();
        StartRoutine(SnapScrollView());
    }

    protected override void HandleDisabled()
    {
        openSequence?.Kill();
        scrollingElements.Clear();
    }

    private static void ShowStat(string subtype, StructureLevel? level, StructureLevel? previous, Label increase, Label total)
    {
        long gain = (long)((level?.GetStat(subtype)?.Value ?? 0) - (previous?.GetStat(subtype)?.Value ?? 0));
        increase.Text = TextUtils.Gain(gain);
        total.Text = SharedCostUtils.LargeValueFormat((long)(Player.GetCurrentPlayer()?.GetStatValue(subtype) ?? 0));
    }

    private void Fill(Structure headquarters, int reached)
    {
        StructureLevel? level = headquarters.GetLevelAt(reached);
        StructureLevel? previous = headquarters.GetLevelAt(reached - 1);
        levelText.Text = TextUtils.Level(reached);
        eventInfo.Text = LanguageContext.GetText("headquarters_upgrade_event_info", reached);
        headquartersImage.Sprite = StructurePictures.Find(headquarters);
        ShowStat(MarchCapacity, level, previous, capacityIncrease, capacityTotal);
        ShowStat(MarchSlots, level, previous, slotsIncrease, slotsTotal);
        scrollingElements.Fill(
            scrollview, scrollingComponent, level == null ? [] : LevelGains.OfHeadquarters(level, previous),
            (tile, gain) => tile.Init(gain));
    }

    /// <summary>
    /// Begins with the first tile, and hints at those that are out of sight. The tiles have to have their places by then.
    /// </summary>
    private IEnumerator<Wait> SnapScrollView()
    {
        yield return Wait.EndOfFrame;
        scrollViewArea.HorizontalNormalizedPosition = 0;
        bool hasMore = scrollview.Rect.Width > scrollViewArea.UIRect!.Rect.Width;
        leftArrow.Object.SetActive(hasMore);
        rightArrow.Object.SetActive(hasMore);
    }

    private void Play()
    {
        openSequence?.Kill();
        openSequence = new Sequence().BindTo(Object);
        openSequence.CallAt(Begin, () => SoundManager.instance?.PlayHQUpgradedSFX());
        foreach (var (group, time) in slams.Zip(slamTimes))
            openSequence.Slam(group, Begin + time);
        for (int i = 0; i < Math.Min(AnimatedTiles, Tiles.Count); i++)
            Tiles[i].PopIn(openSequence, Begin + FirstTile + (BetweenTiles * i));
        continueButton.Alpha = 0;
        openSequence.Insert(Begin + FirstTile, continueButton.AlphaTo(1, SlamSeconds).Eased(Ease.OutCirc));
    }

    private void OnContinueButtonClick() => ActivityManager.Back();
}
