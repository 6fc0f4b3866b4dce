/*
 * Turns one piece of loot into an icon, a short text and an action for the tap, which does nothing
 * if the line has no details.
 */
namespace Solvane.Game.WorldMap;

/// <summary>A small tile for something to win. A tap tells more about it.</summary>
public sealed class LocationRewardPanel : Component
{
    [Wired] private Image rewardIcon = null!;
    [Wired] private Label rewardText = null!;

    private Action? details;

    public void Init(LocationLoot loot)
    {
        RewardLine line = loot.Line;
        details = line.Details;
        // A cache tells its own quantity; other goods, or a cache without one, use the line's.
        long quantity = (line.Source as Cache)?.Quantity ?? line.Quantity;
        SpriteResourceUtils.SetBundleSprite(line.SpriteName, rewardIcon);
        rewardIcon.Transform.LocalScale = new Vector3(GetScale(line.Source));
        string count = line.Kind == RewardKind.Currency ? line.ShortQuantity : quantity >= 2 ? $"x{quantity}" : "";
        // With no count and a chance of 0.25 the text would be " (25%)", so the leading space is
        // trimmed.
        rewardText.Text = loot.Chance is { } chance ? $"{count} ({GetPercentage(chance)}%)".TrimStart() : count;
    }

    /// <summary>Some pictures leave more room around them than others.</summary>
    private static float GetScale(GameData? goods) => goods switch
    {
        Currency => 0.9f,
        Item { Category: { } category } => EnumUtils.GetShopCategoryType(category.subtype) switch
        {
            ShopCategoryType.Speedup or ShopCategoryType.Currency => 1.2f,
            ShopCategoryType.CoreUpgrades => 1.4f,
            _ => 1,
        },
        _ => 1,
    };

    /// <summary>
    /// Halves go to the even number: 0.125 is 12.5 and shows as 12.
    /// </summary>
    private static int GetPercentage(double chance) => (int)MathF.Round((float)chance * 100, MidpointRounding.ToEven);

    private void ShowDetails() => details?.Invoke();
}
