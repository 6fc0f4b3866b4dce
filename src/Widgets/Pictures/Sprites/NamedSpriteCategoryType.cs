namespace Solvane.Widgets.Pictures;

/// <summary>What a picture is for, and so where it is looked for by its name.</summary>
public enum NamedSpriteCategoryType
{
    /// <summary>Any of the game's pictures.</summary>
    Default = 0,
    Action = 1,
    AllianceCache = 2,
    BattleReport = 3,
    Button = 4,
    Challenge = 5,
    Chat = 6,
    Currency = 7,
    CurrencyLarge = 8,
    GearIcon = 9,
    GearSetIcon = 10,
    HeroSkill = 11,
    HeroThumbnail = 12,
    InputField = 13,
    Location = 14,
    MarchIntent = 15,
    ResearchIcon = 16,
    ResearchUI = 17,
    SiloUI = 18,
    Social = 19,
    Title = 20,
}
