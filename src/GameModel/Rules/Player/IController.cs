namespace Solvane.GameModel.Rules;

/// <summary>Looks after something as long as it is attached.</summary>
public interface IController
{
    void Detach();
}

/// <inheritdoc/>
public interface IController<in T> : IController
{
    void Attach(T target);
}
