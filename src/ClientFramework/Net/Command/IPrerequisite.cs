namespace Solvane.ClientFramework.Net;

/// <summary>Something a command waits for before it is sent.</summary>
public interface IPrerequisite
{
    bool IsMet();

    /// <summary>The handler is called on the main thread when the prerequisite becomes met.</summary>
    void AddListener(EventHandler listener);

    void RemoveListener(EventHandler listener);
}
