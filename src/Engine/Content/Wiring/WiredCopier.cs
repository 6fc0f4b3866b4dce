namespace Solvane.Engine;

/// <summary>Copies the wired members of one class. A class that is copied often gets code of its own.</summary>
internal sealed class WiredCopier(WiredClass owner)
{
    /// <summary>Compiling costs about as much as this many copies by reflection save.</summary>
    private const int CopiesBeforeCompiling = 8;

    private Action<object, object>? compiled;
    private int copies;

    public void Copy(object source, object copy)
    {
        if (compiled == null && ++copies > CopiesBeforeCompiling)
            compiled = WiredCopyCode.Compile(owner);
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
}
