/*
 * Runs the opening of chests from the request to the list of rewards. Open builds the task, and
 * Init hooks up the answer, sends the task and shows the window. The answer, kept in found, and
 * the end of the wait, when Reveal is no longer scheduled, must then come together: whichever is
 * last starts the burst, and ShowRewards follows. An answer whose task is no longer pending
 * becomes a toast. Tremble, Reveal and ShowRewards share motion.
 */
namespace Solvane.Game.Items;

/// <summary>
/// Opens chests: they tremble until the server has drawn, burst, and show what was in them. A touch skips the wait. Whoever
/// leaves before is told by a toast.
/// </summary>
[LanguageKeys]
public sealed class LootBoxRewardPanel : WindowPanel
{
    private const string OpenHeader = "loot_box_open_header";
    private const string YouFound = "loot_box_you_found";
    private const ItemType PlainCrate = ItemType.Bundle_ArmoryCrate;

    /// <summary>So long the chest keeps its secret, however quick the server is.</summary>
    private const float Suspense = 1.4f;
    private const float ShakeSeconds = 0.35f;
    private const float BurstSeconds = 0.5f;
    private const float RowDelay = 0.12f;
    private const float RowSeconds = 0.25f;

    [Wired] private Label headerLabel = null!;
    [Wired] private UIRect crate = null!;
    [Wired] private Image lootBoxRaysImage = null!;
    [Wired] private Image lootBoxBottomImage = null!;
    [Wired] private Image lootBoxLidImage = null!;
    [Wired] private UIRect skipNote = null!;
    [Wired] private UIRect itemPanel = null!;
    [Wired] private ScrollView scrollingPanel = null!;
    [Wired] private UIRect rewardList = null!;
    [Wired] private BundleContentsComponent rewardItemTemplate = null!;
    [Wired] private Button collectButton = null!;

    private readonly RowList<BundleContentsComponent, RewardLine> spawnedRewardTemplates = new();
    private Vector2 lidPlace;
    private string chestName = "";
    private RewardLines? found;
    private UsePlayerItemTask? pending;
    private Sequence? motion;

    /// <summary>Opens so many chests; false when they cannot be opened now.</summary>
    public static bool Open(Item item, int count, ActionLocation location)
    {
        var task = new UsePlayerItemTaskSLV(item, ActionType.OpenChest, location, count);
        return task.Validate() && UIController.Window<LootBoxRewardPanel>() is { } window && window.Init(task, item, count);
    }

    /// <summary>Sends the task and shows the closed chest; false when the task was refused.</summary>
    public bool Init(UsePlayerItemTask itemTask, Item item, int itemUsedQuantity)
    {
        // Set before the task is sent, because the handlers below act for this window only while
        // pending is that very task.
        pending = itemTask;
        found = null;
        string count = itemUsedQuantity + "x";
        string name = chestName = LanguageContext.GetServerLanguageEntry(item.Name) ?? "";
        headerLabel.Text = LanguageContext.GetText(OpenHeader, count, name);
        // A subtype that names no known item type, or one without crate art, falls back to the
        // plain crate.
        ItemType type = EnumUtils.Items.TryGet(item.subtype, out ItemType known) && SpriteUtils.HasLootCrate(known) ? known : PlainCrate;
        SpriteResourceUtils.SetBundleSprite(SpriteUtils.GetLootCrateBoxSpriteName(type), lootBoxBottomImage);
        SpriteResourceUtils.SetBundleSprite(SpriteUtils.GetLootCrateLidSpriteName(type), lootBoxLidImage);
        // The handlers capture their own task, and this one the chest's name too, so a late answer
        // is told under the right name even after the window has been given other chests.
        itemTask.RequestReceivedEvent.Add((_, _) => ItemSuccess(itemTask, name));
        itemTask.RequestFailedEvent.Add((_, _) => GiveUp(itemTask));
        if (!this.Try(itemTask, explain: () => true))
        {
            pending = null;
            return false;
        }

        ActivityManager.Show(this, false);
        return true;
    }

    public override void OnPanelActivityRemove()
    {
        base.OnPanelActivityRemove();
        // Rewards drawn but not yet shown go to a toast here. Those not yet drawn get theirs from
        // ItemSuccess, which no longer finds its task in pending.
        if (found != null && !itemPanel.Object.ActiveSelf)
            BundleOpenedToastPanel.Tell(chestName, found);
        (pending, found) = (null, null);
    }

    /// <summary>
    /// Remembered before a burst moves the lid, so that ShowClosed can put it back.
    /// </summary>
    protected override void HandleCreated() => lidPlace = lootBoxLidImage.UIRect!.AnchoredPosition;

    protected override void HandleEnabled()
    {
        // Read before ShowClosed, which hides the item panel and would make this false. Rewards
        // that were already shown are listed again without a burst, as HandleDisabled has cleared
        // the rows; otherwise the wait begins anew.
        bool wasOpen = found != null && itemPanel.Object.ActiveSelf;
        ShowClosed();
        if (wasOpen)
            ShowRewards(isAnimated: false);
        else
            Schedule(nameof(Reveal), Suspense, Reveal);
    }

    protected override void HandleDisabled()
    {
        Cancel(nameof(Reveal));
        motion?.Kill();
        spawnedRewardTemplates.Clear();
    }

