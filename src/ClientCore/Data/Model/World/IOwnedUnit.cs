/*
 * Gives callers the owner's uid without their knowing the concrete type.
 */
namespace Solvane.ClientCore.Data;

public interface IOwnedUnit
{
    long GetOwnerUid();
}
