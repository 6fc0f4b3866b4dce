/*
 * Looks through the compiled components for overrides that do not call the method they hide. For
 * each override of a method first declared in Component, FindHidden gives the nearest version
 * above it, and Calls searches the bytes of the override for a call to that version. The test
 * lists the overrides that lack one, unless the hidden body is as good as empty.
 */
using System.Reflection;

namespace Solvane.Game.Tests;

/// <summary>
/// A component that overrides a step of its life, such as HandleCreated, also does what its base class does in it. Without that call the
/// base is never woken, and nothing tells.
/// </summary>
public sealed class LifeCycleTests
{
    /// <summary>
    /// DeclaredOnly matters twice: a step is examined just in the type that writes it, and
    /// FindHidden can tell which class above holds the body.
    /// </summary>
    private const BindingFlags Own = BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Instance | BindingFlags.DeclaredOnly;
    /// <summary>
    /// A call to a base method is compiled to this instruction, not to the virtual one, which would
    /// lead back to the override.
    /// </summary>
    private const byte Call = 0x28;
    /// <summary>
    /// Up to two bytes leave no room for a call, which takes five, so skipping such a body loses
    /// nothing.
    /// </summary>
    private const int EmptyBody = 2;

    [Fact]
    public void No_step_of_a_base_class_is_skipped()
    {
        Assembly[] all = [typeof(GameScene).Assembly, typeof(AdManager).Assembly,
            typeof(CoreEngineLoader).Assembly, typeof(Component).Assembly];
        // GetBaseDefinition leads from an override to the first declaration, so methods that do
        // not stem from Component fall out. Open generic types are passed over.
        string[] skipped =
        [
            .. from type in all.SelectMany(static one => one.GetTypes())
               where type.IsSubclassOf(typeof(Component)) && !type.ContainsGenericParameters
               from step in type.GetMethods(Own)
               let first = step.GetBaseDefinition()
               where first.DeclaringType == typeof(Component) && first != step
               let hidden = FindHidden(type, first)
               where hidden.GetMethodBody()!.GetILAsByteArray()!.Length > EmptyBody && !Calls(step, hidden)
               select $"{type.Name}.{step.Name} skips that of {hidden.DeclaringType!.Name}",
        ];
        Assert.Empty(skipped);
    }

    private static MethodInfo FindHidden(Type type, MethodInfo first)
    {
        // Needs no end condition: the search reaches Component at the latest, and that declares
        // the method itself.
        for (Type above = type.BaseType!; ; above = above.BaseType!)
        {
            if (above.GetMethods(Own).FirstOrDefault(one => one.GetBaseDefinition() == first) is { } found)
                return found;
        }
    }

    private static bool Calls(MethodInfo step, MethodInfo hidden)
    {
        byte[] body = step.GetMethodBody()!.GetILAsByteArray()!;
        // Tries every position instead of decoding instructions. The bound leaves room for the
        // four bytes of the token after the code.
        for (int i = 0; i + sizeof(int) < body.Length; i++)
        {
            if (body[i] == Call && TryResolve(step.Module, BitConverter.ToInt32(body, i + 1)) is { } called
                && called.Name == hidden.Name && called.DeclaringType == hidden.DeclaringType)
                return true;
        }

        return false;
    }

    /// <summary>Null for bytes that only look like a call.</summary>
    private static MethodBase? TryResolve(Module module, int token)
    {
        // A byte with the value of a call may belong to some operand, and what follows it is then
        // no valid token. Such failures mean no call here, and the search goes on.
        try
        {
            return module.ResolveMethod(token);
        }
        catch (Exception e) when (e is ArgumentException or BadImageFormatException)
        {
            return null;
        }
    }
}
