/*
 * Shows a collected amount with its currency's icon and colour, then removes itself. Animate
 * leaves the movement to the inherited RiseAndGo, while AnimateAll builds its own Sequence so that
 * several messages can appear one after another at different heights. Both fill in the content
 * first.
 */
namespace Solvane.Game.CityScene;

/// <summary>Says how much was collected.</summary>
public sealed class CollectResourceMessage : RisingMessage
{
    private const float Duration = 3;
    private const float MoveTime = 2.4f;
    private const float FadeTime = 0.4f;
    private const float AllMoveTime = 0.6f;

    private static readonly Dictionary<CurrencyType, Colour> colours = new()
    {
        [CurrencyType.Shards] = new(0.55f, 0.37f, 1),
        [CurrencyType.Tech] = new(0, 1, 0.54f),
        [CurrencyType.Food] = new(1, 0.89f, 0),
        [CurrencyType.Oil] = new(1, 0.5f, 0.2f),
        [CurrencyType.Alloy] = new(0.89f, 0.98f, 1),
        [CurrencyType.Neutronium] = new(0.17f, 0.86f, 1),
    };

    [Wired] private Label text = null!;
    [Wired] private Image resourceIcon = null!;
    [Wired] private Image backgroundImage = null!;

    protected override float Rise => 80;

    /// <summary>
    /// A currency without an entry gets white instead of raising an error.
    /// </summary>
    public static Colour GetCurrencyColor(CurrencyType type) => colours.GetValueOrDefault(type, Colour.White);

    /// <summary>Over a structure or a reward that was picked up.</summary>
    public void Animate(CurrencyType currencyType, long currencyValue)
    {
        Fill(currencyType, currencyValue);
        RiseAndGo(Duration, MoveTime, FadeTime);
    }

    /// <summary>One of several on the HUD.</summary>
    /// <param name="currencyType">What was collected.</param>
    /// <param name="currencyValue">How much of it.</param>
    /// <param name="timeDelay">Seconds after the first.</param>
    /// <param name="offsetY">Its place below the others.</param>
    public void AnimateAll(CurrencyType currencyType, long currencyValue, float timeDelay, float offsetY)
    {
        Fill(currencyType, currencyValue);
        // Hidden at once, because the Sequence waits for timeDelay and the message would otherwise
        // be visible before its turn.
        look.Alpha = 0;
        // Read before anything moves, as it is both the base of the offset and the place to return
        // to. After the delay the message slides out in 0.6 seconds, rests until 2.4 and is back,
        // faded, at 3.
        float home = container.AnchoredPosition.Y;
        new Sequence()
            .Append(look.AlphaTo(1, AllMoveTime).Eased(Ease.OutQuad))
            .Insert(0, container.AnchoredYTo(home + offsetY, AllMoveTime).Eased(Ease.OutQuad))
            .Insert(Duration - AllMoveTime, look.AlphaTo(0, AllMoveTime).Eased(Ease.InQuad))
            .Insert(Duration - AllMoveTime, container.AnchoredYTo(home, AllMoveTime).Eased(Ease.InQuad))
            .Delay(timeDelay)
            .BindTo(Object);
        // The delay is added because the Sequence starts that much later: with a delay of 0.5 the
        // object goes after 3.5 seconds, just as the fade ends.
        SceneObject.Destroy(Object, Duration + timeDelay);
    }

    public void ShowAmount(long amount) => text.Text = "+" + SharedCostUtils.LargeValueFormat(amount);

    private void Fill(CurrencyType currencyType, long currencyValue)
    {
        ShowAmount(currencyValue);
        SpriteResourceUtils.SetCurrencySprite(currencyType, resourceIcon);
        backgroundImage.Colour = GetCurrencyColor(currencyType);
    }
}
