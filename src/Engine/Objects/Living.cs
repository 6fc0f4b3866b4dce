using System.Diagnostics.CodeAnalysis;

namespace Solvane.Engine;

/// <summary>Tells what is still alive.</summary>
public static class Living
{
    /// <summary>True for null and for what is destroyed.</summary>
    public static bool IsGone([NotNullWhen(false)] this ILiving? x) => x == null || x.IsDestroyed;

    /// <summary>True when the handler belongs to a destroyed object, also as a lambda that uses its `this`.</summary>
    public static bool TargetIsGone(Delegate handler) => handler.Target is ILiving { IsDestroyed: true };
}
