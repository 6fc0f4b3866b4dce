/*
 * Fills one face of a toast from a ToastSpec: title, message, picture, gains and a count of what
 * found no room. ToastCard holds two faces and calls Show on the one in view, also when the view
 * changes, so each call must set or hide every part that an earlier spec may have left.
 */
namespace Solvane.Widgets;

/// <summary>One of the two ways in which a toast says the same.</summary>
[LanguageKeys]
public sealed class ToastFace : Component
{
    private const string LeftOutKey = "more_items_list_element_message";

    [Wired] private Image background = null!;
    [Wired] private Image picture = null!;
    [Wired] private Label titleText = null!;
    [Wired] private Label messageText = null!;
    [Wired] private UIRect gains = null!;
    [Wired] private Label leftOutText = null!;

    /// <summary>How many gains there is room for.</summary>
    [Wired] private int mostGains = 5;

    /// <summary>A message that is wider continues on a second line; 0 leaves the width to the layout.</summary>
    [Wired] private float messageWidth;

    [Wired] private RewardItemPanel gainTemplate = null!;
    [Wired] private Sprite neutralBackground = null!;
    [Wired] private Sprite successBackground = null!;
    [Wired] private Sprite errorBackground = null!;
    [Wired] private Sprite goldBackground = null!;

    /// <summary>One for each style.</summary>
    [Wired] private Colour[] titleColours = [];

    private readonly RowList<RewardItemPanel, (string Sprite, string Text)> rows = new();

    public void Show(ToastSpec spec)
    {
        titleText.Text = spec.Title;
        // The style's number is the index, so the array needs a colour for each style, in the
        // order of the enum.
        titleText.Colour = titleColours[(int)spec.Style];
        // Styles without a case, such as Alert, get the neutral background and differ by title
        // colour alone.
        background.Sprite = spec.Style switch
        {
            ToastStyle.Success => successBackground,
            ToastStyle.Error => errorBackground,
            ToastStyle.Gold => goldBackground,
            _ => neutralBackground,
        };
        // The text must be set before its width is measured below. With messageWidth 400, a text
        // 250.3 wide gets 251, and one 900 wide gets 400 and wraps.
        Show(messageText, spec.Message);
        if (messageWidth > 0)
            messageText.Object.Get<LayoutElement>()!.PreferredWidth = Math.Min(MathF.Ceiling(messageText.PreferredWidth), messageWidth);
        picture.Object.SetActive(spec.Sprite != null);
        if (spec.Sprite != null)
            SpriteResourceUtils.SetBundleSprite(spec.Sprite, picture);
        gains.Object.SetActive(spec.Gains.Count > 0);
        rows.Fill(gains, gainTemplate, spec.Gains.Take(mostGains), (row, gain) => row.Init(gain.Sprite, gain.Text));
        // Adds what the spec left out already to what is cut here: 7 gains with room for 5 and a
        // LeftOut of 2 make 4.
        int leftOut = spec.LeftOut + Math.Max(0, spec.Gains.Count - mostGains);
        Show(leftOutText, leftOut > 0 ? LanguageContext.GetText(LeftOutKey, leftOut) : null);
    }

    private static void Show(Label label, string? text)
    {
        // An empty label is switched off.
        label.Object.SetActive(!string.IsNullOrEmpty(text));
        label.Text = text ?? "";
    }
}
