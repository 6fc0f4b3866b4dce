/*
 * Shows one piece of gear, either a pattern to craft or a piece that the player has, and offers
 * the actions for it. SetGear chooses the subject; Refresh then derives texts, costs and buttons
 * from Gear, isCrafting and isWorn. Changes to hero, items or requirements and equip events run
 * Refresh too, which first exchanges Gear for the copy that is now held or worn. Clicks send tasks
 * through Ask, whose answer may change Gear before the next Refresh; taking apart opens a window
 * of its own.
 */
using static Solvane.GameModel.Localization.LanguageContext;

namespace Solvane.Game.Heroes;

/// <summary>A piece of gear in detail: what it gives, what it takes to craft or improve it, and all that can be done with it.</summary>
[LanguageKeys]
public sealed class ViewGearPanel : WindowPanel, IReusedPanel
{
    private const string CraftItemWarningTitle = "craft_item_warning_title";
    private const string CraftItemWarningMessage = "craft_item_warning_message";
    private const string CraftTitle = "gear_craft_title";
    private const string Max = "max";

    [Wired] private Label panelTitle = null!;
    [Wired] private GearIcon gearIcon = null!;
    [Wired] private Label gearName = null!;
    [Wired] private Label gearRarity = null!;
    [Wired] private Label gearCurrentLv = null!;
    [Wired] private SceneObject levelArrow = null!;
    [Wired] private Label gearNextLv = null!;
    [Wired] private SceneObject equippedGearHolder = null!;
    [Wired] private SceneObject heroAwayHolder = null!;
    [Wired] private SceneObject requiredLevel = null!;
    [Wired] private Label requiredLevelValue = null!;
    [Wired] private SceneObject atBestNote = null!;
    [Wired] private UIRect materialSlots = null!;
    [Wired] private GearMaterialSlot materialTemplate = null!;
    [Wired] private ScrollView scrollView = null!;
    [Wired] private UIRect spawnPosition = null!;
    [Wired] private ComponentGearStat gearStatTemplate = null!;
    [Wired] private Button craftButton = null!;
    [Wired] private SceneObject upgradePlace = null!;
    [Wired] private Button upgradeButton = null!;
    [Wired] private Button equipButton = null!;
    [Wired] private Button unequipButton = null!;
    [Wired] private Button disassembleButton = null!;
    [Wired] private SceneObject craftSpinner = null!;
    [Wired] private SceneObject upgradeSpinner = null!;
    [Wired] private SceneObject equipSpinner = null!;
    [Wired] private SceneObject unequipSpinner = null!;

    private readonly RowList<GearMaterialSlot, Cost> materials = new();
    private readonly RowList<ComponentGearStat, Action<ComponentGearStat>> statLines = new();

    // Several actions may wait for their answers side by side.
    private readonly RequestButton craftRequest;
    private readonly RequestButton upgradeRequest;
    private readonly RequestButton equipRequest;
    private readonly RequestButton unequipRequest;

    /// <summary>
    /// True while Gear is a pattern that need not be owned: Refresh then does not look for it on
    /// the hero or in the bag, and shows the costs of making it.
    /// </summary>
    private bool isCrafting;
    /// <summary>
    /// What the last Refresh found. The next one needs it to look on the hero before it accepts a
    /// twin in the bag.
    /// </summary>
    private bool isWorn;

    public ViewGearPanel()
    {
        (craftRequest, upgradeRequest, equipRequest, unequipRequest) = (new(this), new(this), new(this), new(this));
        this.WhenHeroChanges(Refresh);
        // Allies send materials, and chests hold some.
        this.WhenItemsChange(Refresh);
        this.WhenRequirementsChange(Refresh);
        this.Listen(hub => hub.HeroEquipEvent, (_, args) => OnHeroEquipEvent(args));
    }

    /// <summary>
    /// Null until the first SetGear; Refresh then stops early, so events that come sooner change
    /// nothing.
    /// </summary>
    public Item? Gear { get; private set; }

    /// <summary>
    /// What can be acted on: the hero wears a copy at once, although the window waits for the server before it turns to that one.
    /// </summary>
    private Item? Piece => equipRequest.IsPending && Gear?.Slot is { } slot ? Player.GetCurrentHero()?.GetEquippedItem(slot) ?? Gear : Gear;

    /// <param name="gear">A piece that the player has, or one that the armory offers.</param>
    /// <param name="isCrafting">Whether it is about to be made.</param>
    public static void Open(Item gear, bool isCrafting)
    {
        if (UIController.Window<ViewGearPanel>() is not { } window)
            return;
        ActivityManager.Show(window, false);
        window.SetGear(gear, isCrafting);
    }

