namespace Solvane.Game.Store;

/// <summary>The colour of what floats over a sale's page.</summary>
public enum FullScreenSaleParticleColour
{
    Blue = 0,
    Green = 1,
    Orange = 2,
}

/// <summary>How a sale is presented: its picture, its colours, and what is said beside the goods.</summary>
public sealed record PageInfo
{
    public string backgroundSpriteName { get; init; } = "sale_bg_femhero2";

    public Colour colourOfSaleName { get; init; } = TextUtils.orangeColor;

    public FullScreenSaleParticleColour particleColour { get; init; } = FullScreenSaleParticleColour.Orange;

    public bool isDisplayBlackPercentStickerBeingSet { get; init; }

    public bool isYellowStickerLeft { get; init; }

    public bool isYellowStickerRight { get; init; }

    public bool isDisplayYellowStickerNewUnitsSticker { get; init; }

    public bool isYellowStickerDisplayingEpicDeal { get; init; }

    public bool isBlackStickerDisplayingEpicDeal { get; init; }

    /// <summary>Troops stand out, although shards are the main thing.</summary>
    public bool isDisplayUnitImagesBeingSet { get; init; }

    /// <summary>The shards are small, since troops are the main thing.</summary>
    public bool isDisplaySmallCurencyIcon { get; init; }

    /// <summary>The first troops of the pack stand out.</summary>
    public bool isSingleUnitSale { get; init; }

    /// <summary>The first two kinds of troops stand out.</summary>
    public bool isDoubleUnitSale { get; init; }

    /// <summary>So many chests of the pack stand out.</summary>
    public int LootBoxes { get; init; }

    /// <summary>What the sale adds to the shards is a line of its own, as in the shop, and not part of their number.</summary>
    public bool isBonusListed { get; init; }

    /// <summary>Shards come every day for some time.</summary>
    public bool isBoosterSale { get; init; }

    /// <summary>The same goods cost more otherwise.</summary>
    public bool isSaleDiscounted { get; init; }
}
