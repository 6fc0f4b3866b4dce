using Solvane.ClientCore.Tutorials;
using Solvane.GameModel.Tutorials;

namespace Solvane.Game.Tutorials;

/// <summary>Another tutorial comes first.</summary>
public sealed class TutorialCompletePrerequisite(string tutorial) : IClientTutorialPrerequisite
{
    public bool CheckPrerequisiteMet() => Player.GetCurrentPlayer()?.tutorials.Get(tutorial)?.IsComplete() == true;
}
