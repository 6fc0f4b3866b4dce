namespace Solvane.Engine.Platform;

public interface IInputDevice
{
    /// <summary>Adds what happened since the last call.</summary>
    void Sample(InputFrame into);
}
