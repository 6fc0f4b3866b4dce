namespace Solvane.ClientCore.Rules;

/// <summary>Looks after something as long as it is attached.</summary>
public interface IController
{
    void Detach();
}
