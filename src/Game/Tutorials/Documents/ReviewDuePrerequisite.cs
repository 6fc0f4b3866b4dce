using System.Globalization;
using Solvane.ClientCore.Tutorials;
using Solvane.GameModel.Tutorials;

namespace Solvane.Game.Tutorials;

/// <summary>
/// Only players with such a headquarters know the game well enough to be asked for their opinion, and nobody is asked twice in a week.
/// </summary>
public sealed class ReviewDuePrerequisite(string level) : IClientTutorialPrerequisite
{
    public bool CheckPrerequisiteMet() => RateUsPanel.IsDue
        && int.TryParse(level, CultureInfo.InvariantCulture, out int least) && Player.GetCurrentPlayer()?.GetHomeLevel() >= least;
}
