/*
 * Shows work under way with its remaining time and lists the items that can shorten it. Open and
 * SetStructure lead to Init, which keeps the work, describes it, fills the rows and draws the
 * time. While the window is enabled, UpdateProgress runs each second, redraws the time and leaves
 * the window when the work is done; the rows and the free button also call it after a use. The
 * work has to be set before the window is enabled, or the ticking does not start.
 */
using static Solvane.GameModel.Localization.LanguageContext;

namespace Solvane.Game.CityPanels;

/// <summary>Shortens anything that takes its time, with items or for free when little is left.</summary>
public sealed class SpeedUpPanel : WindowPanel, IStructurePanel, IReusedPanel
{
    [Wired] private Label levelString = null!;
    [Wired] private Label upgradeTypeString = null!;
    [Wired] private Label nameString = null!;
    [Wired] private Image objectForSpeedUpImage = null!;
    [Wired] private Slider currentProgress = null!;
    [Wired] private Label timeRemaining = null!;
    [Wired] private ScrollElementShopBoost panelTemplate = null!;
    [Wired] private UIRect scrollView = null!;
    [Wired] private ScrollView scrollViewArea = null!;
    [Wired] private Button freePanel = null!;

    private readonly RowList<ScrollElementShopBoost, Item> speedUpItems = new();
    /// <summary>
    /// Null until the first Init with some work; a later Init with null leaves the earlier work in
    /// place.
    /// </summary>
    private IBoost? upgradeable;

    public IReadOnlyList<ScrollElementShopBoost> Rows => speedUpItems.Rows;

    public override IReadOnlyList<SceneObject> GetMainHudBGOverlapObjects() => MainHUDPanel.GetCurrencyCounters();

    /// <summary>Opens the window for something that is under way; false when there is nothing to speed up.</summary>
    public static bool Open(IBoost? work, bool animated = true) =>
        work != null && UIController.Show<SpeedUpPanel>(window => window.Init(work), animate: animated);

    public void SetStructure(Structure structure) => Init(structure);

    /// <summary>Shows the window's content for something that is under way.</summary>
    public void Init(IBoost? boostable)
    {
        if (boostable == null)
        {
            LogUtils.LogError("The upgradeable is null");
            return;
        }

        // Set first, because PopulateInfoPanel at the end reads the field and not the parameter.
        upgradeable = boostable;
        Describe(boostable);
        speedUpItems.Fill(scrollView, panelTemplate, GetItemsList(boostable), (row, item) => row.Init(item, this, boostable));
        scrollViewArea.VerticalNormalizedPosition = 1;
        PopulateInfoPanel();
    }

    /// <summary>Goes back as soon as nothing is left to speed up.</summary>
    public void UpdateProgress()
    {
        // A missing timer counts as finished, like one with less than a second left.
        if (upgradeable?.GetTimer() is not { } timer || timer.GetTimeRemaining() < 1)
        {
            // While another panel lies over it, this one waits for its turn.
            if (ActivityManager.IsCurrentPanelActive(this))
                ActivityManager.Back();
            // Returns either way: if another panel was on top, nothing is redrawn and the next
            // tick tries again.
            return;
        }

        PopulateInfoPanel();
    }

    Action IReusedPanel.KeepSubject()
    {
        // Copied to a local, so the returned action brings back this work even after the window
        // has shown another.
        IBoost? shown = upgradeable;
        return () => Init(shown);
    }

    protected override void HandleEnabled()
    {
        // The name is the key by which HandleDisabled cancels the ticking, so both must use the
        // same one.
        if (upgradeable != null)
            this.EachSecond(nameof(UpdateProgress), UpdateProgress, beginsNow: true);
    }

    protected override void HandleDisabled() => Cancel(nameof(UpdateProgress));

