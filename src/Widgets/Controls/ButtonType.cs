namespace Solvane.Widgets;

/// <summary>The looks of a plain button.</summary>
public enum ButtonType
{
    PrimaryActive = 0,
    PrimaryActiveSmall = 1,
    SecondaryActive = 2,
    SecondaryActiveSmall = 3,
    GreenActive = 4,
    GreenActiveSmall = 5,
    Disabled = 6,
    DisabledSmall = 7,

    /// <summary>Looks switched off and can still be clicked.</summary>
    DisabledActive = 8,
    DisabledActiveSmall = 9,
    GreenGlow = 10,
    BlueGlow = 11,
    BlueHelpButton = 12,
    StraightEdgeActive = 13,
    StraightEdgeDisabled = 14,

    /// <summary>Spends premium currency.</summary>
    PriceActive = 15,

    /// <summary>A price of which a list may have one in each row.</summary>
    ListedPrice = 16,
}
