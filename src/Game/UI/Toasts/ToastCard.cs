/*
 * Draws any ToastSpec on one card. Show sets every part again on each call and hides those that
 * the spec leaves empty, so nothing from an earlier toast remains visible.
 */
namespace Solvane.Game.UI;

/// <summary>The look that all toasts share.</summary>
[LanguageKeys]
public sealed class ToastCard : Component
{
    private const string LeftOutKey = "more_items_list_element_message";

    [Wired] private Image background = null!;
    [Wired] private Image picture = null!;
    [Wired] private Label titleText = null!;
    [Wired] private Label messageText = null!;
    [Wired] private UIRect gains = null!;
    [Wired] private Label leftOutText = null!;
    [Wired] private RewardItemPanel gainTemplate = null!;
    [Wired] private Sprite neutralBackground = null!;
    [Wired] private Sprite errorBackground = null!;
    [Wired] private Sprite goldBackground = null!;

    /// <summary>One for each style.</summary>
    [Wired] private Colour[] titleColours = [];

    private readonly RowList<RewardItemPanel, (string Sprite, string Text)> rows = new();

    public void Show(ToastSpec spec)
    {
        titleText.Text = spec.Title;
        // The style's number is the index, so the wired array needs an entry for each style, in
        // the order of their numbers.
        titleText.Colour = titleColours[(int)spec.Style];
        background.Sprite = spec.Style switch
        {
            ToastStyle.Error => errorBackground,
            ToastStyle.Gold => goldBackground,
            _ => neutralBackground,
        };
        Show(messageText, spec.Message);
        // With three left out, the text is built with 3; with none, null hides the label.
        Show(leftOutText, spec.LeftOut > 0 ? LanguageContext.GetText(LeftOutKey, spec.LeftOut) : null);
        picture.Object.SetActive(spec.Sprite != null);
        // The sprite is only looked up when there is a name for it.
        if (spec.Sprite != null)
            SpriteResourceUtils.SetBundleSprite(spec.Sprite, picture);
        gains.Object.SetActive(spec.Gains.Count > 0);
        rows.Fill(gains, gainTemplate, spec.Gains, (row, gain) => row.Init(gain.Sprite, gain.Text));
    }

    /// <summary>
    /// Null and empty text both hide the label, so it takes no part in the card.
    /// </summary>
    private static void Show(Label label, string? text)
    {
        label.Object.SetActive(!string.IsNullOrEmpty(text));
        label.Text = text ?? "";
    }
}
