namespace Solvane.DesignData.Building;

/// <summary>The shortest and longest texts that players may write. A text without limits is refused.</summary>
internal static class TextLimits
{
    public static readonly IReadOnlyDictionary<string, (int Minimum, int Maximum)> All = new Dictionary<string, (int, int)>
    {
        ["player.name"] = (3, 16),
        ["hero.name"] = (3, 16),
        ["alliance.name"] = (3, 16),
        ["alliance.tag"] = (3, 4),
        ["alliance.description"] = (0, 512),
        ["alliance.motd"] = (0, 512),
        ["alliance.discord"] = (0, 64),
        ["preference.value"] = (0, 2048),
    };
}
