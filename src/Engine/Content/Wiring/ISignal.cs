namespace Solvane.Engine;

/// <summary>What templates bind calls to.</summary>
internal interface ISignal
{
    /// <summary>What handlers are told; null for nothing.</summary>
    Type? ValueType { get; }

    IReadOnlyList<EventCall> Calls { get; }

    void Bind(EventCall call);
}
