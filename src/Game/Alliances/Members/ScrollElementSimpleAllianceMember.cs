namespace Solvane.Game.Alliances;

/// <summary>A member of an alliance that the player looks at.</summary>
public sealed class ScrollElementSimpleAllianceMember : AllianceMemberRow;
