/*
 * Shows one dropship class as a button with its name and picture. Init has to run before a click
 * can be handled, as OnSelect passes the stored carrier to the stored callback. A click does not
 * change the lights; whoever owns the button does that through SetActive.
 */
namespace Solvane.Game.Marches;

/// <summary>A class that a dropship can have.</summary>
public sealed class ComponentPanelCarrierSpecialisationButton : Component
{
    [Wired] private Image icon = null!;
    [Wired] private Label nameText = null!;
    [Wired] private UIRect lights = null!;

    private Action<Carrier> onSelect = null!;

    /// <summary>A dropship of that class.</summary>
    public Carrier Carrier { get; private set; } = null!;

    public void Init(Carrier carrier, int shownLevel, Action<Carrier> selected)
    {
        (Carrier, onSelect) = (carrier, selected);
        nameText.Text = LanguageContext.GetServerLanguageEntry(carrier.Name) ?? "";
        // The picture follows the level passed in, which need not be the carrier's own.
        SpriteResourceUtils.SetBundleSprite(EnumUtils.GetCarrierSpriteName(shownLevel, carrier.subtype), icon);
    }

    public void SetActive(bool isActive) => lights.Object.SetActive(isActive);

    private void OnSelect() => onSelect(Carrier);
}
