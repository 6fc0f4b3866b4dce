namespace Solvane.ClientCore.UI;

/// <summary>A panel that is opened for one thing after another, such as alliances, also while it waits under others.</summary>
public interface IReusedPanel
{
    /// <returns>What lets it show again what it is about now.</returns>
    Action KeepSubject();
}
