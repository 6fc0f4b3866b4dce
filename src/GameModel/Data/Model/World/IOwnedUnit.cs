/*
 * Lets callers ask for an owner's uid without knowing the concrete type.
 */
namespace Solvane.GameModel.Data;

public interface IOwnedUnit
{
    long GetOwnerUid();
}