    /// <summary>
    /// Clears isWorn, or the state of the previous piece would steer the search for this one.
    /// Refresh works it out anew.
    /// </summary>
    public void SetGear(Item gear, bool crafting)
    {
        (Gear, isWorn) = (gear, false);
        PopulatePanel(crafting);
        scrollView.VerticalNormalizedPosition = 1;
    }

    public void PopulatePanel(bool crafting)
    {
        // Has to be set before Refresh, which reads it for the search, the costs and the buttons.
        isCrafting = crafting;
        Refresh();
    }

    /// <summary>Closes the window if its piece was taken apart while another window was open.</summary>
    public override void OnPanelRefresh()
    {
        // A pattern may be missing from the bag, so the check is for owned pieces only. Find gives
        // null when neither bag nor hero has this subtype and level.
        if (!isCrafting && ActivityManager.IsCurrentPanelActive(this) && Piece is { } piece && GearWearing.Find(piece) == null)
            CloseAlone();
    }

    /// <summary>
    /// Copies the three values now, so the returned action brings back this subject even after the
    /// window has shown another. The worn state goes back before PopulatePanel, whose Refresh uses
    /// it to find the piece.
    /// </summary>
    Action IReusedPanel.KeepSubject()
    {
        (Item? gear, bool crafting, bool worn) = (Gear, isCrafting, isWorn);
        return () =>
        {
            (Gear, isWorn) = (gear, worn);
            PopulatePanel(crafting);
        };
    }

    /// <summary>
    /// Shown and possible are separate: an upgrade that lacks materials stays visible, but
    /// disabled.
    /// </summary>
    private static void Offer(Button button, bool isShown, bool isPossible)
    {
        button.Object.SetActive(isShown);
        ButtonUtils.ChangeButtonType(isPossible ? ButtonType.PrimaryActive : ButtonType.Disabled, button);
    }

    private void Refresh()
    {
        // What the server has put right is another copy of the piece.
        if (Gear != null && !isCrafting && !equipRequest.IsPending)
            Gear = GearWearing.Find(Gear, isWorn) ?? Gear;
        if (Gear is not { } gear)
            return;
        // Must follow the search above, which needs the earlier value, and must test the copy that
        // the search found.
        isWorn = HeroContext.Shown?.equipped.Contains(gear) == true;
        // A captured hero blocks only what it wears. A piece in the bag can still be upgraded or
        // taken apart, though not put on.
        bool isOutOfReach = isWorn && GearWearing.IsHeroCaptured;
        bool isLocked = isCrafting && !GearCrafting.CheckIfCraftable(gear);
        ShowPiece(gear, isLocked);
        equippedGearHolder.SetActive(isWorn);
        heroAwayHolder.SetActive(isOutOfReach);
        requiredLevel.SetActive(isLocked);
        requiredLevelValue.Text = GearTexts.Armory(GearCrafting.NeededArmory(gear));
        atBestNote.SetActive(!isCrafting && gear.IsAtMaxLevel() && !isOutOfReach);
        // Making a piece costs what level 0 lists; an upgrade costs what the next level lists, so
        // a piece at level 3 shows the costs of level 4. Without a next level the list is empty.
        IReadOnlyList<Cost> costs = (isCrafting ? gear.GetCosts(0) : gear.GetLevelAt(gear.Level + 1)?.costs) ?? [];
        materials.Fill(materialSlots, materialTemplate, isOutOfReach ? [] : costs, (slot, cost) => slot.Init(cost));
        // True for an empty list, so something without costs counts as affordable. It looks at the
        // real costs, even when the slots are left empty for a captured hero.
        bool isAffordable = costs.All(GearMaterialSlot.IsMet);

        Offer(craftButton, isCrafting, isAffordable && !isLocked);
        // Stays empty at the last level, or one click too many would take the piece off.
        upgradePlace.SetActive(!isCrafting);
        // Hidden at the last level, where the empty costs would otherwise make it look possible.
        Offer(upgradeButton, !isCrafting && !gear.IsAtMaxLevel(), isAffordable && !isOutOfReach);
        Offer(equipButton, !isCrafting && !isWorn, !GearWearing.IsHeroCaptured);
        OffNote.Set(equipButton, GearWearing.Obstacle);
        Offer(unequipButton, !isCrafting && isWorn, !isOutOfReach);
        Offer(disassembleButton, !isCrafting, !isOutOfReach);
    }