    /// <summary>What the shop sells for this work; for a hospital, also what the player owns and the shop does not sell.</summary>
    private static IEnumerable<Item> GetItemsList(IBoost boostable)
    {
        IShop? shop = SharedPlayerUtils.GetInstanceManager()?.Shop;
        IReadOnlyList<Item> general = shop?.GetItemsByCategory(ShopCategoryType.Speedup) ?? [];
        if (boostable is not ProductionQueue queue || !queue.IsHospital())
            return general;
        IReadOnlyList<Item> healing = shop?.GetItemsByCategory(ShopCategoryType.HospitalSpeedUp) ?? [];
        // What the shop sells already is left out by subtype, so it does not appear a second time.
        // The rest goes from short to long: items of 3600, 300 and 900 seconds come as 300, 900,
        // 3600.
        IEnumerable<Item> owned = (Player.GetCurrentPlayer()?.Inventory.GetAllItemsByCategory("category_hospital_speedup") ?? [])
            .Where(item => !healing.Any(one => one.subtype == item.subtype))
            .OrderBy(item => SharedItemUtils.GetSecondsFromSubtype(item.subtype));
        // This is the order of the rows: the shop's healing items, the player's other healing
        // items, then the general speed-ups.
        return [.. healing, .. owned, .. general];
    }

    private void Describe(IBoost boostable)
    {
        switch (boostable)
        {
            case Structure structure:
                // The level told is the one being built: a structure at level 4 is shown as level
                // 5, with the picture for level 5.
                Describe("upgrading_text", TextUtils.Level(structure.Level + 1), GetServerLanguageEntry(structure.GetName()),
                    StructurePictures.Find(structure.subtype, structure.Level + 1));
                break;
            case Research research:
                Describe("researching_text", TextUtils.Level(research.Level + 1),
                    GetServerLanguageEntry(research.GetName()), GetPicture(research));
                break;
            case ProductionQueue queue:
                // Infantry is tested by subtype first, then the hospital; every other queue is
                // said to produce.
                string action = queue.subtype == "infantry" ? "training_text" : queue.IsHospital() ? "healing_text" : "producing_text";
                Sprite? troops = SpriteResourceUtils.GetBundleSprite(EnumUtils.GetTroopSpriteName(queue.GetCurrentUnit()?.subtype));
                Describe(action, QueueTexts.CountAll(queue.units), QueueTexts.ListKinds(queue.units), troops);
                break;
            case Mission mission:
                MissionCategoryType category = MissionCategoryTypeConverter.Get(mission.Category?.subtype);
                string rarity = EnumUtils.GetMissionRaritySpriteName(EnumUtils.GetMissionRarityType(mission.Rarity?.subtype), category);
                Describe(
                    "completing_text",
                    GetText(category == MissionCategoryType.Alliance ? "alliance_mission_text" : "daily_mission_text"),
                    GetServerLanguageEntry(mission.GetName()),
                    SpriteResourceUtils.GetBundleSprite(rarity));
                break;
        }
    }

    private void Describe(string actionKey, string level, string? name, Sprite? picture)
    {
        (upgradeTypeString.Text, levelString.Text) = (GetText(actionKey), level);
        nameString.Text = name ?? "";
        objectForSpeedUpImage.Sprite = picture;
    }

    private void PopulateInfoPanel()
    {
        // Without a timer the time, the slider and the free button stay as they are.
        if (upgradeable?.GetTimer() is not { } timer)
            return;
        long left = timer.GetTimeRemaining();
        timeRemaining.Text = TimeUtils.GetTimeDurationText(left);
        currentProgress.SetSilently(EngineUtils.UpdateProgressSlider(timer.GetDuration(), left));
        freePanel.Object.SetActive(TimerLists.CanFinishNow(timer));
    }

    private void OnFreeButton()
    {
        // The test is repeated here because the button's visibility dates from the last update.
        // When Try returns true, UpdateProgress redraws or goes back at once, without waiting for
        // the next tick.
        if (upgradeable?.GetTimer() is { } timer && TimerLists.CanFinishNow(timer) && this.Try(new InstantFinishTask(upgradeable)))
            UpdateProgress();
    }

    private static Sprite? GetPicture(Research research) =>
        SpriteResourceUtils.GetBundleSprite(SpriteUtils.GetResearchSpriteName(EnumUtils.GetResearchType(research.subtype)));
}
