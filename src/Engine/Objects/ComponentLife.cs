namespace Solvane.Engine;

/// <summary>How far a component has come in its life.</summary>
internal struct ComponentLife
{
    public ComponentKind Kind;

    /// <summary>Rises with each component created. Frame calls and equal things to draw go by it.</summary>
    public long Number;

    public bool IsCreated;

    /// <summary>Between HandleEnabled and HandleDisabled.</summary>
    public bool IsOn;
    public bool IsStartDue;
    public bool IsStarted;
    public bool IsRemoved;

    /// <summary>HandleDestroyed has run.</summary>
    public bool IsBuried;

    /// <summary>Entries in the list of all routines, so that components without any need no search. Likewise for named calls.</summary>
    public int Routines;
    public int Calls;
}