    private void ShowPiece(Item gear, bool isLocked)
    {
        string name = GearTexts.NameOf(gear);
        panelTitle.Text = isCrafting ? GetText(CraftTitle, name) : name;
        gearIcon.Show(gear, isLocked);
        gearIcon.ShowLevel(!isCrafting);
        (gearName.Text, gearName.Colour) = (name, isLocked ? TextUtils.inactiveColor : TextUtils.mainColor);
        gearRarity.Text = GearTexts.Rarity(gear);
        // Drives the arrow, the next level and the comparison of stats together; a pattern and a
        // piece at its last level have none of them.
        bool hasNext = !isCrafting && !gear.IsAtMaxLevel();
        gearCurrentLv.Text = isCrafting ? ""
            : GearTexts.Level(gear.Level) + (gear.IsAtMaxLevel() ? " ★ " + GearTexts.InItsColour(gear, GetText(Max)) : "");
        levelArrow.SetActive(hasNext);
        // With a last level of 5, a piece at level 4 shows 5 with a star here. Once it is at 5,
        // this is empty and the star stands at the current level.
        gearNextLv.Text = hasNext ? GearTexts.Level(gear.Level + 1) + (gear.Level + 1 == gear.GetMaxLevel() ? " ★" : "") : "";
        ItemLevel? next = hasNext ? gear.GetLevelAt(gear.Level + 1) : null;
        statLines.Fill(
            spawnPosition, gearStatTemplate,
            ComponentGearStat.LinesOf(gear, next, set => GearTexts.SetTitle(gear, set)), (line, fill) => fill(line));
    }

    private void OnHeroEquipEvent(HeroEquipEventArgs args)
    {
        // Follows an upgrade only if it began from the piece on show. Gear must change before
        // Refresh, which would otherwise search for the old level. Other events just refresh.
        if (args is { EventType: HeroEquipEventType.Upgrade or HeroEquipEventType.UpgradeEquipped, newItem: { } upgraded }
            && args.oldItem == Gear)
            (Gear, isCrafting) = (upgraded, false);

        Refresh();
    }

    private void OnCraftButtonClick()
    {
        if (Gear is not { } gear)
            return;
        // Asks first when the player has such a piece already; otherwise the request goes out at
        // once.
        if (GearCrafting.IsOwned(gear))
            Notices.Ask(CraftItemWarningTitle, CraftItemWarningMessage, ConfirmCraft, GearTexts.NameOf(gear));
        else
            ConfirmCraft();
    }

    private void ConfirmCraft()
    {
        // Checked again here, as the player may answer the question after the window has gone or
        // while a request is still waiting.
        if (Gear is not { } gear || craftRequest.IsPending || this.IsGone())
            return;
        Ask(craftRequest, new BuyItemTask(gear, 1, ActionLocation.HeroEquip, ActionType.Buy), craftButton, craftSpinner, () =>
        {
            // What the armory offers is a pattern; from now on the window is about the piece itself.
            Gear = Player.GetCurrentPlayer()?.Inventory.Get(gear.subtype, gear.Level) ?? gear;
            isCrafting = false;
        });
    }

    private void OnUpgradeClick()
    {
        // While an equip request waits, this is the copy on the hero, so the upgrade goes to that
        // one.
        Item piece = Piece!;
        // Worn gear and gear in the bag take different tasks, and the hero's own list decides
        // which.
        BaseTask task = Player.GetCurrentHero() is { } hero && hero.equipped.Contains(piece)
            ? new EquippedItemUpgradeTask(hero, piece, ActionLocation.HeroEquip)
            : new ItemUpgradeGearTask(piece, ActionLocation.HeroEquip);
        // An equip event may have turned Gear to the upgraded copy before the answer. A refusal
        // puts the earlier piece back, and Refresh then finds its current copy.
        Ask(upgradeRequest, task, upgradeButton, upgradeSpinner, onFailure: () => Gear = piece);
    }

    private void OnEquipClick()
    {
        Item gear = Gear!;
        // Wear may first have to take off what is in the place, and sends this task only if that
        // went through. Until the answer comes Refresh leaves Gear alone; success turns it to what
        // the hero now has in that slot.
        GearWearing.Wear(this, gear, task => Ask(
            equipRequest, task, equipButton, equipSpinner, () => Gear = Player.GetCurrentHero()?.GetEquippedItem(gear.Slot!) ?? gear));
    }

    /// <summary>
    /// Needs no handler: the Refresh after the answer looks on the hero first, then in the bag, and
    /// swaps the buttons.
    /// </summary>
    private void OnUnequipClick() => Ask(unequipRequest, new UnequipItemTask(Gear!), unequipButton, unequipSpinner);

    private void OnDisassembleClick() => UIController.Show<GearDisassemblePanel>(window => window.SetWindow(Piece!), PanelType.Popup);

    private bool Ask(
        RequestButton request, BaseTask task, Button button, SceneObject spinner, Action? onSuccess = null, Action? onFailure = null)
    {
        // Either answer ends in Settle; the error itself is not used here. The result goes back
        // through Wear to its caller.
        return request.Ask(task, button, spinner, () => Settle(onSuccess), _ => Settle(onFailure));

        void Settle(Action? handler)
        {
            // Runs before Refresh, so the window is drawn from the Gear and isCrafting that the
            // handler has set.
            handler?.Invoke();
            Refresh();
        }
    }
}
