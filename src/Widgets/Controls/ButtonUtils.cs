/*
 * Turns a ButtonType into a sprite, a label colour and a clickable state. ChangeButtonType picks
 * the active or the disabled path, and both set the background before they adjust the rest. The
 * sprite name comes from a table indexed by the enum's number, and the hover and pressed pictures
 * are looked up under that name with a suffix. Nothing is remembered here: all results are written
 * to the button and its Looks.
 */
namespace Solvane.Widgets;

/// <summary>Gives buttons another look while the game runs.</summary>
public static class ButtonUtils
{
    private static readonly Colour hoverShade = Colour.FromBytes(152, 152, 152);
    private static readonly Colour pressedShade = Colour.FromBytes(94, 94, 94);

    /// <summary>
    /// The position is the number of the ButtonType, so a new member needs its name at the same
    /// index. DisabledActive (8) thus finds "button_disabled_reg", the same picture as Disabled
    /// (6); the two differ only in whether they can be clicked.
    /// </summary>
    private static readonly string[] spriteNames =
    [
        "button_standard_reg_0", "button_standard_sm_0", "button_secondary_reg", "button_secondary_sm", "button_green_reg",
        "button_green_sm", "button_disabled_reg", "button_disabled_sm", "button_disabled_reg", "button_disabled_sm", "button_green_glow",
        "button_blue_glow", "button_hud_action_gethelp", "button_search_active", "button_textfield_disabled", "button_orange_reg",
        "button_price_reg",
    ];

    public static void ChangeButtonType(ButtonType type, Button button)
    {
        switch (type)
        {
            case ButtonType.Disabled or ButtonType.DisabledSmall or ButtonType.StraightEdgeDisabled:
                ChangeToDisabledButtonType(type, button, isInteractable: false);
                break;
            case ButtonType.DisabledActive or ButtonType.DisabledActiveSmall:
                ChangeToDisabledButtonType(type, button, isInteractable: true);
                break;
            default:
                ChangeToActiveButtonType(type, button);
                break;
        }
    }

    public static void ChangeToActiveButtonType(ButtonType type, Button button)
    {
        SetButtonBackground(type, button);
        SetButtonLabelColor(button, Colour.White);
        button.Interactable = true;
    }

    public static void ChangeToDisabledButtonType(ButtonType type, Button button, bool isInteractable)
    {
        // Must come before the hover and pressed colours are set to white, since it writes the
        // darker shades wherever a picture is missing. In the other order a disabled look would
        // still darken under the pointer.
        SetButtonBackground(type, button);
        SetButtonLabelColor(button, TextUtils.inactiveColor);
        (button.Looks.Hover, button.Looks.Pressed) = (Colour.White, Colour.White);
        button.Interactable = isInteractable;
    }

    public static void SetButtonLabelColor(Button button, Colour colour) =>
        button.Object.GetInChildren<Label>(inactive: true)?.Colour = colour;

    public static void SetButtonBackground(ButtonType type, Button button) => SetButtonBackground(GetSpriteName(type), button);

    /// <summary>
    /// Shows a button sprite, and its own pictures for hovering and pressing; where there are none the button gets darker.
    /// </summary>
    public static void SetButtonBackground(string spriteName, Button button)
    {
        // Without an Image the looks keep their old values too, not just the sprite.
        if (button.Object.Get<Image>() is not { } background)
            return;
        background.Sprite = SpriteResourceUtils.GetBundleSprite(spriteName);
        StateLooks looks = button.Looks;
        looks.HoverSprite = SpriteResourceUtils.GetBundleSprite(spriteName + "_hover");
        looks.PressedSprite = SpriteResourceUtils.GetBundleSprite(spriteName + "_pressed");
        looks.Hover = looks.HoverSprite == null ? hoverShade : Colour.White;
        looks.Pressed = looks.PressedSprite == null ? pressedShade : Colour.White;
        // Drops a disabled sprite left from an earlier look; PriceButton saves its own before the
        // call and puts it back.
        looks.DisabledSprite = null;
    }

    /// <exception cref="ArgumentException">There is no such look.</exception>
    public static string GetSpriteName(ButtonType type) =>
        EngineUtils.IsIndexInBounds((int)type, spriteNames)
            ? spriteNames[(int)type]
            : throw new ArgumentException("Button Type not found! " + type);
}
