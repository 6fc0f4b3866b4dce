namespace Solvane.Game.Alliances;

/// <summary>Which alliance a new player is offered.</summary>
public static class AllianceOffer
{
    /// <summary>
    /// The first offer is the strongest open alliance that speaks the player's language; a later one any other. Where too few do, alliances
    /// of other languages are offered. Null when there is none.
    /// </summary>
    /// <param name="recommended">What the server recommends.</param>
    /// <param name="language">The player's.</param>
    /// <param name="isFirst">The player has not been offered one yet.</param>
    public static Alliance? Pick(IReadOnlyList<Alliance> recommended, string language, bool isFirst)
    {
        ILookup<bool, Alliance> open = recommended
            .Where(alliance => alliance.Status == AllianceStatus.Open && alliance.NetworkMemberCount < alliance.NetworkMaxMemberCount)
            .OrderByDescending(alliance => alliance.NetworkPower)
            .ToLookup(alliance => alliance.Language == language);
        List<Alliance> choice = [.. open[open[true].Count() >= (isFirst ? 1 : 2)]];
        if (isFirst || choice.Count < 2)
            return choice.FirstOrDefault();
        return choice[Chance.Int(1, choice.Count)];
    }
}
