using Solvane.ClientCore.Tutorials;
using Solvane.GameModel.Tutorials;

namespace Solvane.Game.Tutorials;

/// <summary>Documents may be newer than the game. What it cannot judge is never met, so the tutorial stays away.</summary>
public sealed class UnknownPrerequisite : IClientTutorialPrerequisite
{
    public UnknownPrerequisite(string subtype) => LogUtils.LogWarning("No tutorial can wait for " + subtype);

    public bool CheckPrerequisiteMet() => false;
}
