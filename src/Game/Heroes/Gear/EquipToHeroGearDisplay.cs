/*
 * Shows the piece whose button was clicked and sends the request to wear it or take it off. While
 * enabled, DisplayThisGearInfo hears clicks from ButtonStateController, keeps the piece and
 * whether it is worn, and refills the labels and the lines of ComponentGearStat.
 * OnEquipButtonPressed acts on those two kept values, and Ask sends the task. Init has to come
 * before the first request, as the owner refreshes its list through onChanged.
 */
using static Solvane.GameModel.Localization.LanguageContext;

namespace Solvane.Game.Heroes;

/// <summary>The chosen piece of gear: what it gives, and the button that puts it on or takes it off.</summary>
[LanguageKeys]
public sealed class EquipToHeroGearDisplay : Component
{
    private const string Equipped = "equipped";
    private const string Selected = "selected";
    private const string Equip = "equip_button";
    private const string Unequipped = "unequip_button";
    private const string EquippedLowercase = "equipped_lowercase";

    [Wired] private GearIcon gearIcon = null!;
    [Wired] private Label gearStatus = null!;
    [Wired] private Label gearName = null!;
    [Wired] private Label rarityAndLevel = null!;
    [Wired] private Label equipButtonText = null!;
    [Wired] private Button equipButton = null!;
    [Wired] private SceneObject equipSpinner = null!;
    [Wired] private ListKeeper listKeeperStats = null!;
    [Wired] private ComponentGearStat statTemplate = null!;

    private readonly RequestButton request;
    private Action? onChanged;
    private bool isEquipped;

    public EquipToHeroGearDisplay()
    {
        request = new RequestButton(this);
        WhileEnabled(
            () => ButtonStateController.OnbuttonClicked.Add(DisplayThisGearInfo),
            () => ButtonStateController.OnbuttonClicked.Remove(DisplayThisGearInfo));
        // Whoever has looked closely at the piece may have improved it there, or put it on.
        this.ListenAlways(hub => hub.HeroEquipEvent, (_, args) =>
        {
            // Only an event that names both an old and a new item counts. EquipToHeroPanel passes
            // Gear back to its list as the choice to keep, so it has to be the renewed object to
            // be found there.
            if (args is { oldItem: { } former, newItem: { } renewed } && former == Gear)
                Gear = renewed;
        });
    }

    /// <summary>What is shown; null before the first choice.</summary>
    public Item? Gear { get; private set; }

    /// <param name="changed">Called when the server has put something on or off.</param>
    public void Init(Action changed) => onChanged = changed;

    public void DisplayThisGearInfo(ButtonStateController clicked)
    {
        // A button without a piece leaves the last choice on show.
        if (clicked.ButtonItem is not { } piece)
            return;
        (Gear, isEquipped) = (piece, clicked.IsEquipped);
        gearIcon.Show(piece);
        gearStatus.Text = GetText(isEquipped ? Equipped : Selected);
        equipButtonText.Text = GetText(isEquipped ? Unequipped : Equip);
        gearName.Text = GearTexts.NameOf(piece);
        rarityAndLevel.Text = GearTexts.RarityAndLevel(piece);
        ButtonUtils.ChangeButtonType(GearWearing.IsHeroCaptured ? ButtonType.Disabled : ButtonType.PrimaryActive, equipButton);
        OffNote.Set(equipButton, GearWearing.Obstacle);
        listKeeperStats.ClearList();
        // A worn piece is not compared with itself. With worn null, and no next level given,
        // LinesOf hides the third column.
        Item? worn = isEquipped || piece.Slot is not { } place ? null : HeroContext.Shown?.GetEquippedItem(place);
        foreach (Action<ComponentGearStat> fill in ComponentGearStat.LinesOf(piece, null, set => SetTitle(piece, set), worn))
            fill(listKeeperStats.Add(statTemplate));
    }

    /// <summary>With the number of pieces that the hero wears of the set.</summary>
    private static string SetTitle(Item piece, ItemSet set)
    {
        string title = GearTexts.SetTitle(piece, set);
        if (Player.GetCurrentHero() is not { } hero)
            return title;
        // Counts only what is worn now: with two pieces of four on, the title has 2 / 4, even
        // while a third is being looked at.
        int worn = hero.equipped.Count(item => item.ItemSet?.subtype == set.subtype);
        int pieces = GearSetTypeConverter.GetSetCount(GearSetTypeConverter.GetGearEquipmentSetType(set.subtype));
        return $"{title} • {worn} / {pieces} {GetText(EquippedLowercase)}";
    }

    private void OnViewButtonPressed()
    {
        if (Gear != null)
            ViewGearPanel.Open(Gear, isCrafting: false);
    }

    private void OnEquipButtonPressed()
    {
        // A second press while a request is pending does nothing.
        if (Gear == null || request.IsPending)
            return;
        if (isEquipped)
            Ask(new UnequipItemTask(Gear));
        else
            GearWearing.Wear(this, Gear, Ask);
    }

    /// <summary>
    /// GearWearing.Wear gets this method as a delegate and supplies the task. Both callbacks lead
    /// to onChanged.
    /// </summary>
    private bool Ask(BaseTask task) => request.Ask(task, equipButton, equipSpinner, onChanged, _ => onChanged?.Invoke());
}
