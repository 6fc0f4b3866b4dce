/*
 * Keeps service objects by type and finds them by class, base class or interface.
 */
using System.Collections.Concurrent;

namespace Solvane.GameModel.Session;

/// <summary>Services by class; each session has its own.</summary>
public sealed class ServicesContainer : IServicesContainer
{
    private readonly ConcurrentDictionary<Type, object> services = new();

    /// <summary>
    /// A second service of the same class is ignored; the first stays.
    /// </summary>
    public void AddService(object service) => services.TryAdd(service.GetType(), service);

    public T? GetService<T>()
        where T : class => (T?)(services.TryGetValue(typeof(T), out object? known) ? known : Find(typeof(T)));

    private object? Find(Type wanted)
    {
        foreach (var (_, service) in services)
        {
            // The match is stored under the wanted type, so later lookups skip the scan. A miss is
            // not stored, so a service added later can still be found.
            if (wanted.IsInstanceOfType(service))
                return services.GetOrAdd(wanted, service);
        }
        return null;
    }
}