    private void ShowClosed()
    {
        crate.Object.SetActive(true);
        crate.LocalScale = new Vector3(1);
        lootBoxLidImage.UIRect!.AnchoredPosition = lidPlace;
        lootBoxLidImage.Colour = lootBoxLidImage.Colour.WithAlpha(1);
        lootBoxRaysImage.Transform.LocalScale = new Vector3(0.6f);
        lootBoxRaysImage.Colour = lootBoxRaysImage.Colour.WithAlpha(0.35f);
        skipNote.Object.SetActive(true);
        itemPanel.Object.SetActive(false);
        collectButton.Object.SetActive(false);
        Tremble();
    }

    /// <summary>
    /// Starts itself again on completion: 0.35 seconds of shaking and 0.35 of rest make a round of
    /// 0.7, so a full wait of 1.4 holds two.
    /// </summary>
    private void Tremble()
    {
        motion?.Kill();
        motion = new Sequence()
            .Append(crate.PunchScale(new Vector3(0.08f), ShakeSeconds))
            .Interval(ShakeSeconds)
            .BindTo(Object)
            .OnComplete(Tremble);
    }

    private void ItemSuccess(UsePlayerItemTask task, string chest)
    {
        // Kept before pending is checked, so that rewards that end in a toast are kept as well;
        // only ShowRewards calls See.
        RewardLines drawn = UnseenPrize.Keep(task.Rewards);
        if (pending != task)
        {
            BundleOpenedToastPanel.Tell(chest, drawn);
            return;
        }

        (pending, found) = (null, drawn);
        // An answer after 0.5 seconds finds Reveal still scheduled and leaves the opening to it;
        // one after 3 seconds, or after a skip, opens the chest itself. If the window is disabled,
        // HandleEnabled schedules Reveal later.
        if (IsActiveAndEnabled && !IsScheduled(nameof(Reveal)))
            Reveal();
    }

    private void GiveUp(UsePlayerItemTask task)
    {
        if (pending != task || IsDestroyed)
            return;
        pending = null;
        CloseAlone();
    }

    /// <summary>Opens the chest, if the server has answered by now; otherwise its answer does.</summary>
    private void Reveal()
    {
        // When the wait ends before the answer there is nothing to show yet, and ItemSuccess calls
        // this once the rewards are there.
        if (found == null || itemPanel.Object.ActiveSelf)
            return;
        SoundManager.instance?.PlayItemLootboxSFX();
        skipNote.Object.SetActive(true);
        motion?.Kill();
        motion = new Sequence()
            .Append(lootBoxLidImage.UIRect!.AnchoredTo(lidPlace + new Vector2(260, 180), BurstSeconds).Eased(Ease.OutCubic))
            .Join(lootBoxLidImage.AlphaTo(0, BurstSeconds))
            .Join(crate.ScaleTo(1.15f, BurstSeconds).Eased(Ease.OutCirc))
            .Join(lootBoxRaysImage.Transform.ScaleTo(1.6f, BurstSeconds).Eased(Ease.OutCubic))
            .Join(lootBoxRaysImage.AlphaTo(1, BurstSeconds))
            .BindTo(Object)
            .OnComplete(() => ShowRewards(isAnimated: true));
    }

    private void ShowRewards(bool isAnimated)
    {
        UnseenPrize.See(found!);
        headerLabel.Text = LanguageContext.GetText(YouFound);
        lootBoxRaysImage.Colour = lootBoxRaysImage.Colour.WithAlpha(0.35f);
        crate.Object.SetActive(false);
        skipNote.Object.SetActive(false);
        itemPanel.Object.SetActive(true);
        collectButton.Object.SetActive(true);
        spawnedRewardTemplates.Fill(
            rewardList, rewardItemTemplate, found!, (row, line) =>
                row.Init(line.Name, line.Quantity > 0 ? "x " + SharedCostUtils.LargeValueFormat(line.Quantity) : "", line.SpriteName));
        scrollingPanel.VerticalNormalizedPosition = 1;
        if (!isAnimated)
            return;
        motion = new Sequence().BindTo(Object);
        // Rows start 0.12 seconds apart and take 0.25 each, so they overlap: the third begins at
        // 0.24 and is done at 0.49.
        for (int index = 0; index < spawnedRewardTemplates.Rows.Count; index++)
        {
            BundleContentsComponent row = spawnedRewardTemplates.Rows[index];
            if (row.Object.Get<CanvasGroup>() is not { } group)
                continue;
            group.Alpha = 0;
            row.Transform.LocalScale = new Vector3(0.7f);
            motion.Insert(index * RowDelay, group.AlphaTo(1, RowSeconds))
                .Insert(index * RowDelay, row.Transform.ScaleTo(1, RowSeconds).Eased(Ease.OutCirc));
        }
    }

    /// <summary>A touch anywhere: shows at once what has been drawn.</summary>
    private void OnSkip()
    {
        // Before the answer a touch only ends the wait: with Reveal cancelled, ItemSuccess opens
        // the chest as soon as the rewards arrive.
        if (found == null)
        {
            Cancel(nameof(Reveal));
            return;
        }

        if (itemPanel.Object.ActiveSelf)
            return;
        // One that bursts already has been heard.
        if (IsScheduled(nameof(Reveal)))
            SoundManager.instance?.PlayItemLootboxSFX();
        // Cancelled only after the check above, which reads the schedule. The motion is killed so
        // that neither trembling nor burst goes on behind the rewards.
        Cancel(nameof(Reveal));
        motion?.Kill();
        ShowRewards(isAnimated: false);
    }

    private void OnCollectRewardsButton() => ActivityManager.Back();
}
