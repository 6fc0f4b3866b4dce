/*
 * Builds a method at run time that does for one class what WiredCopier otherwise does by
 * reflection. Compile first has the constructor cast both arguments into typed locals, then adds
 * instructions member by member, and ends with the return before making the delegate. Refused
 * members are left out. Instructions run in the order they are emitted, so that order must match
 * what the stack needs.
 */
using System.Reflection;
using System.Reflection.Emit;

namespace Solvane.Engine;

/// <summary>Code that copies the wired members of one class, for <see cref="WiredCopier"/>.</summary>
internal sealed class WiredCopyCode
{
    /// <summary>
    /// Looked up by name alone, so both methods must stay public and without public overloads.
    /// </summary>
    private static readonly MethodInfo copyValue = typeof(Twins).GetMethod(nameof(Twins.Copy))!;
    private static readonly MethodInfo copyCalls = typeof(Twins).GetMethod(nameof(Twins.CopyCalls))!;

    private readonly DynamicMethod method;
    private readonly ILGenerator code;
    private readonly LocalBuilder source;
    private readonly LocalBuilder copy;

    private WiredCopyCode(Type type)
    {
        // The last argument skips visibility checks, which lets the code reach private fields and
        // accessors.
        method = new DynamicMethod($"Copy{type.Name}", null, [typeof(object), typeof(object)], typeof(WiredCopyCode).Module, true);
        code = method.GetILGenerator();
        (source, copy) = (TakeArgument(OpCodes.Ldarg_0, type), TakeArgument(OpCodes.Ldarg_1, type));
    }

    /// <returns>Takes the source, then the copy.</returns>
    public static Action<object, object> Compile(WiredClass owner)
    {
        var made = new WiredCopyCode(owner.Type);
        foreach (var member in owner.Members)
        {
            if (member.Kind == WiredKind.Event)
                made.CopyCalls(member);
            else if (member.Kind != WiredKind.Refused)
                made.CopyValue(member);
        }

        made.code.Emit(OpCodes.Ret);
        return made.method.CreateDelegate<Action<object, object>>();
    }

    private LocalBuilder TakeArgument(OpCode load, Type type)
    {
        var taken = code.DeclareLocal(type);
        code.Emit(load);
        code.Emit(OpCodes.Castclass, type);
        code.Emit(OpCodes.Stloc, taken);
        return taken;
    }

    private void CopyCalls(WiredMember member)
    {
        // Source before copy, as the parameters of Twins.CopyCalls stand. The copy keeps its own
        // signal and gains calls.
        Read(source, member);
        Read(copy, member);
        code.Emit(OpCodes.Call, copyCalls);
    }

    private void CopyValue(WiredMember member)
    {
        // The target goes below the value, where the store or setter at the end expects it.
        code.Emit(OpCodes.Ldloc, copy);
        Read(source, member);
        if (member.Kind != WiredKind.Plain)
        {
            // Twins.Copy returns object, hence the cast back, which lets null pass. Kinds that get
            // here are reference types, so no boxing is needed.
            code.Emit(OpCodes.Ldc_I4, (int)member.Kind);
            code.Emit(OpCodes.Call, copyValue);
            code.Emit(OpCodes.Castclass, member.Type);
        }

        if (member.Field != null)
            code.Emit(OpCodes.Stfld, member.Field);
        else
            code.Emit(OpCodes.Callvirt, member.Property!.GetSetMethod(true)!);
    }

    private void Read(LocalBuilder from, WiredMember member)
    {
        code.Emit(OpCodes.Ldloc, from);
        if (member.Field != null)
            code.Emit(OpCodes.Ldfld, member.Field);
        else
            code.Emit(OpCodes.Callvirt, member.Property!.GetGetMethod(true)!);
    }
}
