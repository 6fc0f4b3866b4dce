/*
 * Gives one wired field or property a uniform way to be read and set. The constructor decides
 * between a field and accessors, and exactly one of Field and Property is set; Get, Set and
 * WiredCopyCode choose their path by that. Kind and IsRequired are worked out at first use and
 * then kept.
 */
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Solvane.Engine;

/// <summary>A field or property that templates may set.</summary>
internal sealed class WiredMember
{
    private static readonly NullabilityInfoContext nullability = new();
    /// <summary>
    /// Kept because nullability is asked of the member as declared, even where Field is a
    /// property's storage.
    /// </summary>
    private readonly MemberInfo declared;
    private bool? isRequired;
    private WiredKind? kind;

    public WiredMember(MemberInfo member, string name)
    {
        declared = member;
        Name = name;
        Field = member as FieldInfo ?? StorageOf((PropertyInfo)member);
        Property = Field == null ? (PropertyInfo)member : null;
        Type = Field?.FieldType ?? Property!.PropertyType;
    }

    /// <summary>The attribute that sets it.</summary>
    public string Name { get; }

    public Type Type { get; }

    /// <summary>
    /// Must not be worked out in the constructor: a record holding its own class would ask for a
    /// WiredClass whose Members are still null.
    /// </summary>
    public WiredKind Kind => kind ??= WiredKinds.Of(Type);

    /// <summary>Set directly, unless its property does more than keep the value.</summary>
    public FieldInfo? Field { get; }

    public PropertyInfo? Property { get; }

    /// <summary>True for a reference that must not stay null.</summary>
    public bool IsRequired => isRequired ??= !Type.IsValueType && Kind != WiredKind.Event && IsNotNull();

    /// <summary>What messages call it.</summary>
    public string NameOn(object owner) => $"{owner.GetType().Name}.{Name}";

    public object? Get(object owner) => Field != null ? Field.GetValue(owner) : Property!.GetValue(owner);

    public void Set(object owner, object? value)
    {
        if (Field != null)
            Field.SetValue(owner, value);
        else
            Property!.SetValue(owner, value);
    }

    private static FieldInfo? StorageOf(PropertyInfo property)
    {
        // The setter decides, so one with code of its own still runs. A property without a setter
        // is judged by its getter, and can then be set through its storage.
        var accessor = property.GetSetMethod(true) ?? property.GetGetMethod(true)!;
        return accessor.IsDefined(typeof(CompilerGeneratedAttribute))
            ? property.DeclaringType!.GetField($"<{property.Name}>k__BackingField", BindingFlags.Instance | BindingFlags.NonPublic)
            : null;
    }

    private bool IsNotNull()
    {
        var info = declared is FieldInfo f ? nullability.Create(f) : nullability.Create((PropertyInfo)declared);
        // Types without nullable annotations give Unknown, which does not count as required.
        return info.ReadState == NullabilityState.NotNull;
    }
}
