/*
 * Draws one dropship place in one of three looks: present, out, or locked with the reason. Init
 * must come first, because ShowState reads the Carrier that it stores. ShowState then asks the
 * shared rules about the player, sets whether the place can be touched, and picks the look. A
 * touch hands this component to the callback that the last ShowState received.
 */
using static Solvane.GameModel.Localization.LanguageContext;

namespace Solvane.Game.Marches;

/// <summary>A place for a dropship: it waits there, is out with a march, or is still locked.</summary>
public sealed class ComponentPanelDropship : Component
{
    private static readonly Colour deployedColour = new(0.5f, 0.5f, 0.5f);

    [Wired] private Button clickableArea = null!;
    [Wired] private Image landingPad = null!;
    [Wired] private Sprite availableLandingPad = null!;
    [Wired] private Sprite deployedLandingPad = null!;
    [Wired] private Image dropship = null!;
    [Wired] private UIRect selected = null!;
    [Wired] private UIRect deployed = null!;
    [Wired] private UIRect locked = null!;
    [Wired] private Label unavailable = null!;
    [Wired] private Label levelText = null!;

    private Action<ComponentPanelDropship>? onSelect;

    public Carrier Carrier { get; private set; } = null!;

    public int CarrierIndex { get; private set; }

    /// <summary>
    /// Set by ShowState alone, so it is false before the first call, and calling Available or
    /// Deployed directly does not change it.
    /// </summary>
    public bool IsAvailable { get; private set; }

    public void Init(Carrier carrier, int index)
    {
        (Carrier, CarrierIndex) = (carrier, index);
        SpriteResourceUtils.SetBundleSprite(EnumUtils.GetCarrierSpriteName(carrier), dropship);
        levelText.Text = CarrierTexts.LevelAndClass(carrier);
        SetSelected(false);
    }

    /// <summary>Shows whether the dropship is there.</summary>
    /// <param name="player">Its owner.</param>
    /// <param name="unlocks">What brings the next places.</param>
    /// <param name="lockedIndex">How many locked places come before this one.</param>
    /// <param name="select">Called when a dropship that is there was touched.</param>
    /// <param name="canSelectDeployed">Whether one that is out can be touched, too.</param>
    public void ShowState(
        Player player, IReadOnlyList<CarrierUnlock> unlocks, int lockedIndex,
        Action<ComponentPanelDropship> select, bool canSelectDeployed = false)
    {
        bool isUnlocked = SharedMarchUtils.IsCarrierUnlocked(player, Carrier.Id);
        IsAvailable = isUnlocked && SharedCarrierUtils.IsCarrierAvailable(player, Carrier);
        // A locked place can't be touched, whatever canSelectDeployed says; the flag matters just
        // for a dropship that is unlocked but out.
        clickableArea.Interactable = IsAvailable || (isUnlocked && canSelectDeployed);
        onSelect = select;
        // The unlock shown depends on lockedIndex: with three unlocks, 1 and 2 pick the second and
        // third entry, while 0, -1 or 3 give the first, so the index can't run out of range. With
        // no unlocks at all, an error is logged and the look stays as it was.
        if (IsAvailable)
            Available();
        else if (isUnlocked)
            Deployed();
        else if (unlocks.Count > 0)
            Unavailable(unlocks[lockedIndex >= 1 && lockedIndex < unlocks.Count ? lockedIndex : 0]);
        else
            LogUtils.LogError($"Unlock size is zero, panel index: {CarrierIndex} player uid: {player.UniqueId}");
    }

    public void SetSelected(bool isSelected) => selected.Object.SetActive(isSelected);

    public void Available() => ShowShip(Colour.White, availableLandingPad, isOut: false);

    public void Deployed() => ShowShip(deployedColour, deployedLandingPad, isOut: true);

    /// <summary>
    /// The deployed mark has to be hidden here as well, since Show leaves it alone and it could
    /// remain from an earlier state.
    /// </summary>
    public void Unavailable(CarrierUnlock unlock)
    {
        Show(isUnlocked: false);
        deployed.Object.SetActive(false);
        unavailable.Text = GetUnavailableMessage(unlock);
    }

    /// <summary>
    /// A research unlock must carry a Subtype, from which the name is found, while the two building
    /// unlocks use the Level; other types give an empty text.
    /// </summary>
    private static string GetUnavailableMessage(CarrierUnlock unlock) => unlock.Type switch
    {
        CarrierUnlockType.Research =>
            GetText("dropship_unavailable_research", LanguageContextHelper.GetResearchNameFromMold(unlock.Subtype!)),
        CarrierUnlockType.Airstrip => GetText("dropship_unavailable_upgrade_airstrip", unlock.Level),
        CarrierUnlockType.Headquarters => GetText("dropship_unavailable_upgrade_headquarters", unlock.Level),
        _ => "",
    };

    private void ShowShip(Colour colour, Sprite pad, bool isOut)
    {
        Show(isUnlocked: true);
        (dropship.Colour, landingPad.Sprite) = (colour, pad);
        deployed.Object.SetActive(isOut);
    }

    /// <summary>
    /// The locked mark is the reverse of the ship, its pad and its level text, so the two sets are
    /// not visible together.
    /// </summary>
    private void Show(bool isUnlocked)
    {
        locked.Object.SetActive(!isUnlocked);
        dropship.Object.SetActive(isUnlocked);
        landingPad.Object.SetActive(isUnlocked);
        levelText.Object.SetActive(isUnlocked);
    }

    private void OnSelect() => onSelect?.Invoke(this);
}
