namespace Solvane.ClientCore.Session;

/// <summary>What the game answers to the client core's questions, by interface.</summary>
public sealed class ServicesContainer
{
    /// <summary>Of two services of one class the first one stays.</summary>
    public void AddService(object service) => throw new NotImplementedException();

    public T? GetService<T>()
        where T : class => throw new NotImplementedException();
}
