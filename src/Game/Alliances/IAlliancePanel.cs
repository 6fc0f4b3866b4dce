namespace Solvane.Game.Alliances;

/// <summary>
/// A window that the windows about an alliance open for it, by its name: <c>AllianceNapPanel</c>, <c>AllianceEditBulletinBoardPanel</c>.
/// </summary>
public interface IAlliancePanel
{
    /// <summary>Called before the window is shown.</summary>
    void Init(Alliance alliance);
}
