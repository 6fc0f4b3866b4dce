namespace Solvane.Game.Profile;

/// <summary>How a player stands to the one who looks at them.</summary>
public enum PlayerProfileType
{
    Ally = 0,
    Enemy = 1,

    /// <summary>Without an alliance, so they could join ours.</summary>
    NeutralCanInvite = 2,
    NeutralCannotInvite = 3,
    Self = 4,
}
