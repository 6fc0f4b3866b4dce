using System.Reflection;
using System.Reflection.Emit;

namespace Solvane.Engine;

/// <summary>Copies the wired members of one class. A class that is copied often gets code of its own.</summary>
internal sealed class WiredCopier(WiredClass owner)
{
    /// <summary>Compiling costs about as much as this many copies by reflection save.</summary>
    private const int CopiesBeforeCompiling = 8;

    private static readonly MethodInfo copyValue = typeof(Twins).GetMethod(nameof(Twins.Copy))!;

    private Action<object, object>? compiled;
    private int copies;

    public void Copy(object source, object copy)
    {
        if (compiled == null && ++copies > CopiesBeforeCompiling)
            compiled = Compile();
        if (compiled != null)
            compiled(source, copy);
        else
            CopyByReflection(source, copy);
    }

    private void CopyByReflection(object source, object copy)
    {
        foreach (var member in owner.Members)
        {
            var value = member.Get(source);
            if (member.Kind == WiredKind.Event)
                Twins.CopyCalls((ISignal)value!, (ISignal)member.Get(copy)!);
            else if (member.Kind != WiredKind.Refused)
                member.Set(copy, member.Kind == WiredKind.Plain ? value : Twins.Copy(value, member.Kind));
        }
    }

    private Action<object, object> Compile()
    {
        var method = new DynamicMethod($"Copy{owner.Type.Name}", null, [typeof(object), typeof(object)], typeof(WiredCopier).Module, true);
        var code = method.GetILGenerator();
        var (source, copy) = (code.DeclareLocal(owner.Type), code.DeclareLocal(owner.Type));
        Cast(0, source);
        Cast(1, copy);
        foreach (var member in owner.Members)
        {
            if (member.Kind == WiredKind.Refused)
                continue;
            if (member.Kind == WiredKind.Event)
            {
                Read(source, member);
                Read(copy, member);
                code.Emit(OpCodes.Call, typeof(Twins).GetMethod(nameof(Twins.CopyCalls))!);
                continue;
            }

            code.Emit(OpCodes.Ldloc, copy);
            Read(source, member);
            if (member.Kind != WiredKind.Plain)
            {
                code.Emit(OpCodes.Ldc_I4, (int)member.Kind);
                code.Emit(OpCodes.Call, copyValue);
                code.Emit(OpCodes.Castclass, member.Type);
            }

            if (member.Field != null)
                code.Emit(OpCodes.Stfld, member.Field);
            else
                code.Emit(OpCodes.Callvirt, member.Property!.GetSetMethod(true)!);
        }

        code.Emit(OpCodes.Ret);
        return method.CreateDelegate<Action<object, object>>();

        void Cast(int argument, LocalBuilder into)
        {
            code.Emit(argument == 0 ? OpCodes.Ldarg_0 : OpCodes.Ldarg_1);
            code.Emit(OpCodes.Castclass, owner.Type);
            code.Emit(OpCodes.Stloc, into);
        }

        void Read(LocalBuilder from, WiredMember member)
        {
            code.Emit(OpCodes.Ldloc, from);
            if (member.Field != null)
                code.Emit(OpCodes.Ldfld, member.Field);
            else
                code.Emit(OpCodes.Callvirt, member.Property!.GetGetMethod(true)!);
        }
    }
}
