namespace Solvane.GameModel.Session;

/// <summary>What the game answers to the client core's questions, by interface.</summary>
public interface IServicesContainer
{
    /// <summary>Of two services of one class the first one stays.</summary>
    void AddService(object service);

    /// <summary>The service of this class, base class or interface; null when there is none.</summary>
    T? GetService<T>()
        where T : class;
}
