/*
 * Keeps a list of running research without duplicates; one that is not upgrading is logged but
 * still added.
 */
namespace Solvane.GameModel.Session;

/// <summary>What the player is researching now.</summary>
public sealed class ResearchCache
{
    private readonly List<Research> currentResearch = new(4);

    public void AddResearch(Research research)
    {
        if (!research.IsUpgrading())
            LogUtils.LogWarning("Research is not currently upgrading");
        if (currentResearch.Contains(research))
            LogUtils.LogWarning("ResearchCache already contained research: " + research.subtype);
        else
            currentResearch.Add(research);
    }

    public void RemoveResearch(Research research) => currentResearch.Remove(research);

    /// <summary>
    /// A copy, so a caller may remove research while going through the result.
    /// </summary>
    public List<Research> GetCurrentResearch() => [.. currentResearch];
}
