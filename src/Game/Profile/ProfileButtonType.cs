namespace Solvane.Game.Profile;

/// <summary>What can be done from a player's card.</summary>
public enum ProfileButtonType
{
    Profile = 0,
    Trade = 1,
    Reinforce = 2,
    SendMessage = 3,
    ViewAlliance = 4,
    InviteToAlliance = 5,
    Block = 6,
    Report = 7,
    GoTo = 8,
}
