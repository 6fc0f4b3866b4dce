/*
 * Gathers, once for a class, the fields and properties that carry WiredAttribute, in the class and
 * its bases, under the names that templates use. Of is the way in: it answers from a shared table
 * or builds the entry, which puts itself there. Members feeds the copier, while Find serves
 * lookups by name.
 */
using System.Reflection;

namespace Solvane.Engine;

/// <summary>What templates may set on one class.</summary>
internal sealed class WiredClass
{
    /// <summary>
    /// DeclaredOnly fits the walk up the bases: private members of a base show up only when that
    /// base itself is asked.
    /// </summary>
    private const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
    private static readonly Dictionary<Type, WiredClass> all = [];
    private readonly Dictionary<string, WiredMember> byName = [];

    private WiredClass(Type type)
    {
        // Known before its members are, since records may hold records of their own class.
        all[type] = this;
        Type = type;
        for (var t = type; t != null && t != typeof(object); t = t.BaseType)
        {
            foreach (var member in t.GetMembers(Own))
            {
                if (member is not (FieldInfo or PropertyInfo) || member.GetCustomAttribute<WiredAttribute>(false) is not { } wired)
                    continue;
                // Without a name of its own, MaxSpeed becomes maxSpeed.
                var name = wired.Name ?? char.ToLowerInvariant(member.Name[0]) + member.Name[1..];
                // The walk starts at the most derived class, so its member wins over a base's of
                // the same name.
                if (!byName.ContainsKey(name))
                    byName[name] = new WiredMember(member, name);
            }
        }

        // Enabled is added to components by hand and replaces a member already called so.
        if (typeof(Component).IsAssignableFrom(type))
            byName["enabled"] = new WiredMember(typeof(Component).GetProperty(nameof(Component.Enabled))!, "enabled");
        Members = [.. byName.Values];
        Copier = new WiredCopier(this);
    }

    public Type Type { get; }

    /// <summary>Base classes last.</summary>
    public IReadOnlyList<WiredMember> Members { get; }

    /// <summary>Members that a template must set, and those that none may have.</summary>
    public IReadOnlyList<WiredMember> Checked => field ??= [.. Members.Where(m => m.Kind == WiredKind.Refused || m.IsRequired)];

    public WiredCopier Copier { get; }

    public IEnumerable<string> Names => byName.Keys;

    public static WiredClass Of(Type type) => all.TryGetValue(type, out var known) ? known : new WiredClass(type);

    public WiredMember? Find(string name) => byName.GetValueOrDefault(name);
}
