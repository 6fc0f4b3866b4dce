namespace Solvane.ClientCore.Rules;

/// <summary>A short action that holds back waiting windows while it runs.</summary>
public sealed class LiteAction
{
    public bool IsCancelled { get; private set; }

    public bool IsCompleted { get; private set; }
}
